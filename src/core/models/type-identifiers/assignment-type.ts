/** The kind of a task. */
export const AssignmentType = {
  Medication: 'eeabe92b-1eea-416a-9392-b5b918841f79',
  Therapy: 'd8ed2175-e6da-448c-8a4c-3c7db6deb7a1',
  Treatment: '8d0d30f3-5196-4221-aad6-ca93745cea81',
  Vaccination: '3b3c9e75-873b-4df0-99f6-738422ac544e',
  MedicationPickUp: '2c254178-1f66-4511-a118-0f3954428836',
} as const;
/**
 * One of the ids above; a kind added to the constant widens this type without a change here.
 */
export type AssignmentType = (typeof AssignmentType)[keyof typeof AssignmentType];
