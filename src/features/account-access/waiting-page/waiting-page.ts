/*
 * Shows the projected content, with a placeholder until its data has come, or an error with a
 * button to try again. Content marked with `kalStaysOnFailure` stands outside that choice and
 * shows in both cases. Whenever the page is rendered with a load that is over, failed or not, it
 * is shown from its top.
 */
import { afterRenderEffect, Component, input, viewChild } from '@angular/core';
import {
  type LoadingData,
  KuiLoadingDataComponent,
} from '#design-system/loading-data/loading-data';
import { KuiExternalPageComponent, provideBrandPanel } from '#design-system/page/external-page';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { LoadState } from '#shared/loaded-data/loaded-data';
import { LoadingFailedComponent } from '#shared/loaded-data/loading-failed';

/** A page outside the shell that needs a response from the backend before it can show its content. */
@Component({
  selector: 'kal-waiting-page',
  imports: [
    KuiExternalPageComponent,
    KuiLoadingDataComponent,
    KuiTextComponent,
    LoadingFailedComponent,
    TranslatePipe,
  ],
  template: `
    <kui-external-page>
      @if (waitsFor().hasFailed()) {
        <h1 class="mb-4" kuiText fontStyle="text_xl_strong">
          {{ 'kalmio.ui.global.errors.internal-server-error.title' | translate }}
        </h1>
        <kal-loading-failed
          class="w-full sm:max-w-96"
          text="kalmio.ui.account.login.errors.internalerror"
          (retryPressed)="waitsFor().reload()"
        />
      } @else {
        <kui-loading-data [type]="type()" [loadingComplete]="!waitsFor().isLoading()">
          <ng-content />
        </kui-loading-data>
      }
      <ng-content select="[kalStaysOnFailure]" />
    </kui-external-page>
  `,
  providers: [provideBrandPanel()],
})
export class WaitingPageComponent {
  /**
   * The template asks it whether to show the error or the content, and the retry button calls its
   * `reload`.
   */
  readonly waitsFor = input.required<LoadState>();
  readonly type = input<LoadingData>('text');

  private readonly page = viewChild.required(KuiExternalPageComponent);

  constructor() {
    // Waits for the rendering, because the required query for the page throws before the view
    // exists. While a load runs, the position is left alone.
    afterRenderEffect(() => {
      if (!this.waitsFor().isLoading()) this.showFromTop();
    });
  }

  /**
   * Can be called from outside as well, but not before the first rendering, for the same reason.
   */
  showFromTop(): void {
    this.page().showFromTop();
  }
}
