import type { InvoiceDto } from '#api/finances';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { referenceOf } from '../world/assignments.ts';
import { daysFromNow, instant } from '../world/clock.ts';
import { addDemoMoments } from './moments.ts';
import { ActivityStreamGroupId, PatientId } from '../world/identifiers.ts';
import type { Owner } from '../world/owner.ts';
import type { TimelineEntry } from '../world/timeline.ts';
import type { World } from '../world/world.ts';

const DAY = 24 * 60 * 60 * 1000;

/** Derives timeline entries from the other demo records. */
export function addDemoTimeline(world: World): void {
  for (const owner of world.owners) {
    const entries = [
      ...tellOfAppointments(world, owner),
      ...tellOfHealthRecords(world, owner),
      ...tellOfInvoices(world, owner),
      ...tellOfMedications(world, owner),
      ...tellOfPlans(world, owner),
      ...tellOfWeights(world, owner),
    ];
    for (const entry of entries) world.timeline.add(owner, entry, groupOf(entry));
  }
  addDemoMoments(world);
}

/** Bello's entries from the day of his treatment share one notification group. */
function groupOf({ patientId, createdUtc }: TimelineEntry): string | undefined {
  const sameDay = createdUtc?.slice(0, 10) === daysFromNow(-2).slice(0, 10);
  return sameDay && patientId === PatientId.bello ? ActivityStreamGroupId.treatment : undefined;
}

const tellOfHealthRecords = (world: World, owner: Owner): TimelineEntry[] =>
  world.healthRecordPackages.of(owner).map(({ id, patientId, records: [record] }) => ({
    createdUtc: record.lastDateTimeLocal,
    activityStreamItemTypeId: Type.HealthRecordNew,
    healthRecordPackageId: id,
    veterinarianId: record.veterinarianId,
    patientId,
  }));

function tellOfAppointments(world: World, owner: Owner): TimelineEntry[] {
  return world.appointments.of(owner).flatMap((appointment) => {
    const { id, patientId, veterinarianId, startUtc, hasBeenCanceled } = appointment;
    const tell = (activityStreamItemTypeId: string, createdUtc: string): TimelineEntry => ({
      activityStreamItemTypeId,
      createdUtc,
      appointmentId: id,
      patientId,
      veterinarianId,
    });
    const dayBefore = Date.parse(startUtc) - DAY;
    const entries = [tell(Type.AppointmentNew, instant(Math.min(dayBefore, Date.now()) - 7 * DAY))];
    if (appointment.rescheduledFromUtc) {
      entries.push(tell(Type.AppointmentRescheduled, daysFromNow(-1)));
    }
    if (hasBeenCanceled && !appointment.rescheduledAppointmentId) {
      entries.push(tell(Type.AppointmentCanceled, daysFromNow(-1)));
    }
    if (!hasBeenCanceled && dayBefore < Date.now()) {
      entries.push(tell(Type.AppointmentUpcoming, instant(dayBefore)));
    }
    return entries;
  });
}

function tellOfInvoices(world: World, owner: Owner): TimelineEntry[] {
  const invoices = world.invoices.of(owner).flatMap(({ all }) =>
    all.map((version, index) => ({
      createdUtc: version.createdUtc,
      activityStreamItemTypeId: index ? changeOf(version) : beginningOf(version),
      invoiceId: version.id,
      veterinarianId: version.veterinarianId,
    })),
  );
  const statements = world.statements.of(owner).map((statement) => ({
    createdUtc: statement.dateCurrentUtc,
    activityStreamItemTypeId: Type.StatementNew,
    statementId: statement.id,
    veterinarianId: statement.veterinarianId,
  }));
  return [...invoices, ...statements];
}

const beginningOf = ({ grossAmount }: InvoiceDto): string =>
  grossAmount < 0 ? Type.InvoiceCredit : Type.InvoiceNew;

/** The timeline entry type for the latest change in an invoice version. */
function changeOf(version: InvoiceDto): string {
  if (version.canceled) return Type.InvoiceCanceled;
  if (version.isDunningLetter) return Type.DunningLetter;
  if (version.paidAmount >= version.grossAmount) return Type.InvoiceFullyPayed;
  if (version.paidAmount > 0) return Type.InvoicePartiallyPaid;
  return version.alreadyPaidViaKalmio ? Type.InvoicePending : Type.InvoicePaymentFailed;
}

function tellOfMedications(world: World, owner: Owner): TimelineEntry[] {
  const medications = world.medications.of(owner);
  return world.medicationSources.of(owner).flatMap(({ source, medicationIds }) => {
    const { createdUtc, veterinarianId } = source.document ?? { createdUtc: daysFromNow(-1) };
    const about = { createdUtc, veterinarianId, medicationSourceId: source.id };
    const named = medications.filter(({ id }) => medicationIds.includes(id));
    const patientIds = [...new Set(named.map(({ patientId }) => patientId))];
    return [
      { ...about, activityStreamItemTypeId: Type.MedicationSourceNew },
      ...patientIds.map((patientId) => ({
        ...about,
        patientId,
        activityStreamItemTypeId: Type.MedicationSourcePatientMentioned,
      })),
      ...named
        .filter(({ firstSeen }) => firstSeen?.id === source.id)
        .map(({ id, patientId }) => ({
          ...about,
          patientId,
          medicationId: id,
          activityStreamItemTypeId: Type.MedicationNew,
        })),
    ];
  });
}

const PLAN_ENTRIES: Readonly<Record<string, { started?: string; completed?: string }>> = {
  [PlanType.MedicationPlan]: { completed: Type.MedicationPlanConcluded },
  [PlanType.TherapyPlan]: { started: Type.TherapyPlanNew, completed: Type.TherapyPlanCompleted },
  [PlanType.TreatmentPlan]: {
    started: Type.TreatmentPlanNew,
    completed: Type.TreatmentPlanCompleted,
  },
  [PlanType.VaccinationPlan]: { started: Type.VaccinationPlanNew },
};

function tellOfPlans(world: World, owner: Owner): TimelineEntry[] {
  return world.plans.of(owner).flatMap((plan) => {
    const { id, typeId, createdUtc, completedUtc } = plan;
    const { started, completed } = PLAN_ENTRIES[typeId];
    const about = {
      planId: id,
      patientId: referenceOf(plan, 'patientId'),
      veterinarianId: referenceOf(plan, 'veterinarianId'),
      ...(typeId === PlanType.VaccinationPlan && {
        customDataJson: { entries: [{ type: 'Created', planIds: [id] }] },
      }),
    };
    const entries: TimelineEntry[] = [];
    if (started) entries.push({ ...about, createdUtc, activityStreamItemTypeId: started });
    if (completed && completedUtc) {
      entries.push({ ...about, createdUtc: completedUtc, activityStreamItemTypeId: completed });
    }
    return entries;
  });
}

const tellOfWeights = (world: World, owner: Owner): TimelineEntry[] =>
  world.patients.of(owner).flatMap(({ id, weights }) =>
    weights.map((weight) => ({
      createdUtc: weight.timeStampUtc,
      activityStreamItemTypeId: Type.WeightNew,
      patientId: id,
      weightId: weight.id,
    })),
  );
