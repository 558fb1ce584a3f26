/*
 * Assembles the demo backend as one Hono application. A request passes three shared middlewares
 * and then reaches the handler that `serve` registered for its operation. Whatever is thrown on
 * the way ends in one error handler, which turns it into a plain text answer.
 */
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { prettifyError, ZodError } from 'zod';
import { activityStream } from './activity-stream.ts';
import { account } from './account.ts';
import { answerAsAnotherSystem } from './another-system.ts';
import { appointments } from './appointments.ts';
import { assignmentGroups, assignments, assignmentTypes } from './assignments.ts';
import { documents, healthRecords } from './documents.ts';
import { applyFaults } from './faults.ts';
import { finances } from './finances.ts';
import { help } from './help.ts';
import { images } from './images.ts';
import { judge } from './judge.ts';
import { knowledgeDb } from './knowledge-db.ts';
import { dosageDatabase, localization, medications } from './medications.ts';
import { onlinePayment } from './online-payment.ts';
import { serve, type WorldBinding } from './operations.ts';
import { patients } from './patients.ts';
import { plans, planTypes } from './plans.ts';
import { pushNotification } from './push-notification.ts';
import { favoriteReferenceData, referenceData } from './reference-data.ts';
import { selfCheckIn } from './self-check-in.ts';
import { termsOfUse } from './terms-of-use.ts';
import { user } from './user.ts';
import { version } from './version.ts';
import { veterinarians } from './veterinarians.ts';

/**
 * Only the families in this list are passed to `serve`, so a new one has to be added here before
 * its operations can be reached.
 */
const FAMILIES: readonly object[] = [
  account,
  activityStream,
  appointments,
  assignmentGroups,
  assignments,
  assignmentTypes,
  documents,
  dosageDatabase,
  favoriteReferenceData,
  finances,
  healthRecords,
  help,
  images,
  knowledgeDb,
  localization,
  medications,
  onlinePayment,
  patients,
  plans,
  planTypes,
  pushNotification,
  referenceData,
  selfCheckIn,
  termsOfUse,
  user,
  version,
  veterinarians,
];

/** The backend's whole API. Each operation states its path: search for it to find the handler. */
export function createApi(): Hono<WorldBinding> {
  const api = new Hono<WorldBinding>();
  // Has to come before the operations, since Hono runs handlers in the order of their
  // registration. `answerAsAnotherSystem` is the outermost, so it can rewrite what the others and
  // the operation have answered.
  api.use('/api/*', answerAsAnotherSystem, judge, applyFaults);
  for (const family of FAMILIES) serve(api, family);
  api.notFound((context) =>
    context.text(`no operation ${context.req.method} ${context.req.path}`, 404),
  );
  api.onError((error, context) => {
    // An error that already carries a status keeps it, along with its message.
    if (error instanceof HTTPException) return context.text(error.message, error.status);
    // Input that a schema rejects is the caller's mistake, so it gives 400 with a readable list of
    // the problems. Any other error is logged, and the caller gets only a fixed text.
    if (error instanceof ZodError) return context.text(prettifyError(error), 400);
    console.error(error);
    return context.text('the demo backend failed', 500);
  });
  return api;
}
