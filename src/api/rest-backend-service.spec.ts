import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AccountBackendService } from './account';
import { MedicationBackendService } from './medication';
import { PatientBackendService } from './patient';
import { BASE_PATH, RestBackendService, type SessionToken } from './rest-backend-service';
import { UserBackendService } from './user';

class HerdBackendService extends RestBackendService {
  getHerd(herdId: string, query: Record<string, string | number | boolean | Date | null>) {
    return this.request('GET /api/herd/{herdId}', 'getHerd', { path: { herdId }, query });
  }
}

describe('backend client', () => {
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        HerdBackendService,
        { provide: BASE_PATH, useValue: 'https://practice.example' },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  it('sends body, version and token as the backend expects them', () => {
    const body = { email: 'anna@example.org' };
    TestBed.inject(AccountBackendService)
      .initiateEmailAddressUpdate(body, '15', 'token-1')
      .subscribe();

    const { request } = http.expectOne('https://practice.example/api/account/update-email');
    expect(request.method).toBe('PUT');
    expect(request.body).toBe(body);
    expect(request.headers.get('api-version')).toBe('15');
    expect(request.headers.get('Authorization')).toBe('token-1');
    expect(request.headers.get('Accept')).toBe('application/json');
    expect(request.headers.get('Content-Type')).toBe('application/json');
  });

  it('sends an urgent request again when no answer comes', () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const answered = vi.fn();
    TestBed.inject(UserBackendService).getSettings('15', 'token-1').subscribe(answered);
    const request = () => http.expectOne('https://practice.example/api/user/settings');
    const lost = request();
    vi.advanceTimersByTime(25_000);
    expect(lost.cancelled).toBe(true);
    request().flush({});
    expect(answered).toHaveBeenCalledOnce();
  });

  it('refuses an operation that needs a session when there is none', () => {
    const noSession: SessionToken = null;
    expect(() => TestBed.inject(AccountBackendService).getTokens('15', noSession)).toThrowError(
      'Required parameter authorization was null or undefined when calling getTokens.',
    );
  });

  it('repeats the key of a list and leaves an empty one out', () => {
    TestBed.inject(UserBackendService)
      .getEffectiveFeatures(['v1', 'v2'], [], '15', 'token-1')
      .subscribe();
    http.expectOne('https://practice.example/api/user/features/effective?vId=v1&vId=v2');
  });

  it('asks for all records instead of naming so many that the address becomes too long', async () => {
    const ask = (count: number) => {
      const ids = Array.from({ length: count }, (_, index) => `cow-${index % 101}`);
      return firstValueFrom(
        TestBed.inject(PatientBackendService).getPatients('15', 'token-1', ids),
      );
    };
    void ask(100);
    const { request } = http.expectOne(({ url }) => url.endsWith('/api/patient'));
    expect(request.params.getAll('filterPatientIds')).toHaveLength(100);

    const cows = ask(500);
    http
      .expectOne('https://practice.example/api/patient')
      .flush([{ patientId: 'cow-100' }, { patientId: 'sold' }]);
    expect(await cows).toEqual([{ patientId: 'cow-100' }]);
  });

  it('names many medications in several requests', async () => {
    const ids = Array.from({ length: 500 }, (_, index) => `pill-${index % 250}`);
    const pills = firstValueFrom(
      TestBed.inject(MedicationBackendService).getMedications('15', 'token-1', ids),
    );
    const requests = http.match(({ url }) => url.endsWith('/api/medication'));
    const portions = requests.map(
      ({ request }) => request.params.getAll('filterMedicationIds') ?? [],
    );
    expect(portions.map(({ length }) => length)).toEqual([100, 100, 50]);
    requests.forEach((request, index) => request.flush(portions[index].map((id) => ({ id }))));
    expect((await pills).map(({ id }) => id)).toEqual(ids.slice(0, 250));
  });

  it.each([
    ['zero and false are values', { page: 0, hidden: false }, '?page=0&hidden=false'],
    ['null is none', { page: null }, ''],
    ['a plus sign stays one', { phone: '+49 30' }, '?phone=%2B49%2030'],
    [
      'a date is an instant',
      { since: new Date(Date.UTC(2024, 4, 1, 8, 30)) },
      '?since=2024-05-01T08:30:00.000Z',
    ],
  ])('%s', (_, query, expected) => {
    TestBed.inject(HerdBackendService).getHerd('a/b c', query).subscribe();
    http.expectOne(`https://practice.example/api/herd/a%2Fb%20c${expected}`);
  });
});
