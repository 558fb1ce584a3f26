/*
 * Checks what the dialog says about the time of a dose: whether it is still to come, and whether
 * the device's clock differs from the practice's. The clock is set to a fixed moment before the
 * app starts, and the practice is in London throughout.
 */
import { button, field, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { travelTo } from '#app/testing/travel-to';
import type { VeterinarianDto } from '#api/veterinarian';
import { AssignmentModel } from '#core/models/assignments/assignment-model';
import AssignmentMarkAsDoneDialogComponent from './assignment-mark-as-done-dialog';

describe('the question when a task was done', () => {
  afterEach(() => vi.useRealTimers());

  async function open(now: string, dose: string) {
    // Only `Date` is faked, so real timers still run for the app and for the waiting assertions.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(now), shouldAdvanceTime: true });
    const app = await startApp(null);
    const assignment = new AssignmentModel({ dateUtc: new Date(dose).toJSON() });
    assignment.veterinarian = { lastKnownTimeZoneIana: 'Europe/London' } as VeterinarianDto;
    const inputs = { assignment, dateTime: new Date(dose) };
    app.openDialog(AssignmentMarkAsDoneDialogComponent, inputs);
    await expect.element(button('Done')).toBeEnabled();
  }

  // The warning needs more than an hour: at 23:30 a dose for 23:55 is 25 minutes ahead and passes.
  // At 00:20 the dose for 23:55 must keep yesterday's date, or it would seem to be almost a day
  // ahead.
  it.each([
    ['08:10', '2027-01-13T20:00', true],
    ['08:10', '2027-01-13T09:00', false],
    ['08:10', '2027-01-12T20:00', false],
    ['00:20', '2027-01-12T23:55', false],
    ['23:30', '2027-01-13T23:55', false],
  ])(
    'says at %s of a dose for %s that its time is still to come: %s',
    async (now, dose, isAhead) => {
      await open(`2027-01-13T${now}`, dose);
      const warning = text('This time is still to come');
      expect(warning.elements()).toHaveLength(isAhead ? 1 : 0);
    },
  );

  // At 08:10 the limit is 09:10, so 20:05 warns and 08:05 doesn't.
  it('follows the time that is entered, such as PM for AM', async () => {
    await open('2027-01-13T08:10', '2027-01-13T08:00');
    await field('Time').fill('20:05');
    await expect.element(text('This time is still to come')).toBeVisible();
    await field('Time').fill('08:05');
    await expect.element(text('This time is still to come')).not.toBeInTheDocument();
  });

  // In January Lisbon has the same time as London, and Berlin is an hour ahead.
  it.each([
    ['Europe/Berlin', true],
    ['Europe/Lisbon', false],
  ])('says in %s whose time it asks for: %s', async (zone, isOther) => {
    await travelTo(zone);
    await open('2027-01-13T08:10', '2027-01-13T08:00');
    expect(text('Times here follow your device’s clock').elements()).toHaveLength(isOther ? 1 : 0);
  });
});
