import type { MiddlewareHandler } from 'hono';
import type { WorldBinding } from './operations.ts';

/** Shows the world's judge each request. It stands before the faults: a lost answer tells a device nothing. */
export const judge: MiddlewareHandler<WorldBinding> = async (context, next) => {
  await next();
  const { judge } = context.env.world;
  const device = context.req.header('authorization') ?? '';
  if (context.req.path === '/api/patient/merge') judge.accept();
  else if (context.req.method !== 'GET') judge.look(device);
  judge.listen(device, await context.res.clone().text());
};
