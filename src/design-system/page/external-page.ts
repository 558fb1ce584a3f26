import {
  afterNextRender,
  Component,
  ElementRef,
  inject,
  Injector,
  type Provider,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { CONFIG } from '#base/app-environment';
import { ASSETS_MAP_CONFIG_TOKEN } from '#core/models/assets/assets-map-config';
import { KuiContainerComponent } from '../container/container';
import { RevertedStyleService } from '../reverted/reverted-style-service';
import { focusHeadline } from './focus-headline';

const ON_BRAND: RevertedStyleService = { $reverted: signal(true).asReadonly() };

/**
 * Marks a brand-coloured surface. Components that wrap their content in this page need it too: projected
 * content does not see the panel's providers.
 */
export const provideBrandPanel = (): Provider => ({
  provide: RevertedStyleService,
  useValue: ON_BRAND,
});

/** The frame of pages outside the shell, such as the login: the logo, and a brand-coloured panel. */
@Component({
  selector: 'kui-external-page',
  imports: [KuiContainerComponent],
  templateUrl: './external-page.html',
  providers: [provideBrandPanel()],
  host: {
    class: 'block h-dvh pb-safe',
  },
})
export class KuiExternalPageComponent {
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  protected readonly assets = inject(ASSETS_MAP_CONFIG_TOKEN);
  protected readonly applicationName = inject(CONFIG).AppDisplayName;

  private readonly panel = viewChild.required<unknown, ElementRef<HTMLElement>>('panel', {
    read: ElementRef,
  });

  /** For the next of several steps: moves the scroll position and the focus to the top of the panel. */
  showFromTop(): void {
    const panel = this.panel().nativeElement;
    panel.scrollTo({ top: 0 });
    afterNextRender(() => focusHeadline(panel), { injector: this.injector });
  }

  logoClick(): Promise<boolean> {
    return this.router.navigate(['/']);
  }
}
