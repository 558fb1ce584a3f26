/*
 * Merges practices from three sources, the one the caller gave, the linked ones and those added
 * later, into one list with one entry per id, and keeps the id of the chosen one. The chosen
 * record is looked up in that list, so a practice has to be in it before its id leads to a record.
 * Fields call inject while they are initialised, so an instance must be created in an injection
 * context.
 */
import { computed, inject, linkedSignal, signal } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { mapByKey } from '#base/lists';
import { notNull } from '#base/presence';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { findById } from '#core/models/referenced-data';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/** The practice of a booking: which can be chosen, and which is. */
export class PracticeChoice {
  private readonly veterinarianService = inject(VeterinarianService);

  readonly linked = new LoadedData(() => this.veterinarianService.getVeterinarians());
  /** Picked in the search, or fetched by id. */
  private readonly others = signal<readonly VeterinarianDto[]>([]);

  readonly selectable = computed(() => {
    const practices = [this.given(), ...(this.linked.value() ?? []), ...this.others()];
    return [...mapByKey(practices.filter(notNull), 'id').values()];
  });
  /**
   * A choice overwrites this id until a signal read by givenId changes; then the given id takes
   * over again.
   */
  readonly chosenId = linkedSignal(() => this.givenId());
  readonly chosen = computed(() => findById(this.selectable(), this.chosenId()));

  constructor(
    private readonly given: () => VeterinarianDto | null | undefined,
    private readonly givenId: () => string | null | undefined,
  ) {}

  choose(practice: VeterinarianDto): void {
    // Without this, a practice from the search would have its id set but no record in selectable,
    // and chosen would find none.
    this.add(practice);
    this.chosenId.set(practice.id);
  }

  /** The record of a practice, fetched when the caller gave only its id. */
  async resolve(id: string): Promise<VeterinarianDto> {
    const known = findById(this.selectable(), id);
    if (known) return known;
    const practice = await this.veterinarianService.getVeterinarian(id);
    if (!practice) throw new Error('practice not found');
    this.add(practice);
    return practice;
  }

  /**
   * May append a practice that is already there, since selectable merges by id.
   */
  private add(practice: VeterinarianDto): void {
    this.others.update((others) => [...others, practice]);
  }
}
