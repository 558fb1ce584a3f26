/*
 * Lists the owner's bank accounts and cards under a headline each, without any way to edit them.
 * The payment options come in as an input, and a computed signal turns both kinds into the same
 * entry shape, so that one template loop can draw them. A star marks the favourite source, and the
 * line that explains the star appears only if there is a favourite.
 */
import { Component, computed, input } from '@angular/core';
import type { OnlinePaymentOptionsDto } from '#api/online-payment';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { hasFavorite } from '../../payment/saved-sources';
import { toSourceEntry } from '../../payment/source-entry';

/** The owner's bank accounts and cards, for reading. */
@Component({
  selector: 'kal-account-payment-sources-show',
  imports: [
    KuiDividerLineComponent,
    KuiHeadlineComponent,
    KuiInfoBoxComponent,
    KuiTextBlockComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  template: `
    @for (list of lists(); track list.headline) {
      <kui-headline level="h3" [title]="list.headline" />
      @for (entry of list.entries; track entry.id) {
        <kui-info-box
          iconName="star"
          infoLevel="success"
          [iconHidden]="!entry.source.isFavorite"
          [title]="entry.title"
          [bodyText]="entry.body"
        />
      } @empty {
        <kui-text textColor="secondary">{{ list.emptyText | translate }}</kui-text>
      }
      @if (!$last) {
        <kui-divider-line class="my-1" />
      }
    }
    @if (hasFavorite(onlinePaymentOptions())) {
      <kui-text-block
        iconName="star"
        iconSize="sm"
        bodyText="kalmio.ui.dashboard.account.payment-sources.default-payment-source"
      />
    }
  `,
  host: { class: 'flex flex-col gap-3' },
})
export class AccountPaymentSourcesShowComponent {
  readonly onlinePaymentOptions = input.required<OnlinePaymentOptionsDto>();

  /**
   * Templates reach only members of the class, so the imported function is exposed as one.
   */
  protected readonly hasFavorite = hasFavorite;
  /**
   * The array order is the display order, bank accounts before cards. Both lists are present even
   * when they have no entries, since the template then shows the headline with its emptyText. The
   * headlines double as track keys and must differ.
   */
  protected readonly lists = computed(() => [
    {
      headline: 'kalmio.ui.dashboard.account.payment-sources.headline-bank-sources',
      emptyText:
        'kalmio.ui.dashboard.finances.finances-payment-process-payment-source-selection.nodebitcards',
      entries: this.onlinePaymentOptions().sepaDebits.map(toSourceEntry),
    },
    {
      headline: 'kalmio.ui.dashboard.account.payment-sources.headline-credit-card-sources',
      emptyText:
        'kalmio.ui.dashboard.finances.finances-payment-process-payment-source-selection.nocreditcards',
      entries: this.onlinePaymentOptions().creditCards.map(toSourceEntry),
    },
  ]);
}
