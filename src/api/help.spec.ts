import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { HelpBackendService } from './help';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn } from './testing/demo-world';

it('takes the messages of an owner until there are too many at once', async () => {
  TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
  const token = await logIn('anna@example.org');
  const help = TestBed.inject(HelpBackendService);
  const information = () => firstValueFrom(help.getContactFormInformation(API, token));
  const { reasons, isRateLimited } = await information();
  expect(isRateLimited).toBe(false);

  const message = {
    emailContactReasonId: reasons[0].id,
    includeDeviceInformation: false,
    sendCopyToUser: false,
    text: 'How do I add a second cat to my account?',
    applicationVersion: '2.0.0',
  };
  const send = () => firstValueFrom(help.send(message, API, token));
  for (let sent = 0; !(await information()).isRateLimited && sent < 10; sent++) await send();
  await expect(send()).rejects.toMatchObject({ status: 400 });
});
