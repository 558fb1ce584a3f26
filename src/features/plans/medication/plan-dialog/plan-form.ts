import { computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl, FormControl, FormGroup } from '@angular/forms';
import { map, startWith, tap } from 'rxjs';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { fromStoredDay } from '#base/dates/calendar-day';
import { SortComparers } from '#base/sort-comparers';
import { FormatService } from '#core/contracts/format-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { TimeUnit, TimeUnitResourceKey } from '#core/models/type-identifiers/time-unit';
import { fromWireDate } from '#core/models/wire-dates';
import { AppValidators } from '#core/validation/app-validators';
import type { SelectItem } from '#design-system/select/select-value';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { requiredTextControl } from '#shared/text-controls/text-controls';
import type { DosageData } from '../dosage-database/dosage-look-up';
import { DurationTypeByReminderType, type MedicationPlanDurationType } from './plan-duration';
import { readSavedTimes } from './schedule/saved-times';
import { ReminderTimes } from './time-list/reminder-times';

/** Rounding a saved interval would move the doses. */
const UNROUNDED = '1.0-10';

const PACKAGE_BELOW_ONE_DOSE = {
  sanity: {
    resourceKey:
      'kalmio.ui.medication.medication-reminder.validators.remaining-medication-amount-and-amount-per-administration-validator',
  },
};

export const findItem = (items: readonly SelectItem[], id: unknown): SelectItem | null =>
  items.find(({ value }) => value === id) ?? null;

const requiredChoice = () => new FormControl<SelectItem | null>(null, AppValidators.required());
const requiredDate = () =>
  new FormControl<Date | null>(null, [AppValidators.required(), AppValidators.date()]);

function setEnabled(control: AbstractControl, isEnabled: boolean): void {
  if (control.enabled !== isEnabled)
    control[isEnabled ? 'enable' : 'disable']({ emitEvent: false });
}

/** The fields of a reminder plan with their own rules. Numbers are held as typed, in the culture's format. */
export class PlanForm {
  private readonly formatService = inject(FormatService);
  private readonly formHelper = inject(FormHelperService);

  readonly frequencies = Object.values(TimeUnit).map((id) =>
    this.formHelper.buildSelectListItem({ id, resourceKey: TimeUnitResourceKey[id] }),
  );
  readonly unitItems = signal<SelectItem[]>([]);
  readonly routeItems = signal<SelectItem[]>([]);

  readonly times = new ReminderTimes();
  /** False when the active plan may have more times of day than its doses show. */
  readonly areTimesComplete = signal(true);
  readonly group = new FormGroup({
    dosolixFieldOfApplication: new FormControl<SelectItem | null>(null),
    dosolixDosagesByWeight: new FormControl<SelectItem | null>(null),
    medicationUnit: requiredChoice(),
    routeOfAdministration: requiredChoice(),
    amountPerAdministration: this.requiredNumber(100_000, 3),
    remainingMedicationAmount: this.requiredNumber(100_000, 3),
    startDate: requiredDate(),
    planDurationType: new FormControl<MedicationPlanDurationType>('ENTIRE_PACKAGE', {
      nonNullable: true,
    }),
    endDate: requiredDate(),
    inXDaysWeeksMonth: this.requiredNumber(100),
    inXDaysWeeksMonthUnit: requiredChoice(),
    // Some medications are given once a year, which the dosage database's standard writes as 365 days.
    userFrequency: this.requiredNumber(400),
    userFrequencyUnit: requiredChoice(),
  });

  readonly values = toSignal(
    this.group.valueChanges.pipe(
      startWith(null),
      tap(() => this.validateAcrossFields()),
      map(() => this.group.getRawValue()),
    ),
    { requireSync: true },
  );

