/*
 * Drives the medication plan dialog in a browser page, from opening it to what is stored
 * afterwards. Each test starts with a new app and a group loaded for WITH_DATABASE; some swap it
 * for another group, or for one with changed fields, before they open the dialog. Many expected
 * numbers follow from one plan, 10 doses of 1.5 tablets, and from Bello's weight of 18.4 kg, which
 * decides the weight range. Where saveAndReload is used, the assertions see the group as it was
 * loaded again, not the object that the dialog changed.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import type { DosolixDosageByWeightDto } from '#api/dosolix';
import { refuse, setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { button, choose, field, NOT_SAVED, text } from '#app/testing/screen';
import { startApp, type TestApp } from '#app/testing/start-app';
import { Culture } from '#base/culture';
import { DateTime } from '#base/dates/date-time';
import { formatShortDate } from '#base/dates/format-date';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { DosolixService } from '#core/contracts/dosolix-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { PatientService } from '#core/contracts/patient-service';
import { MedicationPlansUpdatedEvent } from '#core/models/events/application-events';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { LanguageService } from '#i18n/language-service';
import { day } from '../../testing/plan-screens';
import {
  JOINT_PAIN,
  loadGroup,
  PAIN_AFTER_SURGERY,
  WITH_DATABASE,
  WITH_PLAN,
} from '../testing/medication-screens';
import MedicationPlanComponent from './medication-plan';

/**
 * Locators search the page anew at each use, so these can be created before an app has started and
 * be shared by the tests.
 */
const amount = field('Amount per dose');
const deviation = text('Differs from the Dosolix standard');
const save = button('Save');

