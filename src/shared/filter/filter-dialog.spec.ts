/*
 * Tests the filter dialog together with its checkbox groups inside a small page that lists the
 * filtered items. Choices are made in the open dialog and reach the list only when confirmed, so
 * the tests compare the state of the checkboxes with the ids shown. They also reload the items,
 * which rebuilds the groups, and move the clock past midnight.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { PassingTime } from '#base/dates/passing-time';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { FilterCheckboxGroupComponent } from './filter-checkbox-group';
import { FilterDialogComponent } from './filter-dialog';
import { buildDistinctFilterTerms, FilterTermGroup, type FilterTermGroups } from './filter-terms';

interface Appointment {
  readonly id: string;
  readonly veterinarian: string;
  readonly patient: string;
}

const appointment = (id: string, veterinarian: string, patient: string): Appointment => ({
  id,
  veterinarian,
  patient,
});

/**
 * Builds the terms from the appointments themselves, so a reload can add, remove or reorder them.
 */
const groupsOf = (appointments: readonly Appointment[]): FilterTermGroups<Appointment> => ({
  veterinarian: new FilterTermGroup(
    'Veterinarian',
    buildDistinctFilterTerms(appointments, (one) => one.veterinarian),
  ),
  patient: new FilterTermGroup(
    'Patient',
    buildDistinctFilterTerms(appointments, (one) => one.patient),
  ),
});

@Component({
  imports: [FilterCheckboxGroupComponent, FilterDialogComponent],
  template: `
    <kal-filter-dialog
      [items]="appointments()"
      [filterTermGroups]="groups()"
      (filteredItemsChanged)="shown.set($event)"
    >
      <kal-filter-checkbox-group filterTermGroupName="veterinarian" />
      @if (isPatientGroupShown()) {
        <kal-filter-checkbox-group filterTermGroupName="patient" />
      }
    </kal-filter-dialog>
    <ul>
      @for (appointment of shown(); track appointment.id) {
        <li>{{ appointment.id }}</li>
      }
    </ul>
  `,
})
class AppointmentsPage {
  readonly appointments = signal([
    appointment('a1', 'Dr. A', 'Paula'),
    appointment('a2', 'Dr. A', 'Quax'),
    appointment('b1', 'Dr. B', 'Paula'),
  ]);
  readonly groups = signal(groupsOf(this.appointments()));
  readonly shown = signal(this.appointments());
  readonly isPatientGroupShown = signal(true);

  /**
   * Replaces items and groups together, as the terms have to fit the new appointments.
   */
  reload(appointments: Appointment[]): void {
    this.appointments.set(appointments);
    this.groups.set(groupsOf(appointments));
  }
}

