import { createDecipheriv, pbkdf2Sync, randomUUID } from 'node:crypto';
import type { BillingDetailsDto } from '#api/online-payment';
import { PaymentSourceProof } from '#api/payment-source-proof';

/** A card or a bank account at the payment provider. */
export interface PaymentSource {
  readonly id: string;
  readonly last4: string;
  readonly billingDetails: BillingDetailsDto;
  /** For a card. */
  readonly card?: {
    readonly brand: string;
    readonly expirationMonth: number;
    readonly expirationYear: number;
  };
  /** For a bank account: its country. */
  readonly country?: string;
  /** How a payment with this source goes wrong; without it payments succeed. */
  readonly trouble?: 'declined' | 'authentication';
  readonly metadata: Readonly<Record<string, string>>;
}

/** A source that an owner has registered with the backend. */
export interface RegisteredPaymentSource {
  readonly source: PaymentSource;
  isFavorite: boolean;
}

/** A payment that waits for the card's holder to authenticate. */
export interface PaymentIntent {
  readonly id: string;
  readonly clientSecret: string;
  readonly invoiceId: string;
  readonly source: PaymentSource;
  isAuthenticated: boolean;
}

/** The payment provider's state. It is separate from the backend, which sees only identifiers. */
export class PaymentProvider {
  private readonly sources = new Map<string, PaymentSource>();
  private readonly intents = new Map<string, PaymentIntent>();

  add(source: Omit<PaymentSource, 'id'>): PaymentSource {
    const id = `${source.card ? 'pm' : 'src'}_${randomUUID()}`;
    const added = { id, ...source };
    this.sources.set(id, added);
    return added;
  }

  find(id: string): PaymentSource | undefined {
    return this.sources.get(id);
  }

  createIntent(invoiceId: string, source: PaymentSource): PaymentIntent {
    const id = `pi_${randomUUID()}`;
    const clientSecret = `${id}_secret_${randomUUID()}`;
    const intent = { id, clientSecret, invoiceId, source, isAuthenticated: false };
    this.intents.set(id, intent);
    return intent;
  }

  findIntent(id: string): PaymentIntent | undefined {
    return this.intents.get(id);
  }

  /** Records that the card's holder has authenticated the payment. */
  authenticate(clientSecret: string): PaymentIntent | undefined {
    const intent = this.intents.get(clientSecret.split('_secret_')[0]);
    if (intent?.clientSecret !== clientSecret) return undefined;
    intent.isAuthenticated = true;
    return intent;
  }
}

/**
 * Whether the registering application created the source: the decrypted proof must equal the secret for a
 * card, and match the IBAN for a bank account.
 */
export function isOwnSource({ metadata, last4, country }: PaymentSource, secret: string): boolean {
  const proof = decrypt(metadata[PaymentSourceProof.metadataKey] ?? '', secret);
  return country ? proof.startsWith(country) && proof.endsWith(last4) : proof === secret;
}

function decrypt(encrypted: string, passphrase: string): string {
  const text = Buffer.from(encrypted, 'base64').toString();
  const [salt, vector, content] = [text.slice(0, 32), text.slice(32, 64), text.slice(64)];
  const { hash, iterations } = PaymentSourceProof;
  const key = pbkdf2Sync(passphrase, salt, iterations, 32, hash.replace('-', ''));
  try {
    const decipher = createDecipheriv('aes-256-cbc', key, Buffer.from(vector, 'hex'));
    return decipher.update(content, 'hex', 'utf8') + decipher.final('utf8');
  } catch {
    return '';
  }
}
