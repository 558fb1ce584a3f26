import { Culture } from '#base/culture';

const formatters = new Map<string, Intl.NumberFormat>();

/** The formatter for a digit pattern "m.f-F": m integer digits or more, f to F fraction digits. */
export function numberFormatFor(
  culture: Culture | undefined,
  digits = '1.0-3',
  useGrouping = true,
): Intl.NumberFormat {
  const key = `${culture} ${digits} ${useGrouping}`;
  let formatter = formatters.get(key);
  if (!formatter) {
    const [integerDigits, least, most] = digits.split(/[.-]/).map(Number);
    const locale = !culture || culture === Culture.Development ? Culture.de_DE : culture;
    formatter = new Intl.NumberFormat(locale, {
      minimumIntegerDigits: integerDigits,
      minimumFractionDigits: least ?? 0,
      maximumFractionDigits: most ?? Math.max(least ?? 0, 3),
      useGrouping: useGrouping && 'always',
    });
    formatters.set(key, formatter);
  }
  return formatter;
}

/** The signs that the culture puts between groups of digits and before fractions. */
export function numberSymbolsOf(culture: Culture | undefined): { group: string; decimal: string } {
  const parts = numberFormatFor(culture).formatToParts(1234.5);
  const symbol = (type: string) => parts.find((part) => part.type === type)?.value ?? '';
  return { group: symbol('group'), decimal: symbol('decimal') };
}
