/*
 * Verifies the link that confirms a changed e-mail address and turns the result into one of three
 * outcomes: confirmed, link invalid, or link of another user. The result flows from verify into a
 * LoadedData, and from there into two computed values, one with the keys and looks of the page and
 * one with what fills the message. For an invalid link the current address is loaded too, so that
 * owners can see for themselves whether the change has already happened.
 */
import { Component, computed, inject, input } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { EmailLinkResultModel } from '#api/account';
import { AccountService } from '#core/contracts/account-service';
import { UserService } from '#core/contracts/user-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { DashboardButtonComponent } from '../result-panel/dashboard-button';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

/** Confirms the new address of an owner. */
@Component({
  selector: 'kal-update-email-verification-page',
  imports: [
    DashboardButtonComponent,
    KuiAlertComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  template: `
    <kal-waiting-page type="tiles" [waitsFor]="verification">
      @if (outcome(); as outcome) {
        <kui-page>
          <kui-page-section
            class="rounded-xl"
            [title]="outcome.title"
            [illustration]="outcome.pageHeaderIllustration"
          />
          <kui-page-section class="rounded-xl">
            <div class="flex flex-col gap-3">
              <kui-alert
                [level]="outcome.level"
                [text]="outcome.message | translate: parameters()"
              />
              <kal-dashboard-button>{{ outcome.buttonLabel | translate }}</kal-dashboard-button>
            </div>
          </kui-page-section>
        </kui-page>
      }
    </kal-waiting-page>
  `,
})
export default class UpdateEmailVerificationPageComponent {
  private readonly accountService = inject(AccountService);
  private readonly userService = inject(UserService);

  readonly emailLink = input('');

  /**
   * The second function supplies the link and the first one receives it as its argument, so verify
   * itself reads no input.
   */
  protected readonly verification = new LoadedData(
    (link) => this.verify(link),
    () => this.emailLink() ?? '',
  );
  /**
   * Stays empty as long as there is no result, and the template then renders nothing inside the
   * waiting page.
   */
  protected readonly outcome = computed(() => {
    const result = this.verification.value();
    return result && outcomeOf(result);
  });
  /**
   * MAIL is '' unless the link was invalid, since verify adds the address in that case alone.
   */
  protected readonly parameters = computed(() => [
    { name: 'MAIL', text: this.verification.value()?.email ?? '' },
  ]);

  /** A link that is invalid now may have changed the address before: only the profile tells. */
  private async verify(link: string): Promise<EmailLinkResultModel & { email?: string }> {
    const result = await firstValueFrom(this.accountService.verifyLink(link));
    // A confirmed link and one of another user return here, without a request for the profile.
    if (!result.linkInvalid) return result;
    // If the profile can't be loaded, verify fails as a whole, and no outcome is shown for the
    // invalid link.
    const { email } = await firstValueFrom(this.userService.getUser());
    return { ...result, email };
  }
}

/**
 * Success is checked first and wins over linkInvalid. With succeeded false and linkInvalid true
 * the result is a warning with the texts for an invalid link; with both false it is an error with
 * the texts for another user.
 */
function outcomeOf({ succeeded, linkInvalid }: EmailLinkResultModel) {
  if (succeeded) {
    return {
      title: 'kalmio.ui.account.update-email-verification.headline',
      message: 'kalmio.ui.account.update-email-verification.text',
      level: 'success',
      buttonLabel: 'kalmio.ui.page-not-found.actions.dashboard',
      pageHeaderIllustration: 'mail-activated',
    } as const;
  }
  const texts = linkInvalid
    ? {
        title: 'kalmio.ui.account.update-email-verification.invalid-link.headline',
        message: 'kalmio.ui.account.update-email-verification.invalid-link.text',
      }
    : {
        title: 'kalmio.ui.account.update-email-verification.other-user-link.headline',
        message: 'kalmio.ui.account.update-email-verification.other-user-link.text',
      };
  // The level follows the same flag as the texts above, so the two must be changed together.
  // Keeping the literal types with 'as const' lets the template pass them to inputs that accept
  // certain values only.
  return {
    ...texts,
    level: linkInvalid ? 'warning' : 'error',
    buttonLabel: 'kalmio.ui.account.update-email-verification.button-dashboard',
    pageHeaderIllustration: 'error-message',
  } as const;
}
