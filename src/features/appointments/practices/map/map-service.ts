import { DOCUMENT, inject, Service } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { CONFIG } from '#base/app-environment';
import { LoggingService } from '#base/logging-service';
import { withTimeout } from '#base/timing';

const SCRIPT_ID = 'bingMapsScript';
const CALLBACK = '__onBingLoaded';
/** The script loads further files, and says nothing when one of them is lost. */
const LONGEST_LOAD_MS = 60_000;

/** Loads the map control, which is an outside script, and knows its default options. */
@Service()
export class MapService {
  private readonly document = inject(DOCUMENT);
  private readonly config = inject(CONFIG);
  private readonly log = inject(LoggingService);

  private loading?: Promise<void>;

  /**
   * Fetches the script anew, and emits once the control is ready. Fails when it cannot be had. Concurrent calls share
   * one load: a second script would replace the classes of the map that the first one has made.
   */
  loadMapScript(): Observable<true> {
    return defer(async () => {
      this.loading ??= withTimeout(LONGEST_LOAD_MS, this.runScript(this.scriptAddress())).finally(
        () => (this.loading = undefined),
      );
      await this.loading;
      if (typeof Microsoft === 'undefined') throw new Error('map control is missing');
      return true as const;
    });
  }

  getDefaultOptions(): Microsoft.Maps.MapLoadOptions {
    return {
      mapTypeId: Microsoft.Maps.MapTypeId.road,
      disableScrollWheelZoom: true,
      credentials: this.config.bingMapsApiKey,
      showMapTypeSelector: false,
      showLocateMeButton: false,
      showScalebar: false,
      showLogo: false,
      events: { click: (event) => this.log.error('item clicked', event) },
    };
  }

  /** The script runs with the owner's session, so it must not be open to tampering on its way. */
  protected isTrusted(address: URL): boolean {
    const { protocol, host } = this.document.location;
    // Not `origin`: under a phone's own scheme it is "null", as it is for a data address.
    const isOwn = address.protocol === protocol && address.host === host;
    return isOwn || address.protocol === 'https:';
  }

  private scriptAddress(): string {
    const address = new URL(this.config.bingMapsUrl, this.document.baseURI);
    if (!this.isTrusted(address)) throw new Error('map script address is not secure');
    address.searchParams.set('callback', CALLBACK);
    return address.href;
  }

  private runScript(address: string): Promise<void> {
    this.document.getElementById(SCRIPT_ID)?.remove();
    const script = this.document.createElement('script');
    script.id = SCRIPT_ID;
    script.type = 'text/javascript';
    script.src = address;
    script.async = true;
    script.defer = true;
    return new Promise((resolve, reject) => {
      Object.assign(window, { [CALLBACK]: resolve });
      script.addEventListener('error', (cause) =>
        reject(new Error('map script not loaded', { cause })),
      );
      this.document.head.append(script);
    });
  }
}
