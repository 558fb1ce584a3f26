import { PlanDetailType } from '#api/enumerations';
import type { PlanDetailDto } from '#api/plan';

type Detail<Type extends PlanDetailType> = Extract<PlanDetailDto, { typeIdentifier: Type }>;

const isDetail =
  <Type extends PlanDetailType>(type: Type) =>
  (detail: PlanDetailDto): detail is Detail<Type> =>
    detail.typeIdentifier === type;

export const isPlanMedicationDetails = isDetail(PlanDetailType.PlanMedicationDetails);
export const isPlanAppointmentDetails = isDetail(PlanDetailType.PlanAppointmentDetails);
export const isPlanPatientDetails = isDetail(PlanDetailType.PlanPatientDetails);
export const isPlanVeterinarianDetails = isDetail(PlanDetailType.PlanVeterinarianDetails);
