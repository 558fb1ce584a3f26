import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { outputFromObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { map } from 'rxjs';
import type { BreedDto, GenderDto } from '#api/reference-data';
import type { PatientUpdateModel, ReferenceDataItemDto } from '#api/shared-records';
import type { PatientModel } from '#core/models/patients/patient-model';
import { AppValidators } from '#core/validation/app-validators';
import type { FormConfig } from '#core/validation/form-config';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { nextFieldId } from '#design-system/form-control/field-id';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiRadioGroupComponent } from '#design-system/radio-group/radio-group';
import { KuiRadioComponent } from '#design-system/radio/radio';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem, SelectValue } from '#design-system/select/select-value';
import { KuiSlideToggleComponent } from '#design-system/slide-toggle/slide-toggle';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { getResourceKey } from '../patient-reference-lists';
import {
  chosenId,
  type CoreDataValues,
  createCoreDataControls,
  OWN_FIELDS,
  PatientFormType,
  toUpdateModel,
} from './core-data-controls';

/** A species from the list, or a typed one. */
export interface LockedSpecies {
  readonly id?: string | null;
  readonly resourceKey?: string | null;
  readonly customValue?: string | null;
}

/**
 * The core data of an animal or a livestock group. Show it only when the reference lists are loaded:
 * a patient's gender and coat are looked up in them when the form is filled.
 */
