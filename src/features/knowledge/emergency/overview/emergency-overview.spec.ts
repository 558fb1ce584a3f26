import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { VeterinarianBackendService, type VeterinarianListDto } from '#api/veterinarian';
import { goOffline } from '#app/testing/passing-time';
import { button, field } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { EmergencyOverviewComponent } from './emergency-overview';

const spyOnList = () => vi.spyOn(TestBed.inject(VeterinarianBackendService), 'getVeterinarianList');

it('keeps the practices in their place while the carousel is put in', async () => {
  const app = await startApp();
  const { location } = app.show(EmergencyOverviewComponent);
  const element: HTMLElement = location.nativeElement;
  const practices = page.getByRole('link', { name: /^\+|\d/ });
  const places = new Set<number>();
  // It runs after every change of the DOM, also when the browser paints no frame then.
  new MutationObserver(() => {
    const first = element.querySelector('kal-loaded, kal-veterinarian-bar')?.parentElement;
    if (first) places.add(first.offsetTop);
  }).observe(element, { childList: true, subtree: true });
  await expect.element(practices.first()).toBeVisible();
  await expect.poll(() => element.querySelectorAll('kui-carousel img')).toHaveLength(8);
  expect([...places]).toHaveLength(1);
});

it('names the practices for emergencies first, then the regular ones', async () => {
  const app = await startApp();
  const list = await TestBed.inject(VeterinarianService).getVeterinarianList();
  const [rest, regular, emergency] = list.referencedVeterinarians;
  spyOnList().mockReturnValue(
    of({ ...list, primary: [regular.id, emergency.id], emergency: [emergency.id] }),
  );
  const { location } = app.show(EmergencyOverviewComponent);
  const bars = () => [...location.nativeElement.querySelectorAll('kal-veterinarian-bar')];
  const names = [emergency, regular, rest].map(({ clinicName }) => clinicName);
  await expect
    .poll(() => bars().map((bar) => names.find((name) => bar.textContent.includes(name))))
    .toEqual(names);
});

it.each(['no linked practice', 'a list that cannot be loaded'])(
  'says what to do with %s',
  async (reason) => {
    const app = await startApp();
    const list = spyOnList();
    if (reason === 'no linked practice') {
      list.mockReturnValue(
        of({ referencedVeterinarians: [], linked: [], primary: null, emergency: null }),
      );
    } else list.mockReturnValue(throwError(() => new Error('no connection')));
    app.show(EmergencyOverviewComponent);
    await expect.poll(() => list).toHaveBeenCalled();
    await expect.element(page.getByText(/emergency vet near me/)).toBeVisible();
  },
);

it('shows the known practices without a connection, and the present ones once it is back', async () => {
  const app = await startApp();
  const service = TestBed.inject(VeterinarianService);
  const known = await service.getVeterinarianList();
  const list = spyOnList().mockReturnValue(throwError(() => new Error('offline')));
  const goOnline = goOffline();
  app.show(EmergencyOverviewComponent);
  const practice = page.getByText(known.referencedVeterinarians[0].clinicName);
  await expect.poll(() => list).toHaveBeenCalled();
  await expect.element(practice).toBeVisible();

  list.mockReturnValue(of({ ...known, referencedVeterinarians: [] }));
  goOnline();
  await expect.element(practice).not.toBeInTheDocument();
});

it('leaves out a removed practice, also when an older request is answered late', async () => {
  const app = await startApp();
  const service = TestBed.inject(VeterinarianService);
  const former = await service.getVeterinarianList();
  const [removed, ...referencedVeterinarians] = former.referencedVeterinarians;
  const late = new Subject<VeterinarianListDto>();
  const list = spyOnList()
    .mockReturnValueOnce(late)
    .mockReturnValue(of({ ...former, referencedVeterinarians }));
  const older = service.getVeterinarianList();
  app.show(EmergencyOverviewComponent);
  const practice = page.getByText(removed.clinicName);
  await expect.poll(() => list).toHaveBeenCalledTimes(2);
  await expect.element(practice).not.toBeInTheDocument();
  late.next(former);
  await older;
  TestBed.tick();
  await expect.element(practice).not.toBeInTheDocument();
});

it('asks again for the owner’s unit when the app could not load it', async () => {
  const app = await startApp();
  const service = TestBed.inject(UserService);
  const settings = vi.spyOn(service, 'getUserSettings');
  await refuse('/api/user/settings');
  await app.openPage('/dashboard/help');
  await expect.poll(() => settings.mock.settledResults.at(0)?.type).toBe('rejected');
  await setFaults({});
  await app.openPage('/dashboard/emergency');
  await expect.poll(() => service.lastUserSettings()).toBeTruthy();
});

it('opens no error dialog when the calculator’s data cannot be loaded ahead', async () => {
  const app = await startApp();
  await TestBed.inject(ERROR_DIALOG)();
  const settings = vi.spyOn(TestBed.inject(UserService), 'getUserSettings');
  await setFaults({ failingPath: '/api/user*', failingStatus: 500 });
  app.show(EmergencyOverviewComponent);
  await expect.poll(() => settings.mock.settledResults.at(-1)?.type).toBe('rejected');
  // The error dialog would cover this button.
  await button(/chocolate/i).click();
  await expect.element(field('Dog’s weight')).toBeVisible();
  await expect.element(button('OK')).not.toBeInTheDocument();
});
