/*
 * Drives the vaccination dialogs in a browser page against the demo data and checks both what the
 * owner sees and what the assignment service has stored. Each test starts the app through start,
 * which also hands out ways to open the overview and to read the stored groups past the screen.
 * The expected numbers rest on the demo patient's three groups: one due in 14 days, one in 40
 * days, and a finished one. The first two share the open tab, so two cards there stand beside
 * three stored values.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse } from '#api/testing/demo-world';
import { button, choose, dialog } from '#app/testing/screen';
import { comeBackAfter } from '#app/testing/passing-time';
import { startApp } from '#app/testing/start-app';
import { addToDate } from '#base/dates/calendar';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import {
  announcedChanges,
  day,
  editButton,
  expectCards,
  raiseAppointmentChange,
  saveLeadTime,
} from '../testing/plan-screens';
import VaccinationGroupDetailDialogComponent from './detail-dialog/vaccination-group-detail-dialog';
import VaccinationGroupOverviewDialogComponent from './overview-dialog/vaccination-group-overview-dialog';

describe('vaccinations', () => {
  const GROUPS = 'kal-vaccination-group-overview-dialog';
  const note = page.getByRole('textbox', { name: /^Anything else/ });

  async function start() {
    const app = await startApp();
    const patient = await app.patient('Bello');
    return {
      app,
      openOverview: () => app.openDialog(VaccinationGroupOverviewDialogComponent, { patient }),
      // Asks the service directly, so a test sees the groups of both tabs, in the service's order
      // and not in that of the cards.
      storedGroups: () =>
        TestBed.inject(AssignmentPlanService).getAssignmentGroups(patient.patientId ?? '', [
          AssignmentType.Vaccination,
        ]),
    };
  }

  it('show reminders only while they are open', async () => {
    (await start()).openOverview();
    await expectCards(GROUPS, [
      /Leptospirosis Reminder 14 day.*Book appointment/,
      /Rabies.*Appointment on/,
    ]);
    await button('Finished').click();
    // The negative lookahead fails the match if "Reminder" follows the names anywhere on the card.
    await expectCards(GROUPS, [/parvovirus, Leptospirosis, Rabies(?!.*Reminder)/]);
    await expect.element(button('Change reminders')).not.toBeInTheDocument();
    await button(/Rabies/).click();
    await expect.element(page.getByText('Vaccinated on')).toBeVisible();
    await expect.element(page.getByText('When we’ll remind you')).not.toBeInTheDocument();
  });

  it('show the practice’s day to an owner who is further west', async () => {
    (await start()).openOverview();
    // The day is counted for the practice, while the browser runs in a zone further west, where
    // the same instant can still fall on the day before. Card and details must name the same day.
    await expectCards(GROUPS, [`Vaccination on ${day(14)}`, 'Rabies']);
    await button(/Leptospirosis/).click();
    const details = dialog('Vaccination details');
    await expect.element(details.getByText(day(14), { exact: true })).toBeVisible();
  });

  it('take a lead time for one group, which the card underneath shows', async () => {
    (await start()).openOverview();
    // Recording has to begin before the edit. The check at the end compares the whole array, so a
    // second announcement would fail it as well as a missing one.
    const changes = announcedChanges();
    await button(/Rabies/).click();
    await editButton('When we’ll remind you').click();
    await saveLeadTime('3', 'weeks');
    // The vaccination is due in 40 days, and 3 weeks are 21 days, so the reminder falls on day 40
    // - 21 = 19.
    await expect
      .element(dialog('Vaccination details').getByText(`Reminder 3 weeks before, on ${day(19)}`))
      .toBeVisible();
    await expectCards(GROUPS, ['14 days', '3 weeks']);
    expect(changes).toMatchObject([{ name: 'Rabies' }]);
  });

  it('keep a reminder that would come too late, and refuse a lead time that is too long for all', async () => {
    const { openOverview, storedGroups } = await start();
    openOverview();
    await button(/Rabies/).click();
    await editButton('When we’ll remind you').click();
    // Fifty days before a date that is 40 days away lies in the past, so the dialog warns and does
    // not let the owner save.
    await page.getByRole('spinbutton').fill('50');
    await expect.element(page.getByText(/too late for this reminder/)).toBeVisible();
    await expect.element(button('Save')).toBeDisabled();
    // The last Close button belongs to the topmost dialog. The first click leaves the lead time,
    // the second the details, and the overview remains.
    await button('Close').last().click();
    await button('Close').last().click();
    await button('Change reminders').click();
    // Thirty days fit the vaccination due in 40 days, but not the one due in 14. That group keeps
    // its 14 days while the others take the new value, hence 30, 14, 30.
    await saveLeadTime('30', 'days');
    await expectCards(GROUPS, ['14 days', '30 days']);
    const stored = (await storedGroups()).map((group) =>
      group.getFirstAssignment().getReminderTimeSettingValue(),
    );
    expect(stored).toEqual([30, 14, 30]);
    await button('Change reminders').click();
    // Fifty days are too long for both open groups, so here the common dialog warns too, where 30
    // days were accepted.
    await page.getByRole('spinbutton').fill('50');
    await choose('Unit', 'days');
    await expect.element(page.getByText(/too late for this reminder/)).toBeVisible();
  });

  it('take one lead time for all groups, and then propose it', async () => {
    const { openOverview, storedGroups } = await start();
    openOverview();
    await button('Change reminders').click();
    // The field starts empty as long as the groups have no lead time in common. After 5 days have
    // been saved for all three, commonLeadTime finds a single value, and the reopened dialog
    // proposes it.
    await expect.element(page.getByRole('spinbutton')).toHaveValue(null);
    await saveLeadTime('5', 'days');
    await expectCards(GROUPS, ['5 days', '5 days']);
    const stored = (await storedGroups()).map((group) =>
      group.getFirstAssignment().getReminderTimeSettingValue(),
    );
    expect(stored).toEqual([5, 5, 5]);
    await button('Change reminders').click();
    await expect.element(page.getByRole('spinbutton')).toHaveValue(5);
  });

  it('say which of a group differ, and book only the open ones', async () => {
    const { openOverview, storedGroups } = await start();
    const service = TestBed.inject(AssignmentPlanService);
    const group = (await storedGroups()).find(({ assignments }) => assignments.length === 2);
    const [core, leptospirosis] = group?.assignments ?? expect.fail();
    // Handling an assignment without a date marks it as not done. The group stays open because its
    // second vaccination is still due, so the card has to name the state of the one that differs.
    await service.performAssignment(core.id, null);
    openOverview();
    await expectCards(GROUPS, [
      /parvovirus \(Not done\), Leptospirosis Reminder.*Book appointment/,
      'Rabies',
    ]);
    await button('Book appointment').first().click();
    // The note for the practice lists what is still to be given, so the vaccination marked as not
    // done is missing from it.
    await expect.element(note).toHaveValue(`Vaccination: Leptospirosis, planned for ${day(14)}`);
    await button('Close').last().click();

    // Two different days make the states differ again, now as dates. The card carries the day of
    // the first vaccination, and the second adds its own in brackets.
    await service.performAssignment(core.id, addToDate(new Date(), 'day', -3));
    await service.performAssignment(leptospirosis.id, addToDate(new Date(), 'day', -1));
    // Coming back makes the open overview load again. The assignments were changed through the
    // service, behind the back of the dialog.
    comeBackAfter(0);
    await expectCards(GROUPS, ['Rabies']);
    await button('Finished').click();
    const practiceDay = (offset: number) => day(offset, 'Europe/London');
    // The group finished last comes first, since the performed tab runs from the latest to the
    // earliest.
    await expectCards(GROUPS, [
      `Vaccination on ${practiceDay(-3)} Done Distemper, hepatitis and parvovirus, Leptospirosis (${practiceDay(-1)})`,
      'Rabies',
    ]);
  });

  it('let the owner choose another practice if theirs has left', async () => {
    const { app, storedGroups } = await start();
    const group = (await storedGroups()).find((one) => one.canMakeAppointment()) ?? expect.fail();
    const { veterinarian } = group;
    // The spread makes a copy, so the practice object that other groups may share stays active.
    // The booking then offers no way on until another practice is chosen.
    group.veterinarian = veterinarian && { ...veterinarian, isActive: false };
    app.openDialog(VaccinationGroupDetailDialogComponent, { assignmentGroup: group });
    await button('Book appointment').click();
    await expect.element(button('Next')).toBeDisabled();
    await button(/^Harbor/).click();
    await button('Next').click();
    await expect.element(note).toBeVisible();
  });

  it('offer a new booking when the appointment is cancelled', async () => {
    const { openOverview, storedGroups } = await start();
    const booked =
      (await storedGroups()).find((group) => group.hasAppointment())?.appointment ?? expect.fail();
    openOverview();
    await button(/Rabies/).click();
    await expect.element(button(/Appointment on/, dialog('Vaccination details'))).toBeVisible();
    // Stands in for a change that arrives while both dialogs are open. The details and the
    // overview below must each offer a booking again, without being reopened.
    raiseAppointmentChange({
      cancelledAppointmentIds: [booked.id],
      canceled: [{ ...booked, hasBeenCanceled: true }],
    });
    await expect.element(button('Book appointment', dialog('Vaccination details'))).toBeVisible();
    await expectCards(GROUPS, ['Book appointment', 'Book appointment']);
  });

  it('show a single one as plain text, with a lead time that cannot be edited', async () => {
    const { app, storedGroups } = await start();
    const single =
      (await storedGroups()).find((group) => !group.isDone())?.getFirstAssignment() ??
      expect.fail();
    // The markup in the name must appear letter by letter. If it were rendered as HTML, the search
    // for the literal text would find nothing.
    single.name = '<b>Rabies</b>';
    app.openDialog(VaccinationGroupDetailDialogComponent, { assignmentGroup: single });
    await expect.element(page.getByText('<b>Rabies</b>')).toBeVisible();
    await expect.element(page.getByText('When we’ll remind you')).toBeVisible();
    await expect.element(button('Edit')).not.toBeInTheDocument();
  });

  it('do not read as "none due" when they could not be loaded', async () => {
    const { openOverview } = await start();
    // The request is refused after the start, so that only the loading of the dialog meets the
    // failure. An empty list would look like good news, so the error has to take its place.
    await refuse('/api/assignment-group');
    openOverview();
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(page.getByText(/No vaccinations are due/)).not.toBeVisible();
  });
});
