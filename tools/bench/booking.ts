/*
 * Times two steps of the booking dialog while the server's options are replaced by a very long
 * list of slots. Each run reloads the page and walks through the dialog again, because a tap can
 * only be timed from the state before it. The walk itself is not part of the times.
 */
import type { Browser, Locator, Route } from '@playwright/test';
import type { AppointmentOptionsModel } from '#api/appointment-records';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, timeTap } from './phone.ts';

const SLOTS = 5000;
const EMPLOYEES = 5;
const SLOT_LENGTH = 15 * 60_000;
const DOGS = ['Bello', 'Rex', 'Bello Whitfield'];

/** How soon the booking answers with many slots for three animals. Choosing the reason groups them. */
export async function measureBooking(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await openPhone(browser, url);
  // Has to be in place before the page asks for the options.
  await page.route('**/api/appointments/options', offerManySlots);
  await page.goto('#/dashboard/appointment');
  const dialog = page.locator('[role=dialog]:not([inert])').last();
  // The match is exact because "Bello" is also the beginning of "Bello Whitfield".
  const button = (name: string): Locator => dialog.getByRole('button', { name, exact: true });

  async function openReasons(): Promise<void> {
    await page.reload();
    await page.getByRole('main').getByRole('button', { name: 'Add' }).click();
    for (const name of [...DOGS, 'Next', 'Park Veterinary Practice', 'Next']) {
      await button(name).click();
    }
    await page.getByRole('textbox', { name: 'Reason for the visit' }).click();
  }

  const reason = await medianOf(async () => {
    await openReasons();
    return timeTap(
      button('Consultation'),
      'kal-appointment-reason kui-select + kui-select input:enabled',
    );
  });
  const timeStep = await medianOf(async () => {
    await openReasons();
    // Choosing the reason has its own figure above and stays outside this one.
    await button('Consultation').click();
    return timeTap(button('Next'), 'kui-appointments-calendar');
  });
  await page.close();
  return [
    { what: `choice of a reason with ${SLOTS} slots`, value: reason, unit: 'ms' },
    { what: `time step with ${SLOTS} slots`, value: timeStep, unit: 'ms', limit: 200 },
  ];
}

async function offerManySlots(route: Route): Promise<void> {
  // Takes the genuine answer and exchanges only its slots, so that the rest still fits the demo
  // data.
  const options: AppointmentOptionsModel = await (await route.fetch()).json();
  // The first genuine slot sets the start, so the answer must hold at least one.
  const first = Date.parse(options.timeSlots[0].startUtc);
  const time = (quarter: number) => new Date(first + quarter * SLOT_LENGTH).toISOString();
  const timeSlots = Array.from({ length: SLOTS }, (_, index) => {
    // Employees share each quarter of an hour: slots 0 to 4 start together, and slot 7 is in
    // quarter 1 with "Vet 2". The 5,000 slots thus cover 1,000 starting times.
    const quarter = Math.floor(index / EMPLOYEES);
    return {
      slotId: `slot-${index}`,
      startUtc: time(quarter),
      endUtc: time(quarter + 1),
      category: 'Consultation',
      employeeName: `Vet ${index % EMPLOYEES}`,
    };
  });
  await route.fulfill({ json: { ...options, timeSlots } });
}
