import { provideHttpClientTesting } from '@angular/common/http/testing';
import type { EnvironmentProviders, Provider } from '@angular/core';
import type { SessionToken } from '#api/rest-backend-service';
import { provideDemoBackend } from '#api/testing/demo-backend';
import { ANY_ID, API, logIn } from '#api/testing/demo-world';
import { CONFIG } from '#base/app-environment';
import { LoginService } from '../contracts/login-service';

let token: SessionToken = null;

/** The providers for testing a service against the demo backend, as one of its owners. */
export function provideDemoSession(): (Provider | EnvironmentProviders)[] {
  token = null;
  return [
    provideDemoBackend(),
    { provide: LoginService, useValue: { getToken: () => token, getClientId: async () => ANY_ID } },
    {
      provide: CONFIG,
      useValue: {
        API_VERSION: API,
        APP_VERSION: '2.0.0',
        whitelabelId: ANY_ID,
        hiddenFeatures: [],
      },
    },
  ];
}

export async function startDemoSession(email = 'anna@example.org'): Promise<void> {
  token = await logIn(email);
}

/** List these after the demo session's providers: the test then responds to the requests itself. */
export function provideFakeBackend(): (Provider | EnvironmentProviders)[] {
  return [
    provideHttpClientTesting(),
    {
      provide: LoginService,
      useValue: { getToken: () => 'token', getClientId: async () => ANY_ID },
    },
  ];
}
