/*
 * Lets a time be picked in a dialog by hour, minute and, in a 12-hour culture, half of the day.
 * The selected time seeds one writable signal for each part, and `pending` joins the parts into a
 * text that is parsed again, so a choice counts only once it is a valid time. The dialog opens
 * when the view exists, because its content is a template of this component. Its result leaves
 * through `chosen`, and `closed` follows in either case.
 */
import { Dialog } from '@angular/cdk/dialog';
import {
  type AfterViewInit,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  output,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { NgControl } from '@angular/forms';
import dayjs from '#base/dates/dayjs';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiButtonComponent } from '../button/button';
import { BackButton } from '../dialog/back-button';
import { KuiRadioComponent } from '../radio/radio';
import { KuiTextComponent } from '../text/text';
import { formatTime, parseTime } from './time-text';

/** The dialog in which a time is chosen by hour and minute. Open as long as it exists. */
@Component({
  selector: 'kui-timepicker-panel',
  imports: [KuiButtonComponent, KuiRadioComponent, KuiTextComponent, TranslatePipe],
  templateUrl: './timepicker-panel.html',
  // Hides the time field's control, which the AM and PM radio buttons would otherwise bind to.
  providers: [{ provide: NgControl, useValue: null }],
})
export class TimepickerPanelComponent implements AfterViewInit {
  readonly selected = input.required<Date | null>();

  readonly chosen = output<Date>();
  readonly closed = output();

  private readonly dialog = inject(Dialog);
  private readonly destroyRef = inject(DestroyRef);
  private readonly backButton = inject(BackButton);
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');

  protected readonly halves = ['AM', 'PM'];
  /**
   * A sample in the current culture decides: a text such as 8:30 AM gives 12h, and 08:30 gives
   * 24h.
   */
  protected readonly hourFormat = /[AP]M/.test(formatTime(new Date())) ? '12h' : '24h';
  private readonly hour = linkedSignal(() => this.part(this.hourFormat === '12h' ? 'h' : 'HH'));
  private readonly minute = linkedSignal(() => this.part('mm'));
  protected readonly parts = [
    { label: 'kalmio.timepicker.hours', value: this.hour },
    { label: 'kalmio.timepicker.minutes', value: this.minute },
  ];
  protected readonly half = linkedSignal(() => this.part('A') || 'AM');

  /** The time entered in the fields, or null while it is invalid. */
  protected readonly pending = computed(() => {
    // Hour 8, minute 5 and PM give "8:5 PM", which the parser pads to 08:05 PM, that is 20:05. An
    // empty hour gives ":05", which is invalid, so the result is null.
    const half = this.hourFormat === '12h' ? ` ${this.half()}` : '';
    const time = parseTime(`${this.hour()}:${this.minute()}${half}`);
    return dayjs(time).isValid() ? time : null;
  });

  ngAfterViewInit(): void {
    const dialog = this.dialog.open<Date>(this.panel(), {
      ariaLabelledBy: 'kui-timepicker-title',
      backdropClass: ['bg-backdrop/50', 'dark:bg-backdrop-dark/80'],
    });
    this.destroyRef.onDestroy(() => dialog.close());
    this.destroyRef.onDestroy(this.backButton.follow(() => dialog.close()));
    // Closing without a time, as on destruction or by the back button, emits only `closed`.
    dialog.closed.subscribe((time) => {
      if (time) this.chosen.emit(time);
      this.closed.emit();
    });
  }

  private part(format: string): string {
    const selected = this.selected();
    return selected ? dayjs(selected).format(format) : '';
  }
}
