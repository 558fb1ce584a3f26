/*
 * Joins a group of filter terms to the practice tiles. The inherited $keyedTerms are split into
 * practices, selected practices and disabled ids for the tile group. When a tile is pressed,
 * select receives the complete new selection and hands the matching term keys to the inherited
 * checkedChanged.
 */
import { Component, computed } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { FilterTermGroupDirective } from '#shared/filter/filter-term-group';
import { VeterinarianSelectTileGroupComponent } from './veterinarian-select-tile-group';

/** Filter terms that stand for practices, as tiles. */
@Component({
  selector: 'kal-filter-veterinarian-select-tile-group',
  imports: [VeterinarianSelectTileGroupComponent],
  template: `
    <kal-veterinarian-select-tile-group
      multiSelection
      [title]="$title()"
      [veterinarians]="veterinarians()"
      [selectedVeterinarians]="selected()"
      [disabledVeterinarians]="disabled()"
      (selectionChanged)="select($event)"
    />
  `,
})
export class FilterVeterinarianSelectTileGroupComponent extends FilterTermGroupDirective {
  /**
   * Keeps key and flags of the term beside its practice, so that the signals below and select read
   * from one list. The cast is unchecked, so titleObject has to be a practice.
   */
  private readonly terms = computed(() =>
    this.$keyedTerms().map((term) => ({
      ...term,
      veterinarian: term.titleObject as VeterinarianDto,
    })),
  );
  protected readonly veterinarians = computed(() =>
    this.terms().map(({ veterinarian }) => veterinarian),
  );
  protected readonly selected = computed(() =>
    this.terms().flatMap(({ selected, veterinarian }) => (selected ? [veterinarian] : [])),
  );
  protected readonly disabled = computed(() =>
    this.terms().flatMap(({ disabled, veterinarian }) => (disabled ? [veterinarian.id] : [])),
  );

  /**
   * With A chosen and B pressed, the selection is [A, B] and both keys are passed on, not just the
   * one that changed.
   */
  protected select(selection: readonly VeterinarianDto[]): void {
    const keys = selection.flatMap(
      ({ id }) => this.terms().find(({ veterinarian }) => veterinarian.id === id)?.key ?? [],
    );
    this.checkedChanged(keys);
  }
}
