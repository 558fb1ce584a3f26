import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { DosolixBackendService } from './dosolix';
import { MedicationBackendService } from './medication';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { ANY_ID, API, logIn } from './testing/demo-world';

describe('medication operations', () => {
  let token: SessionToken;
  const medications = () => TestBed.inject(MedicationBackendService);
  const product = (id: string) =>
    firstValueFrom(TestBed.inject(DosolixBackendService).getProduct(id, API, token));

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('finds medications by animal, and the paper that names each of them', async () => {
    const all = await firstValueFrom(medications().getMedications(API, token));
    const { patientId, firstSeen } = all[0];
    const own = await firstValueFrom(medications().getMedications(API, token, null, [patientId]));
    expect(own.length).toBeLessThan(all.length);
    expect(new Set(own.map((one) => one.patientId))).toEqual(new Set([patientId]));

    const sources = await firstValueFrom(
      medications().getSources([firstSeen?.id ?? ''], API, token),
    );
    expect(sources).toEqual([
      { medicationSource: firstSeen, medications: expect.arrayContaining([all[0]]) },
    ]);
  });

  it('answers no papers when none are asked for', async () => {
    expect(await firstValueFrom(medications().getSources([], API, token))).toEqual([]);
  });

  it('knows the dosage of a medication', async () => {
    const all = await firstValueFrom(medications().getMedications(API, token));
    const id = all.find(({ lumoProductId }) => lumoProductId)?.lumoProductId ?? '';
    const { dosages } = await product(id);
    expect(dosages?.[0]).toMatchObject({ repeatAfterInHours: 8 });
    await expect(product(ANY_ID)).rejects.toMatchObject({ status: 404 });
  });
});
