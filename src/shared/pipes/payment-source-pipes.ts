/*
 * Turns stored card and account details into one line of text for display. The pipes share two
 * helpers, one for the masked number and one for the expiry date, and give an empty string for
 * null or undefined. They are pure, so a changed field shows only when a new object is passed.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import type { CreditCardDto, SepaDebitDto } from '#api/online-payment';
import { padLeft } from '#base/pad-left';

type Expiration = Pick<CreditCardDto, 'expirationMonth' | 'expirationYear'>;
type LastDigits = Pick<SepaDebitDto, 'last4'>;

/**
 * The 8 is how many asterisks are added, not the final width: '1234' becomes '********1234'.
 */
const mask = ({ last4 }: LastDigits) => padLeft(last4, 8, '*');

function formatExpiration({ expirationMonth, expirationYear }: Expiration): string {
  // Months below 10 get one zero and others none: 9 gives '09', 11 stays '11'.
  return `${padLeft(expirationMonth, expirationMonth < 10 ? 1 : 0, '0')}/${expirationYear}`;
}

/** A bank account, by the end of its number. */
@Pipe({ name: 'debitCard' })
export class DebitCardPipe implements PipeTransform {
  transform(account: LastDigits | null | undefined): string {
    return account ? mask(account) : '';
  }
}

@Pipe({ name: 'creditCardExpiration' })
export class CreditCardExpirationPipe implements PipeTransform {
  transform(card: Expiration | null | undefined): string {
    return card ? formatExpiration(card) : '';
  }
}

/** A card, by the end of its number and its expiry date. */
@Pipe({ name: 'creditCard' })
export class CreditCardPipe implements PipeTransform {
  transform(card: (LastDigits & Expiration) | null | undefined): string {
    return card ? `${mask(card)}, ${formatExpiration(card)}` : '';
  }
}
