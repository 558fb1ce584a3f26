import { Component, input, output } from '@angular/core';
import type { ImageModel } from '#core/models/image-model';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiImageComponent } from './image';

/** A small square picture that can be pressed. */
@Component({
  selector: 'kui-thumbnail',
  imports: [KuiImageComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="block h-20 w-20 overflow-hidden rounded-sm transition-opacity hover:opacity-80 active:opacity-60"
      [attr.aria-label]="'kalmio.ui.design-system.thumbnail' | translate"
      (click)="pressed.emit()"
    >
      @if (imageData(); as image) {
        <kui-image class="h-full w-full" type="avatar" rounded="sm" [imageData]="image" />
      }
    </button>
  `,
  host: { class: 'block w-fit' },
})
export class KuiThumbnailComponent {
  readonly imageData = input<ImageModel | null>();

  readonly pressed = output();
}
