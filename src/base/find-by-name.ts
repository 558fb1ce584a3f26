/** A name without case, accents, kinds of apostrophe, and the space that phones add to each word. */
export const toPlainName = (name: string): string =>
  name
    .replace(/[’‘ʼ´`]/g, "'")
    .normalize('NFKD')
    .replace(/\p{M}/gu, '')
    .trim()
    .toLowerCase();

/** The entry that a typed name means. Where only an accent tells entries apart, the name needs it. */
export function findByName<T>(
  entries: readonly T[],
  nameOf: (entry: T) => string,
  typed: string,
): T | undefined {
  const name = toPlainName(typed);
  const alike = entries.filter((entry) => toPlainName(nameOf(entry)) === name);
  const spelling = typed.trim().toLowerCase();
  const exact = alike.find((entry) => nameOf(entry).toLowerCase() === spelling);
  return exact ?? (alike.length === 1 ? alike[0] : undefined);
}
