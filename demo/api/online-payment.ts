/*
 * Keeps the payment sources of an owner and pays invoices with them. A source must first exist at
 * the simulated payment provider; it is then added to the owner's list, from which it can be
 * shown, made the favorite, removed or chosen for a payment by its id. Requests that make no sense
 * end in an HTTP error through `refuse`, while a rejected payment source is a normal answer built
 * by `failure`.
 */
import { z } from 'zod';
import type { CreditCardDto, OnlinePaymentBackendService, SepaDebitDto } from '#api/online-payment';
import { findInvoice } from '../world/invoices.ts';
import { isOwnSource, type RegisteredPaymentSource } from '../world/payment-provider.ts';
import { canBePaidOnline, failure, pay, PAYMENT_SUCCEEDED } from '../world/payments.ts';
import { refuse, type ApiRequest, type Operations } from './operations.ts';

const PUBLISHABLE_KEY = 'pk_demo';

export const onlinePayment: Operations<OnlinePaymentBackendService> = {
  getPaymentOptions: {
    endpoint: 'GET /api/onlinepayment/options',
    answer({ world, owner }) {
      const sources = world.paymentSources.of(owner);
      return {
        publishableKey: PUBLISHABLE_KEY,
        creditCards: sources.flatMap(toCreditCard),
        sepaDebits: sources.flatMap(toSepaDebit),
      };
    },
  },
  addPaymentSource: {
    endpoint: 'POST /api/onlinepayment/options',
    body: z.strictObject({
      source: z.string().nullable(),
      paymentMethod: z.string().nullable(),
      kalmioSecret: z.guid(),
    }),
    answer({ world, owner, body }) {
      // `source` goes before `paymentMethod` when both are set; the provider looks up either kind
      // of id.
      const source = world.paymentProvider.find(body.source ?? body.paymentMethod ?? '');
      if (!source || !isOwnSource(source, body.kalmioSecret)) {
        return failure('processing_error', 'The payment source was not made by this application.');
      }
      // The fault concerns cards only, so a SEPA debit can still be added while it is on.
      if (world.faults.cardDeclined && source.card) {
        return failure('card_declined', 'Your card was declined.');
      }
      const sources = world.paymentSources.of(owner);
      // A browser repeats a request by itself when the connection breaks.
      if (!sources.some((one) => one.source === source)) {
        // The length is read before the push, so the first source becomes the favorite and later
        // ones do not.
        sources.push({ source, isFavorite: sources.length === 0 });
      }
      return PAYMENT_SUCCEEDED;
    },
  },
  makePaymentSourceFavorite: {
    endpoint: 'POST /api/onlinepayment/options/favorite',
    query: ['source', 'paymentMethod'],
    answer(request) {
      // An unknown id is refused here, before the loop clears any flag. The loop then leaves
      // exactly one favorite.
      const favorite = findSource(request);
      for (const one of request.world.paymentSources.of(request.owner)) {
        one.isFavorite = one === favorite;
      }
    },
  },
  removePaymentSource: {
    endpoint: 'DELETE /api/onlinepayment/options',
    query: ['source', 'paymentMethod'],
    answer(request) {
      const sources = request.world.paymentSources.of(request.owner);
      // `findSource` throws for an unknown id, so `indexOf` never gives -1, with which `splice`
      // would remove the last source.
      sources.splice(sources.indexOf(findSource(request)), 1);
    },
  },
  getOnlinePaymentAvailability: {
    endpoint: 'GET /api/onlinepayment/{invoiceId}/availability',
    answer({ world, owner, path }) {
      const invoice = findInvoice(world, owner, path['invoiceId']);
      // An unknown invoice gets code 1, like one that cannot be paid online, and no 404.
      return { errorCode: invoice && canBePaidOnline(owner, invoice) ? 0 : 1 };
    },
  },
  payment: {
    endpoint: 'POST /api/onlinepayment',
    body: z.strictObject({
      invoiceId: z.string(),
      source: z.string().nullable(),
      paymentMethod: z.string().nullable(),
      paymentIntent: z.string().nullable(),
    }),
    answer({ world, owner, body }) {
      const { invoiceId, source, paymentMethod, paymentIntent } = body;
      const invoice = findInvoice(world, owner, invoiceId);
      if (!invoice) refuse(404, `no invoice ${invoiceId}`);
      // With an intent, the source comes from the intent, and the two source ids in the body are
      // ignored.
      if (paymentIntent) {
        const intent = world.paymentProvider.findIntent(paymentIntent);
        // Compare invoices, not ids: each payment attempt creates a new version with a new id.
        if (!intent || findInvoice(world, owner, intent.invoiceId) !== invoice) {
          refuse(400, 'the payment is for another invoice');
        }
        return pay(world, owner, invoice, intent.source, intent);
      }
      const id = source ?? paymentMethod;
      const chosen = world.paymentSources.of(owner).find((one) => one.source.id === id);
      if (!chosen) refuse(400, `no payment source ${id}`);
      return pay(world, owner, invoice, chosen.source);
    },
  },
};

function findSource({ world, owner, optional }: ApiRequest<unknown>): RegisteredPaymentSource {
  // `||` instead of `??`, so that an empty `source=` in the query also falls back to
  // `paymentMethod`.
  const id = optional('source') || optional('paymentMethod');
  const found = world.paymentSources.of(owner).find(({ source }) => source.id === id);
  return found ?? refuse(400, `no payment source ${id}`);
}

/**
 * Returns one element or none, so that `flatMap` in `getPaymentOptions` selects and converts in
 * one step. A source counts as a card when it has `card`, and as a debit when it has `country`.
 */
function toCreditCard({ source, isFavorite }: RegisteredPaymentSource): CreditCardDto[] {
  const { id, card, last4, billingDetails } = source;
  return card ? [{ paymentMethodId: id, ...card, last4, isFavorite, billingDetails }] : [];
}

function toSepaDebit({ source, isFavorite }: RegisteredPaymentSource): SepaDebitDto[] {
  const { id, country, last4, billingDetails } = source;
  return country ? [{ sourceId: id, country, last4, isFavorite, billingDetails }] : [];
}
