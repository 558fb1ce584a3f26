// Types only: importing a value from this package would load the provider's script at once.
import type { StripeElementLocale, StripeElementStyle } from '@stripe/stripe-js';

/** The holder of a card or a bank account, in the provider's shape. */
export interface PaymentOwnerDetails {
  readonly name: string;
  /** The provider refuses empty texts. */
  readonly address: {
    readonly line1?: string;
    readonly line2?: string;
    readonly postal_code?: string;
    readonly city?: string;
    readonly state?: string;
    /** The two-letter code. */
    readonly country?: string;
  };
}

export interface ProviderError {
  readonly code?: string;
  readonly message?: string;
}

/** Either the object that was created, under the given name, or an error. */
export type ProviderResult<Name extends string> =
  | (Record<Name, { readonly id: string }> & { readonly error?: undefined })
  | (Partial<Record<Name, undefined>> & { readonly error: ProviderError });

/** The provider's own input for a card. The application cannot read what is typed into it. */
export interface CardElement {
  mount(selector: string): void;
  on(event: 'change', listener: (event: { readonly error?: ProviderError }) => void): unknown;
  destroy(): void;
}

export interface NewCard<Card> {
  readonly type: 'card';
  readonly card: Card;
  readonly billing_details: PaymentOwnerDetails;
  readonly metadata: Record<string, string>;
}

export interface NewBankAccount {
  readonly type: 'sepa_debit';
  readonly sepa_debit: { readonly iban: string };
  readonly currency: 'eur';
  readonly owner: PaymentOwnerDetails;
  readonly metadata: Record<string, string>;
  readonly usage: 'reusable';
}

/**
 * The calls that the application makes to the payment provider's library. The compiler checks that
 * both the real library and the demo's stand-in offer them.
 */
export interface PaymentProvider<Card extends CardElement = CardElement> {
  elements(options: { locale: StripeElementLocale }): {
    create(type: 'card', options: { hidePostalCode: true; style: StripeElementStyle }): Card;
  };
  createPaymentMethod(card: NewCard<Card>): Promise<ProviderResult<'paymentMethod'>>;
  createSource(account: NewBankAccount): Promise<ProviderResult<'source'>>;
  /** Lets the card's bank authenticate the holder. */
  handleCardAction(clientSecret: string): Promise<ProviderResult<'paymentIntent'>>;
}
