/*
 * Shows a login form inside the page frame for external pages, with an error alert and buttons in
 * their free and disabled states. The two inputs are bound to controls of the class, and no submit
 * handler is attached, so the page shows states and logs nobody in.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiExternalPageComponent } from '#design-system/page/external-page';

@Component({
  imports: [
    KuiAlertComponent,
    KuiButtonComponent,
    KuiExternalPageComponent,
    KuiHeadlineComponent,
    KuiInputComponent,
    KuiLinkComponent,
    ReactiveFormsModule,
  ],
  template: `
    <kui-external-page>
      <form class="flex w-full max-w-sm flex-col gap-5">
        <kui-headline title="Log in" />
        <kui-alert level="error" text="The password is not right." />
        <kui-input label="E-mail address" [formControl]="email" />
        <kui-input label="Password" inputType="password" [formControl]="password" />
        <kui-link size="sm">Forgot your password?</kui-link>
        <kui-button size="big" fullWidth>Log in</kui-button>
        <kui-button type="secondary" size="big" fullWidth>Register</kui-button>
        <kui-button size="big" disabled fullWidth>Log in</kui-button>
      </form>
    </kui-external-page>
  `,
})
export default class ExternalPageExamples {
  protected readonly email = new FormControl('anna@example.org');
  /**
   * The control is invalid for as long as it holds no value.
   */
  protected readonly password = new FormControl('', Validators.required);

  /**
   * A control normally counts as touched once the user has left its field. Setting it here lets
   * styles and messages that wait for that appear at once.
   */
  constructor() {
    this.password.markAsTouched();
  }
}
