/** Stands in for the payment provider's library. Runs in the page, as a classic script. */
{
  const provider = new URL('payment-provider/', (document.currentScript as HTMLScriptElement).src)
    .href;

  interface ProviderError {
    readonly code: string;
    readonly message: string;
  }

  type Answer = { id: string; error?: undefined } | { id?: undefined; error: ProviderError };

  async function ask(path: string, body: object): Promise<Answer> {
    const headers = { 'Content-Type': 'application/json' };
    const request = { method: 'POST', headers, body: JSON.stringify(body) };
    return (await (await fetch(provider + path, request)).json()) as Answer;
  }

  interface CardStyle {
    readonly base?: { readonly color?: string };
  }

  interface CardEvent {
    readonly complete: boolean;
    readonly error?: ProviderError;
  }

  const FIELDS = [
    {
      label: 'Card number',
      hint: '4242 4242 4242 4242',
      autocomplete: 'cc-number',
      share: '3 1 12rem',
    },
    { label: 'Expiry', hint: 'MM / YY', autocomplete: 'cc-exp', share: '1 1 4.5rem' },
    { label: 'Security code', hint: 'CVC', autocomplete: 'cc-csc', share: '1 1 3rem' },
  ];

  /** The field for a card. The page that shows it cannot read what is typed. */
  class CardElement {
    readonly #inputs: HTMLInputElement[];
    readonly #listeners: ((event: CardEvent) => void)[] = [];

    constructor(style: CardStyle = {}) {
      this.#inputs = FIELDS.map(({ label, hint, autocomplete, share }) => {
        const input = document.createElement('input');
        Object.assign(input, { placeholder: hint, autocomplete, inputMode: 'numeric' });
        input.setAttribute('aria-label', label);
        Object.assign(input.style, {
          flex: share,
          minWidth: '0',
          border: '0',
          padding: '0.25rem',
          font: 'inherit',
          color: style.base?.color ?? 'inherit',
          background: 'transparent',
        });
        input.addEventListener('input', () => this.#report());
        return input;
      });
    }

    mount(selector: string): void {
      const holder = document.querySelector(selector);
      if (!(holder instanceof HTMLElement)) throw new Error(`no element ${selector}`);
      const row = document.createElement('div');
      Object.assign(row.style, { display: 'flex', flexWrap: 'wrap', gap: '0.5rem' });
      row.append(...this.#inputs);
      holder.replaceChildren(row);
    }

    on(event: 'change', listener: (event: CardEvent) => void): void {
      if (event === 'change') this.#listeners.push(listener);
    }

    destroy(): void {
      this.#inputs[0].parentElement?.remove();
    }

    /** Used only by the library itself, never by the application. */
    read(): { number: string; expirationMonth: number; expirationYear: number } {
      const [number, expiry] = this.#inputs.map(({ value }) => value.replace(/\D/g, ''));
      return {
        number,
        expirationMonth: Number(expiry.slice(0, 2)),
        expirationYear: 2000 + Number(expiry.slice(2, 4)),
      };
    }

    #report(): void {
      const [number, expiry, code] = this.#inputs.map(({ value }) => value.replace(/\D/g, ''));
      const complete = number.length >= 12 && expiry.length === 4 && code.length >= 3;
      const month = Number(expiry.slice(0, 2));
      const error =
        expiry.length >= 2 && (month < 1 || month > 12)
          ? { code: 'invalid_expiry_month', message: "Your card's expiration month is invalid." }
          : undefined;
      for (const listener of this.#listeners) listener({ complete, error });
    }
  }

  // An import statement, even of types, would turn this script into a module.
  type Contract =
    import('#features/account/payment/provider/payment-provider').PaymentProvider<CardElement>;
  type NewCard = Parameters<Contract['createPaymentMethod']>[0];
  type NewBankAccount = Parameters<Contract['createSource']>[0];
  type CardOptions = Parameters<ReturnType<Contract['elements']>['create']>[1];

  /** Those of the languages that the application is translated into. */
  const LOCALES: readonly unknown[] = ['de', 'en', 'en-GB', 'fr', 'fr-FR', 'nb', 'nl'];

  function checkLocale({ locale }: { readonly locale?: unknown } = {}): void {
    if (!LOCALES.includes(locale)) throw new Error(`the locale ${String(locale)} is not known`);
  }

  /** The provider takes an empty text for an attempt to delete the stored one, and refuses it. */
  function checkAddress(address: object): void {
    const empty = Object.entries(address).find(([, text]) => text === '');
    if (empty) throw new Error(`an empty text was passed for the address's ${empty[0]}`);
  }

  class PaymentLibrary implements Contract {
    elements(options: { readonly locale: string }) {
      checkLocale(options);
      return {
        create: (_: 'card', { hidePostalCode, style }: CardOptions) => {
          if (!hidePostalCode) throw new Error('the card field would ask for the postcode again');
          return new CardElement(style);
        },
      };
    }

    async createPaymentMethod({ card, billing_details: holder, metadata }: NewCard) {
      checkAddress(holder.address);
      const { id, error } = await ask('cards', { ...card.read(), holder, metadata });
      return error ? { error } : { paymentMethod: { id } };
    }

    async createSource({ sepa_debit, owner: holder, metadata }: NewBankAccount) {
      checkAddress(holder.address);
      const { iban } = sepa_debit;
      const { id, error } = await ask('bank-accounts', { iban, holder, metadata });
      return error ? { error } : { source: { id } };
    }

    /** Asks the card's holder, as the bank would. */
    async handleCardAction(clientSecret: string) {
      if (!(await isConfirmed())) {
        const message = 'We are unable to authenticate your payment method.';
        return { error: { code: 'payment_intent_authentication_failure', message } };
      }
      const { id, error } = await ask('authentications', { clientSecret });
      return error ? { error } : { paymentIntent: { id } };
    }
  }

  function isConfirmed(): Promise<boolean> {
    const dialog = document.createElement('dialog');
    const question = document.createElement('p');
    question.textContent = 'Your bank asks: do you want to make this payment?';
    const answers = ['Confirm', 'Refuse'].map((text) => {
      const button = document.createElement('button');
      button.textContent = text;
      Object.assign(button.style, {
        padding: '0.75rem 1.5rem',
        margin: '1rem 0.25rem 0',
        border: '1px solid',
        borderRadius: '8px',
        cursor: 'pointer',
      });
      button.addEventListener('click', () => dialog.close(text));
      return button;
    });
    dialog.append(question, ...answers);
    dialog.setAttribute('aria-label', 'Authentication');
    Object.assign(dialog.style, {
      margin: 'auto',
      padding: '1.5rem',
      border: '1px solid gray',
      borderRadius: '14px',
      textAlign: 'center',
    });
    document.body.append(dialog);
    dialog.showModal();
    return new Promise((resolve) => {
      dialog.addEventListener('close', () => {
        dialog.remove();
        resolve(dialog.returnValue === 'Confirm');
      });
    });
  }

  Object.assign(window, {
    Stripe: function (publishableKey?: string, options?: { readonly locale?: string }) {
      if (!publishableKey?.startsWith('pk_')) throw new Error('the publishable key is missing');
      checkLocale(options);
      return new PaymentLibrary();
    },
  });
}
