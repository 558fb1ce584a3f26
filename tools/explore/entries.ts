import { DEMO_PASSWORD } from '../../demo/data/owners.ts';
import type { Chance } from './chance.ts';

/** Who has no account yet, or moves to a new address. */
export const NEWCOMER = 'nora@example.org';

/** What an owner would type into a field, by its label. Where an owner would choose, the chance does. */
const ENTRIES: readonly (readonly [label: RegExp, entry: (chance: Chance, now: Date) => string])[] =
  [
    [/search/i, () => ''],
    [/password/i, () => DEMO_PASSWORD],
    [/e-mail/i, () => NEWCOMER],
    [/first name/i, (chance) => chance.oneOf('name', ['Nora', 'Tom', 'Ada', 'Finn', 'Lea', 'Ben'])],
    [/last name/i, (chance) => `Field${letters(chance)}`],
    [/name on card|account holder/i, () => 'Nora Field'],
    [/card number/i, () => '4242 4242 4242 4242'],
    [
      /expiry/i,
      (chance) => `${chance.between('month', 10, 12)} / ${chance.between('year', 30, 70)}`,
    ],
    [/security code/i, () => '123'],
    [/iban/i, ibanOfDigits],
    [/phone/i, () => '07700 900123'],
    [/postcode/i, () => 'BN1 1AA'],
    [/birth/i, (chance) => `01/05/20${chance.between('year', 10, 25)}`],
    [/time/i, (chance) => `${String(chance.between('hour', 0, 23)).padStart(2, '0')}:00`],
    [/first day|last day|date|from|until/i, (_, now) => now.toLocaleDateString('en-GB')],
    [/amount|package|every|weight|number/i, (chance) => `${chance.between('amount', 1, 12)}`],
    [/^name/i, (chance) => `Pet${letters(chance)}`],
    [/species/i, () => 'Dog'],
    [/breed/i, () => 'Beagle'],
  ];

export function entryFor(label: string, chance: Chance, now: Date): string {
  const [, entry] = ENTRIES.find(([pattern]) => pattern.test(label)) ?? [];
  return entry ? entry(chance, now) : `Text${letters(chance)}`;
}

/** Not the same again, because an owner may well store one account twice on purpose. */
function ibanOfDigits(chance: Chance): string {
  const account = `3704004405${chance.between('account', 10_000_000, 99_999_999)}`;
  const check = 98n - (BigInt(`${account}131400`) % 97n);
  return `DE${String(check).padStart(2, '0')}${account}`;
}

const letters = (chance: Chance): string =>
  String.fromCharCode(...[1, 2, 3].map((place) => 97 + chance.between(`letter ${place}`, 0, 25)));
