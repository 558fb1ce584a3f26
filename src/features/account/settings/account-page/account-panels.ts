/*
 * Holds the data behind the account panels, one LoadedData per area, so that a failed request
 * affects only its own panel. Each is built from a request, and most are also tied to a change
 * stream of a service. Some streams deliver the new value itself through takeFrom, others are
 * passed to keepCurrent as a sign that the loaded value is out of date. The template opens the
 * dialogs, whose results are not read here.
 */
import { Component, inject } from '@angular/core';
import { filter, type Observable, skip } from 'rxjs';
import type { NotificationSettings } from '#api/user';
import { notNull } from '#base/presence';
import { CommonService } from '#core/contracts/common-service';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { UserService } from '#core/contracts/user-service';
import { KuiAccordionComponent } from '#design-system/accordion/accordion';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { UserAccountPipe } from '#shared/pipes/user-account-pipe';
import { UserAddressDataShowComponent } from '../../address/user-address-data-show';
import { UserCoreDataShowComponent } from '../../core-data/user-core-data-show';
import { AccountLastSessionsShowComponent } from '../devices/account-last-sessions-show';
import { loadConnectedDevices } from '../devices/connected-devices';
import { AccountFeatureSettingsShowComponent } from '../features/account-feature-settings-show';
import { featureSettingsRequest } from '../features/map-feature-settings';
import { AccountNotificationSettingsShowComponent } from '../notifications/account-notification-settings-show';
import { AccountPaymentSourcesShowComponent } from '../payment-sources/account-payment-sources-show';
import { AccountTermsOfUseShowComponent } from '../terms-of-use/account-terms-of-use-show';
import { ThemePipe } from '../theme/theme-pipe';
import { ACCOUNT_DIALOGS } from './account-dialogs';

/** Drops the value that a stream of the user service replays: the backend may hold a newer one. */
const fromNowOn = <T>(stream$: Observable<T | null>) => stream$.pipe(skip(1), filter(notNull));

/**
 * A panel for each area of the account. Each loads on its own and follows the services' change
 * streams, so the dialogs report nothing back.
 */
@Component({
  selector: 'kal-account-panels',
  imports: [
    AccountFeatureSettingsShowComponent,
    AccountLastSessionsShowComponent,
    AccountNotificationSettingsShowComponent,
    AccountPaymentSourcesShowComponent,
    AccountTermsOfUseShowComponent,
    KuiAccordionComponent,
    KuiAccordionItemComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    ThemePipe,
    UserAccountPipe,
    UserAddressDataShowComponent,
    UserCoreDataShowComponent,
  ],
  templateUrl: './account-panels.html',
  host: { class: 'block' },
})
export class AccountPanelsComponent {
  /**
   * The services must stay above the data fields: field initialisers run in order of declaration,
   * and several of them call a service at once to get its stream.
   */
  private readonly commonService = inject(CommonService);
  private readonly onlinePaymentService = inject(OnlinePaymentService);
  private readonly userService = inject(UserService);

  protected readonly openDialog = dialogOpener();
  /**
   * Exposed for the template, which picks a loader by panel and passes it to openDialog.
   */
  protected readonly dialogs = ACCOUNT_DIALOGS;

  /**
   * If the stream replays "Anna" and a save then emits "Annie", only "Annie" gets past fromNowOn.
   * The skip counts emissions, so on a stream without a replay it would swallow the first real
   * change.
   */
  protected readonly user = new LoadedData(() => this.userService.getUser())
    .takeFrom(fromNowOn(this.userService.onUserUpdate()))
    .keepCurrent();
  protected readonly address = new LoadedData(() => this.userService.getAddress())
    .takeFrom(fromNowOn(this.userService.onAddressChanged()))
    .keepCurrent();
  /**
   * The only request here that is not tied to any change stream or kept current.
   */
  protected readonly countries = new LoadedData(() => this.commonService.onCountries());
  /**
   * The stream goes to keepCurrent and not to takeFrom, because what it emits is not used as the
   * panel's value. featureSettingsRequest() is called once, during construction, and what it
   * returns is the request to run.
   */
  protected readonly features = new LoadedData(featureSettingsRequest()).keepCurrent(
    fromNowOn(this.userService.onFeatureSettingsChanged()),
  );
  /**
   * This stream is passed on as it is: neither its first value nor a null is filtered out here.
   */
  protected readonly notifications = new LoadedData<NotificationSettings>(() =>
    this.userService.getUserSettings(),
  )
    .takeFrom(this.userService.onNotificationSettingsChanged())
    .keepCurrent();
  /**
   * Tied to the same update stream as the list in the payment sources dialog, so a removed card
   * leaves both.
   */
  protected readonly paymentOptions = new LoadedData(() =>
    this.onlinePaymentService.getOnlinePaymentOptions(),
  ).keepCurrent(this.onlinePaymentService.paymentSourceUpdated());
  /**
   * Also called during construction, where inject() is allowed.
   */
  protected readonly devices = loadConnectedDevices();
}
