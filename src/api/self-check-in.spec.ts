import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { SelfCheckInResponseCode } from './enumerations';
import { PatientBackendService } from './patient';
import { SelfCheckInBackendService } from './self-check-in';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn, setFaults } from './testing/demo-world';
import { VeterinarianBackendService } from './veterinarian';

it('checks animals in where that is offered, as long as the practice can be reached', async () => {
  TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
  const token = await logIn('anna@example.org');
  const service = TestBed.inject(SelfCheckInBackendService);
  const [patients, practices] = await Promise.all([
    firstValueFrom(TestBed.inject(PatientBackendService).getPatients(API, token)),
    firstValueFrom(TestBed.inject(VeterinarianBackendService).getLinkedVeterinarians(API, token)),
  ]);
  const isActive = await Promise.all(
    practices.map(({ id }) => firstValueFrom(service.getSelfCheckFeatureState(id, API))),
  );
  expect(isActive).toEqual([{ isActive: true }, { isActive: false }, { isActive: false }]);

  const patientIds = patients.slice(0, 2).map(({ patientId }) => patientId);
  const checkIn = (veterinarianId: string) =>
    firstValueFrom(service.checkIn({ patientIds, veterinarianId }, API, token));
  const results = (responseCode: number) => patientIds.map(() => ({ responseCode }));
  expect(await checkIn(practices[0].id)).toEqual(results(SelfCheckInResponseCode.Succeeded));
  await expect(checkIn(practices[1].id)).rejects.toMatchObject({ status: 400 });
  await setFaults({ practiceOffline: true });
  expect(await checkIn(practices[0].id)).toEqual(results(SelfCheckInResponseCode.OrdanixOffline));
});
