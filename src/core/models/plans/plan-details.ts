/*
 * Picks the details of one kind out of a plan's mixed list and turns its medication settings into
 * one text, which `isSameVersion` compares to tell plan versions apart.
 */
import { PlanDetailType } from '#api/enumerations';
import type { PlanCustomUserData, PlanDetailDto } from '#api/plan';

type Detail<Type extends PlanDetailType> = Extract<PlanDetailDto, { typeIdentifier: Type }>;

const isDetail =
  <Type extends PlanDetailType>(type: Type) =>
  (detail: PlanDetailDto): detail is Detail<Type> =>
    detail.typeIdentifier === type;

export const isPlanMedicationDetails = isDetail(PlanDetailType.PlanMedicationDetails);
export const isPlanAppointmentDetails = isDetail(PlanDetailType.PlanAppointmentDetails);
export const isPlanPatientDetails = isDetail(PlanDetailType.PlanPatientDetails);
export const isPlanVeterinarianDetails = isDetail(PlanDetailType.PlanVeterinarianDetails);

/**
 * Their order fixes the place of each value in the text; a change to a setting not listed here
 * goes unnoticed.
 */
const SETTINGS: readonly (keyof PlanCustomUserData)[] = [
  'dateUtc',
  'frequency',
  'frequencyUnit',
  'amountAvailable',
  'inXDaysWeeksMonth',
  'inXDaysWeeksMonthUnit',
  'endDateUtc',
  'reminderType',
  'dosolixFieldOfApplication',
  'dosolixDosagesByWeight',
];

/** How a medication plan was set up, as a text to compare. What is empty may be null or left out. */
export function describeSettings(details: readonly PlanDetailDto[]): string {
  const { amount, medicationUnitId, routeOfAdministrationId, customUserData } =
    details.find(isPlanMedicationDetails) ?? {};
  // Null, undefined, 0 and false all become empty here, whereas an `amount` of 0 stays "0" in the
  // text.
  const settings = SETTINGS.map((name) => customUserData?.[name] || '');
  return [amount, medicationUnitId, routeOfAdministrationId, ...settings].join();
}
