/*
 * Turns a source's billing details into titled rows and shows them above a button for making the
 * source the favourite. Rows about the holder come first, then the address, and all are escaped in
 * one place at the end. The button only emits an event; the parent has to make the change.
 */
import { Component, computed, input, output } from '@angular/core';
import type { BillingDetailsDto } from '#api/online-payment';
import { escapeMarkup } from '#base/escape-markup';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { CreditCardExpirationPipe } from '#shared/pipes/payment-source-pipes';
import { isCard, type SavedSource } from '../saved-sources';

/**
 * The title is a translation key and also the tracking key in the template, so no two rows of a
 * source may share one.
 */
type Row = readonly [title: string, text: string | null | undefined];

function holderRows(source: SavedSource, { name }: BillingDetailsDto): Row[] {
  // A bank account has no expiry date, so its holder's name is the only row here.
  if (!isCard(source))
    return [['kalmio.ui.dashboard.account.payment-sources.card-data.name-debit-card', name]];
  const expiry = new CreditCardExpirationPipe().transform(source);
  return [
    ['kalmio.ui.dashboard.account.payment-sources.card-data.expiration-date', expiry],
    ['kalmio.ui.dashboard.account.payment-sources.card-data.name-credit-card', name],
  ];
}

function addressRows(details: BillingDetailsDto): Row[] {
  const { addressPostalCode: postalCode, addressCity: city } = details;
  // Postcode and city form a row only when both are present, as in "BN1 4GH, Brighton". If either
  // is missing, the expression yields that empty value and the filter below drops the row.
  const optional: Row[] = [
    ['kalmio.ui.dashboard.account.payment-sources.card-data.line2', details.addressLine2],
    [
      'kalmio.ui.dashboard.account.payment-sources.card-data.zip-and-city',
      postalCode && city && `${postalCode}, ${city}`,
    ],
    ['kalmio.ui.dashboard.account.payment-sources.card-data.state', details.addressState],
    ['kalmio.ui.dashboard.account.payment-sources.card-data.country', details.addressCountry],
  ];
  // The first address line bypasses the filter, so it keeps its row even without a text.
  return [
    ['kalmio.ui.dashboard.account.payment-sources.card-data.line1', details.addressLine1],
    ...optional.filter(([, text]) => text),
  ];
}

/** The holder and billing address of a card or a bank account. Empty when the backend has none. */
@Component({
  selector: 'kal-source-details',
  imports: [KuiButtonComponent, KuiTextBlockComponent, TranslatePipe],
  template: `
    @if (rows().length) {
      <div class="grid items-start gap-4 sm:grid-cols-2">
        @for (row of rows(); track row.title) {
          <kui-text-block [title]="row.title" [bodyText]="row.body" />
        }
      </div>
      <kui-button type="secondary" (pressed)="favoriteButtonPressed.emit()">{{
        'kalmio.ui.dashboard.account.payment-sources.button-set-as-favorite' | translate
      }}</kui-button>
    }
  `,
  host: { class: 'flex flex-col gap-4' },
})
export class SourceDetailsComponent {
  readonly source = input.required<SavedSource>();

  readonly favoriteButtonPressed = output();

  protected readonly rows = computed(() => {
    const details = this.source().billingDetails;
    if (!details) return [];
    // Null and undefined become empty texts here, because the first address line and the name may
    // arrive without a value.
    return [...holderRows(this.source(), details), ...addressRows(details)].map(
      ([title, text]) => ({ title, body: escapeMarkup(text ?? '') }),
    );
  });
}
