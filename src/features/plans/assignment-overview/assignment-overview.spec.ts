import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { button, dialog, NOT_SAVED } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { cardTexts, day, expectCards, raiseAppointmentChange } from '../testing/plan-screens';

describe('tasks page', () => {
  const LIST = 'kal-assignment-list';
  const tab = (name: string) => button(new RegExp(`^${name} ?\\d+$`));

  async function openPage(...filterTerms: string[]): Promise<void> {
    const app = await startApp();
    await app.openPage('/dashboard/assignments');
    await expect.element(tab('Today')).toBeVisible();
    if (!filterTerms.length) return;
    await button('Filter').click();
    for (const term of filterTerms)
      await dialog('Filter tasks').getByText(term, { exact: true }).click();
    await button('OK', dialog('Filter tasks')).click();
  }

  it('places a treatment by its reminder day, and offers an appointment only once it is due', async () => {
    await openPage('Bello', 'Treatments');
    await expect.element(page.getByText('Nothing to do today.', { exact: false })).toBeVisible();
    await tab('Upcoming').click();
    await expectCards(LIST, [`Remove the stitches Reminder 1 day before, on ${day(7)}`, 'X-ray']);
    expect(cardTexts(LIST).join()).not.toMatch(/appointment/i);
    await tab('Past').click();
    await expectCards(LIST, [
      /Check the wound.*Book appointment/,
      `Treated on ${day(-2)} Done First dressing`,
    ]);
  });

  it('filters by practice', async () => {
    await openPage('Harbor Animal Hospital');
    await expectCards(LIST, ['Bathe the eye', 'Bathe the eye']);
    await expect.element(button(/^Upcoming ?3$/)).toBeVisible();
  });

  async function expectSubject(...names: string[]): Promise<void> {
    for (const name of names) {
      await expect.element(dialog('When was this done?').getByText(name)).toBeVisible();
    }
  }

  it('shows and records a dose without a practice, in the device’s zone', async () => {
    const app = await startApp();
    const service = TestBed.inject(MedicationPlanService);
    const plans = await service.getMedicationPlansByPatientIds([], true);
    for (const dose of plans.flatMap((plan) => plan.assignments)) dose.veterinarian = undefined;
    vi.spyOn(service, 'getMedicationPlansByPatientIds').mockResolvedValueOnce(plans);
    await app.openPage('/dashboard/assignments');
    await expect.poll(() => cardTexts(LIST).join()).toMatch(/at 07:00 Due today Metamizole 500 mg/);
    await button('Confirm dose').first().click();
    await button(/^Done$/).click();
    await expect.element(button('Change dose status')).toBeVisible();
  });

  it('names the date of a dose of today that is on another day at the practice', async () => {
    const app = await startApp();
    const service = TestBed.inject(MedicationPlanService);
    const plans = await service.getMedicationPlansByPatientIds([], true);
    for (const { veterinarian } of plans.flatMap((plan) => plan.assignments)) {
      if (veterinarian) veterinarian.lastKnownTimeZoneIana = 'Pacific/Auckland';
    }
    vi.spyOn(service, 'getMedicationPlansByPatientIds').mockResolvedValueOnce(plans);
    await app.openPage('/dashboard/assignments');
    await expect.poll(() => cardTexts(LIST).join()).toContain(`Dose on ${day(1)} |`);
    expect(cardTexts(LIST).join()).not.toContain('Dose at');
  });

  it('lists a vaccination group on its reminder day, the highest order first', async () => {
    await openPage('Vaccinations');
    await expectCards(LIST, [
      `${day(14)} Distemper, hepatitis and parvovirus, Leptospirosis Reminder 14 days before, on ${day(0)}`,
    ]);
  });

  it('names the date alone for a task without a lead time', async () => {
    await openPage('Mimi', 'Treatments');
    await tab('Upcoming').click();
    await expectCards(LIST, [`Examine the cornea Reminder on ${day(5)}`]);
  });

  it('records a therapy task only once the backend agrees, and drops one that was not done', async () => {
    await openPage('Mimi', 'Home care tasks');
    // The practice is three hours ahead of the device.
    await expectCards(LIST, ['Task at 16:00', 'Task at 22:00']);
    await refuse('/api/assignment/*');
    await button('Mark as done').first().click();
    await expectSubject('Mimi', 'Bathe the eye');
    await button('Not done').click();
    await expect.element(page.getByRole('alert')).toHaveTextContent(NOT_SAVED);
    await expectCards(LIST, ['Mark as done', 'Mark as done']);

    await setFaults({});
    await button('Not done').click();
    await expectCards(LIST, ['Task at 22:00']);
    await expect.element(button(/^Today ?1$/)).toBeVisible();
    await expect.element(button(/^Past ?0$/)).toBeVisible();

    await button('Mark as done').click();
    await button(/^Done$/).click();
    await expectCards(LIST, [
      new RegExp(`Task done on ${day(0, 'America/New_York')}.*Change status`),
    ]);
  });

  it('says of each dose whether it was given, keeps one that was not, and hides the doses of an archived plan', async () => {
    await openPage('Bello', 'Metamizole 500 mg');
    await expectCards(LIST, ['Confirm dose', 'Confirm dose', 'Confirm dose']);
    await button('Confirm dose').nth(1).click();
    await expectSubject('Bello', 'Metamizole 500 mg');
    await button('Not done').click();
    await expectCards(LIST, [
      'Due today',
      /Dose at .* Not given .* Change dose status/,
      'Due today',
    ]);
    await button('Confirm dose').first().click();
    await button(/^Done$/).click();
    await expectCards(LIST, [
      /Dose at .* Given at .* Change dose status/,
      'Not given',
      'Due today',
    ]);
    await button('Filter').click();
    await expect.element(dialog('Filter tasks').getByText('Prednisolone 5 mg')).toBeVisible();
    await expect.element(page.getByText('Amoxicillin 250 mg')).not.toBeInTheDocument();
  });

  it('draws a long list as it is scrolled', async () => {
    await openPage();
    await tab('Past').click();
    const count = Number(/\d+/.exec(tab('Past').element().textContent)?.[0]);
    await expect.poll(() => cardTexts(LIST).join()).toContain(day(-1));
    expect(cardTexts(LIST).length).toBeLessThan(count);
    for (let drawn = 0; drawn < count; drawn = cardTexts(LIST).length) {
      await expect
        .poll(() => {
          document.querySelector(LIST)?.scrollIntoView({ block: 'end' });
          return cardTexts(LIST).length;
        })
        .toBeGreaterThan(drawn);
    }
  });

  it('reloads when an appointment has changed in an unknown way', async () => {
    await openPage('Vaccinations');
    await expectCards(LIST, ['Reminder 14 days']);
    const plans = TestBed.inject(AssignmentPlanService);
    const groups = await plans.getAssignmentList([AssignmentType.Vaccination]);
    for (const group of groups) {
      for (const { id } of 'assignments' in group ? group.assignments : [])
        await plans.performAssignment(id, new Date());
    }
    raiseAppointmentChange({ createdAppointmentIds: ['unread'] });
    await expectCards(LIST, ['Vaccinated on']);
  });

  it('offers no second booking when that reload fails', async () => {
    await openPage('Vaccinations');
    await expect.element(button('Book appointment')).toBeVisible();
    await refuse('/api/assignment/list');
    raiseAppointmentChange({ createdAppointmentIds: ['unread'] });
    await expect.element(button('Try again')).toBeVisible();
    await expect.element(button('Book appointment')).not.toBeInTheDocument();
  });

  it('says that the tasks could not be loaded, not that there are none', async () => {
    const app = await startApp();
    await refuse('/api/plan*');
    await app.openPage('/dashboard/assignments');
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(page.getByText(/Nothing to do today/)).not.toBeVisible();
    await setFaults({});
    await button('Try again').click();
    await expect.element(button('Mark as done').first()).toBeVisible();
  });
});
