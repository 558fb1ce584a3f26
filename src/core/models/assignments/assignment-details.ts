import type { AssignmentDetailDto } from '#api/assignment-records';
import { AssignmentDetailType } from '#api/enumerations';

type Detail<Type extends AssignmentDetailType> = Extract<
  AssignmentDetailDto,
  { typeIdentifier: Type }
>;

const isDetail =
  <Type extends AssignmentDetailType>(type: Type) =>
  (detail: AssignmentDetailDto): detail is Detail<Type> =>
    detail.typeIdentifier === type;

export const isAssignmentMedicationDetails = isDetail(
  AssignmentDetailType.AssignmentMedicationDetails,
);
export const isAssignmentAppointmentDetails = isDetail(
  AssignmentDetailType.AssignmentAppointmentDetails,
);
export const isAssignmentVeterinarianDetails = isDetail(
  AssignmentDetailType.AssignmentVeterinarianDetails,
);
export const isAssignmentPatientDetails = isDetail(AssignmentDetailType.AssignmentPatientDetails);
export const isAssignmentPlanDetails = isDetail(AssignmentDetailType.AssignmentPlanDetails);
