/*
 * Shows the button in its types, sizes and states. The class is empty because the inputs are fixed
 * in the template and no press is handled.
 */
import { Component } from '@angular/core';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiIconComponent } from '#design-system/icon/icon';

/**
 * The button with sizeMD passes two sizes at once, big as the base and small under the name for
 * md, so its look depends on the width of the screen.
 */
@Component({
  imports: [KuiButtonComponent, KuiIconComponent],
  template: `
    <section class="flex flex-wrap items-start gap-4 p-6">
      <kui-button>Confirm dose</kui-button>
      <kui-button type="secondary">Book appointment</kui-button>
      <kui-button disabled>Not now</kui-button>
      <kui-button type="secondary" disabled>Not now</kui-button>
      <kui-button runSpinner>Saving</kui-button>
      <kui-button>Add <kui-icon iconName="plus" /></kui-button>
      <kui-button size="big" sizeMD="small">Big, small from md</kui-button>
      <kui-button class="w-full" size="big" fullWidth>Log in</kui-button>
    </section>
  `,
})
export default class ButtonExamples {}
