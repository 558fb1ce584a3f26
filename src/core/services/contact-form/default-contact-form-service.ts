import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { type ContactFormInformationDto, HelpBackendService } from '#api/help';
import { CONFIG } from '#base/app-environment';
import { ContactFormService } from '../../contracts/contact-form-service';
import { BackendSession } from '../backend-session';

@Injectable()
export class DefaultContactFormService extends ContactFormService {
  private readonly session = inject(BackendSession);
  private readonly helpBackendService = inject(HelpBackendService);
  private readonly applicationVersion = inject(CONFIG).APP_VERSION;

  getInformation(): Observable<ContactFormInformationDto> {
    return this.session.stream((...session) =>
      this.helpBackendService.getContactFormInformation(...session),
    );
  }

  send(
    reasonId: string,
    text: string,
    includeDeviceInformation: boolean,
    sendCopyToUser: boolean,
  ): Observable<void> {
    const body = {
      emailContactReasonId: reasonId,
      includeDeviceInformation,
      sendCopyToUser,
      text,
      applicationVersion: this.applicationVersion,
    };
    return this.session.stream((...session) => this.helpBackendService.send(body, ...session));
  }
}
