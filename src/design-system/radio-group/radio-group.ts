/*
 * Draws an optional label above the projected `kui-radio` elements and wraps these in an element
 * with the `radiogroup` role. It knows nothing of the selection, which stays with the radio
 * buttons and their form control. Other projected content is not shown, since the slot selects
 * `kui-radio` only.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiTextComponent } from '../text/text';

/** The frame around radio buttons that belong together. */
@Component({
  selector: 'kui-radio-group',
  imports: [KuiHeadlineComponent, KuiTextComponent, TranslatePipe],
  template: `
    @if (label()) {
      @if (isLabelHeadline()) {
        <kui-headline level="h2" [title]="label()" />
      } @else {
        <kui-text fontStyle="text_sm_strong" textColor="secondary">
          {{ label() | translate }}
        </kui-text>
      }
    }
    <div
      role="radiogroup"
      class="flex"
      [class]="vertical() ? 'flex-col' : 'flex-wrap gap-x-8'"
      [attr.aria-label]="(label() | translate) || null"
    >
      <ng-content select="kui-radio" />
    </div>
  `,
  host: {
    class: 'flex flex-col gap-1',
  },
})
export class KuiRadioGroupComponent {
  readonly vertical = input(false, { transform: booleanAttribute });
  /**
   * A translation key. While it is empty no visible label is drawn, and an empty translation
   * removes `aria-label` instead of leaving it blank.
   */
  readonly label = input('');
  readonly isLabelHeadline = input(false, { transform: booleanAttribute });
}
