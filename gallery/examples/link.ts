import { Component } from '@angular/core';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiContainerComponent } from '#design-system/container/container';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import { KuiLinkButtonComponent } from '#design-system/link-button/link-button';
import { KuiLinkComponent } from '#design-system/link/link';

@Component({
  imports: [
    KuiButtonComponent,
    KuiContainerComponent,
    KuiIconButtonComponent,
    KuiLinkButtonComponent,
    KuiLinkComponent,
  ],
  template: `
    @for (surface of surfaces; track surface) {
      <kui-container [containerStyle]="surface">
        <div class="flex flex-wrap items-center gap-4">
          <kui-icon-button iconName="bell" />
          <kui-icon-button type="filled" iconName="edit-pencil" />
          <kui-icon-button type="selected" iconName="filter" />
          <kui-icon-button type="secondary" iconName="heart" />
          <kui-icon-button disabled iconName="share" />
          <kui-link-button>Delete</kui-link-button>
          <kui-link-button iconName="plus">Add</kui-link-button>
          <kui-link-button disabled>Save</kui-link-button>
          <kui-link>Forgot your password?</kui-link>
          <kui-link size="sm" iconName="phone">Call us</kui-link>
          <kui-link disabled>Not now</kui-link>
          <kui-button>Pay now</kui-button>
          <kui-button type="secondary">Later</kui-button>
          <kui-button disabled>Pay now</kui-button>
          <kui-button type="secondary" disabled>Later</kui-button>
        </div>
      </kui-container>
    }
  `,
})
export default class LinkExamples {
  protected readonly surfaces = ['primary_alt', 'primary', 'brand'] as const;
}