  /** The numbers and dates that were entered; null where a field is empty or breaks a rule. */
  readonly entered = computed(() => {
    this.values();
    const { controls } = this.group;
    const validValue = <T>(control: FormControl<T>) =>
      control.validator?.(control) ? null : control.value;
    const number = (control: FormControl<string>) =>
      this.formatService.parseStringNumber(validValue(control));
    const unit = (control: FormControl<SelectItem | null>) =>
      (control.value?.value ?? null) as TimeUnit | null;
    return {
      isValid: this.group.valid && this.times.isValid(),
      amount: number(controls.amountPerAdministration),
      packageContent: number(controls.remainingMedicationAmount),
      frequency: number(controls.userFrequency),
      frequencyUnit: unit(controls.userFrequencyUnit),
      duration: number(controls.inXDaysWeeksMonth),
      durationUnit: unit(controls.inXDaysWeeksMonthUnit),
      startDate: validValue(controls.startDate),
      endDate: validValue(controls.endDate),
    };
  });

  /** Offers the choices, and fills in what the active plan was saved with, its times of day included. */
  preload({ units, routes }: DosageData, group: MedicationPlansGroup): void {
    this.unitItems.set(this.toItems(units));
    this.routeItems.set(this.toItems(routes));
    const plan = group.getActivePlan();
    const saved = plan && readSavedTimes(plan, group);
    this.times.reset(saved?.times);
    this.areTimesComplete.set(saved?.areComplete ?? true);

    const medicationDetails = plan?.getPlanMedicationDetailsModel();
    const settings = medicationDetails?.customUserData;
    // A plan that was not set up here is filled in anew, as a whole.
    const details = settings && medicationDetails;
    this.group.patchValue({
      medicationUnit: findItem(this.unitItems(), details?.medicationUnitId),
      routeOfAdministration: findItem(this.routeItems(), details?.routeOfAdministrationId),
      amountPerAdministration: this.toText(details?.amount),
      remainingMedicationAmount: this.toText(settings?.amountAvailable),
      startDate: fromWireDate(settings?.dateUtc ?? null),
      planDurationType: DurationTypeByReminderType[settings?.reminderType ?? 0] ?? 'ENTIRE_PACKAGE',
      endDate: settings?.endDateUtc ? fromStoredDay(settings.endDateUtc) : null,
      inXDaysWeeksMonth: this.toText(settings?.inXDaysWeeksMonth, UNROUNDED),
      inXDaysWeeksMonthUnit: findItem(this.frequencies, settings?.inXDaysWeeksMonthUnit),
      userFrequency: this.toText(settings?.frequency, UNROUNDED),
      userFrequencyUnit:
        findItem(this.frequencies, settings?.frequencyUnit) ??
        findItem(this.frequencies, TimeUnit.Day),
    });
  }

  /** A number as its field holds it. */
  toText(value: number | null | undefined, digits = '1.0-3'): string {
    return value ? this.formatService.formatNumber(value, digits, false) : '';
  }

  private toItems(entries: readonly ReferenceDataItemDto[]): SelectItem[] {
    return entries
      .map((entry) => this.formHelper.buildSelectListItem(entry))
      .sort(SortComparers.byLabelAscending);
  }

  private requiredNumber(below: number, maxFractionDigits?: number): FormControl<string> {
    return requiredTextControl(
      AppValidators.isNumber(this.formatService, null, 0, below, true, maxFractionDigits),
    );
  }

  private validateAcrossFields(): void {
    const { controls } = this.group;
    const type = controls.planDurationType.value;
    setEnabled(controls.endDate, type === 'END_DATE');
    setEnabled(controls.inXDaysWeeksMonth, type === 'IN_X_DAYS_WEEKS_MONTH');
    setEnabled(controls.inXDaysWeeksMonthUnit, type === 'IN_X_DAYS_WEEKS_MONTH');

    const fields = [controls.amountPerAdministration, controls.remainingMedicationAmount];
    const ownErrors = fields.map((field) => field.validator?.(field) ?? null);
    const [amount, content] = fields.map(
      ({ value }) => this.formatService.parseStringNumber(value) ?? 0,
    );
    const isTooSmall = !ownErrors.some(Boolean) && content < amount;
    for (const [index, field] of fields.entries()) {
      field.setErrors(isTooSmall ? PACKAGE_BELOW_ONE_DOSE : ownErrors[index]);
      if (isTooSmall) field.markAsTouched();
    }
  }
}
