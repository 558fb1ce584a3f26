import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { Context, MiddlewareHandler } from 'hono';
import { setTimeout } from 'node:timers/promises';
import { isFailing } from '../world/faults.ts';
import type { WorldBinding } from './operations.ts';

/** Lets a request fail in the way that has been chosen on the control page. */
export const applyFaults: MiddlewareHandler<WorldBinding> = async (context, next) => {
  const { faults } = context.env.world;
  const { delay, noAnswer, failingStatus, lostAnswers } = faults;
  if (delay) await setTimeout(delay);
  if (noAnswer) return fail(context, 0);
  if (!isFailing(faults, context.req.path)) return next();
  if (!lostAnswers) return fail(context, failingStatus);
  // A lost answer differs from a failure only if something has changed.
  if (context.req.method === 'GET') return next();

  faults.lostAnswers--;
  if (!faults.lostAnswers) faults.failingPath = '';
  await next();
  context.res = fail(context, failingStatus);
};

function fail({ env }: Context<WorldBinding>, status: number): Response {
  if (status) return new Response('the control page wants this request to fail', { status });
  env.breakOff();
  return RESPONSE_ALREADY_SENT;
}