describe('filter dialog', () => {
  const filterButton = page.getByRole('button', { name: /icon-button.filter/ });
  const box = (name: string) => page.getByRole('checkbox', { name });
  // Sums up a checkbox in one text. A term can be checked and disabled at once without having been
  // chosen, when it matches exactly the current result.
  const state = (name: string) => {
    const { checked, disabled } = box(name).element() as HTMLInputElement;
    return `${checked ? 'checked' : 'open'}${disabled ? ', disabled' : ''}`;
  };
  const shownIds = () =>
    page
      .getByRole('listitem')
      .elements()
      .map((item) => item.textContent);

  const show = async () => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(AppointmentsPage);
    // Lets the page render by itself after clicks and signal changes, so the tests need no manual
    // change detection.
    fixture.autoDetectChanges();
    await fixture.whenStable();
    return fixture;
  };
  const confirm = () => page.getByRole('button', { name: /buttons.ok/ }).click();

  it('shows at once what a choice leaves of the others, and narrows the list when confirmed', async () => {
    await show();
    await filterButton.click();
    await box('Quax').click();
    // Quax leaves only a2. Dr. A matches exactly that, so it is shown as checked and disabled; Dr.
    // B matches nothing. Paula stays open because the group chosen first is judged by all
    // appointments.
    expect(['Dr. A', 'Dr. B', 'Paula', 'Quax'].map(state)).toEqual([
      'checked, disabled',
      'open, disabled',
      'open',
      'checked',
    ]);
    expect(shownIds()).toEqual(['a1', 'a2', 'b1']);
    await confirm();
    await vi.waitFor(() => expect(shownIds()).toEqual(['a2']));
    await expect.element(filterButton).toBeEnabled();
  });

  it('drops the choice of a patient when the veterinarian is no longer chosen', async () => {
    await show();
    await filterButton.click();
    // The second click on Dr. A takes that choice back. Dr. B alone leaves b1, in which Quax does
    // not occur.
    for (const name of ['Dr. A', 'Dr. B', 'Quax', 'Dr. A']) await box(name).click();
    expect(['Dr. B', 'Quax'].map(state)).toEqual(['checked', 'open, disabled']);
    await box('Dr. A').click();
    await box('Dr. B').click();
    // Dr. A brings Quax back within reach, but it comes back unchecked, so the earlier choice was
    // dropped and not merely hidden.
    expect(state('Quax')).toBe('open');
  });

  it('keeps a choice that was not confirmed for the next time', async () => {
    await show();
    await filterButton.click();
    await box('Dr. B').click();
    await page.getByRole('button', { name: /icon-button.close/ }).click();
    expect(shownIds()).toEqual(['a1', 'a2', 'b1']);
    await filterButton.click();
    await confirm();
    // Confirming without a new click applies Dr. B, which was still chosen from the dismissed
    // dialog.
    await vi.waitFor(() => expect(shownIds()).toEqual(['b1']));
  });

  it('finds the choice again after a reload, and drops only what has vanished', async () => {
    const fixture = await show();
    await filterButton.click();
    await box('Quax').click();
    await confirm();

    // The terms come in another order, so their keys have changed.
    fixture.componentInstance.reload([
      appointment('c1', 'Dr. C', 'Quax'),
      appointment('a1', 'Dr. A', 'Paula'),
    ]);
    await vi.waitFor(() => expect(shownIds()).toEqual(['c1']));

    fixture.componentInstance.reload([appointment('a1', 'Dr. A', 'Paula')]);
    // Quax has vanished from the terms, so the list is no longer narrowed.
    await vi.waitFor(() => expect(shownIds()).toEqual(['a1']));
    await expect.element(filterButton).toBeDisabled();

    fixture.componentInstance.reload([
      appointment('a1', 'Dr. A', 'Paula'),
      appointment('c1', 'Dr. C', 'Quax'),
    ]);
    // Quax is there again, but the dropped choice does not come back with it: both appointments
    // are shown.
    await vi.waitFor(() => expect(shownIds()).toEqual(['a1', 'c1']));
  });

  it('applies a choice that was dismissed neither after a reload nor to what was confirmed', async () => {
    const fixture = await show();
    const { appointments } = fixture.componentInstance;
    await filterButton.click();
    await box('Dr. A').click();
    await confirm();
    await filterButton.click();
    await box('Quax').click();
    await page.getByRole('button', { name: /icon-button.close/ }).click();

    fixture.componentInstance.reload([...appointments(), appointment('a3', 'Dr. A', 'Paula')]);
    // All three belong to the confirmed Dr. A. Had the dismissed Quax been applied, only a2 would
    // be left.
    await vi.waitFor(() => expect(shownIds()).toEqual(['a1', 'a2', 'a3']));
    await filterButton.click();
    // The dismissed choice is still waiting in the dialog and takes effect with the next
    // confirmation.
    expect(state('Quax')).toBe('checked');
    await confirm();
    await vi.waitFor(() => expect(shownIds()).toEqual(['a2']));
  });

  it('keeps what was confirmed through a reload that fails and leaves no items', async () => {
    const fixture = await show();
    const { appointments } = fixture.componentInstance;
    const before = appointments();
    await filterButton.click();
    await box('Dr. B').click();
    await confirm();

    // An empty list has no terms at all, yet unlike a single vanished term this must not drop the
    // choice.
    fixture.componentInstance.reload([]);
    await expect.element(filterButton).toBeDisabled();
    expect(shownIds()).toEqual([]);
    fixture.componentInstance.reload(before);
    await vi.waitFor(() => expect(shownIds()).toEqual(['b1']));
    await filterButton.click();
    expect(state('Dr. B')).toBe('checked');
  });

  it('shows the present state in a group that appears later', async () => {
    const fixture = await show();
    fixture.componentInstance.isPatientGroupShown.set(false);
    await filterButton.click();
    await box('Dr. B').click();
    fixture.componentInstance.isPatientGroupShown.set(true);
    // Dr. B was chosen while the patient group did not exist. Only b1 is left, so Quax matches
    // nothing and Paula matches exactly the result.
    await vi.waitFor(() => expect(state('Quax')).toBe('open, disabled'));
    expect(state('Paula')).toBe('checked, disabled');
  });

  describe('as time passes', () => {
    /** Seconds around midnight. The page learns of the new day only when it looks, once a minute. */
    const lookAt = (seconds: number) => {
      // Counts from midnight at the start of 2 May, as months start at 0. Negative seconds reach
      // back into 1 May: -900 is 23:45.
      vi.setSystemTime(new Date(2026, 4, 2, 0, 0, seconds));
      document.dispatchEvent(new Event('visibilitychange'));
    };

    beforeEach(async () => {
      // Only `Date` is faked; real timers keep running, which the polling assertions need.
      vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 4, 1, 8) });
      onTestFinished(() => void vi.useRealTimers());
      await show();
      // Makes sure that the service exists while the clock still shows 1 May, so that it has a day
      // to compare with.
      TestBed.inject(PassingTime);
    });

    // The numbers are the seconds at which the filter is confirmed and the page looks at the
    // clock. In the last case both lie on 2 May, so the filter belongs to the new day although the
    // page learns of that day only later.
    it.each([
      ['stays until its day ends', -900, -1, ['b1']],
      ['ends with its day', -900, 30, ['a1', 'a2', 'b1']],
      ['stays when it was set before the page knew of the new day', 20, 60, ['b1']],
    ])('a filter %s', async (_, filtered, seen, expected) => {
      // Moves the clock without the event, so the page does not notice yet.
      vi.setSystemTime(new Date(2026, 4, 2, 0, 0, filtered));
      await filterButton.click();
      await box('Dr. B').click();
      await confirm();
      await vi.waitFor(() => expect(shownIds()).toEqual(['b1']));
      // The dialog has to be gone first, since a choice still being made is left alone when the
      // day changes.
      await expect.element(box('Dr. B')).not.toBeInTheDocument();
      lookAt(seen);
      // Runs pending effects at once, so that the next line sees their outcome and need not poll,
      // which would not show that a filter stays.
      TestBed.tick();
      expect(shownIds()).toEqual(expected);
    });

    it('leaves a choice alone that is being made', async () => {
      await filterButton.click();
      await box('Dr. B').click();
      // The day changes while the dialog is open and Dr. B is chosen but not confirmed.
      lookAt(30);
      TestBed.tick();
      expect(state('Dr. B')).toBe('checked');
      await confirm();
      await expect.element(box('Dr. B')).not.toBeInTheDocument();
      expect(shownIds()).toEqual(['b1']);
    });
  });
});
