import { booleanAttribute, Component, computed, input, signal } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { withFormControl } from '../form-control/with-form-control';
import { KuiTextComponent } from '../text/text';
import { KuiTextBlockComponent } from '../text-block/text-block';

/** A switch for something that is on or off. */
@Component({
  selector: 'kui-slide-toggle',
  imports: [KuiTextBlockComponent, KuiTextComponent, TranslatePipe],
  templateUrl: './slide-toggle.html',
  host: { class: 'block' },
})
export class KuiSlideToggleComponent extends withFormControl(MixinBase) {
  readonly label = input('');
  readonly description = input<string>();
  override readonly disabled = input(false, { transform: booleanAttribute });

  protected readonly checked = signal(false);

  protected readonly textColorClasses = computed(() =>
    this.isDisabled()
      ? 'text-disabled dark:text-disabled-dark'
      : 'text-primary dark:text-primary-dark',
  );

  writeValue(value: unknown): void {
    this.checked.set(!!value);
  }

  protected changed(checked: boolean): void {
    this.checked.set(checked);
    this.onChange(checked);
  }

  override markAsTouched(): void {
    this.onTouched();
  }
}
