import type { ValidatorFn } from '@angular/forms';
import { isValidIBAN } from 'ibantools';

/** The number as banks take it. A copied one can have any kind of space between its groups, no-break spaces too. */
export const toElectronicIban = (text: string): string => text.replace(/\W/g, '').toUpperCase();

/**
 * Accepts valid bank account numbers. `stripPattern` removes what an input mask puts between the groups.
 * It stands apart from the other validators because it brings the account formats of all countries along.
 */
export function internationalBankAccountNumber(
  resourceKey?: string | null,
  stripPattern?: string,
): ValidatorFn {
  return ({ value }) => {
    if (!value) return null;
    const text = stripPattern
      ? String(value).replace(new RegExp(stripPattern, 'g'), '')
      : String(value);
    return isValidIBAN(toElectronicIban(text)) ? null : { iban: { resourceKey } };
  };
}
