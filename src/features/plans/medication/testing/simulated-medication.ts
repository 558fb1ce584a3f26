import {
  createEnvironmentInjector,
  EnvironmentInjector,
  runInInjectionContext,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { MedicationDto } from '#api/medication';
import type { PlanCreateModel, PlanDto } from '#api/plan';
import { DateTime } from '#base/dates/date-time';
import { DialogService } from '#core/contracts/dialog-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { MedicationPlansGroup, rememberPlans } from '#core/models/plans/medication-plans-group';
import { PatientModel } from '#core/models/patients/patient-model';
import { PlanModel } from '#core/models/plans/plan-model';
import { beginRequest, forgetAll } from '#core/models/shared-state';
import { MedicationPlanChanges } from '../medication-plan-changes';
import { PlanForm } from '../plan-dialog/plan-form';
import { toPlanRequest } from '../plan-dialog/plan-request';
import type { PlannedDoses } from '../plan-dialog/schedule/planned-doses';
import { PlanSchedule } from '../plan-dialog/schedule/plan-schedule';

/** Whose medication it is. */
export const PATIENT = Object.assign(new PatientModel(), { patientId: 'bello', speciesId: 'dog' });

export const choice = (value: string) => ({ label: value, value });
export const at = (text: string) => vi.setSystemTime(new Date(text));
export const dayOf = (date: Date | number) => new DateTime(date).toFormat('YYYY-MM-DD');
export const hourOf = (date: Date) => new DateTime(date).toFormat('HH');
/** The hours in a text such as "07+ 15" in minutes after midnight. */
export const hours = (text: string) => (text.match(/\d+/g) ?? []).map((hour) => Number(hour) * 60);

/** The plans of one medication as the backend keeps them. */
class SimulatedBackend {
  readonly plans: PlanDto[] = [];
  /** When the owner got the medicine, unless that was long ago. */
  treatmentDateUtc = '';
  lastDeletion = new Date(0);
  /** How long the next plan takes to arrive. */
  latency = 0;
  /** What a changed plan keeps: the doses that were recorded or due before, or also its identifier and date. */
  keeps: 'nothing' | 'doses' | 'identifier' = 'nothing';
  private lastId = 0;

  replacePlan({ details, assignments, ...plan }: PlanCreateModel): void {
    // No two plans are created at the same instant, since the newest one counts.
    vi.setSystemTime(Date.now() + this.latency + 1);
    this.latency = 0;
    const now = new Date().toJSON();
    const active =
      this.keeps === 'nothing' ? undefined : this.plans.find((one) => !one.archivedUtc);
    const kept = active?.assignments.filter(({ handled, dateUtc }) => handled || dateUtc <= now);
    const isRevision = active && this.keeps === 'identifier';
    if (isRevision) this.plans.splice(this.plans.indexOf(active), 1);
    this.archivePlan();
    const id = String(this.lastId++);
    this.plans.push({
      ...plan,
      id: isRevision ? active.id : id,
      createdUtc: isRevision ? active.createdUtc : now,
      archivedUtc: null,
      completedUtc: null,
      order: null,
      additionalDetails: details,
      assignments: [
        ...(kept ?? []),
        ...assignments.map((dose, index) => ({
          ...dose,
          id: `${id}-${index}`,
          customUserDateUtc: null,
          performedDateUtc: null,
          handled: false,
          reminderTimeSettings: null,
          customUserReminderTimeSettings: null,
          reminders: [],
          groupId: null,
          additionalDetails: [],
        })),
      ],
    });
  }

  archivePlan(): void {
    for (const plan of this.plans) plan.archivedUtc ??= new Date().toJSON();
  }

  record(id: string, performedDate: Date | null): void {
    const dose = this.plans.flatMap(({ assignments }) => assignments).find((one) => one.id === id);
    if (!dose) throw new Error(`no dose ${id}`);
    Object.assign(dose, { handled: true, performedDateUtc: performedDate?.toJSON() ?? null });
  }
}

/** Left open, they would all be computed again at every later change. */
const openForms: EnvironmentInjector[] = [];

type OpenForm = ReturnType<SimulatedMedication['openForm']>;

/** A medication on one phone, with the form in which its owner changes the plan. */
export class SimulatedMedication {
  private readonly group: MedicationPlansGroup;
  private readonly medication: MedicationDto;

  /** All phones share the page's memory, so the identifiers of each begin with its name. */
  constructor(
    readonly backend = new SimulatedBackend(),
    private readonly phone = 'a',
  ) {
    const { treatmentDateUtc } = backend;
    this.medication = { id: phone, text: 'Carprofen', treatmentDateUtc } as MedicationDto;
    this.group = MedicationPlansGroup.createWithReferencedData(this.medication);
  }

  onPhone(name: string): SimulatedMedication {
    return new SimulatedMedication(this.backend, name);
  }

  /** Every dose in the owner's list, oldest first. */
  doses() {
    this.load();
    return this.group
      .getAssignments()
      .map((dose) => {
        const { id, date, plan } = dose;
        const isFromBefore = !!plan && plan.created < this.backend.lastDeletion;
        const isOverdue = date < new Date() || plan?.archived;
        const handled = dose.isPerformed() ? 'given' : 'not done';
        const state = dose.isHandled() ? handled : isOverdue ? 'overdue' : 'open';
        const { amount = 0 } = plan?.getPlanMedicationDetailsModel() ?? {};
        return { id, date, state, amount, isFromBefore };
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
    return this.backend.plans.some(({ archivedUtc }) => !archivedUtc);
  }

  /** When the last reminder ended: when it was deleted, or with the day of its last dose. */
  lastEnd(): number {
    const ends = this.backend.plans.map(({ archivedUtc, assignments }) => {
      const lastDose = new Date(Math.max(...assignments.map(({ dateUtc }) => Date.parse(dateUtc))));
      return Math.min(Date.parse(archivedUtc ?? ''), lastDose.setHours(24, 0, 0, 0));
    });
    return Math.max(0, ...ends);
  }

  record(id: string, result: 'given' | 'not done' = 'given'): void {
    this.backend.record(id.slice(this.phone.length), result === 'given' ? new Date() : null);
  }

  recordAllDue(): void {
    for (const { id, state } of this.doses()) if (state === 'overdue') this.record(id);
  }

  delete(): void {
    this.backend.archivePlan();
    this.backend.lastDeletion = new Date();
  }

  openForm() {
    this.load();
    const { group } = this;
    const injector = createEnvironmentInjector(
      [
        MedicationPlanChanges,
        { provide: MedicationPlanService, useValue: this.planService() },
        { provide: DialogService, useValue: { request: () => new EventTarget(), open: vi.fn() } },
      ],
      TestBed.inject(EnvironmentInjector),
    );
    openForms.push(injector);
    const changes = injector.get(MedicationPlanChanges);
    return runInInjectionContext(injector, () => {
      const form = new PlanForm();
      const schedule = new PlanSchedule(form, () => group);
      const plan = (changes.shownPlan = group.getActivePlan());
      form.preload({ units: [], routes: [], product: null, latestWeight: undefined }, group);
      schedule.rememberSaved(plan);
      const choices = { medicationUnit: choice('tablet'), routeOfAdministration: choice('mouth') };
      form.group.patchValue(choices);
      return { form, schedule, changes };
    });
  }

  /** Fails when the owner must see first what another phone has changed. */
  press({ form, schedule, changes }: OpenForm): Promise<PlanModel> {
    const toRequest = (planned: PlannedDoses) =>
      toPlanRequest(this.medication, form, planned, false);
    return changes.save(this.group, schedule, toRequest, {});
  }

  /** Presses "Save" until the plan is saved. Returns what the form has said of today, or null if it has nothing to save. */
  async save(dialog: OpenForm): Promise<string | null> {
    while (dialog.schedule.allowSave()) {
      const word = dialog.schedule.changesToday();
      try {
        await this.press(dialog);
        return word;
      } catch {
        // The notice about another plan opens in a later task.
        await new Promise((resolve) => setTimeout(resolve));
        // The owner reads it.
        vi.setSystemTime(Date.now() + 10_000);
      }
    }
    return null;
  }

  private planService(): Partial<MedicationPlanService> {
    const replacePlan = async (plan: PlanCreateModel) => {
      this.backend.replacePlan(plan);
      this.load();
      return this.group.plans[0];
    };
    return {
      getMedicationPlansByMedicationIds: async () => this.load(),
      createAssignmentPlan: replacePlan,
      updateAssignmentPlan: (_id, plan) => replacePlan(plan),
      performAssignment: async (id, date) => this.backend.record(id.slice(this.phone.length), date),
    };
  }

  private load(): PlanModel[] {
    const takeAnswer = beginRequest();
    const plans = this.backend.plans.map((plan) => this.rename(plan));
    takeAnswer(plans);
    const known = new Set(this.group.plans.map(({ id }) => id));
    const canChange = this.backend.keeps === 'identifier';
    return rememberPlans(
      plans
        .filter(({ id }) => canChange || !known.has(id))
        .map((plan) => new PlanModel({ ...plan, patients: [PATIENT] })),
    );
  }

  private rename({ id, additionalDetails, assignments, ...plan }: PlanDto): PlanDto {
    const planId = this.phone + id;
    return {
      ...plan,
      id: planId,
      additionalDetails: additionalDetails.map((detail) => ({
        ...detail,
        ...('medicationId' in detail && { medicationId: this.phone }),
      })),
      assignments: assignments.map((dose) => ({
        ...dose,
        id: this.phone + dose.id,
        additionalDetails: [
          { typeIdentifier: 'AssignmentPlanDetails', planId },
          { typeIdentifier: 'AssignmentPatientDetails', patientId: 'bello' },
        ],
      })),
    };
  }
}

export const until = (day: string) => ({
  remainingMedicationAmount: '99',
  planDurationType: 'END_DATE' as const,
  endDate: new Date(`${day}T00:00`),
});

/** One tablet a dose, every day from today until a package of 15 is empty. */
export const fromToday = () => ({
  amountPerAdministration: '1',
  remainingMedicationAmount: '15',
  startDate: new Date(),
  userFrequency: '1',
});

type Backend = Partial<Pick<SimulatedBackend, 'latency' | 'treatmentDateUtc' | 'keeps'>>;

/** A medication without a reminder. */
export function receive(backend: Backend = {}): SimulatedMedication {
  forgetAll();
  for (const form of openForms.splice(0)) form.destroy();
  return new SimulatedMedication(Object.assign(new SimulatedBackend(), backend));
}

/** One dose at each time of every day, from today until a package of 15 is empty. */
export async function setUp(
  timesOfDay: readonly number[],
  changes: object = {},
  backend: Backend = {},
): Promise<SimulatedMedication> {
  const medication = receive(backend);
  const dialog = medication.openForm();
  dialog.form.group.patchValue({ ...fromToday(), ...changes });
  dialog.form.times.reset(timesOfDay);
  await medication.save(dialog);
  return medication;
}
