import { TestBed } from '@angular/core/testing';
import type { PlanCreateModel } from '#api/plan';
import { DateTime } from '#base/dates/date-time';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { PlanModel } from '#core/models/plans/plan-model';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { PlanForm } from '../plan-dialog/plan-form';
import { toMedicationDetails, toPlanRequest } from '../plan-dialog/plan-request';
import { PlanSchedule } from '../plan-dialog/schedule/plan-schedule';

const MEDICATION = { text: 'Carprofen' } as Parameters<typeof toPlanRequest>[0];
const choice = (value: string) => ({ label: value, value });
export const at = (text: string) => vi.setSystemTime(new Date(text));
export const dayOf = (date: Date | number) => new DateTime(date).toFormat('YYYY-MM-DD');
export const hourOf = (date: Date) => new DateTime(date).toFormat('HH');
/** The hours in a text such as "07+ 15" in minutes after midnight. */
export const hours = (text: string) => (text.match(/\d+/g) ?? []).map((hour) => Number(hour) * 60);

interface StoredPlan extends PlanCreateModel {
  readonly created: Date;
  archived: Date | null;
  /** By the position of the dose. */
  readonly recorded: Map<number, 'given' | 'not done'>;
}

/** The plans of one medication as the backend keeps them, and the form in which their owner changes them. */
export class SimulatedMedication {
  private readonly plans: StoredPlan[] = [];

  /** Every dose in the owner's list, oldest first. */
  doses() {
    return this.load()
      .getAssignments()
      .flatMap((dose) => {
        const [{ id }, date] = [dose, dose.getDateUtc()];
        if (dose.isHandled()) return { id, date, state: dose.isPerformed() ? 'given' : 'not done' };
        const { archived } = this.plans[Number(id.split('-')[0])];
        if (date < (archived ?? new Date())) return { id, date, state: 'overdue' };
        return archived ? [] : { id, date, state: 'open' };
      })
      .sort((a, b) => +a.date - +b.date);
  }

  open(): Date[] {
    return this.doses().flatMap(({ date, state }) => (state === 'open' ? date : []));
  }

  /** The hours of the doses that are still to come on a day. */
  openOn(day: string): string {
    return this.open()
      .filter((dose) => dayOf(dose) === day)
      .map(hourOf)
      .join(' ');
  }

  isRunning(): boolean {
    return this.plans.some(({ archived }) => !archived);
  }

  record(id: string, result: 'given' | 'not done' = 'given'): void {
    const [plan, dose] = id.split('-').map(Number);
    this.plans[plan].recorded.set(dose, result);
  }

  recordAllDue(): void {
    for (const { id, state } of this.doses()) if (state === 'overdue') this.record(id);
  }

  delete(): void {
    for (const plan of this.plans) plan.archived ??= new Date();
  }

  openForm() {
    const group = this.load();
    return TestBed.runInInjectionContext(() => {
      const form = new PlanForm();
      const schedule = new PlanSchedule(form, () => group);
      const plan = group.getActivePlan();
      form.preload({ units: [], routes: [], product: null, latestWeight: undefined }, group);
      schedule.rememberSaved(plan);
      const choices = { medicationUnit: choice('tablet'), routeOfAdministration: choice('mouth') };
      form.group.patchValue(choices);
      return { form, schedule };
    });
  }

  /** False when the form has nothing to save. */
  save({ form, schedule }: ReturnType<SimulatedMedication['openForm']>): boolean {
    const doses = schedule.sent();
    const details = toMedicationDetails(form, 'medication', false);
    if (!details || !doses.length) return false;
    const created = new Date();
    this.delete();
    const body = toPlanRequest(MEDICATION, details, doses);
    this.plans.push({ ...body, created, archived: null, recorded: new Map() });
    return true;
  }

  private load(): MedicationPlansGroup {
    const plans = this.plans.map(
      ({ assignments, details, created, archived, recorded }, plan) =>
        new PlanModel({
          id: String(plan),
          typeId: PlanType.MedicationPlan,
          createdUtc: created.toJSON(),
          archivedUtc: archived?.toJSON() ?? null,
          additionalDetails: details,
          assignments: assignments.map((dose, index) => ({
            ...dose,
            id: `${plan}-${index}`,
            handled: recorded.has(index),
            performedDateUtc: recorded.get(index) === 'given' ? dose.dateUtc : null,
            reminders: [{ notified: new Date(dose.dateUtc) <= (archived ?? new Date()) }],
          })),
        }),
    );
    return new MedicationPlansGroup(plans);
  }
}

export const until = (day: string) => ({
  remainingMedicationAmount: '99',
  planDurationType: 'END_DATE',
  endDate: new Date(`${day}T00:00`),
});

/** One dose at each time of every day, from today until a package of 15 is empty. */
export function setUp(timesOfDay: readonly number[], changes: object = {}): SimulatedMedication {
  const medication = new SimulatedMedication();
  const dialog = medication.openForm();
  dialog.form.group.patchValue({
    amountPerAdministration: '1',
    remainingMedicationAmount: '15',
    startDate: new Date(),
    userFrequency: '1',
    ...changes,
  });
  dialog.form.times.reset(timesOfDay);
  medication.save(dialog);
  return medication;
}
