import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type SessionToken } from './rest-backend-service';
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
  getContactFormInformation(
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<ContactFormInformationDto> {
    return this.request('GET /api/help', 'getContactFormInformation', {
      apiVersion,
      authorization,
    });
  }

  send(
    body: ContactFormMessageDto,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('POST /api/help', 'send', { body, apiVersion, authorization });
  }
}
