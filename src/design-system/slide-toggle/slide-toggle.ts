import {
  booleanAttribute,
  Component,
  computed,
  effect,
  type ElementRef,
  input,
  signal,
  viewChild,
} from '@angular/core';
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

  private readonly checked = signal(false);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  protected readonly textColorClasses = computed(() =>
    this.isDisabled()
      ? 'text-disabled dark:text-disabled-dark'
      : 'text-primary dark:text-primary-dark',
  );

  constructor() {
    super();
    // A binding would not notice that the user has switched it and the page takes it back at once.
    effect(() => {
      this.box().nativeElement.checked = this.checked();
    });
  }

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
