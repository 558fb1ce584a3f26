/** For filters that drop entries without a patient before their identifiers are taken. */
export function hasPatientId<T extends { patientId?: string | null }>(
  entry: T,
): entry is T & { patientId: string } {
  return entry.patientId !== null;
}
