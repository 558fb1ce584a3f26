/** The kind of a timeline entry. */
export const ActivityStreamItemType = {
  AppointmentNew: '75e875d3-4879-42e2-9e56-29fe32e8eb7b',
  AppointmentUpcoming: 'ef167dbc-c647-42a5-b4d9-fd11f2742c73',
  AppointmentRescheduled: '4142f221-2746-4178-9228-ccc8f0b51415',
  AppointmentCanceled: 'e44ffefc-5daa-438c-a29e-f1e1c5f8815a',
  HealthRecordNew: '54315a76-7403-4b76-a7ab-194f56e33823',
  InvoiceNew: '68931aee-0953-4464-b70f-dc829d12c062',
  InvoicePaymentSucceeded: '99220a50-f2fc-43cc-9280-62b9285386f1',
  InvoicePaymentFailed: '9125fc36-c273-4d55-9190-50b943a59dd1',
  InvoiceFullyPayed: '64a535c8-2161-4b5f-b317-c4eb14133b39',
  InvoiceCredit: 'b3b381bc-217b-47f8-8a85-0c1b3e80c638',
  InvoiceCanceled: '328327b2-3cac-4ab6-8c61-8105c57f63b7',
  InvoicePartiallyPaid: '79f8b758-e0c3-4e11-9986-039663b0112c',
  InvoicePending: '4182548d-5a27-473a-904b-fc0818c0cc55',
  DunningLetter: 'd9bac35a-7727-455b-a5bf-fd9576aa364b',
  MedicationNew: '383602b6-b5c1-497a-8358-a749006fecc8',
  MedicationSourceNew: '13efcba4-8e24-4034-ab32-112995d21979',
  MedicationSourcePatientMentioned: '18e2e056-82dd-4a8d-b3f4-09982bb5a55c',
  MedicationAssignmentReminder: 'e30ca55c-fd4a-4834-9ca1-2c629e5d8a1e',
  MedicationCollectionReminder: '40cf0aa1-633d-48eb-901e-55fde008a9a1',
  MedicationReminderCheck: '1c728890-307c-4f23-8242-451bcf44637d',
  MedicationPlanConcluded: 'f2cd5194-cf65-4e50-8eb6-4b388b4be9b3',
  NewUserWelcome: '59d095bc-9165-445d-8ae6-f41398514731',
  NewPatientAddedFromVet: '57167058-4045-4c6a-9588-9d385121a287',
  NewVetLinked: '84a5af0d-c30e-4948-8ae7-8184f3d9453f',
  NewBranchVetLinked: '621492b6-00de-411a-8141-b75181b1cddd',
  PatientWeightDataUpdatedByVet: '18c63f8e-7deb-47b3-a318-717832d2e33d',
  StatementNew: 'ab9d731f-0e8c-44a9-87a7-9386fbcaff5d',
  VeterinarianDeactivated: 'f83ce01d-2de5-4956-b641-69b34a25afa9',
  VeterinarianLinkRemoved: 'abe3a19f-a7e6-45cd-b9cc-a244372a176f',
  WeightNew: 'df70cd9f-2d6d-4744-b1d5-52285afc267f',
  SelfCheckInPerformed: 'ea7647df-30ea-45a7-b795-d43e10b1e404',
  SelfCheckInProcessed: '9aa3ed00-2bbe-491b-b6e1-e6f8dde20924',
  VeterinarianPagerMessage: 'e97865c6-5e61-4841-8268-ef9c46e3e5ef',
  TreatmentPlanNew: 'bfcf88cb-958d-46f8-97f8-ead5a9ec85f2',
  TreatmentPlanUpdated: '78bf8ede-bb25-4b6e-a175-72ff9004d624',
  TreatmentPlanCompleted: '3107d5e7-7b9e-4cd3-9869-688647b302ec',
  TreatmentReminder: '5ed57bb2-fd25-467a-b980-f163a31f9c37',
  TreatmentPlanStatusUpdated: '2c1246ac-8fd7-4448-84f2-cb598387a147',
  VaccinationPlanNew: '2fdf1f73-54bb-4a4a-971c-9641f0cc02dd',
  VaccinationPlanUpdated: '1d858f09-2198-42f0-bb9b-5b14a5e44664',
  VaccinationReminder: 'cd9a0169-80a3-41bc-a105-7aa967a96989',
  VaccinationPlanNeedsApproval: 'aba3f24f-858f-4797-ab3e-bff78b6cd937',
  VaccinationPlanStatusUpdated: '9844cd96-db5b-4590-b02b-3bc8ae8ade61',
  TherapyPlanNew: 'db4fbb8c-b1c5-4beb-9b82-5df1052264ce',
  TherapyReminder: 'b20548fd-7855-43ae-a791-1324f70af4f0',
  TherapyPlanCompleted: '9251dd9f-417d-4afb-94f4-5efd8feb887a',
  AnimalBirth: 'c2118709-8b6b-4ee0-a1b5-cf9ddef3c4a6',
  AnimalBirthDay: '09232a02-46f1-4f24-96be-d11e15f676d8',
  UserBirthDay: '01242b02-12f1-4f24-96br-d11e19f678d7',
  NationalAnimalDay: '01143b02-22s1-2f24-96br-d11e19f672a6',
  LoveYourPetDay: '01143c01-12s1-1f24-86br-a11e19f622b2',
  Easter: '12343b21-13d1-1f24-16br-v11e12f621c4',
  Christmas: '16363b21-63d1-6f24-16br-v16e12f626c6',
  HappyNewYear: '56363b21-53d1-5f24-56br-v15e15f625c5',
  DisabledFeature: 'disabled-feature',
} as const;
/**
 * The union of the ids above, not of their names. It shares its name with the constant, so one
 * import serves both as value and as type. `as const` is what keeps each id a literal; without it,
 * this would be plain `string` and accept any text. A type added to the constant joins the union
 * by itself.
 */
