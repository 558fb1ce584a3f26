import type { InvoiceDto } from '#api/finances';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { referenceOf } from '../world/assignments.ts';
import { atTime, DAY, daysFromNow, instant } from '../world/clock.ts';
import { emmasBookingTimes } from './emma.ts';
import { addDemoMoments } from './moments.ts';
import { ActivityStreamGroupId, AppointmentId, PatientId } from '../world/identifiers.ts';
import type { Owner } from '../world/owner.ts';
import type { TimelineEntry } from '../world/timeline.ts';
import type { World } from '../world/world.ts';

/** The older weights were entered in one go, so the timeline has no entries for them. */
const WEIGHTS_IN_TIMELINE = 3;

export function addDemoTimeline(world: World): void {
  for (const owner of world.owners) addTimelineOf(world, owner);
  addDemoMoments(world);
}

/** Derives the owner's timeline entries from the other demo records. */
export function addTimelineOf(world: World, owner: Owner): void {
  const entries = [
    ...appointmentEntries(world, owner),
    ...healthRecordEntries(world, owner),
    ...invoiceEntries(world, owner),
    ...medicationEntries(world, owner),
    ...planEntries(world, owner),
    ...weightEntries(world, owner),
  ];
  for (const entry of entries) world.timeline.add(owner, entry, groupOf(entry));
}

/** Bello's entries from the day of his treatment share one notification group. */
function groupOf({ patientId, createdUtc = '' }: TimelineEntry): string | undefined {
  const duringVisit = atTime(-2, 10) <= createdUtc && createdUtc <= atTime(-2, 11);
  return duringVisit && patientId === PatientId.bello ? ActivityStreamGroupId.treatment : undefined;
}

const healthRecordEntries = (world: World, owner: Owner): TimelineEntry[] =>
  world.healthRecordPackages.of(owner).map(({ id, patientId, records: [record] }) => ({
    // Without its Z the practice's time is read on this machine's clock, like all other demo times.
    createdUtc: instant(Date.parse(record.lastDateTimeLocal.replace('Z', ''))),
    activityStreamItemTypeId: Type.HealthRecordNew,
    healthRecordPackageId: id,
    veterinarianId: record.veterinarianId,
    patientId,
  }));

/** When the appointments were booked: those for Bello's paw only after he had cut it. */
const bookingTimes = (): Readonly<Partial<Record<string, string>>> => ({
  [AppointmentId.vaccination]: atTime(-27, 20, 15),
  [AppointmentId.movedAway]: atTime(-16, 12, 35),
  [AppointmentId.cancelled]: atTime(-13, 19, 5),
  [AppointmentId.notMovable]: atTime(-10, 16, 40),
  [AppointmentId.today]: atTime(-4, 18, 20),
  [AppointmentId.past]: atTime(-2, 8, 10),
  [AppointmentId.tomorrow]: atTime(-2, 10, 50),
  [AppointmentId.treatment]: atTime(-2, 11, 5),
  [AppointmentId.checkUp]: atTime(-3, 9, 45),
  ...emmasBookingTimes(),
});

const earlier = (one: string, other: string): string => (one < other ? one : other);

function appointmentEntries(world: World, owner: Owner): TimelineEntry[] {
  return world.appointments.of(owner).flatMap((appointment) => {
    const { id, patientId, veterinarianId, startUtc, hasBeenCanceled } = appointment;
    const entryOf = (activityStreamItemTypeId: string, createdUtc: string): TimelineEntry => ({
      activityStreamItemTypeId,
      createdUtc,
      appointmentId: id,
      patientId,
      veterinarianId,
    });
    if (appointment.rescheduledFromUtc) {
      return [entryOf(Type.AppointmentRescheduled, atTime(-1, 12, 25))];
    }
    const weekBefore = instant(Date.parse(startUtc) - 7 * DAY);
    const booked = bookingTimes()[id] ?? earlier(weekBefore, atTime(-9, 17, 10));
    const entries = [entryOf(Type.AppointmentNew, booked)];
    if (hasBeenCanceled && !appointment.rescheduledAppointmentId) {
      entries.push(entryOf(Type.AppointmentCanceled, atTime(-1, 12, 20)));
    }
    const dayBefore = Date.parse(startUtc) - DAY;
    if (!hasBeenCanceled && Date.parse(booked) < dayBefore && dayBefore < Date.now()) {
      entries.push(entryOf(Type.AppointmentUpcoming, instant(dayBefore)));
    }
    return entries;
  });
}

function invoiceEntries(world: World, owner: Owner): TimelineEntry[] {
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

function medicationEntries(world: World, owner: Owner): TimelineEntry[] {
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

function planEntries(world: World, owner: Owner): TimelineEntry[] {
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

const weightEntries = (world: World, owner: Owner): TimelineEntry[] =>
  world.patients.of(owner).flatMap(({ id, weights }) =>
    weights.slice(0, WEIGHTS_IN_TIMELINE).map((weight) => ({
      createdUtc: weight.timeStampUtc,
      activityStreamItemTypeId: Type.WeightNew,
      patientId: id,
      weightId: weight.id,
    })),
  );
