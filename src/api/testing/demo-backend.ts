import { provideHttpClient } from '@angular/common/http';
import type { EnvironmentProviders, Provider } from '@angular/core';
import { inject } from 'vitest';
import { BASE_PATH } from '../rest-backend-service';
import './provided-context';

const provideWorld = (kind: 'worlds' | 'other-worlds'): Provider => ({
  provide: BASE_PATH,
  useValue: `${inject('demoBackend')}/${kind}/${crypto.randomUUID()}`,
});

/** Connects a test to a demo backend whose data it shares with nobody. */
export const provideDemoBackend = (): (Provider | EnvironmentProviders)[] => [
  provideHttpClient(),
  provideWorld('worlds'),
];

/** List this after the demo backend, which then answers as another practice system may. */
export const provideAnotherSystem = (): Provider => provideWorld('other-worlds');
