/*
 * Feeds browser language lists to the service and checks the culture it starts with. The first
 * language that has a culture decides; the remaining tags only help to choose its region.
 */
import { TestBed } from '@angular/core/testing';
import { type AppEnvironment, CONFIG } from '#base/app-environment';
import { Culture } from '#base/culture';
import { CultureService } from './culture-service';

describe('the culture in which the application starts', () => {
  afterEach(() => vi.restoreAllMocks());

  // For fr-CA, en-US, fr-FR the language is settled as French by the first tag, so en-US is passed
  // over and fr-FR gives the region.
  it.each([
    { preferred: ['en-US', 'de-DE'], culture: 'en-US' },
    { preferred: ['en', 'en-us'], culture: 'en-US', why: 'a later entry fixes the region' },
    { preferred: ['en-AU'], culture: 'en-GB', why: 'the first culture of the language' },
    { preferred: ['fr-CA', 'en-US', 'fr-FR'], culture: 'fr-FR' },
    { preferred: ['de-AT', 'fr-FR'], culture: 'de-DE' },
    { preferred: ['pt-BR', 'nl-BE'], culture: 'nl-NL' },
    { preferred: ['nn-NO', 'no'], culture: 'en-GB', why: 'neither is the Norwegian on offer' },
    { preferred: ['EN-gb'], culture: 'en-GB' },
    { preferred: [], single: 'fr', culture: 'fr-FR', why: 'no list, only one language' },
  ])('is $culture for $preferred', ({ preferred, single = 'de', culture }) => {
    // Both getters are replaced, because the service falls back to the single language when the
    // list is empty.
    vi.spyOn(navigator, 'languages', 'get').mockReturnValue(preferred);
    vi.spyOn(navigator, 'language', 'get').mockReturnValue(single);
    const config: Partial<AppEnvironment> = {
      AVAILABLE_CULTURES: Object.values(Culture),
      FALLBACK_CULTURE: Culture.en_GB,
    };
    TestBed.configureTestingModule({ providers: [{ provide: CONFIG, useValue: config }] });

    expect(TestBed.inject(CultureService).getInitialAppCultureOrFallback()).toBe(culture);
  });
});
