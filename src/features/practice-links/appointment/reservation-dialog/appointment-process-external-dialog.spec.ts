/*
 * Walks a newcomer through the reservation dialog, from the number of pets to the completed
 * registration, and through the ways it can be interrupted. The helpers build on one another: open
 * leads to the reason step, chooseTime to the reservation, reserve to the personal data, and
 * fillEverything up to the agreed terms, where the next click registers. Faults are switched on
 * and off in the demo backend between clicks, so their place in a test decides which request
 * fails. Several tests move the clock or replace a service method to reach states that clicks
 * alone would not bring about.
 */
import { TestBed } from '@angular/core/testing';
import { map, Subject } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import { setFaults } from '#api/testing/demo-world';
import { button, choose, field, text } from '#app/testing/screen';
import { comeBackAfter } from '#app/testing/passing-time';
import { startApp } from '#app/testing/start-app';
import { DAY_MS } from '#base/dates/durations';
import { AccountService } from '#core/contracts/account-service';
import { AppointmentService } from '#core/contracts/appointment-service';
import { back, freeDays, next, nextMonth, pickTime } from '#features/appointments/testing/booking';
import {
  fillDog,
  fillDogLoginAndTerms,
  fillPerson,
  head,
  NEW_EMAIL,
  practiceOfLink,
  toggle,
} from '../../testing/newcomer-forms';
import AppointmentProcessExternalDialogComponent from './appointment-process-external-dialog';

