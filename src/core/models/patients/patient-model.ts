import type { PatientDto, PatientWeight } from '#api/patient-records';
import type { ImageDto } from '#api/shared-records';
import { AnimalSpecificData } from './animal-specific-data';
import { LivestockSpecificData } from './livestock-specific-data';

/** One of the owner's animals, or a livestock group. */
export class PatientModel {
  patientId: string | null;
  avatarImage: ImageDto | null;
  backgroundImage: ImageDto | null;
  name: string | null;
  speciesId: string | null;
  /** Typed by the owner when no species of the list fits; `breedText` works the same way. */
  speciesText: string | null;
  breedId: string | null;
  breedText: string | null;
  breedTypeId: string | null;
  foodProducing: boolean;
  /** For a livestock group: it was dissolved. */
  deceased: boolean;
  speciesResourceKey: string | null;
  breedResourceKey: string | null;
  /** The latest weighing. */
  weight: PatientWeight | null;
  federalOperationsUnitIdentifier: string | null;
  isHidden: boolean;
  animalSpecificData: AnimalSpecificData | null;
  livestockSpecificData: LivestockSpecificData | null;

  /** Without a record it creates an empty animal. */
  constructor(record?: Partial<PatientDto> | null) {
    this.patientId = record?.patientId ?? null;
    this.avatarImage = record?.avatarImage ?? null;
    this.backgroundImage = record?.backgroundImage ?? null;
    this.name = record?.name ?? null;
    this.speciesId = record?.speciesId ?? null;
    this.speciesText = record?.speciesText ?? null;
    this.breedId = record?.breedId ?? null;
    this.breedText = record?.breedText ?? null;
    this.breedTypeId = record?.breedTypeId ?? null;
    this.foodProducing = record?.foodProducing ?? false;
    this.deceased = record?.deceased ?? false;
    this.speciesResourceKey = record?.speciesResourceKey ?? null;
    this.breedResourceKey = record?.breedResourceKey ?? null;
    this.weight = record?.weight ?? null;
    this.federalOperationsUnitIdentifier = record?.federalOperationsUnitIdentifier ?? null;
    this.isHidden = record?.isHidden ?? false;
    this.animalSpecificData =
      !record || record.animalSpecificData
        ? new AnimalSpecificData(record?.animalSpecificData)
        : null;
    this.livestockSpecificData = record?.livestockSpecificData
      ? new LivestockSpecificData(record.livestockSpecificData)
      : null;
  }

  static fromNameAndBreed(
    name: string | null,
    speciesId: string | null,
    speciesText: string | null,
  ): PatientModel {
    return Object.assign(new PatientModel(), { name, speciesId, speciesText });
  }

  static copyFrom(source: PatientModel): PatientModel {
    const { animalSpecificData, livestockSpecificData } = source;
    return Object.assign(new PatientModel(), source, {
      animalSpecificData: animalSpecificData && AnimalSpecificData.copyFrom(animalSpecificData),
      livestockSpecificData:
        livestockSpecificData && LivestockSpecificData.copyFrom(livestockSpecificData),
    });
  }

  get isAnimal(): boolean {
    return !!this.animalSpecificData;
  }

  /** Changing the kind of patient drops what was recorded for the other kind. */
  set isAnimal(isAnimal: boolean) {
    if (isAnimal && !this.animalSpecificData) {
      this.livestockSpecificData = null;
      this.animalSpecificData = new AnimalSpecificData();
    } else if (!isAnimal && !this.livestockSpecificData) {
      this.animalSpecificData = null;
      this.livestockSpecificData = new LivestockSpecificData();
    }
  }

  get isLivestock(): boolean {
    return !!this.livestockSpecificData;
  }
}
