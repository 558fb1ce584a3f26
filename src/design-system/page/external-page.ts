import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { CONFIG } from '#base/app-environment';
import { ASSETS_MAP_CONFIG_TOKEN } from '#core/models/assets/assets-map-config';
import { KuiContainerComponent } from '../container/container';
import { RevertedStyleService } from '../reverted/reverted-style-service';

const ON_BRAND: RevertedStyleService = { $reverted: signal(true).asReadonly() };

/** The frame of pages outside the shell, such as the login: the logo, and a brand-coloured panel. */
@Component({
  selector: 'kui-external-page',
  imports: [KuiContainerComponent],
  templateUrl: './external-page.html',
  providers: [{ provide: RevertedStyleService, useValue: ON_BRAND }],
  host: {
    class: 'calm-brand-surfaces block h-dvh pb-safe',
  },
})
export class KuiExternalPageComponent {
  private readonly router = inject(Router);
  protected readonly assets = inject(ASSETS_MAP_CONFIG_TOKEN);
  protected readonly applicationName = inject(CONFIG).AppDisplayName;

  logoClick(): Promise<boolean> {
    return this.router.navigate(['/']);
  }
}
