/*
 * Draws one slide from the object in `featureSlide`: a picture if there is an address for one, the
 * translated headline and description, and a column of buttons if the slide has a list of them.
 * The component keeps no state and does not change slides itself. A press on a button leaves as
 * `featureButtonPressed`, and it is up to the parent to act on the id.
 */
import { Component, input, output } from '@angular/core';
import type { FeatureSlide } from '#base/app-environment';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiTextComponent } from '../text/text';
import { KuiFeatureButtonComponent } from './feature-button';

/** One slide of the tour: picture, headline, description, and buttons that lead to details. */
@Component({
  selector: 'kui-feature',
  imports: [KuiFeatureButtonComponent, KuiTextComponent, TranslatePipe],
  template: `
    @if (featureSlide().imageUrl; as address) {
      <img class="w-full object-cover" alt="" [src]="address" />
    }
    <div class="flex flex-col gap-5 p-6 wrap-anywhere sm:p-5">
      <div class="flex flex-col gap-2">
        <kui-text role="heading" aria-level="3" fontStyle="text_xl_strong" textColor="primary">{{
          featureSlide().headline | translate
        }}</kui-text>
        <kui-text textColor="secondary">{{ featureSlide().description | translate }}</kui-text>
      </div>
      @if (featureSlide().featureButtons; as buttons) {
        <div class="flex flex-col gap-2">
          @for (button of buttons; track $index) {
            <kui-feature-button
              [imageUrl]="button.imageUrl"
              (pressed)="featureButtonPressed.emit(button.featureSlideIdReference)"
              >{{ button.buttonText | translate }}</kui-feature-button
            >
          }
        </div>
      }
    </div>
  `,
  host: { class: 'block' },
})
export class KuiFeatureComponent {
  readonly featureSlide = input.required<FeatureSlide>();

  /** Emits the id of the slide with the details. */
  readonly featureButtonPressed = output<string>();
}
