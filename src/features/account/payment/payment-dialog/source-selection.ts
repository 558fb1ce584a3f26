/*
 * Presents the offered bank accounts and cards for a payment and reports what the user picks,
 * without storing the choice itself. The current choice comes in as an input and a new one leaves
 * as an identifier, so the parent must look up the source and pass it back in.
 */
import { Component, input, output } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiRadioComponent } from '#design-system/radio/radio';
import { KuiRadioGroupComponent } from '#design-system/radio-group/radio-group';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { CreditCardPipe } from '#shared/pipes/payment-source-pipes';
import type { SavedSource } from '../saved-sources';
import type { OfferedSources } from './offered-sources';
import { maskedIban } from './payment-texts';

/** Bank accounts and cards, of which one is chosen across both lists. */
@Component({
  selector: 'kal-source-selection',
  imports: [
    CreditCardPipe,
    KuiAlertComponent,
    KuiButtonComponent,
    KuiHeadlineComponent,
    KuiRadioComponent,
    KuiRadioGroupComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  templateUrl: './source-selection.html',
  host: { class: 'flex flex-col gap-5' },
})
export class SourceSelectionComponent {
  readonly sources = input.required<OfferedSources>();
  /**
   * Undefined as long as nothing is chosen, because the input has no default.
   */
  readonly chosen = input<SavedSource>();

  /** The identifier of the source. */
  readonly sourceChosen = output<string>();
  readonly addBankAccountPressed = output();
  readonly addCardPressed = output();

  /**
   * Templates reach only members of the class, so the imported function needs this field.
   */
  protected readonly maskedIban = maskedIban;
}
