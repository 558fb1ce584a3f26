import {
  booleanAttribute,
  Component,
  computed,
  effect,
  type ElementRef,
  input,
  numberAttribute,
  signal,
  viewChild,
} from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { nextFieldId } from '../form-control/field-id';
import { withFormControl } from '../form-control/with-form-control';
import { KuiTextComponent } from '../text/text';

/** A number, chosen between two ends by sliding. */
@Component({
  selector: 'kui-range-slider',
  imports: [KuiTextComponent],
  templateUrl: './range-slider.html',
  host: { class: 'flex w-full flex-col gap-1' },
})
export class KuiRangeSliderComponent extends withFormControl(MixinBase) {
  readonly minValue = input(0, { transform: numberAttribute });
  readonly maxValue = input(100, { transform: numberAttribute });
  /** Label and unit are not translated. */
  readonly label = input('');
  readonly unit = input('');
  readonly labelHidden = input(false, { transform: booleanAttribute });
  readonly unitHidden = input(false, { transform: booleanAttribute });

  protected readonly fieldId = nextFieldId();
  protected readonly value = signal(0);
  private readonly slider = viewChild.required<ElementRef<HTMLInputElement>>('slider');

  /** The thumb's position, in percent of the track. */
  protected readonly position = computed(() => {
    const range = this.maxValue() - this.minValue();
    return range ? ((this.value() - this.minValue()) / range) * 100 : 0;
  });

  constructor() {
    super();
    // Set directly: the browser clamps the value when the bounds change, and the parent may revert the user's
    // choice. A binding would notice neither.
    effect(() => {
      const slider = this.slider().nativeElement;
      slider.min = String(this.minValue());
      slider.max = String(this.maxValue());
      slider.value = String(this.value());
    });
  }

  writeValue(value: number | null): void {
    this.value.set(value ?? this.minValue());
  }

  protected changed(text: string): void {
    this.value.set(Number(text));
    this.onChange(this.value());
  }
}
