import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { MedicationSourceType } from '#core/models/type-identifiers/medication-source-type';
import { atTime, daysFromNow, instant, MINUTE } from '../world/clock.ts';
import {
  AssignmentId,
  MedicationId,
  numbered,
  OwnerId,
  PatientId,
  PlanId,
  PracticeId,
} from '../world/identifiers.ts';
import { findPractice } from '../world/practices.ts';
import type { TimelineEntry } from '../world/timeline.ts';
import type { World } from '../world/world.ts';

const anna = { id: OwnerId.anna };

/** A type from a newer backend. */
const UNKNOWN_TYPE = numbered('ee', 1);

/** Anna's timeline entries that are not derived from other demo records. */
export function addDemoMoments(world: World): void {
  const moment = (
    activityStreamItemTypeId: string,
    createdUtc: string,
    entry: Partial<TimelineEntry>,
  ) => world.timeline.add(anna, { activityStreamItemTypeId, createdUtc, ...entry });
  const atPark = { veterinarianId: PracticeId.park };
  const bello = { ...atPark, patientId: PatientId.bello };

  moment(Type.NewUserWelcome, atTime(-800, 19), {});
  moment(Type.NewVetLinked, atTime(-799, 10), atPark);
  moment(Type.NewPatientAddedFromVet, atTime(-799, 10), bello);
  moment(Type.NewBranchVetLinked, atTime(-420, 11), { veterinarianId: PracticeId.harbour });
  moment(Type.VeterinarianLinkRemoved, atTime(-330, 15), { veterinarianId: PracticeId.meadow });
  moment(Type.VeterinarianDeactivated, atTime(-30, 9), { veterinarianId: PracticeId.inactive });
  moment(Type.PatientWeightDataUpdatedByVet, daysFromNow(-6), {
    ...bello,
    attachedMessageId: world.timeline.attach({
      subject: 'Well done',
      body: 'Bello has lost a little weight again. Please go on like this.',
    }),
  });
  moment(UNKNOWN_TYPE, atTime(-11, 12), bello);

  moment(Type.TreatmentPlanUpdated, atTime(-2, 16, 20), { ...bello, planId: PlanId.treatment });
  moment(Type.TreatmentPlanStatusUpdated, atTime(-2, 11, 10), {
    ...bello,
    planId: PlanId.treatment,
    customDataJson: { entries: [{ assignmentId: AssignmentId.firstDressing }] },
  });
  moment(Type.VaccinationPlanUpdated, atTime(-100, 14, 30), {
    ...bello,
    customDataJson: {
      entries: [
        { type: 'Updated', planIds: [PlanId.vaccination] },
        { type: 'Created', planIds: [PlanId.rabiesVaccination] },
      ],
    },
  });
  moment(Type.VaccinationPlanStatusUpdated, atTime(-351, 11, 5), {
    ...bello,
    customDataJson: { entries: [{ assignmentId: AssignmentId.rabiesDone }] },
  });
  moment(Type.VaccinationPlanNeedsApproval, atTime(-101, 9), {
    ...bello,
    planId: PlanId.vaccination,
  });
  moment(Type.MedicationReminderCheck, atTime(-1, 9, 1), {
    ...bello,
    medicationId: MedicationId.painkiller,
    medicationSourceId: world.medicationSources
      .of(anna)
      .find(({ source }) => source.medicationSourceTypeId === MedicationSourceType.UsageInstruction)
      ?.source.id,
  });
  moment(Type.MedicationCollectionReminder, atTime(-2, 14), {
    ...bello,
    medicationId: MedicationId.antibiotic,
  });
  moment(Type.InvoicePaymentSucceeded, atTime(-43, 12), {
    ...atPark,
    invoiceId: world.invoices.of(anna).find(({ mostRecent }) => mostRecent.paymentWasReceivedByVet)
      ?.mostRecent.id,
  });
  addVisit(world);
  world.timeline.repeatFirst(anna);
}

/** Mimi waits at the practice and will be called in soon. */
function addVisit(world: World): void {
  const minutesAgo = (minutes: number) => instant(Date.now() - minutes * MINUTE);
  const mimi = { patientId: PatientId.mimi, veterinarianId: PracticeId.park };
  const call = new Date(Date.now() + 25 * MINUTE);
  const timeZone = findPractice(PracticeId.park)?.lastKnownTimeZoneIana;
  const entries: TimelineEntry[] = [
    { activityStreamItemTypeId: Type.SelfCheckInPerformed, createdUtc: minutesAgo(12) },
    { activityStreamItemTypeId: Type.SelfCheckInProcessed, createdUtc: minutesAgo(9) },
    {
      activityStreamItemTypeId: Type.VeterinarianPagerMessage,
      createdUtc: minutesAgo(1),
      customDataJson: {
        Room: 'B2',
        Employee: 'Dr Emily Hart',
        Time: call.toLocaleTimeString('en-GB', { timeZone, timeStyle: 'short' }),
        Text: 'Please leave Mimi in her carrier until you are in the room.',
      },
    },
  ];
  for (const entry of entries) world.timeline.add(anna, { ...mimi, ...entry });
}
