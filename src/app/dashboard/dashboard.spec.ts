import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of, Subject } from 'rxjs';
import { page } from 'vitest/browser';
import type { PatientDto } from '#api/patient-records';
import { setFaults } from '#api/testing/demo-world';
import { LoggingService } from '#base/logging-service';
import { PatientService } from '#core/contracts/patient-service';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { PatientModel } from '#core/models/patients/patient-model';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { FailureNotice } from '../error-page/failure-notice';
import { comeBackAfter } from '../testing/passing-time';
import { startApp } from '../testing/start-app';
import DashboardComponent from './dashboard';

describe('dashboard frame', () => {
  const changes$ = new Subject<PatientModel[]>();
  const pet = (name: string, state: Partial<PatientDto> = {}) =>
    new PatientModel({ patientId: name, name, ...state });

  const show = (firstRead: Promise<PatientModel[]>) => {
    TestBed.configureTestingModule({
      providers: [
        provideDesignSystemForTest(),
        provideRouter([]),
        { provide: LoggingService, useValue: { warn: vi.fn() } },
        {
          provide: PatientService,
          useValue: { getPatientsWithFilter: () => firstRead, onPatientsChanged: () => changes$ },
        },
        {
          provide: UserService,
          useValue: {
            onUserUpdate: () => of(null),
            onUserAvatar: () => of(null),
            lastUserSettings: () => ({}),
          },
        },
        { provide: VeterinarianService, useValue: { getVeterinarianList: async () => null } },
      ],
    });
    TestBed.createComponent(DashboardComponent).autoDetectChanges();
  };
  const link = (name: string) => page.getByRole('button', { name });

  it('keeps the newest list of pets, however late the first one arrives', async () => {
    const first = Promise.withResolvers<PatientModel[]>();
    show(first.promise);
    changes$.next([pet('Mia'), pet('Rex', { deceased: true }), pet('Kim', { isHidden: true })]);
    first.resolve([pet('Bello')]);
    await first.promise;
    await expect.element(link('Mia')).toBeVisible();
    expect([link('Bello').query(), link('Rex').query(), link('Kim').query()]).toEqual(
      Array(3).fill(null),
    );
  });

  it('opens no error dialog over the page when the pets cannot be loaded', async () => {
    const app = await startApp();
    const notice = vi.spyOn(TestBed.inject(FailureNotice), 'show');
    const load = vi.spyOn(TestBed.inject(PatientService), 'getPatientsWithFilter');
    await setFaults({ failingPath: '/api/patient', failingStatus: 500 });
    await app.openPage('/dashboard/emergency');
    await expect.poll(() => load.mock.settledResults.at(0)?.type).toBe('rejected');
    expect(notice).not.toHaveBeenCalled();
  });

  it('loads the practices for an emergency again after a failure', async () => {
    const app = await startApp();
    const service = TestBed.inject(VeterinarianService);
    const load = vi.spyOn(service, 'getVeterinarianList');
    await setFaults({ failingPath: '/api/veterinarians/list', failingStatus: 500 });
    await app.openPage('/dashboard/help');
    await expect.poll(() => load.mock.settledResults.at(0)?.type).toBe('rejected');
    await setFaults({});
    comeBackAfter(0);
    await expect.poll(() => service.lastVeterinarianList()?.referencedVeterinarians).toBeTruthy();
  });

  it('follows the pets also when the first list could not be read', async () => {
    const failed = Promise.reject(new Error('no connection'));
    show(failed);
    await failed.catch(() => undefined);
    changes$.next([pet('Mia')]);
    await expect.element(link('Mia')).toBeVisible();
  });

  it('keeps the last entry of the menu in reach on a phone on its side', async () => {
    const { innerWidth, innerHeight } = window;
    onTestFinished(() => page.viewport(innerWidth, innerHeight));
    await (await startApp()).openPage('/dashboard/emergency');
    (page.getByRole('main').element() as HTMLElement).style.height = '3000px';
    const emergency = page.getByRole('navigation').getByRole('button', { name: 'Emergency' });
    // Without and with the bars of a browser.
    for (const [width, height] of [
      [740, 375],
      [844, 331],
      [780, 304],
      [740, 280],
    ]) {
      await page.viewport(width, height);
      for (const y of [0, 1000]) {
        scrollTo(0, y);
        await expect.element(emergency).toBeInViewport({ ratio: 1 });
      }
    }

    // With less, the menu scrolls.
    await page.viewport(740, 200);
    emergency.element().scrollIntoView();
    await expect.element(emergency).toBeInViewport({ ratio: 1 });
  });
});
