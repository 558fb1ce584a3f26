import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { MedicationSourceType } from '#core/models/type-identifiers/medication-source-type';
import { daysFromNow, instant } from '../world/clock.ts';
import {
  AssignmentId,
  MedicationId,
  numbered,
  OwnerId,
  PatientId,
  PlanId,
  PracticeId,
} from '../world/identifiers.ts';
import type { TimelineEntry } from '../world/timeline.ts';
import type { World } from '../world/world.ts';

const anna = { id: OwnerId.anna };
const MINUTE = 60 * 1000;

/** A type from a newer backend. */
const UNKNOWN_TYPE = numbered('ee', 1);

/** Anna's timeline entries that are not derived from other demo records. */
export function addDemoMoments(world: World): void {
  const moment = (activityStreamItemTypeId: string, days: number, entry: Partial<TimelineEntry>) =>
    world.timeline.add(anna, { activityStreamItemTypeId, createdUtc: daysFromNow(days), ...entry });
  const atPark = { veterinarianId: PracticeId.park };
  const bello = { ...atPark, patientId: PatientId.bello };

  moment(Type.NewUserWelcome, -800, {});
  moment(Type.NewVetLinked, -799, atPark);
  moment(Type.NewPatientAddedFromVet, -799, bello);
  moment(Type.NewBranchVetLinked, -420, { veterinarianId: PracticeId.harbour });
  moment(Type.VeterinarianLinkRemoved, -330, { veterinarianId: PracticeId.meadow });
  moment(Type.VeterinarianDeactivated, -150, { veterinarianId: PracticeId.inactive });
  moment(Type.PatientWeightDataUpdatedByVet, -6, {
    ...bello,
    attachedMessageId: world.timeline.attach({
      subject: 'Well done',
      body: 'Bello has lost a little weight again. Please go on like this.',
    }),
  });
  moment(UNKNOWN_TYPE, -11, bello);

  moment(Type.TreatmentPlanUpdated, -1.5, { ...bello, planId: PlanId.treatment });
  moment(Type.TreatmentPlanStatusUpdated, -1.4, {
    ...bello,
    planId: PlanId.treatment,
    customDataJson: { entries: [{ assignmentId: AssignmentId.firstDressing }] },
  });
  moment(Type.VaccinationPlanUpdated, -100, {
    ...bello,
    customDataJson: {
      entries: [
        { type: 'Updated', planIds: [PlanId.vaccination] },
        { type: 'Created', planIds: [PlanId.rabiesVaccination] },
      ],
    },
  });
  moment(Type.VaccinationPlanStatusUpdated, -350, {
    ...bello,
    customDataJson: { entries: [{ assignmentId: AssignmentId.rabiesDone }] },
  });
  moment(Type.VaccinationPlanNeedsApproval, -101, { ...bello, planId: PlanId.vaccination });
  moment(Type.MedicationReminderCheck, -1, {
    ...bello,
    medicationId: MedicationId.painkiller,
    medicationSourceId: world.medicationSources
      .of(anna)
      .find(({ source }) => source.medicationSourceTypeId === MedicationSourceType.UsageInstruction)
      ?.source.id,
  });
  moment(Type.MedicationCollectionReminder, -3, {
    ...bello,
    medicationId: MedicationId.antibiotic,
  });
  moment(Type.InvoicePaymentSucceeded, -43, {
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
  const time = [call.getHours(), call.getMinutes()].map((part) => String(part).padStart(2, '0'));
  const entries: TimelineEntry[] = [
    { activityStreamItemTypeId: Type.SelfCheckInPerformed, createdUtc: minutesAgo(12) },
    { activityStreamItemTypeId: Type.SelfCheckInProcessed, createdUtc: minutesAgo(9) },
    {
      activityStreamItemTypeId: Type.VeterinarianPagerMessage,
      createdUtc: minutesAgo(1),
      customDataJson: {
        Room: '2',
        Employee: 'Dr Emily Hart',
        Time: time.join(':'),
        Text: 'Please leave Mimi in her carrier until you are in the room.',
      },
    },
  ];
  for (const entry of entries) world.timeline.add(anna, { ...mimi, ...entry });
}
