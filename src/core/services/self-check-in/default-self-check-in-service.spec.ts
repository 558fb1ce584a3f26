import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivityStreamBackendService } from '#api/activity-stream';
import { PatientBackendService } from '#api/patient';
import { setFaults } from '#api/testing/demo-world';
import { VeterinarianBackendService } from '#api/veterinarian';
import { LoginService } from '../../contracts/login-service';
import { SelfCheckInService } from '../../contracts/self-check-in-service';
import { isCheckedIn } from '../../models/is-checked-in';
import { ActivityStreamItemType } from '../../models/type-identifiers/activity-stream-item-type';
import {
  provideDemoSession,
  provideFakeBackend,
  startDemoSession,
} from '../../testing/demo-session';
import { BackendSession } from '../backend-session';
import { DefaultSelfCheckInService } from './default-self-check-in-service';

const provideService = () => [
  provideDemoSession(),
  { provide: SelfCheckInService, useClass: DefaultSelfCheckInService },
];

describe('with a session', () => {
  let patientIds: string[];
  let veterinarianId: string;

  const checkIn = async (...indices: number[]) =>
    isCheckedIn(
      await TestBed.inject(SelfCheckInService).selfCheckIn({
        patientIds: indices.map((index) => patientIds[index]),
        veterinarianId,
      }),
    );

  async function checkedIn(): Promise<(string | null | undefined)[]> {
    const timeline = await TestBed.inject(BackendSession).promise((...session) =>
      TestBed.inject(ActivityStreamBackendService).getDataItems(...session),
    );
    return timeline.activityStreamItems
      .filter(
        (item) => item.activityStreamItemTypeId === ActivityStreamItemType.SelfCheckInPerformed,
      )
      .filter((item) => item.veterinarianId === veterinarianId)
      .map(({ patientId }) => patientId);
  }

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: provideService() });
    await startDemoSession();
    const session = TestBed.inject(BackendSession);
    const patients = await session.promise((...to) =>
      TestBed.inject(PatientBackendService).getPatients(...to),
    );
    patientIds = patients.map(({ patientId }) => patientId);
    const practice = await session.promise((apiVersion) =>
      TestBed.inject(VeterinarianBackendService).getVeterinarianForAnonymous(
        apiVersion,
        'park-vets',
      ),
    );
    veterinarianId = practice.id;
  });

  it('does not check in again whom another device has checked in', async () => {
    const before = await checkedIn();
    expect(await checkIn(0)).toBe(true);
    expect(await checkIn(1, 0)).toBe(true);
    expect(await checkIn(0, 1)).toBe(true);
    expect(await checkedIn()).toEqual([patientIds[1], patientIds[0], ...before]);
  });

  it('looks for a check-in whose answer was lost', async () => {
    await setFaults({ failingPath: '/api/self-check-in', failingStatus: 504, lostAnswers: 1 });
    expect(await checkIn(0)).toBe(true);
    await setFaults({ failingPath: '/api/self-check-in', failingStatus: 504 });
    await expect(checkIn(1)).rejects.toThrow();
  });

  it('does not need the timeline', async () => {
    await setFaults({ failingPath: '/api/activitystream' });
    expect(await checkIn(0)).toBe(true);
  });
});

it('lets the backend decide about a check-in without a session', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      provideFakeBackend(),
      { provide: LoginService, useValue: { getToken: () => null } },
    ],
  });
  const results = TestBed.inject(SelfCheckInService).selfCheckIn({
    patientIds: ['bruno'],
    veterinarianId: 'practice',
  });
  const backend = TestBed.inject(HttpTestingController);
  const sent = await vi.waitFor(() => backend.expectOne(() => true));
  expect(sent.request.headers.get('Authorization')).toBe('');
  sent.flush([{ responseCode: 0 }]);
  expect(await results).toEqual([{ responseCode: 0 }]);
});
