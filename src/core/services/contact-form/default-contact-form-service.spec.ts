import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ContactFormService } from '../../contracts/contact-form-service';
import { provideDemoSession, provideFakeBackend } from '../../testing/demo-session';
import { DefaultContactFormService } from './default-contact-form-service';

it('tells the support which version the owner uses', () => {
  TestBed.configureTestingModule({
    providers: [
      provideDemoSession(),
      provideFakeBackend(),
      { provide: ContactFormService, useClass: DefaultContactFormService },
    ],
  });
  TestBed.inject(ContactFormService).send('reason', 'Help!', false, true).subscribe();
  const { request } = TestBed.inject(HttpTestingController).expectOne(() => true);
  expect(request.body).toEqual({
    emailContactReasonId: 'reason',
    text: 'Help!',
    includeDeviceInformation: false,
    sendCopyToUser: true,
    applicationVersion: '2.0.0',
  });
});
