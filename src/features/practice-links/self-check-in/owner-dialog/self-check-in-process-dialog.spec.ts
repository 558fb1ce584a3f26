import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { SelfCheckInResponseCode } from '#api/enumerations';
import { setFaults } from '#api/testing/demo-world';
import { button, field, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import { UserService } from '#core/contracts/user-service';
import { TimelineReloadEvent } from '#core/models/events/application-events';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { next } from '#features/appointments/testing/booking';
import { fillDog, head, practiceOfLink, toggle } from '../../testing/newcomer-forms';

describe('check-in of an owner', () => {
  const checkInNow = button('Check in now');
  const failure = text('The check-in didn’t work');

  async function followLink(link = 'park-vets', faults = {}) {
    const app = await startApp();
    const { id } = await practiceOfLink(link);
    await TestBed.inject(UserService).markFeatureScreenSetSeen();
    await setFaults(faults);
    await app.openPage(`/dashboard?action=${EmailLinkAction.SelfCheckInStart}&vetId=${id}`);
    return app;
  }

  const dialog = page.getByRole('dialog', { name: 'Check-in' });
  const tile = (name: string) => dialog.getByRole('button', { name, exact: true });

  async function choose(...names: string[]): Promise<void> {
    for (const name of names) await tile(name).click();
    await next.click();
  }

  it('sends one request in the order of choosing, and reloads the timeline', async () => {
    const app = await followLink();
    const send = vi.spyOn(TestBed.inject(SelfCheckInService), 'selfCheckIn');
    const reload = vi.fn();
    TestBed.inject(ApplicationStateService).subscribeToEvent(TimelineReloadEvent, reload);
    await expect.element(next).toBeDisabled();
    await choose('Rex', 'Mimi');
    await expect.element(head('Rex \\| Mimi')).toBeEnabled();
    const submit = checkInNow.element() as HTMLElement;
    submit.click();
    submit.click();

    await expect.element(text('looking forward to seeing Rex, Mimi')).toBeVisible();
    await expect.element(head('Rex \\| Mimi')).toBeDisabled();
    const patients = [await app.patient('Rex'), await app.patient('Mimi')];
    expect(send).toHaveBeenCalledExactlyOnceWith({
      patientIds: patients.map(({ patientId }) => patientId),
      veterinarianId: (await practiceOfLink('park-vets')).id,
    });
    expect(reload).toHaveBeenCalledOnce();
  });

  it('shows the phone number after three unsuccessful answers; a lost request is none', async () => {
    await followLink('park-vets', { failingPath: '/api/self-check-in', failingStatus: 503 });
    const { Succeeded, TimeOut } = SelfCheckInResponseCode;
    await choose('Rex', 'Mimi');
    await checkInNow.click();
    await expect.element(text('We couldn’t save this')).toBeVisible();

    await setFaults({ practiceOffline: true });
    vi.spyOn(TestBed.inject(SelfCheckInService), 'selfCheckIn')
      .mockResolvedValueOnce([])
      .mockResolvedValueOnce([{ responseCode: Succeeded }, { responseCode: TimeOut }]);
    await checkInNow.click();
    await expect.element(failure).toBeVisible();
    await tile('Check in').click();
    await tile('Check in').click();
    await expect.element(dialog.getByRole('link', { name: /960101/ })).toBeVisible();
    await expect.element(tile('Check in')).not.toBeInTheDocument();
  });

  it('announces an animal that comes back within minutes', async () => {
    const app = await followLink();
    const { id: veterinarianId } = await practiceOfLink('park-vets');
    const service = TestBed.inject(SelfCheckInService);
    const patientIds = [(await app.patient('Rex')).patientId ?? ''];
    await service.selfCheckIn({ patientIds, veterinarianId });
    const send = vi.spyOn(service, 'selfCheckIn');
    await choose('Rex');
    await checkInNow.click();
    await expect.element(text('looking forward to seeing Rex')).toBeVisible();
    expect(send).toHaveBeenCalledExactlyOnceWith({ patientIds, veterinarianId });
  });

  it('asks for another check-in when the answer is lost', async () => {
    await followLink('park-vets', {
      failingPath: '/api/self-check-in',
      failingStatus: 504,
      lostAnswers: 1,
    });
    await choose('Rex');
    await checkInNow.click();
    await expect
      .element(
        text('so we don’t know whether the practice knows you’re here. Please check in again.'),
      )
      .toBeVisible();
    await checkInNow.click();
    await expect.element(text('looking forward to seeing Rex')).toBeVisible();
  });

  it('succeeds on a retry', async () => {
    await followLink('park-vets', { practiceOffline: true });
    await choose('Rex');
    await checkInNow.click();
    await expect.element(failure).toBeVisible();
    await setFaults({});
    await tile('Check in').click();
    await expect.element(text('looking forward to seeing Rex')).toBeVisible();
  });

  it('chooses an added animal beside the chosen one, but no hidden or deceased ones', async () => {
    await followLink();
    await tile('Rex').click();
    await tile('Add pet').click();
    await fillDog('Toffee');
    await button('Save').click();
    await expect.element(head('Rex \\| Toffee')).toBeVisible();
    await expect.element(tile('Coco')).not.toBeInTheDocument();
    await expect.element(tile('Oscar')).not.toBeInTheDocument();
  });

  it('does not check in an animal that was marked as deceased on the way', async () => {
    await followLink();
    await choose('Rex');
    await dialog.getByRole('group', { name: 'Rex' }).getByRole('button').first().click();
    await expect.element(field('Name')).toHaveValue('Rex');
    await toggle('Passed away').click();
    await button('Save').click();
    await expect.element(checkInNow).toBeDisabled();
  });

  it('says so when the check-in cannot be started', async () => {
    await followLink('park-vets', { failingPath: '/api/self-check-in/*', failingStatus: 503 });
    await expect
      .element(page.getByRole('dialog', { name: 'Sorry, that didn’t work' }))
      .toBeVisible();
    await expect.element(dialog).not.toBeInTheDocument();
  });
});
