/*
 * Collects a weight and a day in a form, checks them and emits them as one `PatientWeight`. The
 * user settings decide the unit: while they are missing, `unit` is empty, `canSave` is false and
 * `saveWeight` returns without emitting. On saving, the typed text is first rewritten by
 * `reformatWeight` and then parsed again, so the emitted number is the one that the field shows.
 * The class does not close itself or store anything after the emit.
 */
import { Component, computed, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { PatientWeight } from '#api/patient-records';
import { toStoredDay } from '#base/dates/calendar-day';
import { isToday } from '#base/dates/current-day';
import { FormatService } from '#core/contracts/format-service';
import { UserService } from '#core/contracts/user-service';
import { AppValidators } from '#core/validation/app-validators';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiInputComponent } from '#design-system/input/input';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { LoadingFailedComponent } from '#shared/loaded-data/loading-failed';
import { requiredTextControl } from '#shared/text-controls/text-controls';

/** The form for a new weight. The caller stores the weight and closes the dialog with `closeAfter`. */
@Component({
  selector: 'kal-patient-weight-add-dialog',
  imports: [
    KuiDatepickerInputComponent,
    KuiDialogComponent,
    KuiInputComponent,
    LoadingFailedComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './patient-weight-add-dialog.html',
})
export default class PatientWeightAddDialogComponent extends DialogBase {
  private readonly formatService = inject(FormatService);
  private readonly userService = inject(UserService);

  readonly saveWeightPressed = output<PatientWeight>();

  protected readonly settings = new LoadedData(() => this.userService.getUserSettings());

  /**
   * The day starts as the moment of creation, so a weight entered without touching the date counts
   * as taken today. The date control may hold null, which `saveWeight` checks again.
   */
  protected readonly form = new FormGroup({
    weight: requiredTextControl(AppValidators.weight(this.formatService)),
    date: new FormControl<Date | null>(new Date(), [
      AppValidators.required(),
      AppValidators.date('kalmio.ui.shared.kal.kal-weights-modal.weights-add.errors.no-date'),
    ]),
  });
  /**
   * `statusChanges` does not replay the current status, so this signal is undefined until the form
   * changes for the first time. `canSave` counts that as not valid.
   */
  private readonly formStatus = toSignal(this.form.statusChanges);

  /** Unknown until the settings have arrived; nothing can be saved before. */
  protected readonly unit = computed(() => {
    const settings = this.settings.value();
    if (!settings) return '';
    return settings.usesPoundsInsteadOfKilograms
      ? 'kalmio.ui.global.units.pounds-short'
      : 'kalmio.ui.global.units.kilogram-short';
  });
  protected readonly canSave = computed(() => this.formStatus() === 'VALID' && !!this.unit());

  /** Enter in a field saves; on the calendar's button it opens the calendar. */
  protected enterPressed({ target }: Event): void {
    if (target instanceof HTMLInputElement) this.saveWeight();
  }

  /** Formats the typed weight as it will be stored. Invalid text stays as it was typed. */
  protected reformatWeight(): void {
    const { weight } = this.form.controls;
    // Text that fails validation gives null here, so the method returns below and leaves the field
    // alone.
    const value = weight.valid ? this.formatService.parseStringNumber(weight.value) : null;
    const settings = this.settings.value();
    if (value === null || !settings) return;
    // Two decimals for pounds, three for kilograms: 7.5 becomes 7.50 in pounds and 7.500 in
    // kilograms.
    const digits = settings.usesPoundsInsteadOfKilograms ? '1.2-2' : '1.3-3';
    const text = this.formatService.formatNumber(value, digits, false);
    // Setting an unchanged text would run the validators and send the form's events for nothing.
    if (text !== weight.value) weight.setValue(text);
  }

  protected saveWeight(): void {
    // This must come before the form is read. `setValue` updates the form's status at once, so
    // `canSave` below judges the rewritten text.
    this.reformatWeight();
    const { weight, date } = this.form.getRawValue();
    const value = this.formatService.parseStringNumber(weight);
    const settings = this.settings.value();
    // Enter reaches this method without the save button, so validity is checked here too. `!value`
    // turns away 0 as well as text that could not be parsed.
    if (!this.canSave() || !value || !date || !settings) return;
    // The number is in the unit told by the flag next to it. Both converted fields go out as 0, so
    // a receiver must not read the weight from them.
    this.saveWeightPressed.emit({
      id: '',
      value,
      userUsesPoundsInsteadOfKilograms: settings.usesPoundsInsteadOfKilograms,
      // Today has a time: now. Any other day has none.
      timeStampUtc: isToday(date) ? new Date().toISOString() : toStoredDay(date),
      estimated: false,
      markedHidden: false,
      valueInKilograms: 0,
      valueInPounds: 0,
    });
  }
}
