/*
 * Gathers the choices for the medical lists from several services and turns them into items for
 * select fields. The reference lists load as one unit, the animal's favorites and medications
 * separately. The lookups read the loaded values and give an empty list while a value is absent,
 * so callers need no check of their own.
 */
import { computed, inject } from '@angular/core';
import { combineLatest } from 'rxjs';
import { SortComparers } from '#base/sort-comparers';
import { CommonService } from '#core/contracts/common-service';
import { MedicationService } from '#core/contracts/medication-service';
import { PatientService } from '#core/contracts/patient-service';
import type { SelectItem } from '#design-system/select/select-value';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import type { Choosable } from '../medical-choice';
import type { MedicalList } from '../medical-lists';

/**
 * What the owner can choose from while editing the medical data. Only the reference lists are needed;
 * the animal's own lists are suggestions, and stay empty when they cannot be loaded.
 */
export class MedicalOptions {
  /**
   * `inject` works only in an injection context, so this class has to be created in one, such as a
   * field initializer of a component.
   */
  private readonly commonService = inject(CommonService);
  private readonly patientService = inject(PatientService);
  private readonly medicationService = inject(MedicationService);
  private readonly formHelperService = inject(FormHelperService);

  /**
   * `combineLatest` waits for a value from all five lists, and an error in one of them fails the
   * whole group.
   */
  readonly referenceLists = new LoadedData(() =>
    combineLatest({
      intolerancesOrAllergies: this.commonService.onIntolerancesOrAllergies(),
      preExistingConditions: this.commonService.onPreExistingConditions(),
      surgeries: this.commonService.onSurgeries(),
      species: this.commonService.onSpecies(),
      bloodGroups: this.commonService.onBloodGroups(),
    }),
  );
  /**
   * The arrow function delays reading `patientId`: with native class fields, a parameter property
   * is assigned only after the field initializers have run.
   */
  private readonly favorites = new LoadedData(
    (patientId) => this.patientService.onFavoriteReferenceDataForPatient(patientId),
    () => this.patientId(),
  );
  private readonly medications = new LoadedData(
    (patientId) => this.medicationService.getMedicationsByPatientIds([patientId]),
    () => this.patientId(),
  );
  private readonly activeMedications = new LoadedData(
    (patientId) => this.medicationService.getActiveMedications(patientId),
    () => this.patientId(),
  );

  readonly bloodGroups = computed(() => this.referenceLists.value()?.bloodGroups ?? []);
  /** The blood groups that suit the animal, or else all. */
  readonly ownBloodGroupItems = computed(() => {
    // Favorites of one blood group yield that single item; an empty or absent list yields all
    // blood groups.
    const favorites = this.favorites.value()?.bloodGroups;
    return this.toItems(favorites?.length ? favorites : this.bloodGroups());
  });

  constructor(private readonly patientId: () => string | null) {}

  firstChoicesOf({ name }: MedicalList): readonly Choosable[] {
    if (name === 'medicationInformation') return this.medications.value() ?? [];
    // Apart from transfusions, whose first choice is the donor species, the name of a list is also
    // the key of its reference data. A new list needs a matching key or a case of its own.
    return this.referenceLists.value()?.[name === 'bloodTransfusions' ? 'species' : name] ?? [];
  }

  suggestionsFor({ name }: MedicalList): readonly Choosable[] {
    return name === 'medicationInformation' ? (this.activeMedications.value() ?? []) : [];
  }

  /**
   * Sorting comes last because the label exists only after the conversion. `map` has made a new
   * array by then, so the source keeps its order.
   */
  toItems(choices: readonly Choosable[]): SelectItem[] {
    return choices
      .map((choice) =>
        'resourceKey' in choice
          ? this.formHelperService.buildSelectListItem(choice)
          : this.formHelperService.buildSelectListItemFromMedication(choice),
      )
      .sort(SortComparers.byLabelAscending);
  }
}
