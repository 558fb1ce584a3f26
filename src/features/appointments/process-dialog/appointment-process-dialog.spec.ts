/*
 * Walks through the booking dialog in a browser page against the demo backend, finding things by
 * their role and visible text. A typical test starts the app, opens the dialog with some answers
 * given, passes the reason, time and confirmation steps with shared helpers, and then reads the
 * stored appointments back by their message. That is why the typed message matters: it is the key
 * by which the booking is found again. Trouble comes from faults set in the demo world or from
 * spies on single methods, and each has to be in place before the request it is meant to hit.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, map } from 'rxjs';
import { type Locator, page } from 'vitest/browser';
import { AppointmentBackendService } from '#api/appointment';
import type { AppointmentTimeSlotModel } from '#api/appointment-records';
import { refuse, setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { button, choose, topDialog } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { DAY_MS, MINUTE_MS } from '#base/dates/durations';
import { PassingTime } from '#base/dates/passing-time';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AppointmentService } from '#core/contracts/appointment-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import type { ComponentInputs } from '#core/models/dialog-ref';
import { BackendSession } from '#core/services/backend-session';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import {
  appointments,
  back,
  confirm,
  loseSightOfBooking,
  freeDays,
  next,
  nextMonth,
  pickTime,
  practice,
} from '../testing/booking';
import AppointmentProcessDialogComponent from './appointment-process-dialog';

describe('appointment process dialog', () => {
  const OPTIONS_REFUSED = { failingPath: '/api/appointments/options', failingStatus: 400 };
  // The flags alone skip nothing. The dialog leaves a step out only when its answer is known too,
  // which is why open passes the animal and the practice along with them.
  const SKIP_BOTH = { skipPatientSelection: true, skipVeterinarianSelection: true };
  // Locators are looked up anew at each use, so they can be declared here, before any dialog
  // exists, and still find the element of the dialog that is open later.
  const note = page.getByRole('textbox', { name: /^Anything else/ });
  const booked = page.getByText('Your appointment is booked');
  const timeLost = page.getByText('no longer available', { exact: false });

  /** Resolves when what follows the return has loaded again. */
  async function returnToPage(): Promise<void> {
    // firstValueFrom subscribes at once. It has to stand before the simulated return, because a
    // signal sent before the subscription could be missed and the test would then wait forever.
    const returned = firstValueFrom(TestBed.inject(PassingTime).passed$);
    comeBackAfter(0);
    await returned;
    // The list is dropped; only the wait for this request counts, so that the reloads which began
    // with the return have had their time.
    await appointments('');
  }

  /** Opens the booking of Bello at the Park practice, on its reason step. */
  async function open(
    inputs: ComponentInputs<AppointmentProcessDialogComponent> = {},
    before?: () => Promise<unknown>,
  ) {
    const app = await startApp();
    const known = { patient: await app.patient('Bello'), veterinarian: await practice('Park') };
    // Runs when the app is up but the dialog is not open yet. A spy needs the running injector,
    // and the dialog's first request must already meet the spy or the fault.
    await before?.();
    // The given inputs come last and win over the defaults. A test can therefore take an answer
    // away, as with a patient of undefined, while the skip flags stay set.
    return app.openDialog(AppointmentProcessDialogComponent, {
      ...known,
      ...SKIP_BOTH,
      ...inputs,
    });
  }

  type ChangeOffer = (slots: AppointmentTimeSlotModel[]) => AppointmentTimeSlotModel[];

  /** Changes what the practice has free, from the next request on. */
  function changeOffer(change: ChangeOffer): void {
    const backend = TestBed.inject(AppointmentBackendService);
    // Taken before the spy replaces the method, since the mock would otherwise call itself without
    // end. The binding keeps the backend as its receiver.
    const load = backend.getAppointmentOptions.bind(backend);
    // The change runs on the slots of each answer, not once. A function that reads a variable, as
    // in openCalendar, can so give another offer at the next load without a second spy.
    vi.spyOn(backend, 'getAppointmentOptions').mockImplementation((...request) =>
      load(...request).pipe(
        map((options) => ({ ...options, timeSlots: change(options.timeSlots) })),
      ),
    );
  }

  // Needs the reason step in view and leaves it. The category is chosen each time because the step
  // cannot be left without one, even if the message is still there.
  async function giveReason(): Promise<void> {
    await choose('Reason for the visit', 'Consultation');
    await note.fill('Coughs');
    await next.click();
  }

  it('books animals of one species back to back, with the favourite employee first', async () => {
    const app = await startApp();
    const changes = vi.fn();
    app.openDialog(AppointmentProcessDialogComponent).events.appointmentChanges.subscribe(changes);
    await button('Rex').click();
    await expect.element(button('Mimi')).toBeDisabled();
    await expect.element(button('Coco')).not.toBeInTheDocument();
    await button(/^Bello$/).click();
    await next.click();
    await button(/^Park/).click();
    // The second press on the same practice must not undo the choice: the button still has to be
    // pressed afterwards.
    await button(/^Park/).click();
    await expect.element(button(/^Park/)).toHaveAttribute('aria-pressed', 'true');
    await next.click();
    await giveReason();
    await pickTime();
    await confirm();
    await expect.element(booked).toBeVisible();

    const [first, second] = await appointments('Coughs');
    expect(first).toMatchObject({
      patientId: (await app.patient('Rex')).patientId,
      veterinarianId: (await practice('Park')).id,
      employeeName: 'Dr Emily Hart',
    });
    expect(second.patientId).toBe((await app.patient('Bello')).patientId);
    // The two visits follow each other without a gap. If the first starts at 09:00, the second
    // starts at 09:15, which is 900,000 ms later.
    expect(Date.parse(second.startUtc) - Date.parse(first.startUtc)).toBe(15 * 60_000);
    // Both animals go out in one request, so listeners get one event for the pair and not one for
    // each animal.
    expect(changes).toHaveBeenCalledOnce();
  });

  it('says why no day is free for several animals when each could come alone', async () => {
    const app = await startApp();
    // Keeps the starts on the full hour. Visits of 15 minutes at 09:00 and 10:00 do not touch, so
    // two animals find no pair of adjoining times, while a single animal could take either.
    changeOffer((slots) => slots.filter(({ startUtc }) => startUtc.includes(':00:00')));
    const reason = page.getByText('time when 2 pets can be seen', { exact: false });
    app.openDialog(AppointmentProcessDialogComponent, { veterinarian: await practice('Park') });
    await button('Rex').click();
    await button(/^Bello$/).click();
    // The practice is given but its step is not skipped. One press leaves the animals, and the
    // other leaves the practice.
    await next.click();
    await next.click();
    await giveReason();
    await expect.element(reason).toBeVisible();
    // Later months, as the text says. For one animal, the calendar opens at the first free time again.
    for (let months = 0; months < 3; months++) await nextMonth.click();
    await button(/Who is the appointment for/).click();
    // Rex was chosen before, so this press takes him out again and leaves Bello alone.
    await button('Rex').click();
    await next.click();
    await next.click();
    await giveReason();
    await expect.element(freeDays.first()).toBeVisible();
    await expect.element(reason).not.toBeInTheDocument();
  });

  // No two months in a row are longer than 62 days, the length of July and August together. A
  // shifted time therefore lies at least two calendar months later: 10 January becomes 13 March,
  // or the 12th in a leap year.
  const inTwoMonths = (slot: AppointmentTimeSlotModel) => ({
    ...slot,
    startUtc: new Date(Date.parse(slot.startUtc) + 62 * DAY_MS).toISOString(),
  });

  it.each<[string, ChangeOffer, Locator]>([
    ['opens the calendar at the first free time', (all) => all.map(inTwoMonths), freeDays.first()],
    [
      'says that no free time is known',
      () => [],
      page.getByText('no free appointment', { exact: false }),
    ],
  ])('%s', async (_, change, expected) => {
    // The change is wrapped in a function because it needs the started app. Called directly in the
    // argument list, it would run before startApp.
    await open({}, async () => changeOffer(change));
    await giveReason();
    await expect.element(expected).toBeVisible();
  });

  /** The grid shows some days of the months before and after, too. */
  const freeDayOf = (month: string) =>
    button(new RegExp(`${month.split(' ')[0]} \\d+, available`)).first();

  it('stays at the month to which the owner has paged, until another vet has no time then', async () => {
    // Dr Emily Hart keeps only her times of the next seven days, and everybody else keeps all of
    // theirs. A later month can so be free for one vet and empty for the other.
    const isSeen = ({ employeeName, startUtc }: AppointmentTimeSlotModel) =>
      employeeName !== 'Dr Emily Hart' || Date.parse(startUtc) < Date.now() + 7 * DAY_MS;
    await open({}, async () => changeOffer((slots) => slots.filter(isSeen)));
    await giveReason();
    const shown = page.getByRole('grid');
    const present = shown.element().ariaLabel;
    await nextMonth.click();
    // Waits until the paging is on screen. Read too early, the next line would take the name of
    // the old month for that of the new one.
    await expect.element(shown).not.toHaveAccessibleName(present ?? '');
    const paged = shown.element().ariaLabel ?? '';
    await expect.element(freeDayOf(paged)).toBeVisible();
    // The order matters. Dr Reed has times in the paged month, so the view stays there; Dr Hart
    // has none and pulls it back to the first month; when Dr Reed is chosen again, the view stays
    // where it now is, as the paging has been given up.
    for (const [employee, month] of [
      ['Dr Oliver Reed', paged],
      ['Dr Emily Hart', present],
      ['Dr Oliver Reed', present],
    ]) {
      await back.click();
      await choose('Who would you like to see?', employee ?? '');
      await next.click();
      await expect.element(shown).toHaveAccessibleName(month ?? '');
    }
  });

  it('shows the first free time again after that of a vet who has none before', async () => {
    const change = (slot: AppointmentTimeSlotModel) =>
      slot.employeeName === 'Dr Emily Hart' ? inTwoMonths(slot) : slot;
    await open({}, async () => changeOffer((slots) => slots.map(change)));
    await giveReason();
    const shown = page.getByRole('grid');
    // The month of the first free time of any vet. Only Dr Hart's times were moved away, so this
    // month belongs to the others.
    const first = shown.element().ariaLabel ?? '';
    await freeDays.first().click();
    await back.click();
    await choose('Who would you like to see?', 'Dr Emily Hart');
    await next.click();
    await expect.element(shown).not.toHaveAccessibleName(first);
    // The day that was opened for the other vets must not stay open in the month to which the
    // calendar has jumped.
    await expect.element(page.getByRole('button', { expanded: true })).not.toBeInTheDocument();
    await back.click();
    await choose('Who would you like to see?', 'Anyone available');
    await next.click();
    await expect.element(shown).toHaveAccessibleName(first);
  });

  /** The returned function takes a month's free times out of the offer, and gives back those of the one before. */
  async function openCalendar(): Promise<(month: string) => Promise<void>> {
    // isFree reads this variable at each load, so a new value changes the following answer while
    // the spy stays the same.
    let fullMonth = '';
    // Has to give the same wording as the accessible name of the grid, such as "March 2030",
    // because the tests hand that name over as the month to fill. Taking format out of its object
    // is fine, as the getter returns a bound function.
    const { format } = new Intl.DateTimeFormat('en', { month: 'long', year: 'numeric' });
    const isFree = ({ startUtc }: AppointmentTimeSlotModel) =>
      format(new Date(startUtc)) !== fullMonth;
    await open({}, async () => changeOffer((slots) => slots.filter(isFree)));
    await giveReason();
    return (month) => {
      // Set before the return to the page, as the reload which the return starts is what applies
      // it.
      fullMonth = month;
      return returnToPage();
    };
  }

  it('stays at the month in view when that loses its last free time', async () => {
    const fillMonth = await openCalendar();
    const shown = page.getByRole('grid');
    const first = shown.element().ariaLabel ?? '';
    await nextMonth.click();
    await expect.element(shown).not.toHaveAccessibleName(first);
    const month = shown.element().ariaLabel ?? '';
    // Makes sure that the month had free days at first. Without this, the check after the month is
    // filled could pass on a calendar that has not loaded yet.
    await expect.element(freeDayOf(month)).toBeVisible();
    await fillMonth(month);
    await expect.element(freeDayOf(month)).not.toBeInTheDocument();
    await expect.element(shown).toHaveAccessibleName(month);
    // Leaving the step and coming back ends the stay at the empty month, and the calendar opens at
    // the first free time again.
    await back.click();
    await next.click();
    await expect.element(shown).toHaveAccessibleName(first);
  });

  it('stays at the month of a chosen time while that is not free', async () => {
    const fillMonth = await openCalendar();
    await pickTime();
    const shown = page.getByRole('grid');
    const chosen = shown.element().ariaLabel ?? '';
    await fillMonth(chosen);
    await expect.element(timeLost).toBeVisible();
    await expect.element(shown).toHaveAccessibleName(chosen);
    // Gives the month back. The choice was kept while it was not free, so the message goes away
    // without a new pick.
    await fillMonth('');
    await expect.element(timeLost).not.toBeInTheDocument();
    await expect.element(shown).toHaveAccessibleName(chosen);
  });

  it('shows the days above their times when a week opens', async () => {
    await open();
    await giveReason();
    await nextMonth.click();
    await freeDays.nth(10).click();
    const weekday = page.getByText('Wed', { exact: true }).element().getBoundingClientRect();
    const day = page
      .getByRole('button', { name: /Wednesday/, expanded: true })
      .element()
      .getBoundingClientRect();
    // Both boxes are measured in the viewport. If the weekday row ends at 120 pixels, a day that
    // begins at 100 has been scrolled underneath it and fails here.
    expect(day.top).toBeGreaterThanOrEqual(weekday.bottom);
  });

  it('books the employee who was chosen after the time', async () => {
    await open();
    await giveReason();
    await pickTime();
    await button(/What’s it about/).click();
    await choose('Who would you like to see?', 'Dr Oliver Reed');
    await next.click();
    // The other employee's entry has another id, so the time has to be chosen again.
    await expect.element(next).toBeDisabled();
    await button(/^\d\d:\d\d/)
      .last()
      .click();
    await confirm();
    await expect.element(booked).toBeVisible();
    // Matching against a list also checks its length, so this proves that there is one appointment
    // as well as who holds it.
    expect(await appointments('Coughs')).toMatchObject([{ employeeName: 'Dr Oliver Reed' }]);
  });

  it('offers the present time of the appointment that is being moved', async () => {
    const app = await startApp();
    const patient = await app.patient('Bello');
    // Serves for the first booking and for the move. In both, the steps for animal and practice
    // are skipped, so that the dialog opens at the reason.
    const book = async (inputs: ComponentInputs<AppointmentProcessDialogComponent>) => {
      const dialog = app.openDialog(AppointmentProcessDialogComponent, inputs);
      await choose('Reason for the visit', 'Consultation');
      // The other employee would be free at that time anyway.
      await choose('Who would you like to see?', 'Dr Oliver Reed');
      await note.fill('Coughs');
      await next.click();
      await pickTime();
      await confirm();
      await expect.element(booked).toBeVisible();
      // Closed so that the locators of the second run find one dialog only.
      dialog.instance.close();
      const [appointment] = await appointments('Coughs');
      return appointment;
    };
    const appointment = await book({ patient, veterinarian: await practice('Park'), ...SKIP_BOTH });
    const moved = await book({ reschedule: { appointment, patient } });
    expect(moved.id).not.toBe(appointment.id);
    // pickTime makes the same choice in both runs. The start is equal only if the slot held by the
    // old appointment was on offer for the move; the new id shows that something was booked at
    // all.
    expect(moved.startUtc).toBe(appointment.startUtc);
  });

  it('keeps the time but not the other employees when the choice narrows', async () => {
    await open();
    await giveReason();
    await pickTime();
    await button(/What’s it about/).click();
    await choose('Who would you like to see?', 'Dr Emily Hart');
    await next.click();
    // A spy without a replacement: the calls still reach the backend and are merely counted.
    const change = vi.spyOn(TestBed.inject(AppointmentBackendService), 'change');
    await setFaults({ failingPath: '/api/appointments/change', failingStatus: 409 });
    await confirm();
    await expect.element(page.getByText('has just been taken', { exact: false })).toBeVisible();
    // The time was first picked for anyone and then narrowed to Dr Hart. A second call would mean
    // that another employee's slot was tried after the refusal.
    expect(change).toHaveBeenCalledOnce();

    const time = page.getByRole('button', { pressed: true });
    await back.click();
    await expect.element(timeLost).toBeVisible();
    await expect.element(time).not.toBeInTheDocument();
    await expect.element(next).toBeDisabled();
    // The next one is not taken.
    await pickTime();
    // Goes on and back once, to show that the newly picked time survives leaving the step. The
    // refused one did not.
    await next.click();
    await back.click();
    await expect.element(time).toBeVisible();
  });

  describe('when the owner comes back to it', () => {
    // The last value of a row tells whether the booking can go on after the return.
    it.each<[string, (slot: AppointmentTimeSlotModel) => boolean, boolean]>([
      ['keeps the time while somebody is free', (one) => one.employeeName.endsWith('Reed'), true],
      ['says that the time is gone', () => false, false],
    ])('%s', async (_, isFree, isKept) => {
      await open();
      await giveReason();
      await pickTime();
      await next.click();
      await expect.element(next).toBeEnabled();
      // The dialog is already open and has its times, so the new offer is not seen until the
      // return makes it load again.
      changeOffer((slots) => slots.filter(isFree));
      await returnToPage();
      if (isKept) {
        await next.click();
        await button('Book appointment', topDialog).click();
        await expect.element(booked).toBeVisible();
        // The time was picked while both employees were free. With Dr Reed alone left at it, the
        // choice stands and the booking goes to him.
        expect(await appointments('Coughs')).toMatchObject([{ employeeName: 'Dr Oliver Reed' }]);
        return;
      }
      // Nobody pressed back. The dialog itself returns to the time step, as the later steps need a
      // chosen time.
      await expect.element(timeLost).toBeVisible();
      await expect.element(next).toBeDisabled();
      await back.click();
      await expect.element(note).toHaveValue('Coughs');
      await expect.element(next).toBeEnabled();
    });

    it('offers no time that has passed, also without an answer', async () => {
      await open();
      await giveReason();
      await pickTime();
      await next.click();
      // With the reload refused, no new offer can take the time away. It has to disappear because
      // it has passed, judged from what was loaded earlier.
      await refuse('/api/appointments/options');
      comeBackAfter(70);
      await expect.element(timeLost).toBeVisible();
      await expect.element(page.getByRole('button', { pressed: true })).not.toBeInTheDocument();
    });
  });

  it('books a long visit right after a short one of the same animal', async () => {
    const app = await startApp();
    const [patient, { id: veterinarianId }] = [
      await app.patient('Bello'),
      await practice('Harbor'),
    ];
    const service = TestBed.inject(AppointmentService);
    // Hours beyond 23 roll over to later days, so 24 gives the coming local midnight. With 1 and
    // 15 the range covers fourteen whole days from tomorrow on.
    const [start, end] = [1, 15].map((days) => new Date(new Date().setHours(24 * days, 0, 0, 0)));
    const { timeSlots } = await firstValueFrom(
      service.getAppointmentsOptions(veterinarianId, start, end, [patient], []),
    );
    const minutesOf = (slot: AppointmentTimeSlotModel) =>
      (Date.parse(slot.endUtc) - Date.parse(slot.startUtc)) / MINUTE_MS;
    // The first time of a practice's morning can be taken meanwhile.
    const short = timeSlots.findLast((slot) => minutesOf(slot) === 15);
    // Looks for the slot that begins exactly where the short one ends: after 10:00 to 10:15, one
    // that starts at 10:15.
    const long = timeSlots.find(({ startUtc }) => startUtc === short?.endUtc);
    expect(long && minutesOf(long)).toBe(45);
    // The short visit is booked first, so the long one is requested when its neighbour is already
    // taken by the same animal.
    for (const slot of [short, long]) {
      const slots = slot ? [slot] : [];
      const request = { slot: { slotGroups: [{ slots }] }, reason: '', veterinarianId };
      const patientIds = [patient.patientId ?? ''];
      const booking = service.makeOrRescheduleAppointment({ ...request, patientIds });
      expect((await firstValueFrom(booking)).created).toHaveLength(1);
    }
  });

  it('says that another device has cancelled the appointment to move', async () => {
    const app = await startApp();
    const [appointment] = await appointments('Change of dressing');
    const patient = await app.patient('Bello');
    app.openDialog(AppointmentProcessDialogComponent, { reschedule: { appointment, patient } });
    // The reason of the moved appointment is filled in already, so the step can be left at once.
    await next.click();
    await pickTime();
    const { id: appointmentToDelete, veterinarianId } = appointment;
    // Goes straight to the backend and past AppointmentService, as another device would. The
    // dialog goes on holding the appointment that no longer exists.
    await TestBed.inject(BackendSession).promise((...session) =>
      TestBed.inject(AppointmentBackendService).change(
        { veterinarianId, appointmentsToCancel: [{ appointmentToDelete }] },
        ...session,
      ),
    );
    await confirm();
    await expect
      .element(page.getByText('has been moved or cancelled', { exact: false }))
      .toBeVisible();
  });

  it('can be sent again after a refusal', async () => {
    await open();
    await giveReason();
    await pickTime();
    await refuse('/api/appointments/change');
    await confirm();
    await expect.element(page.getByText('couldn’t be booked', { exact: false })).toBeVisible();
    await setFaults({});
    // Nothing is picked again. After a refusal that is not about the slot, the chosen time stays
    // and the same booking can be sent once more.
    await back.click();
    await button(/^Book appointment$/).click();
    await expect.element(booked).toBeVisible();
    expect(await appointments('Coughs')).toHaveLength(1);
  });

  describe('when the answer to the booking is lost', () => {
    const CHANGE = '/api/appointments/change';
    const notKnown = page.getByText('don’t know yet whether', { exact: false });

    // Stops before the confirmation, so that faults set afterwards hit the booking and not the
    // loading of the times.
    async function openAtTime() {
      await open();
      await giveReason();
      await pickTime();
    }

    // On a broken connection the browser repeats the request by itself, and is refused.
    it.each([0, 504])('books once, with one employee: %d', async (failingStatus) => {
      await openAtTime();
      await setFaults({ failingPath: CHANGE, failingStatus, lostAnswers: 1 });
      await confirm();
      await expect.element(booked).toBeVisible();
      // One entry rules out both a repeated booking and a second one with the other employee at
      // the same time.
      expect(await appointments('Coughs')).toHaveLength(1);
    });

    it.each([
      ['when it is sent again', false],
      ['when a try without a network came between', true],
    ])('does not know when nobody can look, and books nothing twice %s', async (_, isOffline) => {
      // Uses the time that is still chosen; a new pick would hide whether the dialog has kept it.
      const sendAgain = async () => {
        await back.click();
        await button(/^Book appointment$/).click();
      };
      await openAtTime();
      await loseSightOfBooking();
      await confirm();
      await expect.element(notKnown).toBeVisible();
      if (isOffline) {
        const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
        // Restores the getter also when an expectation fails before the line below that does so,
        // since navigator is shared with the tests that follow.
        onTestFinished(() => void onLine.mockRestore());
        await setFaults({ failingPath: CHANGE, failingStatus: 0 });
        await sendAgain();
        // The try without a network says nothing about the first one. The message must stay "not
        // known" and not turn into a plain failure.
        await expect.element(notKnown).toBeVisible();
        onLine.mockRestore();
        await setFaults({});
      }
      // What she may have booked is not free any more, but the other employee still is.
      await returnToPage();
      await sendAgain();
      await expect.element(booked).toBeVisible();
      expect(await appointments('Coughs')).toHaveLength(1);
    });

    it.each([
      ['that only cannot be read', { failingPath: '/api/appointments/flat' }, booked],
      ['whose answer was lost', { failingPath: CHANGE, lostAnswers: 1 }, booked],
      ['that nobody can look for', { failingPath: '/api/appointments/*' }, notKnown],
    ])('shows no error dialog over a booking %s', async (_, faults, outcome) => {
      await openAtTime();
      // Awaited before the faults are set, so that whatever this call loads is there in time. An
      // unwanted error dialog could otherwise appear after the last check.
      await TestBed.inject(ERROR_DIALOG)();
      await setFaults({ ...faults, failingStatus: 500 });
      await confirm();
      await expect.element(outcome).toBeVisible();
      await expect.element(button('OK')).not.toBeInTheDocument();
    });

    it('has the screens load again when the owner leaves it open whether it is booked', async () => {
      await openAtTime();
      const changed = vi.fn();
      TestBed.inject(ApplicationStateService).subscribeToEvent(AppointmentChangedEvent, changed);
      await loseSightOfBooking();
      await confirm();
      await expect.element(notKnown).toBeVisible();
      // While the dialog is open the owner can still try again, so nothing is announced. The event
      // comes with the closing, and comes once.
      expect(changed).not.toHaveBeenCalled();
      await button('Close').first().click();
      expect(changed).toHaveBeenCalledOnce();
    });

    it('says when only some of the animals are booked', async () => {
      const app = await startApp();
      app.openDialog(AppointmentProcessDialogComponent, { veterinarian: await practice('Park') });
      await button('Rex').click();
      await button(/^Bello$/).click();
      await next.click();
      await next.click();
      await giveReason();
      await pickTime();
      const backend = TestBed.inject(AppointmentBackendService);
      // The real method, kept before the spy takes its place, as in changeOffer.
      const change = backend.change.bind(backend);
      // Cuts the request down to the first animal. The backend then stores one of two appointments
      // and its answer is lost, so the dialog can learn of the gap only by looking.
      vi.spyOn(backend, 'change').mockImplementation((body, ...session) =>
        change(
          { ...body, appointmentsToCreate: body.appointmentsToCreate?.slice(0, 1) },
          ...session,
        ),
      );
      await setFaults({ failingPath: CHANGE, failingStatus: 504, lostAnswers: 1 });
      await confirm();
      await expect
        .element(page.getByText('Only some of your pets', { exact: false }))
        .toBeVisible();
      // With one of the two animals booked, the way back to sending the whole request again is
      // closed.
      await expect.element(back).not.toBeInTheDocument();
      expect(await appointments('Coughs')).toHaveLength(1);
    });
  });

  it('keeps the message when an animal is added, but asks anew at another practice', async () => {
    await open({ skipPatientSelection: false, skipVeterinarianSelection: false });
    await next.click();
    await next.click();
    await giveReason();
    await button(/Who is the appointment for/).click();
    await button('Rex').click();
    await next.click();
    await next.click();
    await expect.element(note).toHaveValue('Coughs');
    // The message was carried over to the new set of animals, but the category was not, and the
    // step cannot be left without it.
    await expect.element(next).toBeDisabled();
    await giveReason();
    await button(/At which practice/).click();
    await button(/^Old Mill/).click();
    await next.click();
    await expect
      .element(page.getByText('couldn’t load any appointments', { exact: false }))
      .toBeVisible();
    await expect.element(next).toBeDisabled();
    await back.click();
    await button(/^Harbor/).click();
    await next.click();
    // The message belongs to the practice for which it was typed, so another practice starts with
    // an empty field.
    await expect.element(note).toHaveValue('');
    await expect.element(next).toBeDisabled();
  });

  it('shows the opening hours in place of the form when the practice is offline', async () => {
    await open({}, () => setFaults({ practiceOffline: true }));
    await expect
      .element(page.getByText('can’t reach the practice', { exact: false }))
      .toBeVisible();
    // One weekday stands for the whole list of opening hours.
    await expect.element(page.getByText('Sunday')).toBeVisible();
    await expect.element(note).not.toBeInTheDocument();
    await expect.element(next).toBeDisabled();
  });

  it('asks again after a failed preload', async () => {
    // The fault is set before the dialog opens and so meets its very first request for options.
    await open({}, () =>
      setFaults({ ...OPTIONS_REFUSED, failingPath: '/api/appointments/options/*' }),
    );
    await expect.element(page.getByRole('alert')).toBeVisible();
    await setFaults({});
    await button('Try again').click();
    await expect.element(note).toBeVisible();
  });

  it('keeps the typed reason when the lists of animals and practices come late', async () => {
    const app = await startApp();
    const [bello, park] = [await app.patient('Bello'), await practice('Park')];
    // Holds both lists back until the test resolves it, which fixes the order: first the owner
    // types, then the lists arrive.
    const late = Promise.withResolvers<null>();
    vi.spyOn(TestBed.inject(VeterinarianService), 'getVeterinarians').mockReturnValue(
      late.promise.then(() => [park]),
    );
    vi.spyOn(TestBed.inject(PatientService), 'getPatientsWithFilter').mockReturnValue(
      late.promise.then(() => [bello]),
    );
    // Set up before the dialog opens, so that its first request is counted too.
    const options = vi.spyOn(TestBed.inject(AppointmentService), 'getAppointmentsOptions');
    app.openDialog(AppointmentProcessDialogComponent, {
      ...SKIP_BOTH,
      patientId: bello.patientId,
      veterinarianId: park.id,
    });
    // Waits for the field, so it also shows that the form can be used while both lists are still
    // pending.
    await note.fill('Coughs');
    late.resolve(null);
    await choose('Reason for the visit', 'Consultation');
    await expect.element(note).toHaveValue('Coughs');
    // Only ids were passed in. When the lists supply the matching animal and practice, the options
    // must not be requested a second time.
    expect(options).toHaveBeenCalledOnce();
  });

  it('takes animal, practice, reason and link from a medication plan', async () => {
    const app = await startApp();
    const { patientId } = await app.patient('Bello');
    const [plan] = await TestBed.inject(MedicationPlanService).getMedicationPlansByPatientIds([
      patientId ?? '',
    ]);
    // Neither animal nor practice is passed. Both steps are left out because the plan names them,
    // although no skip flag is set.
    app.openDialog(AppointmentProcessDialogComponent, {
      plan,
      patient: undefined,
      skipPatientSelection: false,
    });
    const reason = `Collecting medication: ${plan.medication?.text}`;
    await expect.element(note).toHaveValue(reason);
    // One press leads from the reason to the times, so the category must have been filled in from
    // the plan as well.
    await next.click();
    await pickTime();
    await confirm();
    await expect.element(booked).toBeVisible();

    const [appointment] = await appointments(reason);
    expect(appointment).toMatchObject({ patientId, category: 'Medication pick-up' });
    const references = TestBed.inject(AppointmentService).getAppointmentReferences(appointment.id);
    expect(Object.keys((await firstValueFrom(references)).referencedPlans)).toEqual([plan.id]);
  });

  it.each([
    ['books no second appointment for a plan', {}, 'There’s already an appointment for this', 1],
    [
      'books for a plan also when nobody knows whether it has an appointment',
      { failingPath: '/api/plan/get-by-ids', failingStatus: 500 },
      'Your appointment is booked',
      2,
    ],
  ])('%s', async (_, faults, outcome, count) => {
    const app = await startApp();
    const { patientId } = await app.patient('Bello');
    const [plan] = await TestBed.inject(MedicationPlanService).getMedicationPlansByPatientIds([
      patientId ?? '',
    ]);
    // The caller says which of the day's times to take. The first run takes the first and the
    // second run the last, so that the second is not stopped merely by a taken slot.
    const bookFor = async (time: Locator) => {
      const dialog = app.openDialog(AppointmentProcessDialogComponent, { plan });
      await expect.element(next).toBeEnabled();
      await note.fill('Coughs');
      await next.click();
      await pickTime();
      await time.click();
      await confirm();
      // Returned so that the first dialog can be closed before the second one opens with the same
      // plan object.
      return dialog;
    };
    const times = button(/^\d\d:\d\d/);
    const { instance } = await bookFor(times.first());
    await expect.element(booked).toBeVisible();
    instance.close();
    // As another device does, whose plan has no appointment yet.
    await setFaults(faults);
    await bookFor(times.last());
    await expect.element(page.getByText(outcome, { exact: false })).toBeVisible();
    await expect.element(button('OK')).not.toBeInTheDocument();
    expect(await appointments('Coughs')).toHaveLength(count);
  });

  it.each([OPTIONS_REFUSED, { practiceOffline: true }])(
    'says that a further month is missing, and loads it on request: %j',
    async (faults) => {
      await open();
      await giveReason();
      // Set after the calendar has opened, so the first months are there and only the later ones
      // fail.
      await setFaults(faults);
      for (let month = 0; month < 3; month++) await nextMonth.click();
      await expect.element(page.getByRole('alert')).toBeVisible();
      await setFaults({});
      await button('Try again').click();
      // elements() gives a snapshot and does not wait, so the count is polled until the month has
      // arrived.
      await expect.poll(() => freeDays.elements().length).toBeGreaterThan(15);
      await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
    },
  );

  it('moves one step when a button is pressed twice before the next render', async () => {
    // Native clicks run in the same task, with no render between them. Two awaited locator clicks
    // would give the dialog time to move on after the first.
    const pressTwice = (pressed: Locator) => {
      const element = pressed.element() as HTMLElement;
      element.click();
      element.click();
    };
    await open();
    await choose('Reason for the visit', 'Consultation');
    await expect.element(next).toBeEnabled();
    pressTwice(next);
    // The calendar is in view, so the two presses led one step ahead; a step counted twice would
    // have passed it.
    await expect.element(nextMonth).toBeVisible();
    pressTwice(back);
    await expect.element(note).toBeVisible();
  });

  it('does not skip a step whose answer the caller lacks', async () => {
    // Overrides the known animal while its skip flag stays true, which is the case under test.
    await open({ patient: undefined });
    await expect
      .element(page.getByRole('heading', { name: /Who is the appointment for/ }))
      .toHaveAttribute('aria-current', 'step');
    await expect.element(next).toBeDisabled();
    // The practice is known and its flag is set, so that step is still left out. The two steps are
    // decided independently.
    await expect.element(button(/At which practice/)).not.toBeInTheDocument();
  });

  it('shows the name of a practice as text in the summary', async () => {
    const app = await startApp();
    const veterinarian = { ...(await practice('Park')), clinicName: 'Paws <i>&</i> Claws' };
    const { patientId } = await app.patient('Bello');
    app.openDialog(AppointmentProcessDialogComponent, { ...SKIP_BOTH, patientId, veterinarian });
    await giveReason();
    await pickTime();
    await confirm();
    // If the name were rendered as markup, the tags would be missing from the text and this would
    // not match.
    await expect
      .element(page.getByText('Paws <i>&</i> Claws is expecting Bello', { exact: false }))
      .toBeVisible();
  });
});