export type ActivityStreamItemType =
  (typeof ActivityStreamItemType)[keyof typeof ActivityStreamItemType];

/**
 * Occasions, along with welcome, linking and unlinking entries. A type added above counts as an
 * ordinary record until it is also listed here; nothing in the compiler asks for that. The set is
 * typed with `string` so that `has` accepts any id, even an unknown one, which simply gives false.
 * Matching is by exact text: the id of `AppointmentNew` is not in the set, nor would an upper-case
 * spelling of a listed id be found.
 */
const SPECIAL_ENTRIES: ReadonlySet<string> = new Set([
  ActivityStreamItemType.NewUserWelcome,
  ActivityStreamItemType.NewPatientAddedFromVet,
  ActivityStreamItemType.NewVetLinked,
  ActivityStreamItemType.NewBranchVetLinked,
  ActivityStreamItemType.VeterinarianDeactivated,
  ActivityStreamItemType.VeterinarianLinkRemoved,
  ActivityStreamItemType.AnimalBirth,
  ActivityStreamItemType.AnimalBirthDay,
  ActivityStreamItemType.UserBirthDay,
  ActivityStreamItemType.NationalAnimalDay,
  ActivityStreamItemType.LoveYourPetDay,
  ActivityStreamItemType.Easter,
  ActivityStreamItemType.Christmas,
  ActivityStreamItemType.HappyNewYear,
]);

/** Whether the entry stands for an occasion, such as a birthday, and not for a record. */
export const isSpecialTimelineEntry = (typeId: string): boolean => SPECIAL_ENTRIES.has(typeId);

/** The name of a type, for developers. An entry of a hidden feature has none. */
export function getActivityStreamItemTypeName(typeId: string): string {
  // Goes through the pairs of name and id until the id fits, so the cost grows with the list. The
  // comparison is exact: '75e875d3-4879-42e2-9e56-29fe32e8eb7b' finds `AppointmentNew`, while the
  // same id in upper case finds nothing. If two names ever shared an id, the one listed first
  // would win.
  const entry = Object.entries(ActivityStreamItemType).find(([, id]) => id === typeId);
  // `entry[0]` is the name. The id 'disabled-feature' does find an entry, but its name is held
  // back here, so it ends as 'Unknown' just like an id that is not listed. A caller cannot tell
  // the two cases apart by the result.
  return entry && entry[0] !== 'DisabledFeature' ? entry[0] : 'Unknown';
}
