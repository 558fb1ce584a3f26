import { provideHttpClient } from '@angular/common/http';
import type { EnvironmentProviders, Provider } from '@angular/core';
import { inject } from 'vitest';
import { BASE_PATH } from '../rest-backend-service';
import './provided-context';

/** Connects a test to a demo backend whose data it shares with nobody. */
export function provideDemoBackend(): (Provider | EnvironmentProviders)[] {
  const world = crypto.randomUUID();
  return [
    provideHttpClient(),
    { provide: BASE_PATH, useValue: `${inject('demoBackend')}/worlds/${world}` },
  ];
}
