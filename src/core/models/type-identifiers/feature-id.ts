/** Features that a practice switches on for its clients. */
export const FeatureId = {
  OnlinePayment: 'e98b9f79-f421-4f61-8f24-0a9a7c1fff58',
  AppointmentsForLinkedUsers: '500610fd-7da1-400d-a1a5-29236ee05577',
  MedicationDocumentation: 'dd6b22bd-df5d-4950-9a94-3755d6e18c3e',
  AppointmentsForUnknownUsers: 'e838369d-a796-4a60-b993-76f7ff99cb94',
  Finance: '5fd38d97-df4a-4249-a283-7e8e19aa966b',
  Examination: '05d999f8-6b59-4528-a5ff-8a4ef7a2840a',
} as const;
/**
 * The id of one feature. A plain string, such as one read from an answer, has to be narrowed or
 * cast before it fits.
 */
export type FeatureId = (typeof FeatureId)[keyof typeof FeatureId];
