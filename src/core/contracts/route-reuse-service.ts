import type { DetachedRouteHandle } from '@angular/router';

/**
 * Keeps pages alive between visits, for a strategy that reuses routes.
 * Nothing in this application asks for it, but a white-label brand may rely on it.
 */
export abstract class RouteReuseService {
  abstract delete(key: string): void;
  abstract set(key: string, handle: DetachedRouteHandle): void;
  abstract has(key: string): boolean;
  abstract get(key: string): DetachedRouteHandle | undefined;
  abstract clear(): void;
}
