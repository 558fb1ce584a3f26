/*
 * Wraps the provider's card element in the application's own label, border and error line. After
 * the first render the element is created and mounted into the container, and from then on its
 * change events drive the error signal and validChange. The card data itself stays with the
 * provider: the parent obtains only the element, through getCard, and passes it on when saving.
 */
import {
  afterNextRender,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import type { StripeElementStyle } from '@stripe/stripe-js';
import { KuiValidationErrorComponent } from '#design-system/form-control/validation-error';
import { KuiLabelComponent } from '#design-system/label/label';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { CardElement, PaymentProvider, ProviderError } from '../../provider/payment-provider';
import { RefusalTextPipe } from '../../provider/refusal-text-pipe';
import { StripeService } from '../../provider/stripe-service';

/** Hosts the provider's input for the card number, expiry and security code. */
@Component({
  selector: 'kal-card-field',
  imports: [KuiLabelComponent, KuiValidationErrorComponent, RefusalTextPipe, TranslatePipe],
  template: `
    <kui-label isRequired [label]="label" />
    <div
      id="card-element"
      role="group"
      class="mt-1 grid min-h-12 items-center rounded-md border px-3 py-1"
      [class]="
        error() ? 'border-error dark:border-error-dark' : 'border-primary dark:border-primary-dark'
      "
      [attr.aria-label]="label | translate"
    ></div>
    <div class="*:mt-1" aria-live="polite">
      @if (error() | refusalText; as text) {
        <kui-validation-error>{{ text }}</kui-validation-error>
      }
    </div>
  `,
  host: { class: 'flex flex-col' },
})
export class CardFieldComponent {
  private readonly stripeService = inject(StripeService);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  /**
   * Read once, on mounting; a later value does not replace the element.
   */
  readonly stripe = input.required<PaymentProvider>();

  /** Emits with every input. An incomplete card counts as valid; the provider reports it on saving. */
  readonly validChange = output<boolean>();

  protected readonly label =
    'kalmio.ui.dashboard-account.account-payment-sources-add-source-credit-card.credit-card-field';
  /**
   * Undefined means no error, which also restores the normal border and removes the message.
   */
  protected readonly error = signal<ProviderError | undefined>(undefined);
  /**
   * Unset until mount has run, which getCard and the clean-up both allow for.
   */
  private element?: CardElement;

  constructor() {
    // The provider looks its container up in the document.
    afterNextRender(() => this.mount());
    // The optional call covers a component destroyed before its first render, when there is no
    // element yet.
    inject(DestroyRef).onDestroy(() => this.element?.destroy());
  }

  /**
   * Call only after the first render; earlier there is no element to give.
   */
  getCard(): CardElement {
    if (!this.element) throw new Error('card field is not mounted');
    return this.element;
  }

  private mount(): void {
    this.element = this.stripe()
      .elements({ locale: this.stripeService.getLocale() })
      // The holder's address has the postcode.
      .create('card', { hidePostalCode: true, style: this.style() });
    // The selector searches the whole document by a fixed id, so only one card field may be shown
    // at a time.
    this.element.mount('#card-element');
    // An expiry of month 13 brings an error and emits false; correcting it brings none, which
    // clears the message and emits true.
    this.element.on('change', ({ error }) => {
      this.error.set(error);
      this.validChange.emit(!error);
    });
  }

  /** The provider draws in a frame of its own, which the application's style sheet does not reach. */
  private style(): StripeElementStyle {
    // Dark values are separate tokens: inside a dark ancestor, --text-color-primary is looked up
    // as --text-color-primary-dark.
    const scheme = this.host.closest('.dark') ? '-dark' : '';
    // Resolves the token to its value, since a variable name would mean nothing inside the frame.
    // The trim removes white space that a custom property's value may keep.
    const color = (token: string) =>
      getComputedStyle(this.host)
        .getPropertyValue(token + scheme)
        .trim();
    const errorColor = color('--text-color-error-solid');
    return {
      base: {
        color: color('--text-color-primary'),
        lineHeight: '18px',
        fontFamily: '"Helvetica Neue", Helvetica, sans-serif',
        fontSmoothing: 'antialiased',
        fontSize: '16px',
        '::placeholder': { color: '#aab7c4' },
      },
      invalid: { color: errorColor, iconColor: errorColor },
    };
  }
}
