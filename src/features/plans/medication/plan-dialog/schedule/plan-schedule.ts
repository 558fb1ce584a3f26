import { computed, effect, inject, signal, untracked } from '@angular/core';
import { DateTime } from '#base/dates/date-time';
import { formatShortDate, formatShortTime } from '#base/dates/format-date';
import { FormatService } from '#core/contracts/format-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { LanguageService } from '#i18n/language-service';
import { type FormErrorRecord, FormErrors } from '#shared/form-errors/form-errors';
import type { PlanForm } from '../plan-form';
import { planDoses, type PlannedDoses, readKnownDoses } from './planned-doses';
import {
  atTime,
  countDoses,
  dayAfter,
  daysBetween,
  dosesInPackage,
  MAX_DOSES,
  type Package,
  type ScheduleRule,
  startOfDay,
} from './schedule';

/** The doses that the plan form describes, and what is wrong with them as a whole. */
export class PlanSchedule {
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);

  readonly formErrors = new FormErrors();

  private readonly package = computed((): Package | null => {
    const { packageContent: content, amount } = this.form.entered();
    return content && amount ? { content, amount } : null;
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
  private readonly errors = computed((): FormErrorRecord | null => {
    const { startDate } = this.form.entered();
    const end = this.findEnd();
    if (startDate && end && 'lastDay' in end && daysBetween(startDate, end.lastDay) < 0) {
      return { incorrectDateRange: true };
    }
    const rule = this.rule();
    const [count, content] = [rule ? countDoses(rule) : 0, this.package()];
    const errors = {
      ...(content && count > dosesInPackage(content) && this.packageError(count, content)),
      ...(count > MAX_DOSES && { tooManyDoses: { maximum: this.format(MAX_DOSES) } }),
    };
    return Object.keys(errors).length ? errors : null;
  });

  private readonly isComplete = computed(
    () => !!this.rule() && this.form.entered().isValid && !this.errors(),
  );

  private readonly clockReadings = signal(0);
  /** Read again with each change of the form, since time passes while it is open. */
  private readonly known = computed(() => {
    this.clockReadings();
    this.rule();
    const now = new Date();
    return { now, ...readKnownDoses(this.group(), now) };
  });

  /** The active plan and its rule, as the form was filled with them. */
  private readonly saved = signal<{ plan: PlanModel; rule: string } | null>(null);

  private readonly planned = computed((): PlannedDoses => {
    const [rule, known] = [this.rule(), this.known()];
    if (!rule || !this.isComplete()) return { sent: [], past: 0 };
    const planned = planDoses(rule, known, known.now);
    // What hasn't been changed must not move, also when the device has changed its time zone since.
    const saved = this.saved();
    const isUnchanged =
      saved?.plan === this.group().getActivePlan() && saved?.rule === JSON.stringify(rule);
    return isUnchanged ? { ...planned, sent: known.open } : planned;
  });
  private readonly sent = computed(() => this.planned().sent);

  readonly allowSave = computed(() => this.sent().length > 0);

  /** Why a complete form leaves nothing to plan. */
  readonly nothingLeft = computed(() => {
    if (!this.isComplete() || this.allowSave()) return '';
    return this.languageService.translate(
      this.group().hasActivePlan
        ? 'kalmio.ui.medication.medication-reminder.error.todays-doses-settled'
        : 'kalmio.ui.medication.medication-reminder.error.no-medication-reminder-in-the-future',
    );
  });

  /** Names the doses of today that saving would drop and add. Empty when there was no plan to change. */
  readonly changesToday = computed(() => {
    if (!this.allowSave() || !this.group().hasActivePlan) return '';
    const today = startOfDay(this.known().now);
    const ofToday = (doses: readonly Date[]) =>
      doses.filter((dose) => startOfDay(dose) === today).map((dose) => formatShortTime(dose));
    const [before, after] = [ofToday(this.known().open), ofToday(this.sent())];
    const dropped = before.filter((time) => !after.includes(time));
    const added = after.filter((time) => !before.includes(time));
    if (!dropped.length && !added.length) return '';
    const name = (key: string, times: readonly string[]) =>
      this.languageService.translate(key, [{ name: 'TIMES', text: times.join(', ') }]);
    return [
      name('kalmio.ui.medication.medication-reminder.changes-today.headline', []),
      dropped.length &&
        name('kalmio.ui.medication.medication-reminder.changes-today.dropped', dropped),
      added.length && name('kalmio.ui.medication.medication-reminder.changes-today.added', added),
    ]
      .filter(Boolean)
      .join(' ');
  });

  /** Says how long the plan lasts. */
  readonly summary = computed(() => {
    const last = new DateTime(this.sent().at(-1));
    const { past } = this.planned();
    const parameters = [
      { name: 'REMINDER_TOTAL_AMOUNT', text: String(past + this.sent().length) },
      { name: 'DATE', text: formatShortDate(last) },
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

  /** Call when the form has been filled with the active plan. */
  rememberSaved(plan: PlanModel | null): void {
    this.saved.set(plan && { plan, rule: JSON.stringify(this.rule()) });
  }

  /**
   * The doses to save at this moment. The form may have stood open for a long time: there are none when the
   * owner must first read a new warning.
   */
  readDosesToSave(): readonly Date[] {
    const changes = this.changesToday();
    this.clockReadings.update((count) => count + 1);
    const hasNewChanges = this.changesToday() && this.changesToday() !== changes;
    return hasNewChanges ? [] : this.sent();
  }

  private findEnd(): ScheduleRule['end'] | null {
    const { startDate, endDate, duration, durationUnit } = this.form.entered();
    switch (this.form.values().planDurationType) {
      case 'ENTIRE_PACKAGE':
        return this.package();
      case 'END_DATE':
        return endDate && { lastDay: atTime(endDate, 0) };
      case 'IN_X_DAYS_WEEKS_MONTH':
        if (!startDate || !duration || !durationUnit) return null;
        return { lastDay: dayAfter(startDate, { length: duration, unit: durationUnit }) };
    }
  }

  private packageError(doses: number, { content, amount }: Package): FormErrorRecord {
    return {
      maximumMedicationReminderDateExceeded: {
        x: this.format(doses * amount),
        y: this.format(content),
        administrationForm: this.form.values().medicationUnit?.label,
        patientName: this.group().patient?.name,
      },
    };
  }

  private format(value: number): string {
    return this.formatService.formatNumber(value, '1.0-3');
  }
}
