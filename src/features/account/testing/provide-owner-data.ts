import type { Provider } from '@angular/core';
import { NEVER, of } from 'rxjs';
import type { CountryDto, LocalizationDto } from '#api/reference-data';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { LoggingService } from '#base/logging-service';
import { CommonService } from '#core/contracts/common-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';
import { KeyboardService } from '#core/contracts/keyboard-service';
import { LoadingService } from '#core/contracts/loading-service';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { LanguageService } from '#i18n/language-service';

/**
 * A single entry in each list is enough, and it makes the first item the predictable choice.
 */
export const SALUTATIONS: ReferenceDataItemDto[] = [{ id: 'ms', resourceKey: 'Ms', sortOrder: 1 }];
export const CULTURES: LocalizationDto[] = [
  { id: 'english', resourceKey: 'English', sortOrder: 1, culture: 'en-GB' },
];
export const COUNTRIES: CountryDto[] = [
  { id: 'uk', resourceKey: 'United Kingdom', sortOrder: 1, countryCode: 'GB' },
];

/** What the forms and views of the owner's data need in a test; every text shows as its key. */
export function provideOwnerDataForTest(): Provider[] {
  // Each call builds new mocks, so recorded calls do not leak from one set of providers to the
  // next.
  return [
    provideDesignSystemForTest(),
    {
      provide: LanguageService,
      useValue: {
        translate: (key: string) => key,
        getCulture: () => 'en-GB',
        // NEVER neither emits nor completes, so the culture stays en-GB for the whole test.
        onCultureChange: () => NEVER,
        setCulture: vi.fn(),
      },
    },
    {
      provide: CommonService,
      useValue: {
        // Emits during subscription and then completes, so no waiting is needed.
        onSalutations: () => of(SALUTATIONS),
        onCultures: () => of(CULTURES),
        onCountries: () => of(COUNTRIES),
      },
    },
    { provide: KeyboardService, useValue: { onKeyboardShow: NEVER, onKeyboardHide: NEVER } },
    { provide: ERROR_DIALOG, useValue: vi.fn() },
    { provide: LoadingService, useValue: { showWait: (work: unknown) => work } },
    { provide: LoggingService, useValue: { error: vi.fn(), warn: vi.fn() } },
    {
      provide: DialogService,
      // The owner takes the first item of every list.
      useValue: {
        // The selection is emitted as soon as the caller subscribes. The second argument must hold
        // items, and an empty list would emit undefined.
        open: (_dialog: unknown, { items }: { items: unknown[] }) => ({
          events: { selectedItemChanged: of(items[0]) },
        }),
      },
    },
  ];
}
