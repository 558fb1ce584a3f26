/** For example "Bello | Minka". */
export function joinPatientNames(
  patients: readonly { readonly name?: string | null }[],
  separator = ' | ',
): string {
  return patients.map(({ name }) => name).join(separator);
}
