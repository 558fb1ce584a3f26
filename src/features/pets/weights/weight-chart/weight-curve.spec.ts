import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { page } from 'vitest/browser';
import type { PatientWeight } from '#api/patient-records';
import { CONFIG } from '#base/app-environment';
import { Culture } from '#base/culture';
import dayjs from '#base/dates/dayjs';
import { LoggingService } from '#base/logging-service';
import { FormatService } from '#core/contracts/format-service';
import { ThemeService } from '#core/contracts/theme-service';
import { UserService } from '#core/contracts/user-service';
import { DefaultFormatService } from '#core/services/format/default-format-service';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { LanguageService } from '#i18n/language-service';
import { WeightCurveComponent } from './weight-curve';

/**
 * One kilogram counts as two pounds here, which keeps the expected numbers simple: 6 kilograms
 * read as 12.00 pounds. Noon UTC falls on the same calendar day in time zones less than twelve
 * hours away, so the expected dates hold there.
 */
const weighing = (day: string, valueInKilograms: number, inPounds = false) =>
  ({
    id: day,
    timeStampUtc: `${day}T12:00:00.000Z`,
    userUsesPoundsInsteadOfKilograms: inPounds,
    value: inPounds ? valueInKilograms * 2 : valueInKilograms,
    valueInKilograms,
    valueInPounds: valueInKilograms * 2,
  }) as PatientWeight;

describe('weight curve', () => {
  function show(usesPoundsInsteadOfKilograms: boolean, weights: PatientWeight[]) {
    dayjs.locale('en');
    // Translating returns the last part of a key, so `kalmio.ui.global.units.pounds-short` appears
    // as `pounds-short` in the expected texts.
    const language = {
      getCulture: () => Culture.en_GB,
      translate: (key: string) => key.split('.').at(-1),
      onCultureChange: () => NEVER,
    };
    // Being async, the settings arrive after the component was created, so the curve has to cope
    // with their absence first.
    const getUserSettings = async () => ({ usesPoundsInsteadOfKilograms });
    TestBed.configureTestingModule({
      providers: [
        provideDesignSystemForTest(),
        { provide: CONFIG, useValue: {} },
        { provide: LanguageService, useValue: language },
        { provide: FormatService, useClass: DefaultFormatService },
        { provide: ThemeService, useValue: { onDarkThemeChange$: NEVER } },
        { provide: UserService, useValue: { getUserSettings } },
        { provide: LoggingService, useValue: { warn: () => undefined } },
      ],
    });
    const fixture = TestBed.createComponent(WeightCurveComponent);
    // The plot takes its height from its surroundings, and nothing else in the test gives it one.
    fixture.nativeElement.style.height = '16rem';
    fixture.componentRef.setInput('weights', weights);
    fixture.autoDetectChanges();
    return fixture;
  }

  it.each([
    [false, '6.000 kilogram-short'],
    [true, '12.00 pounds-short'],
  ])(
    'has one unit, that of its owner, whatever was weighed in (pounds: %s)',
    async (pounds, text) => {
      // The older weight was taken in pounds and the newer one in kilograms. The caption therefore
      // shows kilograms in both runs, while the hovered older point must follow the owner's
      // setting.
      const weights = [weighing('2025-03-01', 6), weighing('2024-03-01', 6, true)];
      const { nativeElement } = show(pounds, weights);
      // The latest weight reads as in the list below the curve.
      await expect.element(page.getByText('6.000 kilogram-short (03/01/2025)')).toBeVisible();
      // The chart is drawn only after the settings have arrived and the box has been measured.
      // Without this wait, the lookup of `.u-over` below could find nothing.
      await expect.poll(() => nativeElement.querySelector('canvas')).not.toBeNull();

      const surface = page.elementLocator(nativeElement.querySelector('.u-over'));
      // Time runs from left to right, so a position close to the left edge picks the oldest point,
      // that of 2024.
      await surface.hover({ position: { x: 5, y: 50 } });
      await expect.element(page.getByText(`${text} (03/01/2024)`)).toBeVisible();
    },
  );

  it('tells weeks within a year from years, and keeps to that for a single weight', async () => {
    // The spy has to be in place before the first drawing, or the labels of that drawing would be
    // missed.
    const drawText = vi.spyOn(CanvasRenderingContext2D.prototype, 'fillText');
    const fixture = show(false, [weighing('2025-12-29', 6), weighing('2025-03-02', 5)]);
    const caption = (text: string) => expect.element(page.getByText(text)).toBeVisible();
    await caption('x-axis-calendar-weeks');
    // The last days of the year can lie in the first week of the next one.
    await expect.poll(() => drawText.mock.calls.map(([text]) => text)).toContain('01');
    // 2 March 2025 is the Sunday that ends ISO week 9. 29 December 2025 is a Monday and already
    // belongs to week 1 of 2026, hence the `01` above.
    expect(drawText.mock.calls.map(([text]) => text)).toContain('09');
    // One weight spans no period, so the caption must stay at weeks, as the two weights before had
    // set it. The next input spans two years and must switch it.
    fixture.componentRef.setInput('weights', [weighing('2025-11-01', 6)]);
    await caption('x-axis-calendar-weeks');
    fixture.componentRef.setInput('weights', [
      weighing('2025-11-01', 6),
      weighing('2024-03-01', 5),
    ]);
    await caption('x-axis-years');
  });
});
