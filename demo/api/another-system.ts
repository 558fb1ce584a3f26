import type { MiddlewareHandler } from 'hono';
import type { AppointmentModel } from '#api/appointment-records';
import type { Endpoint } from '#api/rest-backend-service';
import type { WorldBinding } from './operations.ts';

/** No screen needs these operations, so a practice's system may lack them. */
const MISSING: readonly Endpoint[] = [
  'GET /api/appointments/veterinarians',
  'GET /api/assignment',
  'POST /api/assignment/get-by-ids',
  'PATCH /api/assignment/{id}',
  'POST /api/assignment-group',
  'GET /api/document',
  'GET /api/document/{id}',
  'GET /api/finance/statement/{id}',
  'GET /api/i18n',
  'GET /api/medication/sources-by-medication',
  'PATCH /api/plan/{id}/approve',
  'GET /api/plan/{id}/conflict',
  'GET /api/plan/{id}/latest',
  'GET /api/plan-type',
  'GET /api/veterinarians/business-hours',
];
const MISSING_PATHS = MISSING.map(
  (endpoint) => new RegExp(`^${endpoint.replace(/{id}/g, '[^/]+')}$`),
);

/** These lists are null when they are empty. Any other field that is null is left out. */
const NULL_IF_EMPTY: readonly string[] = [
  'availableMergeTargets',
  'categories',
  'deprecatedVersions',
  'emergency',
  'mentionedVeterinarianIds',
  'patientIds',
  'pendingAppointments',
  'pendingInvoices',
  'primary',
  'tags',
  'timeSlots',
];

/**
 * Says the same as the demo in another way, as the practice's own system may. Where nothing tells which of the two a
 * backend takes, the application has to understand both.
 */
export const answerAsAnotherSystem: MiddlewareHandler<WorldBinding> = async (context, next) => {
  const { world, isAnotherSystem } = context.env;
  const { method, path } = context.req;
  if (!isAnotherSystem) return next();
  if (MISSING_PATHS.some((pattern) => pattern.test(`${method} ${path}`))) {
    return context.text(`this system does not know ${method} ${path}`, 403);
  }

  await next();
  if (!context.res.ok) return;
  const text = await context.res.clone().text();
  if (!text || text === 'null') {
    const status = path === '/api/user/address' && method === 'GET' ? 404 : 204;
    context.res = new Response(null, { status, headers: context.res.headers });
  } else if (context.res.headers.get('Content-Type')?.startsWith('application/json')) {
    const owner = world.ownerOf(context.req.header('authorization') ?? '');
    const starts = new Set(owner && world.plans.of(owner).map(({ createdUtc }) => createdUtc));
    const answer = JSON.parse(text);
    const listed = path === '/api/appointments/flat' ? answer.filter(isListed) : answer;
    const json = JSON.stringify(rewrite(listed, starts));
    context.res = new Response(json, context.res);
  }
};

/** What has been cancelled is gone, but a moved appointment leads to the one that replaces it. */
const isListed = ({ hasBeenCanceled, rescheduledAppointmentId }: AppointmentModel): boolean =>
  !hasBeenCanceled || !!rescheduledAppointmentId;

/** `starts` tells a plan that another one has replaced from a deleted one. */
function rewrite(value: unknown, starts: ReadonlySet<unknown>): unknown {
  if (Array.isArray(value)) return value.map((item) => rewrite(item, starts));
  if (typeof value !== 'object' || !value) return value;
  const fields = Object.entries(value).flatMap(([name, content]): [string, unknown][] => {
    if (content === null || (name === 'archivedUtc' && starts.has(content))) return [];
    if (NULL_IF_EMPTY.includes(name) && !(content as unknown[]).length) return [[name, null]];
    if (name === 'treatmentDateUtc') return [[name, `${content.slice(0, 10)}T00:00:00.000Z`]];
    // With an invoice or a statement, the message is a text.
    if (name === 'attachedMessage' && 'currencyAsIso4217' in value) return [[name, content.body]];
    return [[name, rewrite(content, starts)]];
  });
  // A field that nobody knows. In a map, whose names are identifiers, it would be an entry.
  const isMap = fields.every(([name]) => name.includes('-'));
  return Object.fromEntries(isMap ? fields : [...fields, ['revision', { number: 7 }]]);
}
