/*
 * Calls the choice lists, the version service and the text updates without ever logging in: no
 * token exists in these tests, only the API version is passed. The lists are compared with each
 * other and not with fixed values, so the demo data may grow without a change here.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { LocalizationBackendService } from './localization';
import { CommonBackendService, FavoriteReferenceDataBackendService } from './reference-data';
import { provideDemoBackend } from './testing/demo-backend';
import { API } from './testing/demo-world';
import { VersionBackendService } from './version';

describe('operations that need no session', () => {
  const common = () => TestBed.inject(CommonBackendService);

  beforeEach(() => TestBed.configureTestingModule({ providers: [provideDemoBackend()] }));

  it('give the same choice lists one by one as all at once', async () => {
    const { species, breeds, countries, passwordRules } = await firstValueFrom(
      common().getCommonReferenceData(API),
    );
    expect(await firstValueFrom(common().getSpecies(API))).toEqual(species);
    expect(await firstValueFrom(common().getCountries(API))).toEqual(countries);
    expect(await firstValueFrom(common().getPasswordRules(API))).toEqual(passwordRules);

    // The species of the first breed is sure to have at least one breed.
    const [{ speciesId }] = breeds;
    const ofSpecies = breeds.filter((breed) => breed.speciesId === speciesId);
    // Without breeds of a second species the filter would drop nothing, and the next check would
    // pass even if the backend ignored `speciesId`.
    expect(ofSpecies.length).toBeLessThan(breeds.length);
    expect(await firstValueFrom(common().getBreeds(API, speciesId))).toEqual(ofSpecies);

    const favorites = TestBed.inject(FavoriteReferenceDataBackendService);
    // The favourites must be a subset of all species, in any order.
    expect(species).toEqual(
      expect.arrayContaining(await firstValueFrom(favorites.getFavoriteSpecies(API))),
    );
  });

  it('name the blood groups of a species', async () => {
    const species = await firstValueFrom(common().getSpecies(API));
    const groupsOf = (name: string) => {
      // Species are found by the end of their resource key. If none matches, an empty identifier
      // is sent.
      const { id } = species.find(({ resourceKey }) => resourceKey.endsWith(name)) ?? { id: '' };
      return firstValueFrom(common().getFavoriteBloodGroups(id, API));
    };
    const [dog, cat] = [await groupsOf('.canine'), await groupsOf('.feline')];
    expect(dog.length).toBeGreaterThan(0);
    // Differing lists prove that the species has an effect on the answer.
    expect(cat).not.toEqual(dog);
  });

  it('tell what the backend serves', async () => {
    const version = TestBed.inject(VersionBackendService);
    await firstValueFrom(version.availabilityCheck());
    const { activeVersions } = await firstValueFrom(version.versionInfo());
    // `API` is text while the active versions are numbers, hence the conversion.
    expect(activeVersions).toContain(Number(API));
    // Nothing can have changed after the present moment, so an empty list is expected.
    const texts = TestBed.inject(LocalizationBackendService).getUpdatesAfter(new Date(), API);
    expect(await firstValueFrom(texts)).toEqual([]);
  });
});
