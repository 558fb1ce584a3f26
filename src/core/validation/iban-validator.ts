import type { ValidatorFn } from '@angular/forms';
import { electronicFormatIBAN, isValidIBAN } from 'ibantools';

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
    return isValidIBAN(electronicFormatIBAN(text) ?? '') ? null : { iban: { resourceKey } };
  };
}
