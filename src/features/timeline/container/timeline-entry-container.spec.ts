import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { ActivityStreamDataModel } from '#api/activity-stream-records';
import { refuse, setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { startApp, type TestApp } from '#app/testing/start-app';
import { HOUR_MS, MINUTE_MS } from '#base/dates/durations';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';
import { TimelineEntryContainerComponent } from './timeline-entry-container';

describe('timeline', () => {
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  const cards = () => [...document.querySelectorAll('kui-card, kui-timeline-entry-special')];
  const texts = () => cards().map(({ textContent }) => textContent ?? '');
  const spyOnPages = () => vi.spyOn(TestBed.inject(ActivityStreamService), 'getActivities');
  const showHome = (app: TestApp) =>
    app.show(TimelineEntryContainerComponent, { timelineType: 'user' });
  const scrollToEnd = () => document.querySelector('kui-infinite-scroll')?.scrollIntoView();
  const firstPage = () => expect.poll(() => cards().length).toBeGreaterThan(10);
  const scrollUntil = (text: string) =>
    expect.poll(() => (scrollToEnd(), texts().at(-1)), { timeout: 45_000 }).toContain(text);

  it('pages to its end, with the generated entries once and in their places', async () => {
    showHome(await startApp());
    const requests = spyOnPages();
    await firstPage();
    const [first] = cards();
    expect(texts().join()).not.toContain('Welcome to the world');

    await scrollUntil('Welcome to the world');
    const days = texts().map((text) => {
      const [, day, month, year] = /(\d\d)\/(\d\d)\/(\d{4})/.exec(text) ?? [];
      return `${year}${month}${day}`;
    });
    expect(days).toEqual([...days].sort().reverse());
    const birthdays = texts().filter((text) => text.includes('Happy birthday, Rex!'));
    expect(birthdays.length).toBeGreaterThan(1);
    expect(new Set(birthdays).size).toBe(birthdays.length);
    expect(cards()[0]).toBe(first);
    // Each page begins after the last entry of the one before, so no entry is sent twice.
    const pages: ActivityStreamDataModel[] = await Promise.all(
      requests.mock.results.map(({ value }) => value),
    );
    const sent = pages.flatMap(({ activityStreamItems }) =>
      activityStreamItems.map(({ chronologicalId }) => chronologicalId),
    );
    expect(new Set(sent).size).toBe(sent.length);
  });

  it('ends an empty stream after one request, and still greets', async () => {
    const app = await startApp('sanne@example.org');
    const requests = spyOnPages();
    showHome(app);
    await scrollUntil('Welkom op de wereld, Pip!');
    expect(texts().join()).toMatch(/kerst/i);
    await new Promise((painted) => requestAnimationFrame(() => requestAnimationFrame(painted)));
    expect(requests).toHaveBeenCalledOnce();
    expect(document.querySelector('kal-timeline-entry-container [aria-busy=true]')).toBeNull();
  });

  it('celebrates no animal that has died', async () => {
    const app = await startApp();
    const patient = await app.patient('Oscar');
    app.show(TimelineEntryContainerComponent, { timelineType: 'patient', patient });
    await scrollUntil('Welcome to the world, Oscar!');
    expect(texts().join()).not.toMatch(/Love Your Pet|A day for all animals|Happy birthday/);
  });

  it('says that there is nothing yet for the first pet of a new owner', async () => {
    const app = await startApp('sanne@example.org');
    const service = TestBed.inject(ActivityStreamService);
    const overview = await service.getActivityStreamOverview();
    const startUtc = new Date().toISOString();
    vi.spyOn(service, 'getActivityStreamOverview').mockResolvedValue({ ...overview, startUtc });
    const patient = await app.patient('Pip');
    patient.animalSpecificData = null;
    app.show(TimelineEntryContainerComponent, { timelineType: 'patient', patient });
    await expect.element(page.getByText('Er is nog niets nieuws.')).toBeVisible();
  });

  it('keeps its entries when a page fails, and repeats that page', async () => {
    showHome(await startApp());
    await firstPage();
    const shown = cards();
    await refuse('/api/activitystream');
    await expect.poll(() => (scrollToEnd(), tryAgain.query())).not.toBeNull();
    expect(cards().slice(0, shown.length)).toEqual(shown);
    const { length } = cards();

    await setFaults({});
    await tryAgain.click();
    await expect.poll(() => cards().length).toBeGreaterThan(length);
    expect(cards()[0]).toBe(shown[0]);
  });

  it('repeats a failed overview', async () => {
    const app = await startApp();
    await refuse('/api/activitystream/overview');
    showHome(app);
    await expect.element(tryAgain).toBeVisible();
    await setFaults({});
    await tryAgain.click();
    await firstPage();
  });

  it.each([
    ['the owner comes back', () => comeBackAfter(0)],
    [
      'an invoice has changed',
      () =>
        TestBed.inject(ApplicationStateService).raiseEventSpecific(new InvoiceStateChangedEvent()),
    ],
  ])('loads itself again, as far as it was scrolled and in place, when %s', async (_, change) => {
    const app = await startApp();
    const requests = spyOnPages();
    showHome(app);
    await expect.poll(() => (scrollToEnd(), requests.mock.calls.length)).toBe(3);
    await expect.poll(() => cards().length).toBeGreaterThan(30);
    const shown = cards().slice(0, 30);
    requests.mockClear();

    change();
    await expect.poll(() => requests.mock.calls.length).toBe(3);
    expect(requests.mock.calls[0][1]).toBeUndefined();
    expect(shown.filter((card) => !card.isConnected)).toEqual([]);
  });

  it.each([
    ['looks each minute for the call', 0, 1],
    ['stops looking for a call', 3, 0],
  ])('%s %d hours after a check-in', async (_, hours, looks) => {
    const now = Date.now() + hours * HOUR_MS;
    vi.useFakeTimers({ now, toFake: ['Date', 'setInterval', 'clearInterval'] });
    onTestFinished(() => void vi.useRealTimers());
    showHome(await startApp());
    await firstPage();
    const requests = spyOnPages();
    vi.advanceTimersByTime(MINUTE_MS);
    TestBed.tick();
    expect(requests).toHaveBeenCalledTimes(looks);
  });

  it('opens what was pressed on a card that is loaded again meanwhile', async () => {
    showHome(await startApp());
    await firstPage();
    const due = () => texts().filter((text) => text.includes('Confirm dose')).length;
    const before = due();
    const service = TestBed.inject(MedicationPlanService);
    let answer = (): void => undefined;
    const look = vi
      .spyOn(service, 'getMedicationPlansByMedicationIds')
      .mockReturnValueOnce(new Promise((_, reject) => (answer = () => reject(new Error('late')))));
    await page.getByRole('button', { name: 'Confirm dose' }).first().click();
    const [plan] = await service.getMedicationPlansByMedicationIds(look.mock.calls[0][0], false);
    const overdue = plan.getUnPerformedAssignments().filter(({ date }) => date < new Date());
    await Promise.all(overdue.map(({ id }) => service.performAssignment(id, new Date())));
    comeBackAfter(0);
    await expect.poll(due).toBeLessThan(before);
    answer();
    await expect.element(page.getByRole('dialog')).toBeVisible();
  });

  it('shows no outdated entry when it cannot be loaded after a change', async () => {
    showHome(await startApp());
    await firstPage();
    await refuse('/api/activitystream');
    await expect.poll(() => (scrollToEnd(), tryAgain.query())).not.toBeNull();
    TestBed.inject(ApplicationStateService).raiseEventSpecific(new InvoiceStateChangedEvent());
    await expect.poll(() => cards().length).toBe(0);
    await expect.element(tryAgain).toBeVisible();
  });

  it('drops the late answer for the pet before', async () => {
    const app = await startApp();
    const [bello, mimi] = [await app.patient('Bello'), await app.patient('Mimi')];
    const service = TestBed.inject(ActivityStreamService);
    const bellosPage = await service.getActivities(bello.patientId);
    let answerLate = (): void => undefined;
    const late = new Promise<typeof bellosPage>(
      (resolve) => (answerLate = () => resolve(bellosPage)),
    );
    spyOnPages().mockReturnValueOnce(late);
    const timeline = app.show(TimelineEntryContainerComponent, {
      timelineType: 'patient',
      patient: bello,
    });
    TestBed.tick();

    timeline.setInput('patient', mimi);
    await scrollUntil('Welcome to the world, Mimi!');
    const shown = texts();
    answerLate();
    await new Promise((painted) => requestAnimationFrame(painted));
    TestBed.tick();
    expect(texts()).toEqual(shown);
    expect(shown.join()).not.toMatch(/Bello|Merry Christmas|Your turn/);
  });
});
