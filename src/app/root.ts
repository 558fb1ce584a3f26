import { Component, inject } from '@angular/core';
import { Router, RouterOutlet } from '@angular/router';
import { KuiSpinnerComponent } from '#design-system/spinner/spinner';
import { TranslatePipe } from '#i18n/translate-pipe';
import { SpriteComponent } from '#shared/sprite/sprite';

@Component({
  selector: 'kal-root',
  imports: [KuiSpinnerComponent, RouterOutlet, SpriteComponent, TranslatePipe],
  // The icon sprite is deferred, since the page is usable without it.
  template: `
    <router-outlet />
    @if (!hasOpenedPage()) {
      <div
        role="status"
        class="fixed inset-0 flex items-center justify-center gap-3 transition-opacity delay-500 starting:opacity-0"
      >
        <kui-spinner class="w-6" />{{ 'kalmio.ui.loading' | translate }}
      </div>
    }
    @defer (on idle) {
      <kal-sprite />
    }
  `,
})
export class RootComponent {
  /** The first page may wait for a slow backend; a spinner shows until it has opened. */
  protected readonly hasOpenedPage = inject(Router).lastSuccessfulNavigation;
}
