import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LoginService } from '#core/contracts/login-service';
import { startApp } from '../testing/start-app';

it('leaves the owner’s pages when the session has ended while one of them shows', async () => {
  const { openPage } = await startApp();
  await openPage('/dashboard/animals');
  await TestBed.inject(LoginService).removeAndInvalidateToken();
  await openPage('/dashboard/appointment');
  expect(TestBed.inject(Router).url).toBe(
    '/signin/login?destinationUrl=%2Fdashboard%2Fappointment',
  );
});

it('does not keep a logout as the page to open after the next login', async () => {
  const { openPage } = await startApp(null);
  await openPage('/dashboard/logout');
  expect(TestBed.inject(Router).url).toBe('/signin/login');
});
