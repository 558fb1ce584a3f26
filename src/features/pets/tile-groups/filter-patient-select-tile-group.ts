/*
 * Joins a group of filter terms to the animal tiles. The inherited $keyedTerms flow down as
 * animals, selected animals and disabled ids; a press returns the whole new selection, which
 * select turns back into term keys for the inherited checkedChanged.
 */
import { Component, computed } from '@angular/core';
import type { PatientModel } from '#core/models/patients/patient-model';
import { FilterTermGroupDirective } from '#shared/filter/filter-term-group';
import { PatientSelectTileGroupComponent } from './patient-select-tile-group';

/** Filter terms that stand for animals, as tiles. */
@Component({
  selector: 'kal-filter-patient-select-tile-group',
  imports: [PatientSelectTileGroupComponent],
  template: `
    <kal-patient-select-tile-group
      multiSelection
      [title]="$title()"
      [patients]="patients()"
      [selectedPatients]="selected()"
      [disabledPatients]="disabled()"
      (selectionChanged)="select($event)"
    />
  `,
})
export class FilterPatientSelectTileGroupComponent extends FilterTermGroupDirective {
  /**
   * The cast is unchecked: the group's terms must have been built from animals, as the tiles read
   * patientId, name and avatarImage.
   */
  private readonly terms = computed(() =>
    this.$keyedTerms().map((term) => ({ ...term, patient: term.titleObject as PatientModel })),
  );
  protected readonly patients = computed(() => this.terms().map(({ patient }) => patient));
  protected readonly selected = computed(() =>
    this.terms().flatMap(({ selected, patient }) => (selected ? [patient] : [])),
  );
  /**
   * Ids here, whereas selected holds whole animals, to match the tile group's inputs. A term that
   * is enabled or has no patientId adds nothing.
   */
  protected readonly disabled = computed(() =>
    this.terms().flatMap(({ disabled, patient }) => (disabled && patient.patientId) || []),
  );

  protected select(selection: readonly PatientModel[]): void {
    // Matched by id, so a copy of the animal still finds its term. An animal without a term yields
    // an empty array, which flatMap drops.
    const keys = selection.flatMap(
      ({ patientId }) =>
        this.terms().find(({ patient }) => patient.patientId === patientId)?.key ?? [],
    );
    this.checkedChanged(keys);
  }
}
