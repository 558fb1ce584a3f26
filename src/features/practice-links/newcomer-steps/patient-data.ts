import {
  booleanAttribute,
  Component,
  computed,
  effect,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import type { CommonReferenceDataDto } from '#api/reference-data';
import type { PatientUpdateModel } from '#api/shared-records';
import { KuiAccordionComponent } from '#design-system/accordion/accordion';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import {
  ANIMAL_FORM_CONFIG,
  LIVESTOCK_FORM_CONFIG,
} from '#features/appointments/patient-form-configs';
import {
  type LockedSpecies,
  PatientCoreDataFormComponent,
} from '#features/pets/core-data/core-data-form/patient-core-data-form';
import { getResourceKey } from '#features/pets/core-data/patient-reference-lists';
import { TranslatePipe } from '#i18n/translate-pipe';

/** The step in which a newcomer describes the animals, each in a form of its own. */
@Component({
  selector: 'kal-newcomer-patient-data',
  imports: [
    KuiAccordionComponent,
    KuiAccordionItemComponent,
    PatientCoreDataFormComponent,
    TranslatePipe,
  ],
  template: `
    <kui-accordion>
      @for (patient of patients(); track $index) {
        <kui-accordion-item
          expanded
          [headline]="
            'kalmio.ui.account.self-check-in-registration-process.headline.enter-patient-data'
              | translate: [{ name: 'PATIENT_INDEX', text: ($index + 1).toString() }]
          "
        >
          <kal-patient-core-data-form
            #form
            [species]="lists().species"
            [breeds]="lists().breeds"
            [breedTypes]="lists().breedsTypes"
            [genders]="lists().genders"
            [coats]="lists().coats"
            [animalFormConfig]="animalFormConfig"
            [livestockFormConfig]="livestockFormConfig"
            [lockSpecies]="$first ? null : lockedSpecies()"
            (validChange)="store($index, $event ? form.getPatientUpdateModel() : null)"
          />
        </kui-accordion-item>
      }
    </kui-accordion>
  `,
})
export class NewcomerPatientDataComponent {
  readonly numberOfPatients = input.required<number>();
  readonly lists = input.required<CommonReferenceDataDto>();
  /** Locks the species of the other animals to that of the first. */
  readonly sameSpecies = input(false, { transform: booleanAttribute });

  /** The animals in the order of the forms, or null while a form is invalid. */
  readonly patientsChanged = output<PatientUpdateModel[] | null>();

  protected readonly animalFormConfig = ANIMAL_FORM_CONFIG;
  protected readonly livestockFormConfig = LIVESTOCK_FORM_CONFIG;

  /** One entry for each form; null while that form is invalid. */
  protected readonly patients = linkedSignal<number, (PatientUpdateModel | null)[]>({
    source: this.numberOfPatients,
    computation: (length, previous) =>
      Array.from({ length }, (_, index) => previous?.value[index] ?? null),
  });

  /** Null while the first form is invalid; a form that was locked stays locked then. */
  protected readonly lockedSpecies = computed(
    (): LockedSpecies | null => {
      const [first] = this.patients();
      if (!first || !this.sameSpecies()) return null;
      const resourceKey = getResourceKey(first.speciesId, this.lists().species);
      return { id: first.speciesId, resourceKey, customValue: first.speciesText };
    },
    // Locking makes the other forms report, which must not lock them again.
    { equal: (one, other) => one?.id === other?.id && one?.customValue === other?.customValue },
  );

  constructor() {
    effect(() => {
      const patients = this.patients();
      this.patientsChanged.emit(patients.every((patient) => patient !== null) ? patients : null);
    });
  }

  protected store(index: number, patient: PatientUpdateModel | null): void {
    this.patients.update((patients) => patients.with(index, patient));
  }
}
