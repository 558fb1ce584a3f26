import { booleanAttribute, Component, input, signal, viewChild } from '@angular/core';
import dayjs from '#base/dates/dayjs';
import { MixinBase } from '#base/mixin-base';
import { withFormControl } from '../form-control/with-form-control';
import { KuiInputComponent } from '../input/input';
import { formatTime, parseTime } from './time-text';
import { TimepickerPanelComponent } from './timepicker-panel';

const validOrNone = (time: Date | null): Date | null => (dayjs(time).isValid() ? time : null);

/** A time of day, typed or chosen in a dialog. The form holds it as a text such as 08:30. */
@Component({
  selector: 'kui-time-input',
  imports: [KuiInputComponent, TimepickerPanelComponent],
  templateUrl: './time-input.html',
  outputs: ['blurred'],
  host: { class: 'block w-full' },
})
export class KuiTimeInputComponent extends withFormControl(MixinBase) {
  readonly label = input('');
  readonly labelHidden = input(false, { transform: booleanAttribute });
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly autocomplete = input<string | null>(null);
  override readonly disabled = input(false, { transform: booleanAttribute });

  private readonly field = viewChild(KuiInputComponent);
  /** `$value` is the time that the form wrote; `time` is the field's current time. */
  protected readonly $value = signal<Date | null>(null);
  protected readonly time = signal<Date | null>(null);
  protected readonly opened = signal(false);
  protected readonly timepicker = { parse: parseTime, format: formatTime };

  writeValue(value: string | null): void {
    const time = validOrNone(parseTime(value ?? ''));
    this.$value.set(time);
    this.time.set(time);
    this.field()?.writeValue(time);
  }

  protected changed(typed: Date | null): void {
    const time = validOrNone(typed);
    this.time.set(time);
    this.onChange(time && dayjs(time).format('HH:mm'));
  }

  protected left(): void {
    // Shows the form's value: invalid text is cleared, and a valid time is normalised.
    this.field()?.writeValue(this.time());
    this.markAsTouched();
  }

  protected onApplyPendingSelection(time: Date): void {
    this.field()?.choose(time);
  }
}
