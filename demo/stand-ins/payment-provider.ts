/*
 * Answers the calls that a browser makes to register a card or a bank account and to complete an
 * authentication. Each route parses the JSON body with a schema and then works on the payment
 * provider of the world in the request's context. The two registering routes run their own checks
 * first, store a reduced record and answer with its id. A body that doesn't fit its schema makes
 * the parse throw, whereas a refused value gets a normal JSON answer with an `error` object.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { BillingDetailsDto } from '#api/online-payment';
import type { WorldBinding } from '../api/operations.ts';
import type { PaymentSource } from '../world/payment-provider.ts';

const holder = z.object({
  name: z.string(),
  address: z.object({
    line1: z.string().optional(),
    line2: z.string().optional(),
    postal_code: z.string().optional(),
    city: z.string().optional(),
    state: z.string().optional(),
    country: z.string().optional(),
  }),
});

const card = z.object({
  number: z.string(),
  expirationMonth: z.number(),
  expirationYear: z.number(),
  holder,
  metadata: z.record(z.string(), z.string()),
});

const bankAccount = z.object({
  iban: z.string(),
  holder,
  metadata: z.record(z.string(), z.string()),
});

/**
 * Keyed by the first digit of the card number, so 4000000000000002 counts as visa. Other first
 * digits become 'unknown' where the card is added.
 */
const BRANDS: Readonly<Record<string, string>> = { 3: 'amex', 4: 'visa', 5: 'mastercard' };

/** The test numbers that trigger a failed payment or an authentication. */
const TROUBLE: Readonly<Record<string, PaymentSource['trouble']>> = {
  '4000000000000002': 'declined',
  '4000002760003184': 'authentication',
};

/** The API that the payment provider's library calls. The backend never sees a card's number. */
export function createProviderApi(): Hono<WorldBinding> {
  const provider = new Hono<WorldBinding>();
  provider.post('/cards', async (context) => {
    const sent = card.parse(await context.req.json());
    const { number, expirationMonth, expirationYear } = sent;
    // The checks run in a fixed order and the first failure answers alone, so a wrong number hides
    // a wrong expiry date. The refusal keeps the default status 200, so a caller has to look for
    // `error` in the body.
    if (!isCardNumber(number)) return context.json(error('incorrect_number'));
    if (expirationMonth < 1 || expirationMonth > 12) {
      return context.json(error('invalid_expiry_month'));
    }
    // The month counts from 1 but Date counts from 0, so this is the first day of the month after
    // the expiry: 12 and 2030 give 1 January 2031. A card thus stays valid through the last day of
    // its month, on this machine's clock.
    if (new Date(expirationYear, expirationMonth) <= new Date()) {
      return context.json(error('invalid_expiry_year'));
    }
    // Only the last four digits go into the record. The trouble has to be looked up here, while
    // the full number is still at hand; it is undefined for ordinary cards.
    const { id } = context.env.world.paymentProvider.add({
      last4: number.slice(-4),
      card: { brand: BRANDS[number[0]] ?? 'unknown', expirationMonth, expirationYear },
      trouble: TROUBLE[number],
      billingDetails: toBillingDetails(sent.holder),
      metadata: sent.metadata,
    });
    return context.json({ id });
  });
  provider.post('/bank-accounts', async (context) => {
    const sent = bankAccount.parse(await context.req.json());
    if (!isIban(sent.iban)) return context.json(error('account_number_invalid'));
    // The first two characters of an IBAN are its country code, which the check above has ensured
    // to be capital letters.
    const { id } = context.env.world.paymentProvider.add({
      last4: sent.iban.slice(-4),
      country: sent.iban.slice(0, 2),
      billingDetails: toBillingDetails(sent.holder),
      metadata: sent.metadata,
    });
    return context.json({ id });
  });
  provider.post('/authentications', async (context) => {
    const { clientSecret } = z.object({ clientSecret: z.string() }).parse(await context.req.json());
    const intent = context.env.world.paymentProvider.authenticate(clientSecret);
    return context.json(intent ? { id: intent.id } : error('resource_missing'));
  });
  return provider;
}

/**
 * Turns a code into a readable message as well: 'incorrect_number' ends as "incorrect number."
 */
const error = (code: string) => ({
  error: { code, message: `The payment provider answers: ${code.replaceAll('_', ' ')}.` },
});

/**
 * Only the first line falls back to an empty text; the other missing parts stay undefined.
 */
function toBillingDetails({ name, address }: z.infer<typeof holder>): BillingDetailsDto {
  return {
    name,
    addressLine1: address.line1 ?? '',
    addressLine2: address.line2,
    addressPostalCode: address.postal_code,
    addressCity: address.city,
    addressState: address.state,
    addressCountry: address.country,
  };
}

function isCardNumber(number: string): boolean {
  // The Luhn checksum: from the right, every second digit is doubled, and 9 is taken off a result
  // above 9. For 4000000000000002 the 2 counts once and the 4 doubles to 8, which makes 10 and
  // passes.
  const sum = [...number].reverse().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  // A character that isn't a digit has made the sum NaN by now; the pattern rejects such input
  // along with wrong lengths.
  return /^\d{12,19}$/.test(number) && sum % 10 === 0;
}

/** Its check digits: the whole as one number leaves the remainder 1, with A as 10 and Z as 35. */
function isIban(iban: string): boolean {
  // Spaces and small letters are refused, so the caller has to send the compact form. The pattern
  // also guarantees that BigInt below gets nothing but digits.
  if (!/^[A-Z]{2}\d{2}[A-Z\d]{11,30}$/.test(iban)) return false;
  const rearranged = iban.slice(4) + iban.slice(0, 4);
  // Base 36 gives each letter its value, so GB becomes 1611. The result can have far more digits
  // than a Number holds exactly, hence BigInt.
  const digits = rearranged.replace(/[A-Z]/g, (letter) => String(parseInt(letter, 36)));
  return BigInt(digits) % 97n === 1n;
}
