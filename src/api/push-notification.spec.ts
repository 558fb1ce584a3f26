/*
 * Subscribes and unsubscribes a device at the demo backend, then checks that an unknown provider
 * type is refused.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { PushNotificationBackendService } from './push-notification';
import { provideDemoBackend } from './testing/demo-backend';
import { ANY_ID, API, logIn } from './testing/demo-world';

it('subscribes a phone and forgets it, for the providers of notifications only', async () => {
  TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
  const token = await logIn('anna@example.org');
  const push = TestBed.inject(PushNotificationBackendService);
  const android = '411E1A35-6319-4663-84B8-A41737964AF5';
  // Neither call returns data, so the check is that both complete; a refusal would reject the
  // promise and fail the test.
  await firstValueFrom(push.subscribeDeviceForUser('a phone', android, API, token));
  await firstValueFrom(push.unsubscribeDeviceForUser('a phone', android, API, token));
  // Same phone and session as before, so the provider type alone accounts for the 400.
  await expect(
    firstValueFrom(push.subscribeDeviceForUser('a phone', ANY_ID, API, token)),
  ).rejects.toMatchObject({ status: 400 });
});
