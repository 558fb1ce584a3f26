/*
 * Drives the medication dialog through the rendered screen and checks what it shows of a
 * medication, and how it follows plans, doses and appointments that change while it is open. The
 * tests get a plans group by medication name from the app that beforeEach starts, and open the
 * dialog on it. Changes then come from clicks, from service calls that play another device, or
 * from raised events. Faults are set after the group is loaded, so that the loading itself still
 * succeeds. Expectations on elements retry until the screen has caught up, whereas plain
 * expectations need such a wait before them.
 */
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import type { AppointmentModel } from '#api/appointment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import type { MedicationDto } from '#api/medication';
import { refuse, setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { button, choose, dialog, field, NOT_SAVED, text } from '#app/testing/screen';
import { startApp, type TestApp } from '#app/testing/start-app';
import { travelTo } from '#app/testing/travel-to';
import { addToDate } from '#base/dates/calendar';
import { PassingTime } from '#base/dates/passing-time';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { PatientService } from '#core/contracts/patient-service';
import { day, raiseAppointmentChange } from '../../testing/plan-screens';
import MedicationAssignmentDetailsComponent from '../assignment-details/medication-assignment-details';
import {
  loadGroup,
  replacePlanElsewhere,
  WITH_DATABASE,
  WITH_PLAN,
} from '../testing/medication-screens';
import MedicationDetailsComponent from './medication-details';

/**
 * The pattern is open at the end because a tab can carry a count after its label, as the pill on
 * "Past" does.
 */
const tab = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
/**
 * A locator searches anew on each use, so one constant can serve all tests. It finds dose tiles by
 * their route, which means the medication under test has to be one that is given by mouth.
 */
const tiles = page.getByRole('button', { name: /by mouth/ });

describe('medication details', () => {
  let app: TestApp;

  beforeEach(async () => {
    app = await startApp();
  });

  // Waits for the "Document" button, so that the dialog has rendered before a test goes on. The
  // group returned is the very object the dialog was given, so a test can alter it or compare the
  // screen with it.
  async function open(name: string, changes?: Partial<MedicationDto>) {
    const group = await loadGroup(app, name, changes);
    app.openDialog(MedicationDetailsComponent, { medicationPlansGroup: group });
    await expect.element(button('Document')).toBeVisible();
    return group;
  }

  // The first click asks for the confirmation and the second one gives it. The method returns
  // without waiting for the removal, so callers have to wait for its result on the screen.
  async function deletePlan(): Promise<void> {
    await button('Delete reminder').click();
    await button('Delete').click();
  }

  it('shows the instructions and the note for the owner, but no internal note and no database', async () => {
    await open(WITH_PLAN);
    await expect.element(text('Keep the tablets in a dry place.')).toBeVisible();
    await expect.element(text('three times a day, by mouth')).toBeVisible();
    // The absent texts are checked after the visible ones, when the dialog is known to have
    // rendered its content; earlier, the checks could pass on an empty screen.
    await expect.element(text('smaller package')).not.toBeInTheDocument();
    await expect.element(text('What is it for?')).not.toBeInTheDocument();
  });

  // Midnight UTC on 15 January is 16:00 on the 14th in Los Angeles, so a date formatted in local
  // time would read 14/01/2026.
  it('shows a day of treatment that is stored as midnight in UTC as that day, west of Greenwich', async () => {
    await travelTo('America/Los_Angeles');
    await open(WITH_PLAN, { treatmentDateUtc: '2026-01-15T00:00:00.000Z' });
    await expect.element(text('15/01/2026')).toBeVisible();
  });

  it.each(['Maropitant 10 mg/ml, solution for injection', 'Prednisolone 5 mg'])(
    'offers no reminder for %s, which was given on site or is completed',
    async (name) => {
      await open(name);
      await expect.element(page.getByRole('button', { name: /reminder/ })).not.toBeInTheDocument();
    },
  );

  it('offers to change and to stop a plan that runs after a completed one', async () => {
    const group = await loadGroup(app, WITH_PLAN);
    // Recording every dose of the active plan is what completes it, so that the plan set next has
    // a completed one before it.
    for (const { id } of group.getActivePlan()?.assignments ?? []) {
      await TestBed.inject(MedicationPlanService).performAssignment(id, new Date());
    }
    await replacePlanElsewhere(group, { dates: [addToDate(new Date(), 'day', 9)] });
    await open(WITH_PLAN);
    await expect.element(button('Edit reminder')).toBeVisible();
    await expect.element(button('Delete reminder')).toBeVisible();
  });

  it('follows the appointment after a completed plan, and offers to book one without', async () => {
    const { plans } = await open('Prednisolone 5 mg');
    const appointment = {
      id: 'follow-up',
      startUtc: '2027-01-05T09:30:00.000Z',
    } as AppointmentModel;
    // The linkage names the plan by id and type, since the dialog ignores appointment events that
    // are not for its completed plan.
    raiseAppointmentChange({
      created: [appointment],
      appointmentLinkageModels: [{ id: plans[0].id, typeIdentifier: AppointmentLinkageType.Plan }],
    });
    await expect.element(button('Appointment on 05/01/2027 | 09:30')).toBeVisible();

    // The cancellation carries no linkage to the plan, only the appointment itself, so the dialog
    // has to recognise it by the appointment it was given before.
    raiseAppointmentChange({
      cancelledAppointmentIds: [appointment.id],
      canceled: [{ ...appointment, hasBeenCanceled: true }],
    });
    await button('Book appointment').click();
    // A plain query on the document does not wait, so it is polled until the booking dialog has
    // been added.
    await expect
      .poll(() => document.querySelector('kal-appointment-process-dialog'))
      .not.toBeNull();
  });

  it('marks the weight range of the animal, whose name is no markup', async () => {
    const group = await open(WITH_DATABASE);
    // The name is replaced on this one object after opening. That is early enough, because the
    // weight line is first built when a chosen field of application brings in the weight ranges.
    Object.defineProperty(group.patient, 'name', { value: '<i>Bello' });
    await choose('What is it for?', 'Pain after surgery');
    // The line break between range and weight adds no characters, so both texts join up. The tag
    // appearing literally in the text shows that it was escaped rather than rendered.
    await expect
      .element(text('<i>Bello: 18.400 kg'))
      .toHaveTextContent('10 - 20 kg<i>Bello: 18.400 kg');
    await expect.element(text('8 hours')).toBeVisible();
  });

  it('marks one range for an animal on the limit of two', async () => {
    // 20 kg is the upper limit of one range and the lower limit of the next. Were both marked, the
    // locator below would match two cells and the expectation would fail.
    const weights = [{ valueInKilograms: 20, value: 20, timeStampUtc: '2026-01-15T12:00:00.000Z' }];
    vi.spyOn(TestBed.inject(PatientService), 'getWeights').mockResolvedValue(weights as never);
    await open(WITH_DATABASE);
    await choose('What is it for?', 'Pain after surgery');
    await expect.element(text('Bello: 20.000 kg')).toHaveTextContent('10 - 20 kgBello: 20.000 kg');
  });

  it.each([
    ['typed', 'Axolotl', 'We have no dosage for Bello’s species (Axolotl)'],
    ['missing', '', 'We have no dosage for Bello, because the species is missing'],
  ])(
    'offers no dosage of other species where the species is %s',
    async (_, speciesText, reason) => {
      const group = await loadGroup(app, WITH_DATABASE);
      // Both cases lack an id and a key, so the free text alone decides between the two warnings.
      // The fields are set before the dialog opens, as the panel starts to load at once.
      const species = { speciesId: null, speciesResourceKey: null, speciesText };
      for (const [name, value] of Object.entries(species)) {
        Object.defineProperty(group.patient, name, { value });
      }
      app.openDialog(MedicationDetailsComponent, { medicationPlansGroup: group });
      await expect.element(text(reason)).toBeVisible();
      await expect.element(field('What is it for?')).not.toBeInTheDocument();
    },
  );

  it('has no panel when the product cannot be loaded, and says so when the weights cannot', async () => {
    const group = await loadGroup(app, WITH_DATABASE);
    await setFaults({ failingPath: '/api/dosolix*', failingStatus: 404 });
    const opened = app.openDialog(MedicationDetailsComponent, { medicationPlansGroup: group });
    // Asks for visibility and not for presence, because the panel hides its host through a class
    // and can keep the warning in the document.
    await expect.element(text('We have no dosage')).not.toBeVisible();
    opened.instance.close();

    await refuse('/api/patient*');
    app.openDialog(MedicationDetailsComponent, { medicationPlansGroup: group });
    await expect.element(button('Try again')).toBeVisible();
    // The retry runs in the same look-up as the failed attempt, whose product is replayed, and
    // must still wait for an answer of its own.
    await setFaults({});
    await button('Try again').click();
    await expect.element(field('What is it for?')).toBeVisible();
  });

  it('lets buttons, doses and panel follow a plan that is set and deleted', async () => {
    await open(WITH_DATABASE);
    await choose('What is it for?', 'Joint pain');
    await button('Set reminder').click();
    await field('First day').fill(day(1));
    await button('Save').click();
    await tab('Upcoming').click();
    await expect.poll(() => tiles.elements()).toHaveLength(10);
    await expect.element(field('What is it for?')).not.toBeInTheDocument();

    await deletePlan();
    await expect.element(button('Set reminder')).toBeVisible();
    await expect.element(tab('Upcoming')).not.toBeInTheDocument();
    // The empty value shows that the earlier choice of "Joint pain" did not survive the plan; the
    // mere presence of the field would not.
    await expect.element(field('What is it for?')).toHaveValue('');
  });

  it('still shows which doses were given once the reminder is deleted, also without the practice', async () => {
    const group = await loadGroup(app, WITH_PLAN);
    group.veterinarian = undefined;
    // Counted before the deletion, while the group still holds open doses too. Afterwards "Past"
    // has to show exactly these.
    const given = group.getAssignments().filter((dose) => dose.isPerformed());
    app.openDialog(MedicationDetailsComponent, { medicationPlansGroup: group });
    await deletePlan();
    await expect.element(button('Set reminder')).toBeVisible();
    await tab('Past').click();
    await expect.poll(() => tiles.elements()).toHaveLength(given.length);
    await tiles.first().click();
    await expect.element(button('Edit').first()).toBeVisible();
  });

  it('keeps the plan when it cannot be deleted', async () => {
    const group = await open(WITH_PLAN);
    await refuse('/api/plan*');
    await deletePlan();
    await expect.element(text(NOT_SAVED)).toBeVisible();
    // This check does not retry, so it comes after the failure message. It proves that the group
    // is not changed ahead of the server's answer.
    expect(group.hasActivePlan).toBe(true);
  });

  it('asks once, although the button is pressed again during the removal', async () => {
    await open(WITH_PLAN);
    // The delay keeps the removal under way long enough for the second press to fall into it.
    await setFaults({ delay: 300 });
    await deletePlan();
    // Clicks through the DOM, at once, without the waiting that a locator's click may do until the
    // button can be used.
    const pressed = button('Delete reminder').element() as HTMLElement;
    pressed.click();
    await expect.element(button('Set reminder')).toBeVisible();
    await expect.element(dialog('Delete reminder')).not.toBeInTheDocument();
  });

  it('counts down the pill for a recorded dose, which keeps its state when the plan changes', async () => {
    const group = await open(WITH_PLAN);
    const waiting = group
      .getAssignments()
      .filter((dose) => dose.isPastAssignmentDate() && !dose.handled);
    const past = tab('Past');
    // Keeps the digits of the tab's text, so "Past 3" gives 3. A tab without a pill leaves an
    // empty string, which Number turns into 0.
    const pill = () => Number(past.element().textContent.replace(/\D/g, ''));
    expect(pill()).toBe(waiting.length);
    await past.click();
    await tiles.first().click();
    await button('Edit').first().click();
    await button('Not done').click();
    // Escape is sent once the editing buttons are gone, so that it reaches the dose dialog behind
    // them.
    await expect.element(button('Not done')).not.toBeInTheDocument();
    await userEvent.keyboard('{Escape}');
    await expect.poll(pill).toBe(waiting.length - 1);
    await expect.element(tiles.first()).toHaveAccessibleName(/Not given/);
    expect(tiles.first().element().querySelector('use')).toHaveAttribute('href', '#close');

    await button('Edit reminder').click();
    await field('Amount per dose').fill('0.5');
    await button('Save').click();
    // Waits for the form to close, since the next line reads the pill just once. A plan change
    // that reset the recorded dose would bring the count back to its first value.
    await expect.element(button('Save')).not.toBeInTheDocument();
    expect(pill()).toBe(waiting.length - 1);
    await tab('Upcoming').click();
    await expect.element(tiles.first().getByText('0.5 tablets, by mouth')).toBeVisible();
  });

  it('sorts the doses anew on the next day, and stays on its tab', async () => {
    await open(WITH_PLAN);
    // Injecting creates the service if nothing has done so yet, so it surely exists before the
    // time moves.
    TestBed.inject(PassingTime);
    await tab('Past').click();
    const past = tiles.elements().length;
    comeBackAfter(1);
    // With three doses a day, one day later three more are past. A jump to another tab would show
    // that tab's tiles and miss the number.
    await expect.poll(() => tiles.elements().length).toBe(past + 3);
  });

  it('shows a dose that another device has recorded, once the owner comes back', async () => {
    const group = await open(WITH_PLAN);
    await expect.element(tiles.last()).toHaveAccessibleName(/Due today/);
    const due = group.getAssignments().filter((dose) => dose.isAssignmentDateForToday());
    const planService = TestBed.inject(MedicationPlanService);
    await Promise.all(due.map(({ id }) => planService.performAssignment(id, new Date())));
    // No day passes here; the return alone has to make the dialog look for changes.
    comeBackAfter(0);
    await expect.element(tiles.last()).toHaveAccessibleName(/Given (at|on)/);
  });

  it('shows the plan that another device has set, once the owner comes back', async () => {
    const group = await open(WITH_PLAN);
    // The new plan has a single date, so one upcoming tile is enough to tell it from the old plan.
    await replacePlanElsewhere(group, { dates: [addToDate(new Date(), 'day', 9)] });
    await tab('Upcoming').click();
    comeBackAfter(0);
    await expect.poll(() => tiles.elements()).toHaveLength(1);
  });

  it('records nothing by itself when a dose was not given on the plan before', async () => {
    const group = await loadGroup(app, WITH_PLAN);
    const tomorrow = group.getAssignments().filter((dose) => dose.isAssignmentDateForTomorrow());
    await replacePlanElsewhere(group);
    const service = TestBed.inject(MedicationPlanService);
    await Promise.all(tomorrow.map(({ id }) => service.performAssignment(id, null)));
    // The spy is set after the test's own recordings, so it counts only what the dialog does.
    const record = vi.spyOn(service, 'performAssignment');

    await open(WITH_PLAN);
    const look = vi.spyOn(service, 'getMedicationPlansByMedicationIds');
    comeBackAfter(0);
    // Waits until the look-up after the return has finished. Without this, the final check could
    // pass simply because nothing had happened yet.
    await expect.poll(() => look.mock.settledResults.at(0)?.type).toBe('fulfilled');
    await tab('Upcoming').click();
    await expect.element(tiles.first()).toBeVisible();
    await expect.element(text('Not given')).not.toBeInTheDocument();
    expect(record).not.toHaveBeenCalled();
  });

  it('follows a dose that is recorded on top of it, as from a notification', async () => {
    await open(WITH_PLAN);
    await expect.element(tiles.last()).toHaveAccessibleName(/Due today/);
    // The dose dialog works on the assignments of a second load and is not opened from a tile, so
    // the details dialog beneath has to notice the recording by itself.
    const assignments = (await loadGroup(app, WITH_PLAN)).getAssignments();
    const assignmentId = assignments.find((dose) => dose.isAssignmentDateForToday())?.id;
    app.openDialog(MedicationAssignmentDetailsComponent, { assignmentId, assignments });
    await button('Edit').first().click();
    await button('Done').click();
    await expect.element(button('Done')).not.toBeInTheDocument();
    await userEvent.keyboard('{Escape}');
    await expect.element(tiles.last()).toHaveAccessibleName(/Given (at|on)/);
  });

  it('does not bring back, as overdue, the doses that fell due after a plan was deleted', async () => {
    const { plans } = await loadGroup(app, 'Amoxicillin 250 mg');
    const [{ archived, assignments }] = plans;
    const announced = assignments.map(({ reminders }) => reminders[0].notified);
    // Doses up to the moment of deletion count as announced, later ones do not. For a plan
    // archived on the 10th, the dose of the 9th gives true and that of the 11th false; without an
    // archive date all give false.
    expect(announced).toEqual(assignments.map(({ date }) => !!archived && date <= archived));
  });
});
