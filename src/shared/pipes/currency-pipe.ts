import { inject, Pipe, type PipeTransform } from '@angular/core';
import { Culture } from '#base/culture';
import { LanguageService } from '#i18n/language-service';

/** Shows an amount of money as the current culture writes it. */
@Pipe({ name: 'kalCurrency', pure: false })
export class CurrencyPipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(amount: number | null | undefined, currencyCode: string): string {
    if (amount === null || amount === undefined) return '';
    const culture = this.languageService.getCulture() ?? Culture.en_US;
    // The framework's own currency pipe would add 3 kB to the first screen's code.
    const format = /^[a-z]{3}$/i.test(currencyCode ?? '')
      ? ({ style: 'currency', currency: currencyCode } as const)
      : { minimumFractionDigits: 2 };
    // A negated 0 would show with its minus sign.
    return (amount || 0).toLocaleString(culture, format);
  }
}
