import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppointmentBackendService } from './appointment';
import { PatientBackendService } from './patient';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn } from './testing/demo-world';
import { UserBackendService } from './user';
import { VeterinarianBackendService } from './veterinarian';

describe('veterinarian operations', () => {
  let token: SessionToken;
  const practices = () => TestBed.inject(VeterinarianBackendService);

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('sorts the practices by the roles that the owner has given them', async () => {
    const patients = TestBed.inject(PatientBackendService);
    const [{ patientId }] = await firstValueFrom(patients.getPatients(API, token));
    const choice = await firstValueFrom(
      patients.getPrimaryAndEmergencyVeterinarians(patientId, API, token),
    );
    const [first, second] = choice.referencedVeterinarians;
    const choose = (primary: string, emergency: string) =>
      firstValueFrom(
        patients.savePrimaryAndEmergencyVeterinarians(
          { ...choice, primary: [primary], emergency: [emergency] },
          API,
          token,
        ),
      );
    await choose(second.id, first.id);
    expect(await firstValueFrom(practices().getVeterinarianList(API, token))).toMatchObject({
      primary: [second.id],
      emergency: [first.id],
    });
    const stranger = await firstValueFrom(
      practices().getVeterinarianForAnonymous(API, 'city-clinic'),
    );
    await expect(choose(stranger.id, first.id)).rejects.toMatchObject({ status: 400 });
  });

  it('finds bookable practices around the owner’s home, linked or not', async () => {
    const address = await firstValueFrom(TestBed.inject(UserBackendService).getAddress(API, token));
    const { latitude, longitude } = address;
    const search = async (radius: number) =>
      firstValueFrom(
        TestBed.inject(AppointmentBackendService).getVeterinariansInVicinity(
          latitude ?? 0,
          longitude ?? 0,
          radius,
          API,
          token,
        ),
      );
    expect((await search(10)).map(({ clinicName }) => clinicName)).toEqual([
      'Park Veterinary Practice',
      'Meadow Small Animal Clinic',
    ]);
    expect((await search(100)).length).toBeGreaterThan(2);
  });
});
