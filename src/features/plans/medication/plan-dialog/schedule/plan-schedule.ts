import { computed, effect, inject, signal, untracked } from '@angular/core';
import { DateTime } from '#base/dates/date-time';
import { FormatService } from '#core/contracts/format-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { LanguageService } from '#i18n/language-service';
import { type FormErrorRecord, FormErrors } from '#shared/form-errors/form-errors';
import type { PlanForm } from '../plan-form';
import {
  computeSchedule,
  dayAfter,
  daysBetween,
  dosesInPackage,
  MAX_DOSES,
  type ScheduleRule,
} from './schedule';

/** The doses that the plan form describes, and what is wrong with them as a whole. */
export class PlanSchedule {
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);

  readonly formErrors = new FormErrors();

  private readonly packageDoses = computed(() => {
    const { packageContent, amount } = this.form.entered();
    return packageContent && amount ? dosesInPackage(packageContent, amount) : null;
  });

  /** Known as soon as the fields that decide it are filled, so that errors show before the rest is. */
  private readonly schedule = computed(() => {
    const { startDate, frequency, frequencyUnit } = this.form.entered();
    const [times, end] = [this.form.times.times(), this.findEnd()];
    if (!startDate || !frequency || !frequencyUnit || !times.length || !end) return null;
    return computeSchedule({
      firstDay: startDate,
      times,
      interval: { length: frequency, unit: frequencyUnit },
      end,
    });
  });

  private readonly errors = computed((): FormErrorRecord | null => {
    const { startDate } = this.form.entered();
    const end = this.findEnd();
    if (startDate && end && 'lastDay' in end && daysBetween(startDate, end.lastDay) < 0) {
      return { incorrectDateRange: true };
    }
    const count = this.schedule()?.count ?? 0;
    const errors = {
      ...(count > (this.packageDoses() ?? Infinity) && this.packageError(count)),
      ...(count > MAX_DOSES && { tooManyDoses: { maximum: this.format(MAX_DOSES) } }),
    };
    return Object.keys(errors).length ? errors : null;
  });

  /** All doses, those in the past too. Empty while anything is missing or wrong. */
  private readonly dates = computed(() =>
    this.form.entered().isValid && !this.errors() ? (this.schedule()?.dates ?? []) : [],
  );

  private readonly clockReadings = signal(0);
  private readonly upcoming = computed(() => {
    this.clockReadings();
    const now = new Date();
    // A dose that was recorded ahead of its time must not be planned, and given, a second time.
    const recorded = this.group()
      .getAssignments()
      .filter((dose) => dose.isHandled());
    const instants = new Set(recorded.map((dose) => dose.getDateUtc().getTime()));
    return this.dates().filter((date) => date >= now && !instants.has(date.getTime()));
  });

  readonly allowSave = computed(() => this.upcoming().length > 0);
  readonly liesInThePast = computed(() => this.dates().length > 0 && !this.allowSave());

  /** Says how long the plan lasts. */
  readonly summary = computed(() => {
    const dates = this.dates();
    const last = new DateTime(dates.at(-1));
    const past = dates.length - this.upcoming().length;
    const parameters = [
      { name: 'REMINDER_TOTAL_AMOUNT', text: String(dates.length) },
      { name: 'DATE', text: last.toLocalizedDateFormat() },
      { name: 'TIME', text: last.toLocalizedTimeFormat() },
      { name: 'REMINDER_IN_PAST_AMOUNT', text: String(past) },
    ];
    const translate = (key: string) => this.languageService.translate(key, parameters);
    return (
      translate(
        'kalmio.ui.medication.medication-reminder.messages.estimated-medication-reminder-duration',
      ) +
      (past
        ? translate(
            'kalmio.ui.medication.medication-reminder.messages.estimated-medication-reminder-in-the-past',
          )
        : '')
    );
  });

  constructor(
    private readonly form: PlanForm,
    private readonly group: () => MedicationPlansGroup,
  ) {
    effect(() => {
      const errors = this.errors();
      untracked(() => this.formErrors.setErrors(errors));
    });
  }

  /** The doses that are still to come at this moment. The form may have stood open for a long time. */
  readUpcomingDoses(): readonly Date[] {
    this.clockReadings.update((count) => count + 1);
    return this.upcoming();
  }

  private findEnd(): ScheduleRule['end'] | null {
    const { startDate, endDate, duration, durationUnit } = this.form.entered();
    switch (this.form.values().planDurationType) {
      case 'ENTIRE_PACKAGE': {
        const doses = this.packageDoses();
        return doses ? { doses } : null;
      }
      case 'END_DATE':
        return endDate && { lastDay: endDate };
      case 'IN_X_DAYS_WEEKS_MONTH':
        if (!startDate || !duration || !durationUnit) return null;
        return { lastDay: dayAfter(startDate, { length: duration, unit: durationUnit }) };
    }
  }

  private packageError(doses: number): FormErrorRecord {
    const { amount, packageContent } = this.form.entered();
    return {
      maximumMedicationReminderDateExceeded: {
        x: this.format(doses * (amount ?? 0)),
        y: this.format(packageContent ?? 0),
        administrationForm: this.form.values().medicationUnit?.label,
        patientName: this.group().patient?.name,
      },
    };
  }

  private format(value: number): string {
    return this.formatService.formatNumber(value, '1.0-3');
  }
}
