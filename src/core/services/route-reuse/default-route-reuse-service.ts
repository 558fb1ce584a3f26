import { Injectable } from '@angular/core';
import type { DetachedRouteHandle } from '@angular/router';
import { RouteReuseService } from '../../contracts/route-reuse-service';

@Injectable()
export class DefaultRouteReuseService extends RouteReuseService {
  private readonly storedRouteHandles = new Map<string, DetachedRouteHandle>();

  set(key: string, handle: DetachedRouteHandle): void {
    this.storedRouteHandles.set(key, handle);
  }

  get(key: string): DetachedRouteHandle | undefined {
    return this.storedRouteHandles.get(key);
  }

  has(key: string): boolean {
    return this.storedRouteHandles.has(key);
  }

  delete(key: string): void {
    this.storedRouteHandles.delete(key);
  }

  clear(): void {
    this.storedRouteHandles.clear();
  }
}
