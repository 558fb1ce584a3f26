import { computed, inject, linkedSignal } from '@angular/core';
import { PatientService } from '#core/contracts/patient-service';
import { patientIdsOf } from '#core/models/patients/patient-ids-of';
import type { PatientModel } from '#core/models/patients/patient-model';
import { findPatient } from '#core/models/referenced-data';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/** The animals of a booking: which can be chosen, and which are. */
export class PatientChoice {
  private readonly patientService = inject(PatientService);

  readonly all = new LoadedData(() => this.patientService.getPatientsWithFilter()).takeFrom(
    this.patientService.onPatientsChanged(),
  );

  private readonly initialId = computed(() => this.given()?.patientId ?? this.givenId());
  private readonly pickedIds = linkedSignal(() => {
    const id = this.initialId();
    return id ? [id] : [];
  });
  /** The loaded records come first: they follow the edits of the data step. */
  private readonly known = computed(() => {
    const given = this.given();
    return [...(this.all.value() ?? []), ...(given ? [given] : [])];
  });

  /** In the order in which the owner picked them. */
  readonly selected = computed(() =>
    this.pickedIds().flatMap((id) => findPatient(this.known(), id) ?? []),
  );
  /** Known before the records are, when the caller gave only an id. */
  readonly selectedIds = computed(() =>
    this.all.isLoading() ? this.pickedIds() : patientIdsOf(this.selected()),
  );
  /** The caller has named an animal that exists, as far as is known yet. */
  readonly isPreselected = computed(() => {
    const id = this.initialId();
    return !!id && (this.all.isLoading() || !!findPatient(this.known(), id));
  });

  /** A preselected animal is always listed, so that it can be deselected. */
  readonly available = computed(() =>
    (this.all.value() ?? []).filter(
      ({ patientId, isHidden, deceased }) =>
        patientId === this.initialId() || !(isHidden || deceased),
    ),
  );
  /** One booking covers one species. */
  readonly disabledIds = computed(() => {
    const first = this.selected().at(0);
    if (!first) return [];
    return patientIdsOf(
      this.available().filter(
        ({ speciesId, speciesText }) =>
          speciesId !== first.speciesId || speciesText !== first.speciesText,
      ),
    );
  });

  constructor(
    private readonly given: () => PatientModel | null | undefined,
    private readonly givenId: () => string | null | undefined,
  ) {}

  select(patients: readonly PatientModel[]): void {
    this.pickedIds.set(patientIdsOf(patients));
  }
}
