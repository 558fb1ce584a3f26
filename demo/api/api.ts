import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { HTTPException } from 'hono/http-exception';
import { account } from './account.ts';
import { assignmentGroups, assignments, assignmentTypes } from './assignments.ts';
import { documents, healthRecords } from './documents.ts';
import { finances } from './finances.ts';
import { dosageDatabase, localization, medications } from './medications.ts';
import { serve, type WorldBinding } from './operations.ts';
import { plans, planTypes } from './plans.ts';
import { termsOfUse } from './terms-of-use.ts';
import { version } from './version.ts';

const FAMILIES: readonly object[] = [
  account,
  assignmentGroups,
  assignments,
  assignmentTypes,
  documents,
  dosageDatabase,
  finances,
  healthRecords,
  localization,
  medications,
  plans,
  planTypes,
  termsOfUse,
  version,
];

/** The backend's whole API. */
export function createApi(): Hono<WorldBinding> {
  const api = new Hono<WorldBinding>();
  // The packaged application and the tests call from another origin.
  api.use(cors({ origin: '*' }));
  for (const family of FAMILIES) serve(api, family);
  api.notFound((context) =>
    context.text(`no operation ${context.req.method} ${context.req.path}`, 404),
  );
  api.onError((error, context) => {
    if (error instanceof HTTPException) return context.text(error.message, error.status);
    console.error(error);
    return context.text('the demo backend failed', 500);
  });
  return api;
}
