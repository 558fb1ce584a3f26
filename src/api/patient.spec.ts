/*
 * Drives the patient and image services against the demo backend and checks what a later read
 * gives back. Before each test the testing module is configured anew and a login fills `token`,
 * which the helpers read when they are called, not when they are defined. A typical test finds an
 * animal by name, changes it by its identifier, and then fetches the list again to see the effect.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { ActivityStreamBackendService } from './activity-stream';
import { ImageBackendService } from './image';
import { PatientBackendService } from './patient';
import type { PatientDto } from './patient-records';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn } from './testing/demo-world';

/**
 * Base64 text of the picture that the upload test sends. The test expects it to be served as
 * `image/png` and cuts an area of 1 by 1 out of it.
 */
const PIXEL =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

describe('patient operations', () => {
  let token: SessionToken;
  // A function and not a constant, because the injector is a new one in each test.
  const patients = () => TestBed.inject(PatientBackendService);
  const all = () => firstValueFrom(patients().getPatients(API, token));
  // A name that no patient bears gives undefined in spite of the cast, so a test that destructures
  // the result stops there.
  const named = async (name: string) =>
    (await all()).find((patient) => patient.name === name) as PatientDto;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('answers nobody else’s patients', async () => {
    // The identifier is read with the first owner's session, and used below with the session of
    // another one.
    const { patientId } = await named('Bello');
    const jonas = await logIn('jonas@example.org');
    // The two operations answer differently: the list leaves the foreign patient out and succeeds,
    // while a request for the data of that one patient fails with 404.
    expect(await firstValueFrom(patients().getPatients(API, jonas, [patientId]))).toEqual([]);
    await expect(
      firstValueFrom(patients().getMedicalData(patientId, API, jonas)),
    ).rejects.toMatchObject({ status: 404 });
  });

  it('keeps a new weight in both units and tells the timeline of it', async () => {
    const { patientId } = await named('Mimi');
    const body = {
      timeStampUtc: new Date().toISOString(),
      usesPoundsInsteadOfKilograms: true,
      weight: 10,
      estimated: false,
    };
    const weight = await firstValueFrom(patients().addWeight(body, API, token, patientId));
    // 10 pounds times 0.45359237 are 4.5359237 kilograms, which the backend gives rounded to three
    // decimals as 4.536.
    expect(weight).toMatchObject({ value: 10, valueInPounds: 10, valueInKilograms: 4.536 });
    expect((await named('Mimi')).weight).toEqual(weight);
    const page = await firstValueFrom(
      TestBed.inject(ActivityStreamBackendService).getDataItems(API, token, null, patientId),
    );
    expect(page.activityStreamItems).toContainEqual(
      expect.objectContaining({ weightId: weight.id }),
    );

    await firstValueFrom(patients().markWeightAsHidden(weight.id, API, token));
    // The hidden weight was the only one, as the lists below show, so the patient has no older
    // weight to fall back to.
    expect((await named('Mimi')).weight).toBeNull();
    const weights = (includeHidden: boolean) =>
      firstValueFrom(patients().getWeights(patientId, API, token, includeHidden));
    expect(await weights(false)).toEqual([]);
    // Hiding deletes nothing: the record comes back as it was, apart from the mark.
    expect(await weights(true)).toEqual([{ ...weight, markedHidden: true }]);
  });

  it('clears what an update leaves out, but not the size of a flock, which no form shows', async () => {
    const flock = await named('Downland flock');
    // The update has no `speciesId`, so null is expected for it and its resource key. The empty
    // livestock data clears the average date of birth, yet the 40 animals stay although they are
    // not sent.
    const update = { name: 'Flock', speciesText: 'Sheep', livestockSpecificData: {} };
    await firstValueFrom(patients().update(update, API, token, flock.patientId));
    expect(await named('Flock')).toMatchObject({
      speciesId: null,
      speciesResourceKey: null,
      speciesText: 'Sheep',
      livestockSpecificData: { averageDateOfBirth: null, sizeOfStock: 40 },
    });
  });

  it('merges duplicates with all that is recorded about them', async () => {
    const bello = await named('Bello');
    const { availableMergeTargets } = await firstValueFrom(
      patients().getAvailableMergeTargetsFor(bello.patientId, API, token),
    );
    // A missing list counts as empty, so that the check of the length fails and not the filter.
    const duplicates = (availableMergeTargets ?? []).filter(({ name }) =>
      name.includes('Whitfield'),
    );
    expect(duplicates).toHaveLength(2);
    const weights = () => firstValueFrom(patients().getWeights(bello.patientId, API, token));
    // Counted before the merge, since afterwards the records can no longer be told apart by
    // patient.
    const numberOfWeights = (await weights()).length;

    const merge: Observable<void> = patients().merge(
      {
        survivingPatientId: bello.patientId,
        perishingPatientIds: duplicates.map(({ patientId }) => patientId),
        survivingPatientUpdate: null,
        survivingPatientHidden: false,
        survivingPatientAvatarImageId: duplicates[0].avatarImage?.id ?? null,
        survivingPatientBackgroundImageId: null,
      },
      API,
      token,
    );
    await firstValueFrom(merge);
    // Exactly one patient may be left under this name. It equals the old one except for its
    // images: the avatar was taken from the first duplicate, and the null for the background
    // leaves it without one.
    expect((await all()).filter(({ name }) => name.startsWith('Bello'))).toEqual([
      { ...bello, avatarImage: duplicates[0].avatarImage, backgroundImage: null },
    ]);
    // The two duplicates bring one weight between them, and it now belongs to the survivor.
    expect(await weights()).toHaveLength(numberOfWeights + 1);
  });

  it('cuts an avatar out of an uploaded picture', async () => {
    const { patientId } = await named('Mimi');
    const images = TestBed.inject(ImageBackendService);
    // The body is a JSON string, so the double quotes are part of the text that is sent.
    await expect(
      firstValueFrom(images.saveTemporaryImage('"aGVsbG8="', API, token)),
    ).rejects.toMatchObject({ status: 400 });

    const upload = await firstValueFrom(images.saveTemporaryImage(`"${PIXEL}"`, API, token));
    expect((await fetch(upload.previewUri)).headers.get('content-type')).toBe('image/png');
    // The area refers to the upload by its temporary identifier, so the upload has to come first.
    const area = { temporaryImageId: upload.temporaryId, x: 0, y: 0, width: 1, height: 1 };
    const avatar = await firstValueFrom(patients().addAvatar(area, API, token, patientId));
    expect((await named('Mimi')).avatarImage).toEqual(avatar);
    // An image's `uri` is a base to which size and format are appended.
    expect((await fetch(`${avatar.uri}/64x64.jpeg`)).ok).toBe(true);
  });
});
