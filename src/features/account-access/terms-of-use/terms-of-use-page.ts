/*
 * Asks an owner to agree to the current terms before they go on to the page they wanted. It loads
 * the current terms together with those of the user and hands both to the terms component, which
 * reports a valid agreement or null. The versions derived from that agreement enable the button
 * and are what gets sent. After the backend has accepted them, the owner is taken to
 * `destinationUrl` or else to the dashboard; they can also log out instead.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { forkJoin } from 'rxjs';
import type { TermsOfUse } from '#api/terms-of-use';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { KuiButtonComponent } from '#design-system/button/button';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { SaveState } from '#shared/save-state/save-state';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { firstDestination, openDestination } from '../open-destination';
import { WaitingPageComponent } from '../waiting-page/waiting-page';
import { versionsOf } from './accepted-versions';
import { TermsOfUseComponent } from './terms-of-use';

/** For owners who have not agreed yet to the documents that are in force now. */
@Component({
  selector: 'kal-terms-of-use-page',
  imports: [
    KuiButtonComponent,
    SavingFailedComponent,
    TermsOfUseComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  template: `
    <kal-waiting-page [waitsFor]="terms">
      @if (terms.value(); as terms) {
        <div class="flex w-full flex-col gap-8 sm:max-w-160">
          <kal-terms-of-use
            [termsOfUse]="terms.current"
            [termsOfUseOfUser]="terms.user"
            (validAgreement)="$validTerms.set($event)"
          />
          <kal-saving-failed
            text="kalmio.ui.account.login.errors.internalerror"
            [saving]="saving"
          />
          <kui-button
            size="big"
            fullWidth
            [runSpinner]="saving.isSaving()"
            [disabled]="!versions() || saving.isSaving()"
            (pressed)="onAcceptTerms()"
            >{{ 'kalmio.ui.account.login.action.accept-terms-of-use' | translate }}</kui-button
          >
        </div>
      }
      <kui-button
        kalStaysOnFailure
        class="mt-4 w-full sm:max-w-160"
        type="secondary"
        size="big"
        fullWidth
        (pressed)="logOut()"
        >{{ 'kalmio.ui.dashboard.menu.bottom.logout' | translate }}</kui-button
      >
    </kal-waiting-page>
  `,
})
export default class TermsOfUsePageComponent {
  private readonly router = inject(Router);
  private readonly termsOfUseService = inject(TermsOfUseService);

  /** The page that the owner asked for before having to come here. */
  readonly destinationUrl = input(undefined, { transform: firstDestination });

  /**
   * `forkJoin` emits once, after both requests have completed, so the template never has one set
   * of terms without the other. If one request fails, the whole load fails.
   */
  protected readonly terms = new LoadedData(() =>
    forkJoin({
      current: this.termsOfUseService.getCurrentTermsOfUse(),
      user: this.termsOfUseService.getUserTermsOfUse(),
    }),
  );
  /**
   * Set by the terms component with each report, so withdrawing the agreement can make it null
   * again.
   */
  protected readonly $validTerms = signal<TermsOfUse | null>(null);
  /**
   * Null unless both documents are there with a version. An agreement with a licence version but
   * no privacy policy version, for instance, keeps the button disabled.
   */
  protected readonly versions = computed(() => versionsOf(this.$validTerms()));
  protected readonly saving = new SaveState({ overlay: false });

  /** Somebody else may use this device, and nobody has to agree. */
  protected logOut(): void {
    void this.router.navigate(['/', AppRoutePaths.Dashboard, DashboardRoutePaths.Logout]);
  }

  protected async onAcceptTerms(): Promise<void> {
    // Read once before the run, so that the check and the request use the same pair even if the
    // agreement changes meanwhile.
    const versions = this.versions();
    if (!versions) return;
    await this.saving.run(async () => {
      // Has to finish before the navigation. If it fails, the owner stays here with the message
      // and can try again.
      await this.termsOfUseService.acceptTermsOfUse(versions.eula, versions.privacyPolicy);
      // Part of the run, so the button keeps its spinner until the target page has opened. Of two
      // values "/a" and "/b" in the address, `destinationUrl` gives "/a"; with none, the dashboard
      // opens.
      await openDestination(this.router, this.destinationUrl());
    });
  }
}
