/*
 * Lets the judge hear what a device sends and receives, told apart by the authorization header. It
 * works after the request has been answered, since it needs both sides.
 */
import type { MiddlewareHandler } from 'hono';
import type { OnlinePaymentRequest } from '#api/online-payment';
import { PAYMENT_SUCCEEDED } from '../world/payments.ts';
import type { WorldBinding } from './operations.ts';

/** Shows the world's judge each request. It stands before the faults: a lost answer tells a device nothing. */
export const judge: MiddlewareHandler<WorldBinding> = async (context, next) => {
  await next();
  const { judge } = context.env.world;
  const device = context.req.header('authorization') ?? '';
  judge.listen(device, decodeURIComponent(context.req.url) + (await context.req.text()));
  if (context.req.path === '/api/patient/merge') judge.accept();
  else if (context.req.method !== 'GET') judge.look(device);
  // A body can be read only once, so a clone is read and the real answer stays intact.
  const answer = await context.res.clone().text();
  judge.listen(device, answer);
  // Only a successful answer with content tells the outcome of a payment.
  if (context.req.path === '/api/onlinepayment' && context.res.ok && answer) {
    const { invoiceId } = await context.req.json<OnlinePaymentRequest>();
    judge.hearPayment(device, invoiceId, answer === JSON.stringify(PAYMENT_SUCCEEDED));
  }
};
