import type { MedicalData } from '#api/patient-records';
import { SortComparers } from '#base/sort-comparers';
import { CHOICE_FIELDS, type ChoiceFields, type StoredChoices } from './medical-choice';
import {
  bloodTransfusionDialogResources,
  intolerancesOrAllergiesDialogResources,
  type MedicalDetailDialogResources,
  medicationInformationDialogResources,
  preExistingConditionsDialogResources,
  surgeryDialogResources,
} from './medical-detail-dialog-resources';

/** What the entries of all five lists have in common. */
export interface MedicalEntry extends StoredChoices {
  readonly id: string;
  readonly notes: string | null;
  readonly sortOrder: number | null;
  /** Only in dated lists; empty when the day is unknown. */
  readonly timeStampUtc?: string;
}

export interface MedicalList {
  readonly name: Exclude<keyof MedicalData, 'patientId' | 'bloodGroup'>;
  readonly heading: string;
  readonly resources: MedicalDetailDialogResources;
  readonly firstChoice: ChoiceFields;
  readonly secondChoice?: ChoiceFields;
  /** Its entries have a date, and are kept newest first. */
  readonly isDated?: boolean;
}

/** The five lists of the medical data, in the order in which they are shown. */
export const MEDICAL_LISTS: readonly MedicalList[] = [
  {
    name: 'intolerancesOrAllergies',
    heading: 'kalmio.ui.shared.kal.kal-patient-medical-data.labels.intolerances-or-allergies',
    resources: intolerancesOrAllergiesDialogResources,
    firstChoice: CHOICE_FIELDS.intoleranceOrAllergy,
  },
  {
    name: 'preExistingConditions',
    heading: 'kalmio.ui.shared.kal.kal-patient-medical-data.labels.pre-existing-condition',
    resources: preExistingConditionsDialogResources,
    firstChoice: CHOICE_FIELDS.preExistingCondition,
  },
  {
    name: 'medicationInformation',
    heading: 'kalmio.ui.shared.kal.kal-patient-medical-data.labels.medication-information',
    resources: medicationInformationDialogResources,
    firstChoice: CHOICE_FIELDS.medication,
  },
  {
    name: 'surgeries',
    heading: 'kalmio.ui.shared.kal.kal-patient-medical-data.labels.surgeries',
    resources: surgeryDialogResources,
    firstChoice: CHOICE_FIELDS.surgery,
    isDated: true,
  },
  {
    name: 'bloodTransfusions',
    heading: 'kalmio.ui.shared.kal.kal-patient-medical-data.labels.blood-transfusions',
    resources: bloodTransfusionDialogResources,
    firstChoice: CHOICE_FIELDS.donorSpecies,
    secondChoice: CHOICE_FIELDS.donorBloodGroup,
    isDated: true,
  },
];

/** The record with its surgeries and transfusions newest first, and those without a date last. */
export function sortMedicalData(data: MedicalData): MedicalData {
  return {
    ...data,
    surgeries: newestFirst(data.surgeries),
    bloodTransfusions: newestFirst(data.bloodTransfusions),
  };
}

function newestFirst<T extends { timeStampUtc: string }>(entries: readonly T[]): T[] {
  return [
    ...entries.filter(({ timeStampUtc }) => timeStampUtc).sort(SortComparers.byDate),
    ...entries.filter(({ timeStampUtc }) => !timeStampUtc),
  ];
}
