/*
 * Checks in a real browser how animal tiles are chosen, how they are ordered, and how they drive a
 * filter dialog. The first two tests create the tile group directly and set its inputs; the third
 * goes through VisitsPage, a small host declared below. Three animals are shared by all of them.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { PatientModel } from '#core/models/patients/patient-model';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { FilterDialogComponent } from '#shared/filter/filter-dialog';
import { buildDistinctFilterTerms, FilterTermGroup } from '#shared/filter/filter-terms';
import { FilterPatientSelectTileGroupComponent } from './filter-patient-select-tile-group';
import { PatientSelectTileGroupComponent } from './patient-select-tile-group';

/**
 * The name doubles as the id, so disabledPatients can name an animal directly.
 */
const pet = (name: string) => new PatientModel({ patientId: name, name });
const [A, B, C] = ['Ada', 'Bello', 'Coco'].map(pet);
const tile = (name: string) => page.getByRole('button', { name, exact: true });

describe('tiles of animals', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] }));

  // In a single selection Bello replaces Ada, and a second press on Bello leaves nothing chosen.
  // With several allowed, Bello is added to Ada, and the second press on Ada takes out just her.
  it.each([
    [false, ['Ada', 'Bello', 'Bello'], [[A], [B], []]],
    [true, ['Ada', 'Bello', 'Ada'], [[A], [A, B], [B]]],
  ])('chooses one or several (%s)', async (multiSelection, pressed, expected) => {
    const fixture = TestBed.createComponent(PatientSelectTileGroupComponent);
    const inputs = { patients: [A, B, C], multiSelection, disabledPatients: ['Coco'] };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.autoDetectChanges();
    const selections: PatientModel[][] = [];
    fixture.componentInstance.selectionChanged.subscribe((one) => selections.push(one));

    for (const name of pressed) await tile(name).click();
    expect(selections).toEqual(expected);
    // Holds in both rows: Ada is either replaced or pressed a second time.
    await expect.element(tile('Ada')).toHaveAttribute('aria-pressed', 'false');
    await expect.element(tile('Coco')).toBeDisabled();
  });

  it('begins with those chosen before, and moves none when it is pressed', async () => {
    const fixture = TestBed.createComponent(PatientSelectTileGroupComponent);
    const inputs = { patients: [A, B, C], selectedPatients: [C], multiSelection: true };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.autoDetectChanges();
    const names = () =>
      page
        .getByRole('button')
        .elements()
        .map((one) => one.textContent.match(/Ada|Bello|Coco/)?.[0]);
    // Polled because elements() reads the page once, without waiting for the tiles to be drawn.
    await expect.poll(names).toEqual(['Coco', 'Ada', 'Bello']);
    await tile('Bello').click();
    // Waiting for the pressed state ensures that the tiles were drawn again before their order is
    // compared.
    await expect.element(tile('Bello')).toHaveAttribute('aria-pressed', 'true');
    expect(names()).toEqual(['Coco', 'Ada', 'Bello']);
  });

  it('filters by the chosen animals', async () => {
    const fixture = TestBed.createComponent(VisitsPage);
    // The first change detection has to run before dialog() is read, since a required view query
    // throws until it has a result.
    fixture.autoDetectChanges();
    fixture.componentInstance.dialog().open();
    await tile('Bello').click();
    await tile('Coco').click();
    await page.getByRole('button', { name: /buttons.ok/ }).click();
    // Visits are numbered from 1 in the order of the animals, so Bello and Coco belong to 2 and 3.
    expect(fixture.componentInstance.shown().map(({ id }) => id)).toEqual([2, 3]);
  });
});

interface Visit {
  readonly id: number;
  readonly patient: PatientModel;
}
const VISITS: Visit[] = [A, B, C].map((patient, index) => ({ id: index + 1, patient }));

/**
 * Stands below the tests that use it, which works because their bodies run after the whole module
 * has been evaluated.
 */
@Component({
  imports: [FilterDialogComponent, FilterPatientSelectTileGroupComponent],
  template: `
    <kal-filter-dialog
      [items]="visits"
      [filterTermGroups]="groups"
      (filteredItemsChanged)="shown.set($event)"
    >
      <kal-filter-patient-select-tile-group filterTermGroupName="pets" />
    </kal-filter-dialog>
  `,
})
class VisitsPage {
  readonly dialog = viewChild.required<FilterDialogComponent<Visit>>(FilterDialogComponent);
  readonly shown = signal<Visit[]>([]);
  protected readonly visits = VISITS;
  /**
   * The key pets is the name that filterTermGroupName refers to in the template, so the two must
   * be changed together.
   */
  protected readonly groups = {
    pets: new FilterTermGroup(
      'Pets',
      buildDistinctFilterTerms(VISITS, ({ patient }) => patient),
    ),
  };
}
