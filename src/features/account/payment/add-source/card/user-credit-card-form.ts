/*
 * Combines the shared holder fields with the provider's card field. The holder's validity comes
 * from an Angular form, the card's from events of the card field, and validChange merges the two
 * into one answer for the dialog. On saving, getUpdateModel collects the billing details and the
 * card element from the two children.
 */
import { Component, input, viewChild } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { BehaviorSubject, map, merge, skip } from 'rxjs';
import type { CountryDto } from '#api/reference-data';
import { KuiKeyboardInsetDirective } from '#design-system/page/keyboard-inset';
import type {
  CardElement,
  PaymentOwnerDetails,
  PaymentProvider,
} from '../../provider/payment-provider';
import {
  createHolderForm,
  type HolderAddress,
  HolderFieldsComponent,
  type HolderLabels,
} from '../holder-fields';
import { CardFieldComponent } from './card-field';

/** A new card and its holder. */
@Component({
  selector: 'kal-user-credit-card-form',
  imports: [CardFieldComponent, HolderFieldsComponent, KuiKeyboardInsetDirective],
  template: `
    <div kuiKeyboardInset class="flex flex-col gap-5">
      <kal-holder-fields
        [form]="form"
        [labels]="labels"
        [countries]="countries()"
        [address]="address()"
      />
      <kal-card-field [stripe]="stripe()" (validChange)="isCardValid$$.next($event)" />
    </div>
  `,
})
export class UserCreditCardFormComponent {
  readonly stripe = input.required<PaymentProvider>();
  readonly countries = input.required<readonly CountryDto[]>();
  /**
   * Pre-fills the holder only; card data cannot be pre-filled.
   */
  readonly address = input<HolderAddress | null>();

  protected readonly form = createHolderForm();
  /**
   * Starts false because the card field is silent until something is typed, and an empty card must
   * not pass.
   */
  protected readonly isCardValid$$ = new BehaviorSubject(false);

  /**
   * Either side triggers a new result, and both must be valid. With the holder complete and the
   * card untouched it gives false; the first card input without an error turns it to true.
   * Skipping one drops the subject's replayed starting value, so subscribing alone reports
   * nothing.
   */
  readonly validChange = outputFromObservable(
    merge(this.form.statusChanges, this.isCardValid$$.pipe(skip(1))).pipe(
      map(() => this.form.valid && this.isCardValid$$.value),
    ),
  );

  protected readonly labels: HolderLabels = {
    name: 'kalmio.ui.dashboard.account.payment-sources.card-data.name-credit-card',
    line1: 'kalmio.ui.dashboard-account.account-payment-sources-owner-info.address_line1',
    line2: 'kalmio.ui.dashboard-account.account-payment-sources-owner-info.address_line2',
    state: 'kalmio.ui.dashboard-account.account-payment-sources-owner-info.address_state',
    country: 'kalmio.ui.dashboard-account.account-payment-sources-owner-info.address_country',
  };
  private readonly holder = viewChild.required(HolderFieldsComponent);
  private readonly cardField = viewChild.required(CardFieldComponent);

  /**
   * Needs the card field to be mounted, since getCard throws otherwise.
   */
  getUpdateModel(): { billingDetails: PaymentOwnerDetails; card: CardElement } {
    return { billingDetails: this.holder().getOwnerDetails(), card: this.cardField().getCard() };
  }
}
