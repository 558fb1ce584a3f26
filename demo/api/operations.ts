import type { Context, Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { Observable } from 'rxjs';
import type { z } from 'zod';
import type { Endpoint } from '#api/rest-backend-service';
import type { Owner } from '../world/owner.ts';
import type { World } from '../world/world.ts';

const API_VERSION = '15';

/** What the handler of an operation gets. */
export interface ApiRequest<Body> {
  readonly world: World;
  /** The logged-in owner. Reading it in an anonymous operation throws. */
  readonly owner: Owner;
  /** The session token of this request. */
  readonly token: string;
  readonly userAgent: string;
  readonly body: Body;
  readonly path: Readonly<Record<string, string>>;
  /** Reads a required parameter. */
  one(name: string): string;
  optional(name: string): string | undefined;
  many(name: string): string[];
}

interface OperationBase {
  readonly endpoint: Endpoint;
  /** Works without a session. */
  readonly anonymous?: true;
  /** May be called without the api-version header, so that a client can find out which version to use. */
  readonly versionOptional?: true;
  /** The names of the query parameters; any other is refused. */
  readonly query?: readonly string[];
}

type Answer<Method> = Method extends (...args: never[]) => Observable<infer T> ? T : never;
type FirstParameter<Method> = Method extends (first: infer First, ...rest: never[]) => unknown
  ? First
  : never;

interface Operation<Method> extends OperationBase {
  /** The schema of the body, for an operation that takes one: the first parameter of the client's. */
  readonly body?: z.ZodType<FirstParameter<Method>>;
  answer(request: ApiRequest<FirstParameter<Method>>): Answer<Method> | Promise<Answer<Method>>;
}

/**
 * One entry for each method of a client's service. The compiler checks bodies and responses against the
 * client's types, and reports a method without a handler.
 */
export type Operations<Service> = {
  readonly [Name in keyof Service]: Operation<Service[Name]>;
};

type AnyOperation = OperationBase & {
  readonly body?: z.ZodType;
  answer(request: ApiRequest<unknown>): unknown;
};

export function refuse(status: 400 | 401 | 403 | 404 | 409, message: string): never {
  throw new HTTPException(status, { message });
}

/** The context of a request. */
export interface WorldBinding {
  Bindings: {
    readonly world: World;
    /** Whether the answers have the form that another practice system may choose. */
    readonly isAnotherSystem: boolean;
    /** The base URL under which the client reaches the world. */
    readonly address: string;
    /** Closes the connection without a response. */
    readonly breakOff: () => void;
  };
}

type ApiContext = Context<WorldBinding>;

/** Registers the operations of one endpoint family. */
export function serve(app: Hono<WorldBinding>, operations: object): void {
  for (const operation of Object.values(operations) as AnyOperation[]) {
    const [verb, template] = operation.endpoint.split(' ');
    app.on(verb, template.replace(/{(\w+)}/g, ':$1'), async (context) => {
      const request = await readRequest(context, operation);
      const answer = await operation.answer(request);
      if (answer === undefined) return context.body(null, 200);
      const json = withFullAddresses(JSON.stringify(answer), context.env.address);
      return context.body(json, 200, { 'Content-Type': 'application/json' });
    });
  }
}

const ADDRESS_FIELDS = /("(?:uri|baseUri|previewUri|url)":")(?=\/)/g;

/** The world's records hold addresses of pictures and pages without the host: "/pictures/dog". */
const withFullAddresses = (json: string, address: string): string =>
  json.replace(ADDRESS_FIELDS, (field) => field + address);

async function readRequest(
  context: ApiContext,
  operation: AnyOperation,
): Promise<ApiRequest<unknown>> {
  const { world } = context.env;
  const { anonymous, query = [], body: schema } = operation;
  checkHeaders(context, operation);
  const token = context.req.header('authorization') ?? '';
  const owner = anonymous ? undefined : world.ownerOf(token);
  if (!anonymous && !owner) refuse(401, 'Authorization holds no living session token');

  const values = context.req.queries();
  const unknown = Object.keys(values).find((name) => !query.includes(name));
  if (unknown) refuse(400, `unknown query parameter "${unknown}"; known are: ${query.join(', ')}`);

  return {
    world,
    token,
    userAgent: context.req.header('user-agent') ?? '',
    get owner(): Owner {
      return owner ?? refuse(400, 'this operation is anonymous and knows no owner');
    },
    body: await readBody(context, schema),
    path: context.req.param(),
    one: (name) => values[name]?.[0] ?? refuse(400, `query parameter "${name}" is missing`),
    optional: (name) => values[name]?.[0],
    many: (name) => values[name] ?? [],
  };
}

function checkHeaders(context: ApiContext, { anonymous, versionOptional }: AnyOperation): void {
  const version = context.req.header('api-version');
  if (version !== API_VERSION && !(versionOptional && version === undefined)) {
    refuse(400, `header api-version must be "${API_VERSION}", not ${JSON.stringify(version)}`);
  }
  if (anonymous && context.req.header('authorization') !== undefined) {
    refuse(400, 'an anonymous operation must not send Authorization');
  }
}

async function readBody(context: ApiContext, schema?: z.ZodType): Promise<unknown> {
  const text = await context.req.text();
  if (!schema) return text ? refuse(400, 'this operation takes no body') : undefined;
  if (context.req.header('content-type') !== 'application/json') {
    refuse(400, 'a body must be sent as application/json');
  }
  let value: unknown;
  try {
    value = JSON.parse(text);
  } catch {
    refuse(400, 'the body is no JSON');
  }
  const { data, error } = schema.safeParse(value);
  if (!error) return data;
  const problems = error.issues.map(
    (issue) => `${issue.path.join('.') || 'body'}: ${issue.message}`,
  );
  return refuse(400, problems.join('; '));
}
