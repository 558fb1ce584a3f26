import { HttpClient, HttpHeaders, HttpParams } from '@angular/common/http';
import { Directive, inject, InjectionToken } from '@angular/core';
import { forkJoin, map, type Observable, timeout } from 'rxjs';

/** Address of the backend, without a trailing slash; empty when it serves the application itself. */
export const BASE_PATH = new InjectionToken<string>('basePath');

/** The session's token, or null when nobody is logged in. */
export type SessionToken = string | null;

/** What the operations of a logged-in owner take beside their own parameters. */
export type Session = [apiVersion: string, authorization: SessionToken];

/** HTTP method and path; a name in braces is a placeholder that `path` fills. */
export type Endpoint = `${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} /api/${string}`;

type PathNames<E extends string> = E extends `${string}{${infer Name}}${infer Rest}`
  ? Name | PathNames<Rest>
  : never;

type PathValues<E extends string> = [PathNames<E>] extends [never]
  ? { path?: never }
  : { path: Readonly<Record<PathNames<E>, string>> };

type QueryValue = string | number | boolean | Date | readonly string[] | null | undefined;

interface RequestParts {
  /** Only for operations that need a session. */
  readonly session?: readonly [apiVersion: string | undefined, authorization: SessionToken];
  /** For all others. */
  readonly apiVersion?: string;
  readonly body?: unknown;
  /** Absent and null entries are left out; a list repeats its key. */
  readonly query?: Readonly<Record<string, QueryValue>>;
  /**
   * For what an emergency needs: no equal request that is unanswered holds it back, and without an answer it is sent
   * again. Not for all, since browsers then ask a backend on another origin for permission each time.
   */
  readonly isUrgent?: boolean;
}

/** Servers refuse an address with many more identifiers than these. */
const MOST_IDS_IN_ADDRESS = 100;

/** The base class of the backend client's services; it builds their requests. */
@Directive()
export abstract class RestBackendService {
  private readonly http = inject(HttpClient);
  private readonly basePath = inject(BASE_PATH);

  /** Sends a request whose response is JSON. `operation` names the caller in errors. */
  protected request<T, const E extends Endpoint>(
    endpoint: E,
    operation: string,
    parts: RequestParts & PathValues<E>,
  ): Observable<T> {
    return this.dispatch<T>(endpoint, operation, parts, { Accept: 'application/json' });
  }

  /** Sends a request whose response has no body. */
  protected command<const E extends Endpoint>(
    endpoint: E,
    operation: string,
    parts: RequestParts & PathValues<E>,
  ): Observable<void> {
    return this.dispatch(endpoint, operation, parts, {});
  }

  /**
   * Requests the records with the given identifiers from an operation that without any returns all. Of many
   * identifiers it sends none, and picks the records from all.
   */
  protected requestByIds<T>(
    ids: readonly string[] | null | undefined,
    idField: keyof T,
    request: (ids?: readonly string[] | null) => Observable<T[]>,
  ): Observable<T[]> {
    const wanted = new Set(ids);
    if (wanted.size <= MOST_IDS_IN_ADDRESS) return request(ids && [...wanted]);
    return request().pipe(
      map((all) => all.filter((record) => wanted.has(String(record[idField])))),
    );
  }

  /** Does the same with an operation that is not known to return all. It takes a request more for each portion. */
  protected requestInPortions<T>(
    ids: readonly string[] | null | undefined,
    request: (ids?: readonly string[] | null) => Observable<T[]>,
  ): Observable<T[]> {
    const wanted = [...new Set(ids)];
    if (wanted.length <= MOST_IDS_IN_ADDRESS) return request(ids && wanted);
    return forkJoin([
      request(wanted.slice(0, MOST_IDS_IN_ADDRESS)),
      this.requestInPortions(wanted.slice(MOST_IDS_IN_ADDRESS), request),
    ]).pipe(map((portions) => portions.flat()));
  }

  private dispatch<T>(
    endpoint: Endpoint,
    operation: string,
    parts: RequestParts & { path?: Readonly<Record<string, string>> },
    headers: Record<string, string>,
  ): Observable<T> {
    const { session, apiVersion = session?.[0], body, query = {}, path = {}, isUrgent } = parts;
    if (apiVersion !== undefined) headers['api-version'] = apiVersion;
    if (session) {
      const [, authorization] = session;
      if (authorization == null) {
        throw new Error(
          `Required parameter authorization was null or undefined when calling ${operation}.`,
        );
      }
      headers['Authorization'] = authorization;
    }
    if ('body' in parts) headers['Content-Type'] = 'application/json';

    const [verb, template] = endpoint.split(' ');
    const url = template.replace(/{(\w+)}/g, (_, name: string) => encodeURIComponent(path[name]));
    const response$ = this.http.request<T>(verb, this.basePath + url, {
      body,
      // Chromium otherwise sends equal requests one after another.
      cache: isUrgent ? 'no-store' : undefined,
      headers: new HttpHeaders(headers),
      params: toHttpParams(query),
    });
    return isUrgent ? repeatUnanswered(response$, 25_000) : response$;
  }
}

/** A request that was sent in a dead spot may never be answered. A slow line gets twice the time with each attempt. */
function repeatUnanswered<T>(response$: Observable<T>, patience: number): Observable<T> {
  return response$.pipe(
    timeout({ first: patience, with: () => repeatUnanswered(response$, 2 * patience) }),
  );
}

function toHttpParams(query: Readonly<Record<string, QueryValue>>): HttpParams {
  const present = Object.entries(query).filter(([, value]) => value != null);
  return new HttpParams({
    fromObject: Object.fromEntries(
      present.map(([key, value]) => [key, value instanceof Date ? value.toISOString() : value]),
    ) as Record<string, string | number | boolean | readonly string[]>,
  });
}
