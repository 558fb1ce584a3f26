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
import { withReverted } from '../reverted/with-reverted';
import { KuiTextComponent } from '../text/text';
import { KuiTextBlockComponent } from '../text-block/text-block';
import { TrackClasses } from './track-classes';

/** A switch for something that is on or off. */
@Component({
  selector: 'kui-slide-toggle',
  imports: [KuiTextBlockComponent, KuiTextComponent, TranslatePipe],
  templateUrl: './slide-toggle.html',
  host: { class: 'block' },
})
export class KuiSlideToggleComponent extends withFormControl(withReverted(MixinBase)) {
  readonly label = input('');
  readonly description = input<string>();
  override readonly disabled = input(false, { transform: booleanAttribute });

  private readonly checked = signal(false);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  protected readonly trackClasses = computed(() => {
    const { shape, plain, reverted, forced } = TrackClasses;
    return [...shape, ...(this.reverted ? reverted : plain), ...forced].join(' ');
  });
  protected readonly textColorClasses = computed(() => {
    if (this.reverted) {
      return this.isDisabled()
        ? 'text-brand-disabled dark:text-brand-disabled-dark'
        : 'text-brand dark:text-brand-dark';
    }
    return this.isDisabled()
      ? 'text-disabled dark:text-disabled-dark'
      : 'text-primary dark:text-primary-dark';
  });

  constructor() {
    super();
    // Set directly: a binding would see no change when the user toggles and the parent reverts it at once.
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
