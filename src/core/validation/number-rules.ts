import type { FormatService } from '../contracts/format-service';

export interface NumberRules {
  /** Exclusive, as is the maximum. */
  readonly minimum: number;
  readonly maximum: number;
  readonly fractionsAllowed: boolean;
  readonly maximumFractionDigits?: number;
}

/** The error key for a typed number, or null. A missing value and an empty text are valid. */
export function findNumberError(
  value: unknown,
  formatService: FormatService,
  rules: NumberRules,
): string | null {
  const text = typeof value === 'string' ? value.trim() : undefined;
  if (value === undefined || text === '') return null;
  const spellingError = findSpellingError(text, formatService);
  // The messages for the spelling show a fraction as an example.
  if (spellingError) return rules.fractionsAllowed ? spellingError : 'isNumberFraction';

  const number = text === undefined ? value : formatService.parseStringNumber(text);
  if (typeof number !== 'number' || Number.isNaN(number)) return 'isNumber';
  return findRangeError(number, rules);
}

function findSpellingError(text: string | undefined, formatService: FormatService): string | null {
  if (formatService.containsNumberGroupSeparator(text)) return 'isNumberGroupSeparator';
  return formatService.containsNumberInvalidCharacters(text) ? 'isNumberInvalidCharacters' : null;
}

function findRangeError(number: number, rules: NumberRules): string | null {
  const { minimum, maximum, fractionsAllowed, maximumFractionDigits } = rules;
  if (number <= minimum) return 'isNumberMinimum';
  if (number >= maximum) return 'isNumberMaximum';
  if (!fractionsAllowed) return Number.isInteger(number) ? null : 'isNumberFraction';
  const hasTooManyDigits =
    maximumFractionDigits !== undefined && Number(number.toFixed(maximumFractionDigits)) !== number;
  return hasTooManyDigits ? 'maxFractionDigitsExceeded' : null;
}
