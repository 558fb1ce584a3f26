/*
 * Shows a translated caption, with an asterisk if the field is required, and colours it through
 * the host. With an empty or hidden label the host stays but has no content.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { labelIdOf } from '../form-control/field-id';
import { withReverted } from '../reverted/with-reverted';
import { KuiTextComponent } from '../text/text';

/** The caption above a field; `for` makes it the field's accessible name. */
@Component({
  selector: 'kui-label',
  imports: [KuiTextComponent, TranslatePipe],
  template: `
    @if (label() && !labelHidden()) {
      <label kuiText fontStyle="text_sm_strong" [id]="id()" [attr.for]="for()">
        {{ label() | translate }}{{ isRequired() ? ' *' : '' }}
      </label>
    }
  `,
  host: { '[class]': 'colorClasses()' },
})
export class KuiLabelComponent extends withReverted(MixinBase) {
  readonly label = input('');
  /**
   * Removes the label element altogether, also for screen readers, so a field with a hidden
   * caption needs its accessible name from elsewhere.
   */
  readonly labelHidden = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly for = input('');
  /**
   * `kui-input` computes its `labelId` with the same function from its field id. Both must keep
   * using it, or a reference to the caption by id finds nothing.
   */
  protected readonly id = computed(() => labelIdOf(this.for()));

  protected readonly colorClasses = computed(() => {
    if (this.reverted) {
      return this.disabled()
        ? 'text-brand-disabled dark:text-brand-disabled-dark'
        : 'text-brand dark:text-brand-dark';
    }
    return this.disabled()
      ? 'text-disabled dark:text-disabled-dark'
      : 'text-secondary dark:text-secondary-dark';
  });
}
