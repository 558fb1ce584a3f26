import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AccountBackendService } from '../account';
import { BASE_PATH } from '../rest-backend-service';

export const API = '15';
export const ANY_ID = '00000000-0000-4000-8000-000000000000';

/** Logs in one of the demo owners and returns the session's token. */
export async function logIn(email: string, password = 'Pfote-2026'): Promise<string | null> {
  const body = { email, password, clientId: ANY_ID, whiteLabelId: ANY_ID };
  const { token } = await firstValueFrom(TestBed.inject(AccountBackendService).login(body, API));
  return token;
}

/** The identifier of the link in the newest e-mail to the address. */
export async function readLink(email: string): Promise<string> {
  const page = await (await fetch(`${TestBed.inject(BASE_PATH)}/demo/mailbox`)).text();
  const mails = [...new DOMParser().parseFromString(page, 'text/html').querySelectorAll('li')];
  const mail = mails.find(({ textContent }) => textContent?.includes(`To ${email},`));
  const address = mail?.querySelector('a')?.hash.split('?')[1];
  return new URLSearchParams(address).get('emailLink') ?? '';
}

/** Sets the switches of the control page; those that are not named are off. */
export async function setFaults(faults: object): Promise<void> {
  await fetch(`${TestBed.inject(BASE_PATH)}/demo/control`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(faults),
  });
}

/** Makes the backend answer 400, which no interceptor handles, to the requests to a path. */
export const refuse = (failingPath: string) => setFaults({ failingPath, failingStatus: 400 });
