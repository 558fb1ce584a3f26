/*
 * Keeps detached route handles in memory under string keys, with the behaviour of a plain `Map`.
 */
import { Injectable } from '@angular/core';
import type { DetachedRouteHandle } from '@angular/router';
import type { RouteReuseService } from '../../contracts/route-reuse-service';

@Injectable()
export class DefaultRouteReuseService
  extends Map<string, DetachedRouteHandle>
  implements RouteReuseService {}
