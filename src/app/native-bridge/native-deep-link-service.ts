import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { LoggingService } from '#base/logging-service';
import { DeepLinkService } from '#core/contracts/deep-link-service';

/** Links in e-mails carry their secret in the query. */
const QUERY = /\?[^#]*/g;

@Injectable()
export class NativeDeepLinkService extends DeepLinkService {
  private readonly router = inject(Router);
  private readonly log = inject(LoggingService);

  initializeDeepLinks(): void {
    void import('@capacitor/app').then(({ App }) =>
      App.addListener('appUrlOpen', ({ url }) => this.open(url)),
    );
  }

  private open(url: string): void {
    this.log.info(`appUrlOpen${url.replace(QUERY, '')}`);
    const isHome = !url.includes('#') && !url.startsWith('/');
    const route = isHome ? '/' : url.slice(url.lastIndexOf('#') + 1);
    if (route) void this.router.navigateByUrl(route);
  }
}
