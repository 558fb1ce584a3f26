import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn } from './testing/demo-world';
import { UserBackendService } from './user';

describe('user operations', () => {
  let token: SessionToken;
  const user = () => TestBed.inject(UserBackendService);

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('keeps the colour scheme when the profile is saved without it', async () => {
    const { title, salutationId, firstName, lastName, phoneNumber, mobileNumber, ...rest } =
      await firstValueFrom(user().retrieveUser(API, token));
    const { faxNumber, website, culture, dateOfBirth } = rest;
    const names = { title, salutationId, firstName, lastName };
    const contact = { phoneNumber, mobileNumber, faxNumber, website };
    const profile = { ...names, ...contact, culture, dateOfBirth };
    const save = (changes: object) =>
      firstValueFrom(user().updateUser({ ...profile, ...changes }, API, token));

    await save({ darkTheme: true });
    await save({ firstName: 'Ann' });
    expect(await firstValueFrom(user().retrieveUser(API, token))).toMatchObject({
      firstName: 'Ann',
      darkTheme: true,
    });
  });

  it('finds the position of an address, and none for a place that it does not know', async () => {
    const address = await firstValueFrom(user().getAddress(API, token));
    const move = async (city: string) => {
      await firstValueFrom(user().updateAddress({ ...address, city }, API, token));
      return firstValueFrom(user().getAddress(API, token));
    };
    expect(await move('Utrecht')).toMatchObject({ latitude: 52.0907, longitude: 5.1214 });
    expect(await move('Nowhere')).toMatchObject({ latitude: null, longitude: null });
  });

  it('follows the choice for a practice before the general one', async () => {
    const { features } = await firstValueFrom(user().getFeatures(API, token));
    const practice = features.overridesPerVet[0];
    const { featureId } = features.defaults[0];
    const choose = async (general: boolean, own: boolean | null) => {
      const override = { featureId, value: own, featureIsAvailable: true };
      const overridesPerVet = [{ ...practice, overrides: [override] }];
      const body = { defaults: [{ featureId, value: general }], overridesPerVet };
      await firstValueFrom(user().updateFeatures(body, API, token));
      const { featuresPerVet } = await firstValueFrom(
        user().getEffectiveFeatures([practice.veterinarianId], [featureId], API, token),
      );
      return featuresPerVet[practice.veterinarianId];
    };
    expect(await choose(false, null)).toEqual([]);
    expect(await choose(false, true)).toEqual([featureId]);
    expect(await choose(true, false)).toEqual([]);
  });
});