@Component({
  selector: 'kal-patient-core-data-form',
  imports: [
    KuiDatepickerInputComponent,
    KuiInfoTextComponent,
    KuiInputComponent,
    KuiRadioComponent,
    KuiRadioGroupComponent,
    KuiSelectComponent,
    KuiSlideToggleComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './patient-core-data-form.html',
  host: { class: 'block w-full' },
})
export class PatientCoreDataFormComponent {
  private readonly formHelper = inject(FormHelperService);

  readonly species = input<readonly ReferenceDataItemDto[]>([]);
  readonly favoriteSpecies = input<readonly ReferenceDataItemDto[] | null>();
  readonly breeds = input<readonly BreedDto[]>([]);
  readonly breedTypes = input<readonly ReferenceDataItemDto[] | null>();
  readonly genders = input<readonly GenderDto[]>([]);
  readonly coats = input<readonly ReferenceDataItemDto[]>([]);
  /** Once locked, the species stays locked; an empty record changes nothing. */
  readonly lockSpecies = input<LockedSpecies | null>();
  /** Without one the form is for a new patient. */
  readonly patient = input<PatientModel | null>();
  readonly animalFormConfig = input<FormConfig>({});
  readonly livestockFormConfig = input<FormConfig>({});

  protected readonly form = createCoreDataControls();

  readonly validChange = outputFromObservable(
    this.form.statusChanges.pipe(map((status) => status === 'VALID')),
  );

  protected readonly PatientFormType = PatientFormType;
  protected readonly formType = signal<PatientFormType>(PatientFormType.Animal);
  protected readonly isLivestock = computed(() => this.formType() === PatientFormType.Livestock);
  private readonly config = computed(() =>
    this.isLivestock() ? this.livestockFormConfig() : this.animalFormConfig(),
  );
  /** Radio buttons of the same name exclude each other, also across several forms on one page. */
  protected readonly breedTypeRadioName = nextFieldId();
  private lockedSpecies: SelectValue | null = null;

  protected readonly isFoodProducing = toSignal(this.form.controls.foodProducing.valueChanges);
  private readonly speciesId = toSignal(
    this.form.controls.species.valueChanges.pipe(map(chosenId)),
  );

  protected readonly speciesItems = computed(() => this.toItems(this.species()));
  protected readonly favoriteItems = computed(() => this.toItems(this.favoriteSpecies() ?? []));
  protected readonly breedItems = computed(() => this.breedsOf(this.speciesId()));
  protected readonly genderItems = computed(() =>
    this.toItems(this.formHelper.getGenderItems(this.genders(), this.speciesId())),
  );
  protected readonly coatItems = computed(() => this.toItems(this.coats()));

  constructor() {
    effect(() => {
      const [type, config] = [this.formType(), this.config()];
      untracked(() => this.configure(type, config));
    });
    effect(() => {
      const species = this.lockSpecies();
      if (species) untracked(() => this.lock(species));
    });
    effect(() => {
      const patient = this.patient();
      untracked(() => this.reset(patient));
    });
  }

  /** The fields that the owner has not changed take over what is stored by now. */
  getPatientUpdateModel(stored?: PatientModel | null): PatientUpdateModel {
    if (stored) this.refresh(stored);
    const { species, animalGender } = this.form.controls;
    const values = this.form.getRawValue();
    if (species.dirty || animalGender.dirty)
      values.animalGender = this.ownGender(animalGender.value);
    return toUpdateModel(values, this.formType());
  }

  switchFormType(index: unknown): void {
    if (index === PatientFormType.Animal || index === PatientFormType.Livestock) {
      this.formType.set(index);
    }
  }

  isFormFieldRequired(key: keyof CoreDataValues): boolean {
    return this.formHelper.isFormFieldRequired(key, this.form, this.config());
  }

  /** Fills the form with the patient's data, or empties it. */
  reset(patient?: PatientModel | null): void {
    if (patient) {
      this.formType.set(patient.isLivestock ? PatientFormType.Livestock : PatientFormType.Animal);
    }
    const values = patient ? this.valuesOf(patient) : {};
    this.form.reset({ ...values, species: this.lockedSpecies ?? values.species ?? null });
  }

  /** Each species has a "Male" of its own. The one that the field shows may have been chosen for another species. */
  private ownGender(chosen: SelectItem | null): SelectItem | null {
    const items = this.genderItems();
    const isOwn = items.some(({ value }) => value === chosen?.value);
    return (!isOwn && items.find(({ label }) => label === chosen?.label)) || chosen;
  }

  private refresh(stored: PatientModel): void {
    const { species, breed } = this.form.controls;
    // A breed belongs to its species.
    if (species.dirty) breed.markAsDirty();
    if (breed.dirty) species.markAsDirty();
    const values = Object.entries(this.valuesOf(stored));
    const unchanged = values.filter(([key]) => this.form.get(key)?.pristine);
    this.form.patchValue(Object.fromEntries(unchanged));
  }

  /** The fields of the other form type are disabled: they keep their values but do not count as invalid. */
  private configure(type: PatientFormType, config: FormConfig): void {
    for (const key of Object.values(OWN_FIELDS).flat()) {
      const control = this.form.controls[key];
      if (OWN_FIELDS[type].includes(key)) control.enable({ emitEvent: false });
      else control.disable({ emitEvent: false });
    }
    AppValidators.applyValidators(this.form, config);
  }

  private lock(species: LockedSpecies): void {
    const value = this.formHelper.buildComboboxValue(species);
    if (!value) return;
    this.lockedSpecies = value;
    this.form.controls.species.reset({ value, disabled: true });
  }

  private valuesOf(patient: PatientModel): Partial<CoreDataValues> {
    const animal = patient.animalSpecificData;
    const species = this.formHelper.buildComboboxValue(
      {
        id: patient.speciesId,
        resourceKey: patient.speciesResourceKey,
        customValue: patient.speciesText,
      },
      this.speciesItems(),
    );
    return {
      name: patient.name,
      species,
      breed: this.formHelper.buildComboboxValue(
        {
          id: patient.breedId,
          resourceKey: patient.breedResourceKey,
          customValue: patient.breedText,
        },
        this.breedsOf(chosenId(species)),
      ),
      breedTypeId: patient.breedTypeId,
      foodProducing: patient.foodProducing,
      federalOperationsUnitIdentifier: patient.federalOperationsUnitIdentifier,
      deceased: patient.deceased,
      livestockAverageDateOfBirth: patient.livestockSpecificData?.averageDateOfBirth ?? null,
      livestockSizeOfStock: patient.livestockSpecificData?.sizeOfStock ?? null,
      ...(animal && {
        animalDateOfBirth: animal.dateOfBirth,
        animalGender: this.formHelper.buildSelectBoxValue({
          id: animal.genderId,
          resourceKey: getResourceKey(animal.genderId, this.genders()),
        }),
        animalCoat: this.formHelper.buildComboboxValue(
          {
            id: animal.coatId,
            resourceKey: getResourceKey(animal.coatId, this.coats()),
            customValue: animal.coatText,
          },
          this.coatItems(),
        ),
        animalColorText: animal.colorText,
        animalChipNo: animal.chipNo,
        animalStudBookNo: animal.studBookNo,
        animalEuDomesticAnimalsPass: animal.euDomesticAnimalsPass,
      }),
    };
  }

  private breedsOf(speciesId?: string): SelectItem[] {
    return this.toItems(this.breeds().filter((breed) => breed.speciesId === speciesId));
  }

  private toItems(entries: readonly ReferenceDataItemDto[]): SelectItem[] {
    return entries.map((entry) => this.formHelper.buildSelectListItem(entry));
  }
}
