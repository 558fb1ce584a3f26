import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { CONFIG } from '#base/app-environment';
import { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import { I18nModule } from './i18n-module';
import { LanguageService } from './language-service';
import { TranslateService } from './translate-service';
import { buildTranslationParameters } from './translation-parameters';
import { ResourceToken, type TranslationTable, type TranslationTables } from './translation-tables';

const GREETING = 'kalmio.test.greeting';

@Component({ selector: 'kal-greeting', template: `{{ key | translate }}`, imports: [I18nModule] })
class GreetingComponent {
  readonly key = GREETING;
}

describe('LanguageService', () => {
  const log = { warn: vi.fn(), error: vi.fn() };
  let tables: Record<keyof TranslationTables, () => Promise<TranslationTable>>;
  let language: LanguageService;

  beforeEach(() => {
    const table = (greeting: string) => () => Promise.resolve({ [GREETING]: greeting });
    tables = {
      RESOURCES_DE_DE: table('Hallo'),
      RESOURCES_EN_GB: table('Hello'),
      RESOURCES_EN_US: table('Hi'),
      RESOURCES_FR_FR: table('Salut'),
      RESOURCES_NL_NL: table('Hoi'),
      RESOURCES_NB_NO: table('Hei'),
      RESOURCES_XH_ZA: table('Entwicklung'),
    };
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      imports: [I18nModule.forRoot()],
      providers: [
        {
          provide: CONFIG,
          useValue: {
            AppDisplayName: 'Kalmio',
            AVAILABLE_CULTURES: Object.values(Culture),
            FALLBACK_CULTURE: Culture.en_GB,
          },
        },
        { provide: LoggingService, useValue: log },
        { provide: ResourceToken, useFactory: () => tables },
      ],
    });
    language = TestBed.inject(LanguageService);
  });

  const speak = async (text: string) => {
    tables.RESOURCES_EN_GB = () => Promise.resolve({ [GREETING]: text });
    await language.setCulture(Culture.en_GB);
  };

  it.each([
    [Culture.en_GB, 1, 'tablet'],
    [Culture.en_GB, 0.5, 'tablets'],
    [Culture.en_GB, 2, 'tablets'],
    [Culture.fr_FR, 1.5, 'comprimé'],
    [Culture.fr_FR, 2, 'comprimés'],
  ])('names in %s %d things as that language does', async (culture, count, expected) => {
    const table = (many: string, one: string) => () =>
      Promise.resolve({ 'kalmio.test.unit': many, 'kalmio.test.unit_singular': one });
    tables.RESOURCES_EN_GB = table('tablets', 'tablet');
    tables.RESOURCES_FR_FR = table('comprimés', 'comprimé');
    await language.setCulture(culture);
    expect(language.translateCount('kalmio.test.unit', count)).toBe(expected);
  });

  it('names one thing as several where the language makes no difference', async () => {
    await language.setCulture(Culture.en_GB);
    expect(language.translateCount(GREETING, 1)).toBe('Hello');
  });

  describe('a change of culture', () => {
    it('reaches open pages, the page language, date formats and subscribers together', async () => {
      await language.setCulture(Culture.fr_FR);
      const announced: string[] = [];
      language.onCultureChange().subscribe((culture) => {
        const appointment = { startUtc: '2024-05-01T12:00:00.000Z' };
        const [date] = buildTranslationParameters(language, { appointment });
        const { lang } = document.documentElement;
        announced.push([culture, lang, language.translate(GREETING), date.text].join(' '));
      });
      const page = TestBed.createComponent(GreetingComponent);

      await language.setCulture(Culture.de_DE);
      await page.whenStable();
      expect(page.nativeElement.textContent).toBe('Hallo');

      await language.setCulture(Culture.en_US);
      await page.whenStable();
      expect(page.nativeElement.textContent).toBe('Hi');
      expect(announced).toEqual([
        'fr-FR fr Salut 01/05/2024',
        'de-DE de Hallo 01.05.2024',
        'en-US en Hi 05/01/2024',
      ]);
    });

    it('is won by the last call, however late the tables arrive', async () => {
      const french = Promise.withResolvers<TranslationTable>();
      tables.RESOURCES_FR_FR = () => french.promise;

      const first = language.setCulture(Culture.fr_FR);
      await language.setCulture(Culture.nl_NL);
      french.resolve({ [GREETING]: 'Salut' });
      await first;

      expect(language.getCulture()).toBe('nl-NL');
      expect(language.translate(GREETING)).toBe('Hoi');
    });

    it('keeps the former culture when the table cannot be had', async () => {
      await language.setCulture(Culture.de_DE);
      tables.RESOURCES_FR_FR = () => Promise.reject(new Error('offline'));

      await language.setCulture(Culture.fr_FR);

      expect(language.getCulture()).toBe('de-DE');
      expect(language.translate(GREETING)).toBe('Hallo');
      expect(log.error).toHaveBeenCalledOnce();
    });

    it('fails at start-up when there are no texts at all', async () => {
      tables.RESOURCES_FR_FR = () => Promise.reject(new Error('offline'));

      await expect(language.setCulture(Culture.fr_FR)).rejects.toThrow('offline');
    });

    it.each([
      { tag: 'fr-BE', culture: 'fr-FR', text: 'Salut' },
      { tag: 'es-ES', culture: 'en-GB', text: 'Hello' },
    ])('speaks $culture to an account in $tag', async ({ tag, culture, text }) => {
      await language.setCulture(tag as Culture);

      expect(language.getCulture()).toBe(culture);
      expect(language.translate(GREETING)).toBe(text);
    });
  });

  it('answers for a culture without a table as for developers, with a warning', async () => {
    const store = TestBed.inject(TranslateService);
    await firstValueFrom(store.loadTag('kalmio', 'es-ES'));
    expect(store.translateWithCulture(GREETING, 'es-ES')).toBe('Entwicklung');
    expect(log.warn).toHaveBeenCalledExactlyOnceWith(
      'Did not found requested language: {"tag":"kalmio","culture":"es-ES"}',
    );
  });

  describe('a text', () => {
    it.each([
      { text: '{{A}} and {{A}}', a: 'Rex', shown: 'Rex and Rex' },
      { text: '<{{A}}>', a: "$& $1 $$ $'", shown: "<$& $1 $$ $'>" },
      { text: '{{A}}', a: 'again {{A}}', shown: 'again {{A}}' },
      { text: '<{{A}}>', a: undefined, shown: '<>' },
      { text: '{{a}}', a: 'Rex', shown: '{{a}}' },
      { text: '{{NOTEXT}}', a: 'Rex', shown: '' },
      { text: '{{Application.DisplayName}}', a: 'Rex', shown: 'Kalmio' },
    ])('"$text" with A = "$a" shows "$shown"', async ({ text, a, shown }) => {
      await speak(text);

      const parameters = [{ name: 'A', text: a as string }];
      expect(language.translate('Kalmio.Test.Greeting', parameters)).toBe(shown);
      expect(parameters).toHaveLength(1);
    });

    it('that does not exist shows its key, and a custom text only without a key', async () => {
      await speak('Hello');

      expect(language.translateOrCustom('kalmio.test.none', 'mine')).toBe('kalmio.test.none');
      expect(language.translateOrCustom(null, 'mine')).toBe('mine');
      expect(language.translateOrCustom('')).toBe('');
    });
  });

  it('builds the parameters of an appointment in the time zone of the practice', async () => {
    await language.setCulture(Culture.de_DE);

    const parameters = buildTranslationParameters(
      language,
      {
        appointment: {
          startUtc: '2024-05-01T22:30:00.000Z',
          rescheduledFromUtc: '2024-04-30T08:00:00.000Z',
        },
        servicesMedication: { amount: 0.5, unit: null },
      },
      'Europe/Berlin',
    );

    expect(Object.fromEntries(parameters.map(({ name, text }) => [name, text]))).toEqual({
      Appointment_DATE: '02.05.2024',
      Appointment_DATETIME: '02.05.2024 | 00:30',
      Appointment_TIME: '00:30',
      Appointment_Category: '',
      AppointmentDate: '02.05.2024',
      AppointmentRescheduled_DATE: '30.04.2024',
      AppointmentRescheduled_DATETIME: '30.04.2024 | 10:00',
      AppointmentRescheduled_TIME: '10:00',
      FORMATTEDRESCHEDULEDDATETIME: '30.04.2024 | 10:00',
      ServicesMedication_Amount: '0.5',
      ServicesMedication_Unit: '',
    });
  });

  it('shows no date where a record has none', () => {
    const [date] = buildTranslationParameters(language, { bloodTransfusion: {} }).slice(2);

    expect(date).toEqual({ name: 'BloodTransfusion_DATE', text: '' });
  });
});
