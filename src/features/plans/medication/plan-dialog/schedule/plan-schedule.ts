import { computed, effect, inject, signal, untracked } from '@angular/core';
import { DateTime } from '#base/dates/date-time';
import { FormatService } from '#core/contracts/format-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { LanguageService } from '#i18n/language-service';
import { type FormErrorRecord, FormErrors } from '#shared/form-errors/form-errors';
import type { PlanForm } from '../plan-form';
import { readEarlierPlans } from './earlier-plans';
import { planDoses, type PlannedDoses } from './planned-doses';
import {
  atTime,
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
  private readonly rule = computed((): ScheduleRule | null => {
    const { startDate, frequency, frequencyUnit } = this.form.entered();
    const [times, end] = [this.form.times.times(), this.findEnd()];
    if (!startDate || !frequency || !frequencyUnit || !times.length || !end) return null;
    return {
      firstDay: atTime(startDate, 0),
      times: times.toSorted((a, b) => a - b),
      interval: { length: frequency, unit: frequencyUnit },
      end,
    };
  });
  private readonly schedule = computed(() => {
    const rule = this.rule();
    return rule && computeSchedule(rule);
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
  /** Read again with each change of the form, since time passes while it is open. */
  private readonly earlier = computed(() => {
    this.clockReadings();
    this.dates();
    const now = new Date();
    return { now, plans: readEarlierPlans(this.group(), now) };
  });

  /** The active plan and its rule, as the form was filled with them. */
  private readonly saved = signal<{ plan: PlanModel; rule: string } | null>(null);

  private readonly planned = computed((): PlannedDoses => {
    const { now, plans } = this.earlier();
    if (!this.dates().length) return { sent: [], removed: [] };
    const saved = this.saved();
    // What hasn't been changed must not move, also when the device has changed its time zone since.
    const isUnchanged =
      saved?.plan === this.group().getActivePlan() && saved?.rule === JSON.stringify(this.rule());
    return isUnchanged
      ? { sent: plans.flatMap((plan) => plan.open), removed: [] }
      : planDoses(this.dates(), plans, now);
  });

  readonly allowSave = computed(() => this.planned().sent.length > 0);

  /** Why a complete form leaves nothing to plan. */
  readonly nothingLeft = computed(() => {
    const last = this.dates().at(-1);
    if (!last || this.allowSave()) return '';
    return this.languageService.translate(
      last < this.earlier().now
        ? 'kalmio.ui.medication.medication-reminder.error.no-medication-reminder-in-the-future'
        : 'kalmio.ui.medication.medication-reminder.error.todays-doses-settled',
    );
  });

  /** Names the doses of today that saving would drop. */
  readonly removalWarning = computed(() => {
    const { sent, removed } = this.planned();
    if (!sent.length || !removed.length) return '';
    const times = removed.map((dose) => new DateTime(dose).toLocalizedTimeFormat());
    return this.languageService.translate(
      'kalmio.ui.medication.medication-reminder.warning.todays-doses-removed',
      [{ name: 'TIMES', text: times.join(', ') }],
    );
  });

  /** Says how long the plan lasts. */
  readonly summary = computed(() => {
    const { sent } = this.planned();
    const last = new DateTime(sent.at(-1));
    const total = Math.max(this.dates().length, sent.length);
    const past = total - sent.length;
    const parameters = [
      { name: 'REMINDER_TOTAL_AMOUNT', text: String(total) },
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

  /** The times of day that the active plan was saved with. */
  readSavedTimes(): readonly number[] | undefined {
    return this.group().hasActivePlan ? this.earlier().plans.at(-1)?.times : undefined;
  }

  /** Call when the form has been filled with the active plan. */
  rememberSaved(plan: PlanModel | null): void {
    this.saved.set(plan && { plan, rule: JSON.stringify(this.rule()) });
  }

  /**
   * The doses to save at this moment. The form may have stood open for a long time: there are none when the
   * owner must first read a new warning.
   */
  readDosesToSave(): readonly Date[] {
    const warning = this.removalWarning();
    this.clockReadings.update((count) => count + 1);
    const hasNewWarning = this.removalWarning() && this.removalWarning() !== warning;
    return hasNewWarning ? [] : this.planned().sent;
  }

  private findEnd(): ScheduleRule['end'] | null {
    const { startDate, endDate, duration, durationUnit } = this.form.entered();
    switch (this.form.values().planDurationType) {
      case 'ENTIRE_PACKAGE': {
        const doses = this.packageDoses();
        return doses ? { doses } : null;
      }
      case 'END_DATE':
        return endDate && { lastDay: atTime(endDate, 0) };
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
