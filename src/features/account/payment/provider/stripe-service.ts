import { DOCUMENT, inject, Service } from '@angular/core';
import type { StripeCardElement, StripeElementLocale } from '@stripe/stripe-js';
import { CONFIG } from '#base/app-environment';
import { LanguageService } from '#i18n/language-service';
import type { PaymentProvider } from './payment-provider';

/** Loads the payment provider's library when it is first needed. */
@Service()
export class StripeService {
  private readonly document = inject(DOCUMENT);
  private readonly languageService = inject(LanguageService);

  readonly stripeScriptId = 'kal-stripe-script';
  readonly stripeScriptUrl = inject(CONFIG).stripeScriptUrl;

  private loading?: Promise<void>;

  /** Concurrent calls share one load; after a failure the next call starts a new one. */
  ensureStripeDidLoad(): Promise<void> {
    this.loading ??= this.createStripeScript().catch((error: unknown) => {
      this.loading = undefined;
      throw error;
    });
    return this.loading;
  }

  /** The owner's culture as the library knows it: "de" for "de-DE". */
  getLocale(): StripeElementLocale {
    return (this.languageService.getCulture()?.split('-')[0] ?? 'auto') as StripeElementLocale;
  }

  /** `stripeAccount` is the practice's account at the provider, for payments on its behalf. */
  async createProvider(publishableKey: string, stripeAccount?: string): Promise<PaymentProvider> {
    await this.ensureStripeDidLoad();
    if (!window.Stripe) throw new Error('payment library is missing');
    const provider: PaymentProvider<StripeCardElement> = window.Stripe(publishableKey, {
      stripeAccount,
      locale: this.getLocale(),
    });
    return provider;
  }

  private createStripeScript(): Promise<void> {
    this.document.getElementById(this.stripeScriptId)?.remove();
    const script = this.document.createElement('script');
    script.id = this.stripeScriptId;
    script.type = 'text/javascript';
    script.src = this.stripeScriptUrl;
    script.async = true;
    return new Promise((resolve, reject) => {
      script.addEventListener('load', () => resolve());
      script.addEventListener('error', (cause) =>
        reject(new Error('payment library not loaded', { cause })),
      );
      this.document.head.append(script);
    });
  }
}
