/*
 * Renders the culture-dependent pipes in a real page, in German and then in British English, and
 * calls the payment pipes directly. The page keeps one fixture across the switch, so the second
 * reading shows that the pipes run again although their inputs are the same.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CONFIG } from '#base/app-environment';
import { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import { embeddedTables } from '#i18n/embedded-tables';
import { I18nModule } from '#i18n/i18n-module';
import { LanguageService } from '#i18n/language-service';
import { ResourceToken } from '#i18n/translation-tables';
import { CurrencyPipe } from './currency-pipe';
import { DateFormatPipe } from './date-format-pipe';
import { CreditCardPipe, DebitCardPipe } from './payment-source-pipes';
import { UserAccountPipe } from './user-account-pipe';

@Component({
  imports: [CurrencyPipe, DateFormatPipe, UserAccountPipe],
  template: `
    <p>{{ 1234.5 | kalCurrency: 'EUR' }}</p>
    <p>{{ instant | kalDateFormat: 'L' : 'Europe/Berlin' }}</p>
    <p>{{ null | kalDateFormat: 'L' }}</p>
    <p>{{ { email: 'anna@example.org', registeredUtc: instant } | userAccount }}</p>
  `,
})
class PageComponent {
  /**
   * Half an hour before midnight in UTC is already 00:30 on 5 March in Berlin, so a pipe that
   * ignored its time zone argument would show the 4th.
   */
  readonly instant = '2026-03-04T23:30:00.000Z';
}

it('shows dates and amounts as the culture writes them, also after it has changed', async () => {
  TestBed.configureTestingModule({
    imports: [I18nModule.forRoot()],
    providers: [
      {
        provide: CONFIG,
        useValue: { AppDisplayName: 'kalmio', AVAILABLE_CULTURES: Object.values(Culture) },
      },
      { provide: LoggingService, useValue: console },
      { provide: ResourceToken, useValue: embeddedTables },
    ],
  });
  const languageService = TestBed.inject(LanguageService);
  // The culture must be set before the page is created, or the first texts could be in another
  // one.
  await languageService.setCulture(Culture.de_DE);
  const fixture = TestBed.createComponent(PageComponent);
  const texts = async () => {
    await fixture.whenStable();
    const paragraphs = fixture.nativeElement.querySelectorAll('p');
    // Number formats may put a no-break space before the currency sign. `\s` matches it too, so
    // the expected texts can use plain spaces.
    return Array.from<HTMLElement>(paragraphs).map((one) => one.innerText.replace(/\s/g, ' '));
  };
  const [amount, date, none, account] = await texts();
  expect([amount, date, none]).toEqual(['1.234,50 €', '05.03.2026', '']);
  // The account pipe passes no time zone, so either day is accepted here.
  expect(account).toMatch(/^anna@example\.org, registriert seit 0[45]\.03\.2026$/);

  await languageService.setCulture(Culture.en_GB);
  // Only the amount and the first date are compared again.
  expect((await texts()).slice(0, 2)).toEqual(['€1,234.50', '05/03/2026']);
});

it('shows of cards and accounts only the end of their number', () => {
  // A month below 10 shows the added zero; the 11 further down shows that two digits stay as they
  // are.
  const card = { last4: '1234', expirationMonth: 9, expirationYear: 2030 };
  // These pipes inject nothing, so they can be created without `TestBed`.
  expect(new CreditCardPipe().transform(card)).toBe('********1234, 09/2030');
  expect(new CreditCardPipe().transform({ ...card, expirationMonth: 11 })).toContain(', 11/2030');
  expect(new DebitCardPipe().transform(card)).toBe('********1234');
  expect(new DebitCardPipe().transform(null)).toBe('');
});
