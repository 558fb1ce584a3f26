import type { PatientDto, PatientWeight } from '#api/patient-records';
import type { ImageDto } from '#api/shared-records';
import { AnimalSpecificData } from './animal-specific-data';
import { LivestockSpecificData } from './livestock-specific-data';

/** One of the owner's animals, or a livestock group. */
export class PatientModel {
  patientId: string | null = null;
  avatarImage: ImageDto | null = null;
  backgroundImage: ImageDto | null = null;
  name: string | null = null;
  speciesId: string | null = null;
  /** Typed by the owner when no species of the list fits; `breedText` works the same way. */
  speciesText: string | null = null;
  breedId: string | null = null;
  breedText: string | null = null;
  breedTypeId: string | null = null;
  foodProducing = false;
  /** For a livestock group: it was dissolved. */
  deceased = false;
  speciesResourceKey: string | null = null;
  breedResourceKey: string | null = null;
  /** The latest weighing. */
  weight: PatientWeight | null = null;
  federalOperationsUnitIdentifier: string | null = null;
  isHidden = false;
  animalSpecificData: AnimalSpecificData | null;
  livestockSpecificData: LivestockSpecificData | null;

  /** Without a record it creates an empty animal. */
  constructor(record?: Partial<PatientDto> | null) {
    Object.assign(this, record);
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
