/*
 * Shows two links and passes the document behind the pressed one to the terms service, which opens
 * it. The parent has to supply the loaded terms, as this component fetches nothing itself.
 */
import { Component, inject, input } from '@angular/core';
import type { TermsOfUse, TermsOfUseDocument } from '#api/terms-of-use';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { KuiLinkComponent } from '#design-system/link/link';
import { TranslatePipe } from '#i18n/translate-pipe';

/** The links to the licence agreement and the privacy policy, at the foot of a visitor's page. */
@Component({
  selector: 'kal-terms-links',
  imports: [KuiLinkComponent, TranslatePipe],
  template: `
    <kui-link size="sm" (pressed)="open(terms().eula)">{{
      'kalmio.ui.account.login.user-terms-of-use.link' | translate
    }}</kui-link>
    <kui-link size="sm" (pressed)="open(terms().privacyPolicy)">{{
      'kalmio.ui.account.login.privacy-policy.gdpr.link' | translate
    }}</kui-link>
  `,
  host: { class: 'flex flex-col gap-2 sm:flex-row sm:gap-6' },
})
export class TermsLinksComponent {
  private readonly termsOfUseService = inject(TermsOfUseService);

  readonly terms = input.required<TermsOfUse>();

  protected open(document: TermsOfUseDocument | null): void {
    // Either document can be null in the terms. Its link is shown all the same, and pressing it
    // then does nothing.
    if (document) this.termsOfUseService.open(document);
  }
}
