import { OwnerId } from '../world/identifiers.ts';
import type { PaymentSource } from '../world/payment-provider.ts';
import type { World } from '../world/world.ts';

const billingDetails = {
  name: 'Anna Whitfield',
  addressLine1: '12 Orchard Road',
  addressPostalCode: 'BN1 4GH',
  addressCity: 'Brighton',
  addressCountry: 'GB',
};

/** A card for each way in which a payment can go, and a bank account. */
export function addDemoPaymentSources(world: World): void {
  const expirationYear = new Date().getFullYear() + 3;
  const card = (brand: string, last4: string, more: Partial<PaymentSource> = {}) => ({
    last4,
    billingDetails,
    card: { brand, expirationMonth: 9, expirationYear },
    metadata: {},
    ...more,
  });
  const sources = [
    card('visa', '4242'),
    card('visa', '1881', {
      card: { brand: 'visa', expirationMonth: 3, expirationYear: expirationYear - 4 },
    }),
    card('mastercard', '3184', { trouble: 'authentication' }),
    card('amex', '0002', { trouble: 'declined' }),
    { last4: '3000', country: 'DE', billingDetails, metadata: {} },
  ].map((source) => world.paymentProvider.add(source));
  const registered = sources.map((source, index) => ({ source, isFavorite: index === 0 }));
  world.paymentSources.of({ id: OwnerId.anna }).push(...registered);
}
