import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { MiddlewareHandler } from 'hono';
import { setTimeout } from 'node:timers/promises';
import { isFailing } from '../world/faults.ts';
import type { WorldBinding } from './operations.ts';

/** Lets a request fail in the way that has been chosen on the control page. */
export const applyFaults: MiddlewareHandler<WorldBinding> = async (context, next) => {
  const { world, breakOff } = context.env;
  const { delay, noAnswer, failingStatus } = world.faults;
  if (delay) await setTimeout(delay);
  if (noAnswer) {
    breakOff();
    return RESPONSE_ALREADY_SENT;
  }
  if (isFailing(world.faults, context.req.path)) {
    return new Response('the control page wants this request to fail', { status: failingStatus });
  }
  return next();
};
