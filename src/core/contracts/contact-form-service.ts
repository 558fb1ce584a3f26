import type { Observable } from 'rxjs';
import type { ContactFormInformationDto } from '#api/help';

export abstract class ContactFormService {
  abstract getInformation(): Observable<ContactFormInformationDto>;
  abstract send(
    reasonId: string,
    text: string,
    includeDeviceInformation: boolean,
    sendCopyToUser: boolean,
  ): Observable<void>;
}
