/*
 * Sends a check-in through the real service with a login that has no token, and checks both the
 * request and the result against a fake HTTP backend.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { LoginService } from '../../contracts/login-service';
import { SelfCheckInService } from '../../contracts/self-check-in-service';
import { provideDemoSession, provideFakeBackend } from '../../testing/demo-session';
import { DefaultSelfCheckInService } from './default-self-check-in-service';

it('lets the backend decide about a check-in without a session', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideDemoSession(),
      provideFakeBackend(),
      { provide: SelfCheckInService, useClass: DefaultSelfCheckInService },
      { provide: LoginService, useValue: { getToken: () => null } },
    ],
  });
  const results = TestBed.inject(SelfCheckInService).selfCheckIn({
    patientIds: ['bruno'],
    veterinarianId: 'practice',
  });
  // The request has to be answered before `results` is awaited: nothing else flushes it, so
  // awaiting first would leave the test hanging.
  const sent = TestBed.inject(HttpTestingController).expectOne(() => true);
  expect(sent.request.headers.get('Authorization')).toBe('');
  sent.flush([{ responseCode: 0 }]);
  expect(await results).toEqual([{ responseCode: 0 }]);
});
