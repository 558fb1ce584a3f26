import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { AppointmentTimelineEntry } from '../entries/appointments/appointment-timeline-entry';
import { InvoiceTimelineEntry } from '../entries/finances/invoice-timeline-entry';
import { StatementNewTimelineEntry } from '../entries/finances/statement-new-timeline-entry';
import { GreetingTimelineEntry } from '../entries/greetings/greeting-timeline-entry';
import { MedicationNewTimelineEntry } from '../entries/medication/medication-new-timeline-entry';
import { MedicationPlanConcludedTimelineEntry } from '../entries/medication/medication-plan-concluded-timeline-entry';
import { MedicationReminderCheckTimelineEntry } from '../entries/medication/medication-reminder-check-timeline-entry';
import { MedicationReminderTimelineEntry } from '../entries/medication/medication-reminder-timeline-entry';
import { MedicationSourceTimelineEntry } from '../entries/medication/medication-source-timeline-entry';
import { HealthPlanTimelineEntry } from '../entries/plans/health-plan-timeline-entry';
import { TreatmentPlanStatusUpdatedTimelineEntry } from '../entries/plans/treatment-plan-status-updated-timeline-entry';
import { TreatmentReminderTimelineEntry } from '../entries/plans/treatment-reminder-timeline-entry';
import { HealthRecordNewTimelineEntry } from '../entries/records/health-record-new-timeline-entry';
import { PatientWeightUpdatedByVetTimelineEntry } from '../entries/records/patient-weight-updated-by-vet-timeline-entry';
import { WeightNewTimelineEntry } from '../entries/records/weight-new-timeline-entry';
import type { TimelineEntryBase, TimelineEntryContext } from '../entries/timeline-entry-base';
import { VaccinationPlanStatusUpdatedTimelineEntry } from '../entries/vaccinations/vaccination-plan-status-updated-timeline-entry';
import { VaccinationPlanTimelineEntry } from '../entries/vaccinations/vaccination-plan-timeline-entry';
import { VaccinationReminderTimelineEntry } from '../entries/vaccinations/vaccination-reminder-timeline-entry';
import { SelfCheckInTimelineEntry } from '../entries/visits/self-check-in-timeline-entry';
import { VeterinarianPagerMessageTimelineEntry } from '../entries/visits/veterinarian-pager-message-timeline-entry';
import type { TimelineType } from '../timeline-type';

type EntryClass = new (context: TimelineEntryContext) => TimelineEntryBase;
type EntriesByType = Readonly<Partial<Record<string, EntryClass>>>;

const ON_BOTH: EntriesByType = {
  [Type.AppointmentNew]: AppointmentTimelineEntry,
  [Type.AppointmentUpcoming]: AppointmentTimelineEntry,
  [Type.AppointmentRescheduled]: AppointmentTimelineEntry,
  [Type.AppointmentCanceled]: AppointmentTimelineEntry,

  [Type.AnimalBirth]: GreetingTimelineEntry,
  [Type.AnimalBirthDay]: GreetingTimelineEntry,
  [Type.NewPatientAddedFromVet]: GreetingTimelineEntry,
  [Type.NationalAnimalDay]: GreetingTimelineEntry,
  [Type.LoveYourPetDay]: GreetingTimelineEntry,
  [Type.HappyNewYear]: GreetingTimelineEntry,

  [Type.MedicationNew]: MedicationNewTimelineEntry,
  [Type.MedicationAssignmentReminder]: MedicationReminderTimelineEntry,
  [Type.MedicationPlanConcluded]: MedicationPlanConcludedTimelineEntry,
  [Type.MedicationReminderCheck]: MedicationReminderCheckTimelineEntry,

  [Type.TreatmentPlanNew]: HealthPlanTimelineEntry,
  [Type.TreatmentPlanUpdated]: HealthPlanTimelineEntry,
  [Type.TreatmentPlanCompleted]: HealthPlanTimelineEntry,
  [Type.TherapyPlanNew]: HealthPlanTimelineEntry,
  [Type.TherapyPlanCompleted]: HealthPlanTimelineEntry,
  [Type.TreatmentPlanStatusUpdated]: TreatmentPlanStatusUpdatedTimelineEntry,
  [Type.TreatmentReminder]: TreatmentReminderTimelineEntry,
  [Type.TherapyReminder]: TreatmentReminderTimelineEntry,

  [Type.HealthRecordNew]: HealthRecordNewTimelineEntry,
  [Type.WeightNew]: WeightNewTimelineEntry,
  [Type.PatientWeightDataUpdatedByVet]: PatientWeightUpdatedByVetTimelineEntry,

  [Type.VaccinationPlanNew]: VaccinationPlanTimelineEntry,
  [Type.VaccinationPlanUpdated]: VaccinationPlanTimelineEntry,
  [Type.VaccinationPlanStatusUpdated]: VaccinationPlanStatusUpdatedTimelineEntry,
  [Type.VaccinationReminder]: VaccinationReminderTimelineEntry,

  [Type.SelfCheckInPerformed]: SelfCheckInTimelineEntry,
  [Type.SelfCheckInProcessed]: SelfCheckInTimelineEntry,
};

/** Which entry shows an item type on which timeline. A type that is not listed gets no card. */
export const ENTRY_TYPES: Readonly<Record<TimelineType, EntriesByType>> = {
  patient: {
    ...ON_BOTH,
    [Type.MedicationSourcePatientMentioned]: MedicationSourceTimelineEntry,
  },
  user: {
    ...ON_BOTH,
    [Type.MedicationSourceNew]: MedicationSourceTimelineEntry,
    [Type.VeterinarianPagerMessage]: VeterinarianPagerMessageTimelineEntry,

    [Type.InvoiceNew]: InvoiceTimelineEntry,
    [Type.InvoicePartiallyPaid]: InvoiceTimelineEntry,
    [Type.InvoiceFullyPayed]: InvoiceTimelineEntry,
    [Type.InvoicePending]: InvoiceTimelineEntry,
    [Type.InvoiceCredit]: InvoiceTimelineEntry,
    [Type.InvoiceCanceled]: InvoiceTimelineEntry,
    [Type.InvoicePaymentFailed]: InvoiceTimelineEntry,
    [Type.DunningLetter]: InvoiceTimelineEntry,
    [Type.StatementNew]: StatementNewTimelineEntry,

    [Type.UserBirthDay]: GreetingTimelineEntry,
    [Type.Easter]: GreetingTimelineEntry,
    [Type.Christmas]: GreetingTimelineEntry,
    [Type.NewUserWelcome]: GreetingTimelineEntry,
    [Type.NewVetLinked]: GreetingTimelineEntry,
    [Type.NewBranchVetLinked]: GreetingTimelineEntry,
    [Type.VeterinarianLinkRemoved]: GreetingTimelineEntry,
    [Type.VeterinarianDeactivated]: GreetingTimelineEntry,
  },
};
