import { inject, Pipe, type PipeTransform } from '@angular/core';
import { Culture } from '#base/culture';
import { LanguageService } from '#i18n/language-service';

/** Shows an amount of money as the current culture writes it. */
@Pipe({ name: 'kalCurrency', pure: false })
export class CurrencyPipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(amount: number | null | undefined, currencyCode: string): string {
    const culture = this.languageService.getCulture() ?? Culture.en_US;
    // The framework's own currency pipe would add 3 kB to the first screen's code.
    return amount?.toLocaleString(culture, { style: 'currency', currency: currencyCode }) ?? '';
  }
}