describe('reservation of a newcomer', () => {
  const RESERVE = '/api/appointments/reserve';
  const REGISTER = '/api/account/initiate-registration-from-appointment-reservation';
  const reserved = text('Your appointment is reserved');
  const completed = text('Almost there');
  const service = () => TestBed.inject(AppointmentService);

  // Tests below shift the clock by a day or more. Without this, a later test would start on the
  // shifted date.
  afterEach(() => vi.useRealTimers());

  /** Opens the reason step. */
  async function open(animals = '1 pet', faults = {}): Promise<void> {
    // Starts without a signed-in user. The practice is fetched before the faults are set, so a
    // fault meets the dialog and not the preparation.
    const app = await startApp(null);
    const veterinarian = await practiceOfLink('park-vets');
    await setFaults(faults);
    app.openDialog(AppointmentProcessExternalDialogComponent, { veterinarian });
    await button(animals).click();
    await next.click();
  }

  async function chooseTime(): Promise<void> {
    await choose('Reason for the visit', 'Consultation');
    await next.click();
    await pickTime();
    await next.click();
  }

  async function reserve(): Promise<void> {
    await button('Reserve').click();
    await button('Create account').click();
  }

  async function fillEverything(email: string): Promise<void> {
    await open();
    await chooseTime();
    await reserve();
    await fillPerson();
    await next.click();
    await fillDogLoginAndTerms(email);
  }

  it.each([
    [{ practiceOffline: true }, 'We can’t reach the practice online'],
    [
      { failingPath: '/api/appointments/reservation-options/*', failingStatus: 400 },
      'We couldn’t load any appointments',
    ],
  ])('cannot go on with %o', async (faults, message) => {
    await open('1 pet', faults);
    await expect.element(text(message)).toBeVisible();
    await expect.element(next).toBeDisabled();
  });

  it('reserves a slot for each animal, tells the practice’s time, and locks the species', async () => {
    await open('2 pets');
    // The spy still calls the real method; it only records the arguments. It has to be in place
    // before the Reserve button is pressed.
    const send = vi.spyOn(service(), 'reserveAppointment');
    await chooseTime();
    await expect.element(text('back-to-back appointments')).toBeVisible();
    await button('Reserve').click();
    // The practice is in London, the test in Los Angeles.
    await expect.element(page.getByText(/is holding .* at (09|1\d):\d\d/)).toBeVisible();
    // London is usually eight hours ahead of Los Angeles, so 09:30 at the practice reads 01:30
    // here.
    await expect.element(page.getByText(/In your time zone .* at 0[1-8]:\d\d/)).toBeVisible();
    await expect
      .element(head('Reserved until \\d\\d\\.\\d\\d\\.\\d{4} \\d\\d:\\d\\d'))
      .toBeVisible();
    // Two employees are free, with two slots each.
    expect(new Set(send.mock.calls[0][2].map(({ slotId }) => slotId)).size).toBe(4);

    await button('Create account').click();
    await fillPerson();
    await next.click();
    await fillDog('Toffee');
    // The slots were reserved for a certain kind of animal, so the second form arrives with the
    // species filled in and closed to changes.
    await expect.element(field('Species').nth(1)).toHaveValue('Dog');
    await expect.element(field('Species').nth(1)).toBeDisabled();
    await fillDog('Fudge', 1, true);
    // Renaming the first animal after the second has been filled in shows that the heading follows
    // the current entries.
    await field('Name').first().fill('Taffy');
    await next.click();
    await expect.element(head('Taffy \\| Fudge')).toBeVisible();
  });

  it.each([
    [409, 'has just been taken'],
    [503, 'couldn’t be booked'],
  ])('can go on after a reservation that failed with %i', async (failingStatus, message) => {
    await open('1 pet', { failingPath: RESERVE, failingStatus });
    await chooseTime();
    await button('Reserve').click();
    await expect.element(text(message)).toBeVisible();
    // The fault must be gone before the second attempt, or the same answer would return. Going
    // back also clears the old message, which is checked before the next press.
    await setFaults({});
    await back.click();
    // A time that was taken is not offered again.
    if (failingStatus === 409)
      await button(/^\d\d:\d\d/)
        .first()
        .click();
    await next.click();
    await expect.element(text(message)).not.toBeInTheDocument();
    await button('Reserve').click();
    await expect.element(reserved).toBeVisible();
  });

  it('reserves the next time after a taken one has left the offer', async () => {
    await open('1 pet', { failingPath: RESERVE, failingStatus: 409 });
    await chooseTime();
    await button('Reserve').click();
    await expect.element(text('has just been taken')).toBeVisible();
    await setFaults({});
    // The original method is bound before the spy replaces it. Looked up inside the mock, it would
    // be the mock itself and call itself without end.
    const load = service().getAppointmentReservationOptions.bind(service());
    vi.spyOn(service(), 'getAppointmentReservationOptions').mockImplementation((...query) =>
      load(...query).pipe(map((offer) => ({ ...offer, timeSlots: offer.timeSlots.slice(0, 99) }))),
    );
    // Coming back reloads the offer, now cut to its first 99 slots. The time picked before is
    // expected to be missing from it, so the dialog asks for another.
    comeBackAfter(0);
    await expect.element(text('no longer available')).toBeVisible();
    await freeDays.last().click();
    await button(/^\d\d:\d\d/)
      .last()
      .click();
    await next.click();
    await button('Reserve').click();
    await expect.element(reserved).toBeVisible();
  });

  it('reserves a time chosen before with the answer that has brought later months', async () => {
    await open();
    await choose('Reason for the visit', 'Consultation');
    await next.click();
    await pickTime();
    // Faults begin once a time has been picked, so just the later months fail to load. The first
    // answer, and the choice made from it, must survive that.
    await setFaults({ practiceOffline: true });
    await nextMonth.click();
    await nextMonth.click();
    const tryAgain = button('Try again');
    await expect.element(tryAgain).toBeVisible();
    await setFaults({});
    await tryAgain.click();
    // More than ten free days on show mean that the later month has arrived. The new answer has
    // replaced the first, and the old choice must still be reservable under its request id.
    await expect.element(freeDays.nth(10)).toBeVisible();
    await next.click();
    await button('Reserve').click();
    await expect.element(reserved).toBeVisible();
  });

  it('frees the slot on the way back, and goes back also when that fails', async () => {
    await open();
    await choose('Reason for the visit', 'Consultation');
    // Naming one employee leaves a single slot at the chosen time. Reserving it a second time can
    // succeed only if going back has released it.
    await choose('Who would you like to see?', 'Dr Oliver Reed');
    await next.click();
    await pickTime();
    await next.click();
    await button('Reserve').click();
    await expect.element(reserved).toBeVisible();
    await back.click();
    await next.click();
    // The only employee's only slot at that time.
    await button('Reserve').click();
    await expect.element(reserved).toBeVisible();

    // This time the release itself is refused. The newcomer must still reach the calendar, with
    // the earlier heads open to clicks.
    await setFaults({ failingPath: RESERVE, failingStatus: 503 });
    await back.click();
    await expect.element(button('Next month')).toBeVisible();
    await expect.element(head('Number of pets')).toBeEnabled();
  });

  it('lets nothing be reserved until the former reservation has been cancelled', async () => {
    await open();
    await chooseTime();
    await reserve();
    // A subject keeps the cancellation pending for as long as the test wants. Its emission stands
    // for the answer of the backend.
    const cancellation = new Subject<void>();
    vi.spyOn(service(), 'cancelAppointmentReservation').mockReturnValue(cancellation);
    await head('Date and time').click();
    // The buttons are blocked by an inert ancestor, which no matcher looks for, so the test polls
    // the DOM itself.
    await expect.poll(() => next.element().closest('[inert]')).not.toBeNull();
    cancellation.next();
    await next.click();
    await button('Reserve').click();
    await expect.element(reserved).toBeVisible();
  });

  const refuseRegistration = () =>
    vi
      .spyOn(TestBed.inject(AccountService), 'initiateRegistrationFromAppointmentReservation')
      .mockResolvedValueOnce({
        success: false,
        emailAlreadyInUse: false,
        reservationExpired: false,
      });
  // One answer is lost on its way, so the client cannot tell whether the registration went
  // through. The attempt after it is answered normally.
  const loseAnswer = () => setFaults({ failingPath: REGISTER, failingStatus: 504, lostAnswers: 1 });

  it.each([
    ['We couldn’t save this', refuseRegistration],
    ['we don’t know whether that worked', loseAnswer],
  ])('keeps the agreement through an address in use and “%s”', async (message, fail) => {
    await fillEverything('anna@example.org');
    await fail();
    await next.click();
    await expect.element(text(message)).toBeVisible();
    // The second attempt gets a real answer: the address is in use. Repeating it would change
    // nothing, so the way on stays closed until another address is entered.
    await next.click();
    await expect.element(text('open the link in the e-mail that we’ve sent you')).toBeVisible();
    await expect.element(next).toBeDisabled();

    await head('E-mail address and password').click();
    await field('E-mail address').fill(NEW_EMAIL);
    await next.click();
    // The agreement hangs on the reservation, which has stayed the same through both failures, so
    // it need not be given again.
    await expect.element(toggle('Privacy policy')).toBeChecked();
    await next.click();
    await expect.element(completed).toBeVisible();
    await expect.element(head('Date and time')).toBeDisabled();
  });

  it('offers to reserve again on the way back after the reservation has run out', async () => {
    await open();
    await chooseTime();
    await reserve();
    await back.click();
    await expect.element(reserved).toBeVisible();

    await button('Create account').click();
    // Moves the date alone, without the app being left and reopened. The reservation is past its
    // end when the newcomer steps back.
    vi.setSystemTime(Date.now() + DAY_MS);
    await back.click();
    await expect.element(button('Reserve')).toBeVisible();
    await expect.element(head('Reserved until')).not.toBeInTheDocument();
  });

  it.each([
    ['offers to reserve again', 1, button('Reserve')],
    ['asks for another time when that one has passed', 70, text('no longer available')],
  ])('%s after days', async (_, days, offered) => {
    await open();
    await chooseTime();
    await button('Reserve').click();
    await expect.element(reserved).toBeVisible();
    comeBackAfter(days);
    await expect.element(offered).toBeVisible();
    await expect.element(reserved).not.toBeInTheDocument();
  });

  it('asks before it gives up the reservation, whichever way the newcomer leaves', async () => {
    await open();
    await chooseTime();
    // dispatchEvent returns false when a handler has called preventDefault, which is how a page
    // asks the browser to confirm leaving.
    const leavesPage = () => dispatchEvent(new Event('beforeunload', { cancelable: true }));
    await reserve();
    const question = text('You’ll lose the reserved time');
    const ways: (() => unknown)[] = [
      () => userEvent.keyboard('{Escape}'),
      () => button('Close').first().click(),
    ];
    for (const leave of ways) {
      await leave();
      await expect.element(question).toBeVisible();
      // Declining must close the question and nothing else, so that the next way out starts from
      // the same state.
      await button('No').click();
      await expect.element(question).not.toBeInTheDocument();
    }
    expect(leavesPage()).toBe(false);
    await expect.element(field('First name')).toBeVisible();
    await userEvent.keyboard('{Escape}');
    await button('Yes').click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  });

  it('keeps what was entered through an expired reservation', async () => {
    await fillEverything(NEW_EMAIL);
    await setFaults({ reservationsExpire: true });
    await next.click();
    await expect.element(text('Your reservation has expired')).toBeVisible();
    await expect.element(head('Reserved until')).not.toBeInTheDocument();
    await back.click();
    await expect.element(button('Reserve')).toBeVisible();
    await expect.element(reserved).not.toBeInTheDocument();

    await setFaults({});
    // Opening an earlier step and reserving again gives a new reservation, while the forms keep
    // their entries, as the name of the dog shows.
    await head('Date and time').click();
    await next.click();
    await reserve();
    await next.click();
    await expect.element(head('Toffee')).toBeVisible();
    await next.click();
    await next.click();
    // The agreement was given for the expired reservation and has been reset with it, so both
    // toggles have to be set again.
    await toggle('Terms of use').click();
    await toggle('Privacy policy').click();
    await next.click();
    await expect.element(completed).toBeVisible();
  });
});
