import { Injectable, type Provider } from '@angular/core';
import { MapService } from '../map/map-service';

@Injectable()
class TrustingMapService extends MapService {
  protected override isTrusted(): boolean {
    return true;
  }
}

/** A test's demo backend is another origin without https, from which the map's script is refused. */
export const DEMO_MAP: Provider = { provide: MapService, useClass: TrustingMapService };