describe('medication plan dialog', () => {
  let app: TestApp;
  // Read by open() when it is called, so a test that needs another group has to assign it before
  // opening the dialog.
  let group: MedicationPlansGroup;

  beforeEach(async () => {
    app = await startApp();
    group = await loadGroup(app, WITH_DATABASE);
  });

  // Without an argument no field of application is proposed, and a reopened plan uses the one that
  // was saved with it.
  const open = (dosolixDiagnosisId?: string) =>
    app.openDialog(MedicationPlanComponent, { medicationPlansGroup: group, dosolixDiagnosisId });

  /** 1.5 of 15 tablets every 1.5 days at 08:00, from tomorrow. */
  async function openFilled(): Promise<void> {
    // Joint pain brings the amount, the interval and the package size. Starting tomorrow keeps all
    // doses in the future, whatever the time of day at which the tests run.
    open(JOINT_PAIN);
    await field('First day').fill(day(1));
  }

  async function saveAndReload(): Promise<void> {
    await save.click();
    // The button goes when the dialog closes after a successful save. Loading before that could
    // return the group without its new plan.
    await expect.element(save).not.toBeInTheDocument();
    group = await loadGroup(app, WITH_DATABASE);
  }

  // 15 tablets at 1.5 a dose make 10 doses. The tenth is due 9 × 1.5 = 13.5 days after day 1; the
  // half day moves it on to the next 08:00, which is on day 15.
  it('says how long each of the three ends lasts, and when the package is too small', async () => {
    await openFilled();
    const nextIsTomorrow = `The next one is on ${day(1)} at 08:00, the last one on`;
    await expect
      .element(text(`Doses in total: 10. ${nextIsTomorrow} ${day(15)} at 08:00.`))
      .toBeVisible();

    await text('Until a certain day').click();
    // Changing the kind of end leaves the last day empty, and the plan cannot be saved until it is
    // entered.
    await expect.element(save).toBeDisabled();
    await field('Last day').fill(day(15));
    await expect.element(text('Doses in total: 10.')).toBeVisible();
    // Day 16 is 10 × 1.5 = 15 days after day 1 and so admits an eleventh dose. 11 × 1.5 = 16.5
    // tablets are more than the 15 in the package.
    await field('Last day').fill(day(16));
    await expect
      .element(text('Bello needs 16.5 tablets, but the package holds only 15'))
      .toBeVisible();
    await expect.element(save).toBeDisabled();
    await field('Last day').fill(day(0));
    await expect.element(text('The end date is before the start date.')).toBeVisible();

    await text('For a number of days').click();
    // The first day counts as one of the four, so the plan covers days 1 to 4 with doses on days
    // 1, 3 and 4.
    await field('Duration').fill('4');
    await choose('Unit', 'days');
    // The interval and the duration each have a unit field with the same label.
    expect(field('Unit').elements(), 'both units have a label').toHaveLength(2);
    await expect.element(text(`Doses in total: 3. ${nextIsTomorrow} ${day(4)}`)).toBeVisible();
    // A single dose is both the next and the last one, so the text names one date only.
    await field('Duration').fill('1');
    await expect.element(text(`Doses in total: 1. The last one is on ${day(1)}`)).toBeVisible();
    await field('Duration').fill('');
    await expect.element(save).toBeDisabled();
    // This end needs no entry of its own, so the empty duration no longer blocks saving.
    await text('Until the package is empty').click();
    await expect.element(save).toBeEnabled();
  });

  // The limits follow from the package of 15 tablets: 15 / 0.001 would be 15,000 doses, above the
  // 5,000 allowed, and a dose of 16 is more than the whole package.
  it.each([
    ['Amount per dose', '0.001', 'more than 5,000 doses'],
    ['Amount per dose', '16', 'The package doesn’t hold enough for one dose'],
    ['First day', '01/01/2020', 'This puts all the doses in the past'],
    ['Time', '', 'Please enter a time.'],
  ])('refuses %s "%s"', async (name, value, message) => {
    await openFilled();
    await field(name).fill(value);
    await userEvent.tab();
    await expect.element(text(message).first()).toBeVisible();
    await expect.element(save).toBeDisabled();
  });

  it('sends only the doses that are still to come', async () => {
    await openFilled();
    // The first dose falls on yesterday and the second 1.5 days later, moved on to 08:00 tomorrow.
    // No dose falls on today, so the split into 1 past and 9 coming doses does not depend on the
    // hour of the test run.
    await field('First day').fill(day(-1));
    await expect.element(text('Already past: 1.')).toBeVisible();
    await saveAndReload();
    const doses = group.getActivePlan()?.getAssignments() ?? [];
    expect(doses).toHaveLength(9);
    expect(new DateTime(doses[0].date).toLocalizedDateTimeFormat()).toBe(`${day(1)} | 08:00`);
  });

  it('does not plan a dose again that was given ahead of its time', async () => {
    await openFilled();
    await saveAndReload();
    const first = group.getActivePlan()?.getAssignments()[0];
    // Gives tomorrow's dose today. Its planned time is still to come, so a check of the time alone
    // would plan it a second time.
    await TestBed.inject(MedicationPlanService).performAssignment(first?.id ?? '', new Date());
    group = await loadGroup(app, WITH_DATABASE);

    open();
    await saveAndReload();
    // Compares the planned time, not the id, because a duplicate would come with an id of its own.
    // The total of 10 is the performed dose and 9 others.
    const atThatTime = group.getAssignments().filter(({ dateUtc }) => dateUtc === first?.dateUtc);
    expect(atThatTime.map((dose) => dose.isPerformed())).toEqual([true]);
    expect(group.getAssignments()).toHaveLength(10);
  });

  // The interval of 8 hours means 24 / 8 = 3 doses a day, hence three time fields. Choosing the
  // range of 20 to 40 kg by hand changes the standard along with the amount, so 2 tablets are no
  // deviation, although Bello weighs only 18.4 kg.
  it('fills the form from a field of application, flags a deviation and restores the standard', async () => {
    open();
    await choose('What is it for?', 'Pain after surgery');
    await expect.element(amount).toHaveValue('1');
    await expect.element(text('Every 8 hours')).toBeVisible();
    expect(field('Time').elements()).toHaveLength(3);
    await choose('Your pet’s weight', '20 - 40 kg (Bello 18.400 kg)');
    await expect.element(amount).toHaveValue('2');
    await expect.element(deviation).not.toBeInTheDocument();

    // The amount is left alone here; the unit of the interval is enough to deviate from the
    // standard.
    await choose('Unit', 'weeks');
    await expect.element(deviation).toBeVisible();
    await button('Restore Dosolix standard').click();
    // The button in the form and the one in the confirmation have the same name, so the search is
    // limited to the dialog that asks.
    await page
      .getByRole('dialog', { name: 'Restore Dosolix standard' })
      .getByRole('button', { name: 'Restore Dosolix standard' })
      .click();
    await expect.element(field('Unit')).toHaveValue('days');
    await expect.element(deviation).not.toBeInTheDocument();
  });

  /** The product of the dosage database, with these weight ranges for joint pain: start, end, units for a dose. */
  async function productWithRanges(...ranges: [start?: number, end?: number, units?: number][]) {
    const dosolixProduct = await firstValueFrom(
      TestBed.inject(DosolixService).loadDosolixProduct(
        group.medication?.lumoProductId ?? '',
        await app.patient('Bello'),
      ),
    );
    // Stops the test with a failure when the product has no dosage for joint pain; otherwise the
    // ranges would be set on nothing and the later assertions would mislead.
    const dosage =
      dosolixProduct?.dosages?.findLast(({ diagnosis }) => diagnosis.id === JOINT_PAIN) ??
      expect.fail();
    // Replaces the ranges on the loaded product itself, which is then passed to the dialog as its
    // input. Each range needs its own id, because the select items and the amounts are matched by
    // it.
    dosage.specificDosageInfos = ranges.map(
      ([weightRangeStartInKg, weightRangeEndInKg, numberOfUnits], index) =>
        ({
          id: `range ${index}`,
          weightRangeStartInKg,
          weightRangeEndInKg,
          numberOfUnits,
        }) as DosolixDosageByWeightDto,
    );
    return dosolixProduct;
  }

  it('does not keep the amount of a field of application for one that has no range for the weight', async () => {
    // 18.4 kg lies in neither range, and with two ranges there is no single one to fall back on.
    // Joint pain thus has no amount to fill in, and the 1 tablet for pain after surgery has to be
    // cleared rather than left standing.
    const dosolixProduct = await productWithRanges([40, 55, 1.5], [55, 70, 2]);
    app.openDialog(MedicationPlanComponent, { medicationPlansGroup: group, dosolixProduct });
    await choose('What is it for?', 'Pain after surgery');
    await expect.element(amount).toHaveValue('1');
    await choose('What is it for?', 'Joint pain');
    await expect.element(amount).toHaveValue('');
  });

  // Even a single range is preselected only if the known weight lies within it. Both bounds are
  // inclusive, as the two rows with 18.4 show, and a missing bound excludes nothing: 10 to
  // undefined admits 18.4 kg, undefined to 15 does not. Without a weight no range is preselected.
  it.each([
    ['a dog of 18.4 kg', 20, 40, ''],
    ['a dog of 18.4 kg', 10, 15, ''],
    ['a dog of 18.4 kg', 18.4, 40, '2'],
    ['a dog of 18.4 kg', 10, 18.4, '2'],
    ['a dog of 18.4 kg', 20, undefined, ''],
    ['a dog of 18.4 kg', 10, undefined, '2'],
    ['a dog of 18.4 kg', undefined, 15, ''],
    ['a dog of 18.4 kg', undefined, 20, '2'],
    ['a dog without a weight', 20, 40, ''],
  ])('fills in for %s, with the only range %s to %s kg, "%s"', async (dog, start, end, filled) => {
    const dosolixProduct = await productWithRanges([start, end, 2]);
    if (dog.includes('without')) {
      // No weighing also means that the range labels lose their suffix with name and weight, which
      // the choice below allows for.
      vi.spyOn(TestBed.inject(PatientService), 'getWeights').mockResolvedValue([]);
    }
    app.openDialog(MedicationPlanComponent, {
      medicationPlansGroup: group,
      dosolixProduct,
      dosolixDiagnosisId: JOINT_PAIN,
    });
    await expect.element(field('What is it for?')).toHaveValue('Joint pain');
    await expect.element(amount).toHaveValue(filled);
    // An empty amount is not a deviation; only a value that has been filled in is compared with
    // the standard.
    await expect.element(deviation).not.toBeInTheDocument();
    // A missing bound appears as 0 in the label, so 10 to undefined reads "10 - 0 kg". Choosing
    // the range by hand fills in its amount even where the weight does not fit.
    await choose(
      'Your pet’s weight',
      `${start ?? 0} - ${end ?? 0} kg${dog.includes('without') ? '' : ' (Bello 18.400 kg)'}`,
    );
    await expect.element(amount).toHaveValue('2');
  });

  // The saved range of 25 to 40 kg survives reopening, with its 2 tablets. Choosing the field of
  // application again applies the standard, and then the weight of 18.4 kg decides: 10 to 25 kg
  // with 1.5 tablets.
  it('takes the range of the present weight once the field of application is chosen anew', async () => {
    await openFilled();
    await choose('Your pet’s weight', '25 - 40 kg (Bello 18.400 kg)');
    await saveAndReload();
    open();
    await expect.element(amount).toHaveValue('2');
    await choose('What is it for?', 'Joint pain');
    await expect.element(field('Your pet’s weight')).toHaveValue('10 - 25 kg (Bello 18.400 kg)');
    await expect.element(amount).toHaveValue('1.5');
  });

  it('follows the standard also with a package of another size than the product’s', async () => {
    // The practice has named 30 tablets as the content. That number goes into the form, and the
    // product's usual size is left out of the comparison, so the plan still counts as following
    // the standard.
    group = await loadGroup(app, WITH_DATABASE, { amount: 30 });
    await openFilled();
    await expect.element(field('In the package on the first day')).toHaveValue('30');
    await expect.element(button('Restore Dosolix standard')).not.toBeInTheDocument();
    await saveAndReload();
    expect(group.getActivePlan()?.getPlanMedicationDetailsModel()?.customUserData).toMatchObject({
      isDosolixStandardDeviation: false,
    });
  });

  // Filling the form is part of the load, so a second attempt has to do both. Were it done only
  // once on opening, the fields would stay empty here.
  it('fills the form when a failed load is tried again', async () => {
    await refuse('/api/*');
    open(JOINT_PAIN);
    await expect.element(button('Try again')).toBeVisible();
    await setFaults({});
    await button('Try again').click();
    await expect.element(amount).toHaveValue('1.5');
  });

  it('reopens a plan as it was saved, in the format of the culture', async () => {
    await openFilled();
    await choose('Your pet’s weight', '25 - 40 kg (Bello 18.400 kg)');
    // The chosen range stands for 2 tablets, so 0.25 alone makes the saved plan a deviation.
    await amount.fill('0.25');
    await field('Time').fill('21:15');
    await text('For a number of days').click();
    await field('Duration').fill('1.5');
    await choose('Unit', 'weeks');
    await saveAndReload();

    await TestBed.inject(LanguageService).setCulture(Culture.de_DE);
    open();
    await expect.element(field('Dauer')).toHaveValue('1,5');
    // Reads all text boxes at once, since their labels are now German. The decimal comma has to
    // appear in the amount and in the weight of the range label.
    const values = page
      .getByRole('textbox')
      .elements()
      .map((input) => (input as HTMLInputElement).value);
    expect(values).toEqual(
      expect.arrayContaining(['25 - 40 kg (Bello 18,400 kg)', '0,25', '21:15', day(1)]),
    );
    expect(group.getActivePlan()?.getPlanMedicationDetailsModel()?.customUserData).toMatchObject({
      reminderType: 2,
      isDosolixStandardDeviation: true,
    });
  });

  it('saves the last day, and doses up to it', async () => {
    await openFilled();
    await text('Until a certain day').click();
    await field('Last day').fill(day(4));
    await saveAndReload();
    // The last day is inclusive: doses fall on days 1, 2.5 and 4, and the second moves to day 3.
    // The list runs from the latest dose to the earliest.
    expect(group.getAssignments().map(({ date }) => formatShortDate(date))).toEqual([
      day(4),
      day(3),
      day(1),
    ]);
    open();
    await expect.element(field('Last day')).toHaveValue(day(4));
  });

  it('keeps the values of an active plan when a field of application is proposed', async () => {
    // Usage instructions from the practice would keep the dosage database out of the dialog, so
    // they are removed here.
    group = await loadGroup(app, WITH_PLAN, { usageInstructions: null });
    open(JOINT_PAIN);
    await expect.element(field('What is it for?')).toHaveValue('Joint pain');
    // The standard for joint pain is 1.5 tablets every 1.5 days. The 1 and the three times belong
    // to the active plan, and the proposal only preselects the field of application.
    await expect.element(amount).toHaveValue('1');
    await expect.element(field('Repeat every')).toHaveValue('1');
    expect(field('Time').elements()).toHaveLength(3);
  });

  it('lets the owner fill in the settings of a plan that comes without them', async () => {
    group = await loadGroup(app, WITH_PLAN, { usageInstructions: null });
    // The dialog receives this same group object, so it meets a plan with doses but without the
    // owner's settings. The amount stays empty, while the three times are still there.
    delete group.getActivePlan()?.getPlanMedicationDetailsModel()?.customUserData;
    open();
    await expect.element(amount).toHaveValue('');
    await expect.element(field('Unit')).toHaveValue('days');
    expect(field('Time').elements()).toHaveLength(3);
  });

  it('reads a unit that it does not know as days', async () => {
    group = await loadGroup(app, WITH_PLAN);
    const details = group.getActivePlan()?.getPlanMedicationDetailsModel();
    // Changes the settings in place, after loading, to a value that the unit select does not
    // offer.
    Object.assign(details?.customUserData ?? {}, { frequencyUnit: 'fortnights' });
    open();
    await expect.element(field('Unit')).toHaveValue('days');
  });

  it('names the interval of the dosage database only once its values are in the form', async () => {
    group = await loadGroup(app, WITH_PLAN, { usageInstructions: null });
    open(PAIN_AFTER_SURGERY);
    await expect.element(field('What is it for?')).toHaveValue('Pain after surgery');
    // Has to follow the wait above: before the dialog has loaded, the text would be absent in any
    // case.
    expect(text('Every 8 hours').elements()).toHaveLength(0);
    await choose('What is it for?', 'Joint pain');
    await choose('What is it for?', 'Pain after surgery');
    await expect.element(text('Every 8 hours')).toBeVisible();
  });

  it('keeps the last dose of a running plan that is saved unchanged', async () => {
    group = await loadGroup(app, WITH_PLAN);
    // The first entry is the latest dose.
    const [last] = group.getAssignments();
    open();
    await save.click();
    await expect.element(save).not.toBeInTheDocument();
    const [lastAfter] = (await loadGroup(app, WITH_PLAN)).getAssignments();
    // A new id shows that saving did replace the dose, so the equal date below is not merely that
    // of an untouched plan.
    expect(lastAfter.id).not.toBe(last.id);
    expect(lastAfter.date).toEqual(last.date);
  });

  it('fills nothing for an animal of unknown species', async () => {
    // Without a species the dosage database cannot be matched, so the proposed field of
    // application has no effect either.
    Object.defineProperty(group.patient, 'speciesId', { value: null });
    open(JOINT_PAIN);
    await expect.element(text('Please follow the package leaflet')).toBeVisible();
    await expect.element(amount).toHaveValue('');
  });

  it('shows the remarks of the practice as plain text', async () => {
    // If the remarks were inserted as markup, the parts in angle brackets would be taken for tags
    // and vanish from the text.
    group = await loadGroup(app, WITH_PLAN, { remarks: 'Give <half> when <b>tired' });
    open();
    await expect.element(text('Give <half> when <b>tired')).toBeVisible();
  });

  it('says that the reminder for the last package still runs, until it is deleted', async () => {
    const last = await loadGroup(app, WITH_PLAN);
    // Gives the new package the text WITH_PLAN, which ties it to the medication whose plan was
    // loaded above and is still running.
    group = await loadGroup(app, WITH_DATABASE, { text: WITH_PLAN });
    await openFilled();
    const lastDose = last.getActivePlan()?.assignments.at(-1)?.date ?? new Date();
    const hint = text(`is still running. Its last dose is on ${formatShortDate(lastDose)}`);
    await expect.element(hint).toBeVisible();
    // The new package may wait until the old one is empty.
    await field('First day').fill(formatShortDate(new DateTime(lastDose).add(1, 'day')));
    // The hint follows the first day: it goes when the new plan starts after the last old dose,
    // and returns below when the two overlap again.
    await expect.element(hint).not.toBeInTheDocument();
    await field('First day').fill(day(1));
    await expect.element(hint).toBeVisible();

    const planService = TestBed.inject(MedicationPlanService);
    // Archived through the service, not through the dialog, which has to notice the change by
    // itself.
    await planService.archiveAssignmentPlan(last.getActivePlan()?.id ?? '');
    comeBackAfter(0);
    await expect.element(hint).not.toBeInTheDocument();
  });

  it('keeps what was typed when the plan is refused', async () => {
    await openFilled();
    // Only the request that saves is refused, after the dialog has loaded. The group must not gain
    // a plan before the server has accepted it.
    await refuse('/api/plan');
    await save.click();
    await expect.element(text(NOT_SAVED)).toBeVisible();
    await expect.element(field('First day')).toHaveValue(day(1));
    expect(group.hasActivePlan).toBe(false);
  });

  it('changes the group and raises the event when the answer comes after it has closed', async () => {
    const raised = vi.fn();
    TestBed.inject(ApplicationStateService)
      .getObservableEvent(MedicationPlansUpdatedEvent)
      .subscribe(raised);
    const dialog = open(JOINT_PAIN);
    await field('First day').fill(day(1));
    // Set after the form is filled, so that only the save is slow and close() comes while it is
    // still under way.
    await setFaults({ delay: 300 });
    await save.click();
    dialog.instance.close();
    // Polls, because the closed dialog leaves nothing on the page to wait for.
    await expect.poll(() => raised).toHaveBeenCalledOnce();
    expect(group.getAssignments()).toHaveLength(10);
  });
});
