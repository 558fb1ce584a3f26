import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';
import type { ReferenceDataItemDto } from './shared-records';

/** What the contact form needs before it can be offered. */
export interface ContactFormInformationDto {
  reasons: ReferenceDataItemDto[];
  /** The last messages of the owner are still being processed. */
  isRateLimited: boolean;
  isNotAvailable: boolean;
}

export interface ContactFormMessageDto {
  emailContactReasonId: string;
  includeDeviceInformation: boolean;
  sendCopyToUser: boolean;
  text: string;
  applicationVersion: string;
}

/** Messages of the owner to the operator of the application. */
@Service()
export class HelpBackendService extends RestBackendService {
  getContactFormInformation(...session: Session): Observable<ContactFormInformationDto> {
    return this.request('GET /api/help', 'getContactFormInformation', { session });
  }

  send(body: ContactFormMessageDto, ...session: Session): Observable<void> {
    return this.command('POST /api/help', 'send', { session, body });
  }
}
