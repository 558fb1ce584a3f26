/*
 * Emits `pressed` for a click anywhere on its surface, text and picture alike. The picture has an
 * empty `alt`, so screen readers name the button by its projected text alone.
 */
import { Component, input, output } from '@angular/core';
import { KuiTextComponent } from '../text/text';

/** A wide button with a picture. */
@Component({
  selector: 'kui-feature-button',
  imports: [KuiTextComponent],
  template: `
    <button
      type="button"
      class="flex min-h-12 w-full items-center justify-between gap-3 overflow-hidden rounded-lg border border-subtle bg-elevated pl-4 text-left shadow-sm transition hover:shadow-md active:bg-active dark:border-subtle-dark dark:bg-elevated-dark active:dark:bg-active-dark"
      (click)="pressed.emit()"
    >
      <kui-text fontStyle="text_base_strong" textColor="primary"><ng-content /></kui-text>
      @if (imageUrl()) {
        <img class="h-20 w-20 shrink-0" alt="" [src]="imageUrl()" />
      }
    </button>
  `,
  host: { class: 'block w-full' },
})
export class KuiFeatureButtonComponent {
  /**
   * Without an address no image element is rendered, and the text stands alone.
   */
  readonly imageUrl = input('');

  readonly pressed = output();
}
