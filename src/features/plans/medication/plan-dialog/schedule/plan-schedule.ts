import { computed, effect, inject, signal, untracked } from '@angular/core';
import { startOfToday } from '#base/dates/current-day';
import { DateTime } from '#base/dates/date-time';
import { formatShortDate, formatShortTime } from '#base/dates/format-date';
import { FormatService } from '#core/contracts/format-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { LanguageService } from '#i18n/language-service';
import { type FormErrorRecord, FormErrors } from '#shared/form-errors/form-errors';
import type { PlanForm } from '../plan-form';
import { readKnownDoses } from './known-doses';
import { planDoses, type PlannedDoses } from './planned-doses';
import { atTime, lastDayOf, MAX_DOSES, type ScheduleRule, startOfDay } from './schedule';

/** The doses that the plan form describes, and what is wrong with them as a whole. */
export class PlanSchedule {
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);

  readonly formErrors = new FormErrors();

  /** Null when the plan ends with its package. */
  private readonly lastDay = computed((): Date | null => {
    const { startDate, endDate, duration, durationUnit, frequencyUnit } = this.form.entered();
    const type = this.form.values().planDurationType;
    if (type === 'END_DATE') return endDate && atTime(endDate, 0);
    if (type === 'ENTIRE_PACKAGE' || !startDate || !duration || !durationUnit) return null;
    return lastDayOf(startDate, { length: duration, unit: durationUnit }, frequencyUnit);
  });

  /** Known as soon as the fields that decide it are filled, so that errors show before the rest is. */
  private readonly rule = computed((): ScheduleRule | null => {
    const { startDate, frequency, frequencyUnit, packageContent, amount } = this.form.entered();
    const times = this.form.times.times();
    if (!startDate || !frequency || !frequencyUnit || !times.length) return null;
    if (!packageContent || !amount) return null;
    return {
      firstDay: atTime(startDate, 0),
      times: times.toSorted((a, b) => a - b),
      interval: { length: frequency, unit: frequencyUnit },
      lastDay: this.lastDay(),
      isPeriod: this.form.values().planDurationType === 'IN_X_DAYS_WEEKS_MONTH',
      content: packageContent,
      amount,
    };
  });

  /**
   * When the form was changed last, or its day began. Doses are counted from then until the plan is saved, so that it has
   * those that the form names.
   */
  private readonly countedAt = computed(() => {
    this.rule();
    startOfToday();
    return new Date();
  });
  readonly known = computed(() => readKnownDoses(this.group(), this.countedAt()));

  /** The active plan and its rule, as the form was filled with them. */
  private readonly saved = signal<{ plan: PlanModel; rule: string } | null>(null);
  /** What hasn't been changed must not move or be refused, also after a trip to another time zone. */
  private readonly isUnchanged = computed(() => {
    const [saved, rule] = [this.saved(), JSON.stringify(this.rule())];
    return saved?.plan === this.group().getActivePlan() && saved?.rule === rule;
  });

  private readonly planned = computed((): PlannedDoses | null => {
    const [rule, known] = [this.rule(), this.known()];
    if (!rule) return null;
    const planned = planDoses(rule, known);
    const open = known.open.map(({ date }) => date);
    return this.isUnchanged() ? { ...planned, rule, sent: open, waiting: [] } : planned;
  });

  private readonly errors = computed((): FormErrorRecord | null => {
    if (this.isUnchanged()) return null;
    const [{ startDate }, lastDay, planned] = [this.form.entered(), this.lastDay(), this.planned()];
    if (startDate && lastDay && lastDay < atTime(startDate, 0)) return { incorrectDateRange: true };
    if (!planned) return null;
    const { sent, past, needed, rule } = planned;
    if (sent.length + past > MAX_DOSES) {
      return { tooManyDoses: { maximum: this.format(MAX_DOSES) } };
    }
    // Amounts have up to three decimals, which floating point doesn't add up exactly.
    if (!rule.lastDay || Math.round((needed - rule.content) * 1000) <= 0) return null;
    return {
      maximumMedicationReminderDateExceeded: {
        x: this.format(needed),
        y: this.format(rule.content),
        administrationForm: this.form.values().medicationUnit?.label,
        patientName: this.group().patient?.name,
      },
    };
  });

  /** What to save. Null while a field is missing or wrong. */
  readonly complete = computed(() =>
    this.form.entered().isValid && !this.errors() ? this.planned() : null,
  );
  /** The doses to save; none until the form is complete. */
  readonly sent = computed(() => this.complete()?.sent ?? []);

  readonly allowSave = computed(() => this.sent().length > 0);

  /** Why a complete form leaves nothing to plan. */
  readonly nothingLeft = computed(() => {
    if (!this.complete() || this.allowSave()) return '';
    return this.languageService.translate(
      this.group().hasActivePlan
        ? 'kalmio.ui.medication.medication-reminder.error.todays-doses-settled'
        : 'kalmio.ui.medication.medication-reminder.error.no-medication-reminder-in-the-future',
    );
  });

  /**
   * Names the doses of today that saving would drop, add or put off, those that stay due with another amount, and the days
   * that lose theirs to a later first day. Empty when there was no plan to change.
   */
  readonly changesToday = computed(() => {
    if (!this.allowSave() || !this.group().hasActivePlan) return '';
    const { now, open, overdue: due } = this.known();
    const { amount } = this.group().getActivePlan()?.getPlanMedicationDetailsModel() ?? {};
    const putOff = this.planned()?.waiting ?? [];
    const ofToday = (doses: readonly Date[]) =>
      doses
        .filter((dose) => startOfDay(dose) === startOfDay(now))
        .map((dose) => formatShortTime(dose));
    const [before, after] = [ofToday(open.map(({ date }) => date)), ofToday(this.sent())];
    const waiting = ofToday(putOff.map(({ time }) => time));
    const dropped = before.filter((time) => !after.includes(time) && !waiting.includes(time));
    const added = after.filter((time) => !before.includes(time));
    const overdue = ofToday(putOff.map((dose) => dose.overdue)).join(', ');
    const firstDay = this.rule()?.firstDay ?? now;
    const lostDays = open
      .filter(({ date }) => startOfDay(date) > +now && date < firstDay)
      .map(({ date }) => formatShortDate(date));
    const daysWithout = [...new Set([lostDays.at(0), lostDays.at(-1)])].join(' – ');
    const withOldAmount =
      this.rule()?.amount === amount ? [] : ofToday(due.map(({ date }) => date));
    const changes: [key: string, times: readonly string[]][] = [
      ['kalmio.ui.medication.medication-reminder.changes-today.headline', [...dropped, ...added]],
      ['kalmio.ui.medication.medication-reminder.changes-today.dropped', dropped],
      ['kalmio.ui.medication.medication-reminder.changes-today.added', added],
      ['kalmio.ui.medication.medication-reminder.changes-today.waiting', waiting],
      [
        'kalmio.ui.medication.medication-reminder.changes-today.days-without',
        [daysWithout].filter(Boolean),
      ],
      ['kalmio.ui.medication.medication-reminder.changes-today.amount', withOldAmount],
    ];
    return changes
      .filter(([, times]) => times.length)
      .map(([key, times]) =>
        this.languageService.translate(key, [
          { name: 'TIMES', text: times.join(', ') },
          { name: 'OVERDUE', text: overdue },
        ]),
      )
      .join(' ');
  });

  /** Says when the next dose is due, and how long the plan lasts. */
  readonly summary = computed(() => {
    const [next, last] = [0, -1].map((index) => new DateTime(this.sent().at(index)));
    const past = this.planned()?.past ?? 0;
    const parameters = [
      { name: 'REMINDER_TOTAL_AMOUNT', text: String(past + this.sent().length) },
      { name: 'NEXT_DATE', text: formatShortDate(next) },
      { name: 'NEXT_TIME', text: next.toLocalizedTimeFormat() },
      { name: 'DATE', text: formatShortDate(last) },
      { name: 'TIME', text: last.toLocalizedTimeFormat() },
      { name: 'REMINDER_IN_PAST_AMOUNT', text: String(past) },
    ];
    const translate = (key: string) => this.languageService.translate(key, parameters);
    return (
      translate(
        this.sent().length > 1
          ? 'kalmio.ui.medication.medication-reminder.messages.estimated-medication-reminder-next-and-last'
          : 'kalmio.ui.medication.medication-reminder.messages.estimated-medication-reminder-duration',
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

  private format(value: number): string {
    return this.formatService.formatNumber(value, '1.0-3');
  }
}
