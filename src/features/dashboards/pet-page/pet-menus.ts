import type { NavigationItem, NavigationItemGroup } from '#base/app-environment';
import type { DialogComponent } from '#core/contracts/dialog-service';
import type { PatientService } from '#core/contracts/patient-service';
import type { ComponentInputs } from '#core/models/dialog-ref';
import type { PatientModel } from '#core/models/patients/patient-model';
import { loadAppointmentProcessDialog } from '#features/appointments/appointment-dialogs';
import { editImage } from '#features/pets/image-upload/edit-image';
import {
  loadHealthRecordOverviewDialog,
  loadPatientWeightDialog,
} from '#features/pets/pet-dialogs';
import { loadMedicationOverview } from '#features/plans/medication/medication-dialogs';
import {
  loadHealthPlanOverviewDialog,
  loadVaccinationGroupOverviewDialog,
} from '#features/plans/plan-dialogs';
import type { DialogFile, OpenDialog } from '#shared/dialog-opener/dialog-opener';

/** An entry of the page's menus. */
export interface PetMenuEntry extends NavigationItem {
  readonly opens: (openDialog: OpenDialog, patient: () => PatientModel) => unknown;
}

/** The dialog that an entry opens, and what the dialog gets to know about the animal. */
function dialog<T extends DialogComponent>(
  load: DialogFile<T>,
  inputs: (patient: PatientModel) => ComponentInputs<T>,
): PetMenuEntry['opens'] {
  return (openDialog, patient) => openDialog(load, () => inputs(patient()));
}

export const toItemGroups = (entries: readonly PetMenuEntry[]): NavigationItemGroup[] => [
  { navigationItems: entries },
];

/** What is kept about an animal's health, also as shortcuts on its page. */
export const HEALTH_PASSPORT: readonly PetMenuEntry[] = [
  {
    id: 'medical_data',
    iconName: 'health-general',
    label: 'kalmio.ui.dashboard.patient-dashboard.health-passport.medical-data',
    opens: dialog(
      () => import('#features/pets/medical-data/show-dialog/medical-data-show-dialog'),
      ({ patientId }) => ({ patientId }),
    ),
  },
  {
    id: 'health_record',
    iconName: 'medical-folder',
    label: 'kalmio.ui.dashboard.patient-dashboard.health-passport.health-record',
    opens: dialog(loadHealthRecordOverviewDialog, (patient) => ({ patient })),
  },
  {
    id: 'health_plan',
    iconName: 'health-plan',
    label: 'kalmio.ui.dashboard.patient-dashboard.health-passport.health-plan',
    opens: dialog(loadHealthPlanOverviewDialog, (patient) => ({ patient })),
  },
  {
    id: 'vaccination',
    iconName: 'vaccination',
    label: 'kalmio.ui.dashboard.patient-dashboard.health-passport.vaccinations',
    opens: dialog(loadVaccinationGroupOverviewDialog, (patient) => ({ patient })),
  },
  {
    id: 'medication',
    iconName: 'medicine',
    label: 'kalmio.ui.dashboard.patient-dashboard.health-passport.medications',
    opens: dialog(loadMedicationOverview, (patientData) => ({ patientData })),
  },
  {
    id: 'appointment',
    iconName: 'calendar',
    label: 'kalmio.ui.dashboard.patient-dashboard.health-passport.appointments',
    opens: dialog(loadAppointmentProcessDialog, (patient) => ({ patient })),
  },
  {
    id: 'weight',
    iconName: 'weight',
    label: 'kalmio.ui.dashboard.patient-dashboard.health-passport.weight-data',
    opens: dialog(loadPatientWeightDialog, (patient) => ({ patient })),
  },
];

/** What can be done with the animal's profile itself. */
export const profileMenu = (
  { isHidden }: PatientModel,
  patientService: PatientService,
): PetMenuEntry[] => [
  {
    id: 'patient_details',
    iconName: 'info',
    label: 'kalmio.ui.dashboard.patient-dashboard.profile-context-menu.item.patient-details',
    opens: dialog(
      () => import('#features/pets/details/details-dialog/patient-details-dialog'),
      (patient) => ({ patient }),
    ),
  },
  {
    id: 'avatar_image',
    iconName: 'photos',
    label: 'kalmio.ui.dashboard.patient-dashboard.profile-context-menu.item.avatar-image',
    opens: (openDialog, patient) =>
      editImage(openDialog, {
        uploadType: 'avatar',
        image: patient().avatarImage,
        save: (crop) => patientService.saveAvatar(patient(), crop),
        remove: () => patientService.deleteAvatar(patient()),
      }),
  },
  {
    id: 'background_image',
    iconName: 'photos',
    label: 'kalmio.ui.dashboard.patient-dashboard.profile-context-menu.item.background-image',
    opens: (openDialog, patient) =>
      editImage(openDialog, {
        uploadType: 'background',
        image: patient().backgroundImage,
        save: (crop) => patientService.saveBackground(patient(), crop),
        remove: () => patientService.deleteBackground(patient()),
      }),
  },
  {
    id: 'patient_merge',
    iconName: 'merge',
    label: 'kalmio.ui.dashboard.patient-dashboard.profile-context-menu.item.merge',
    opens: dialog(
      () => import('#features/pets/merge/patient-merge-dialog'),
      (patient) => ({ patient }),
    ),
  },
  {
    id: 'patient_visibility',
    iconName: isHidden ? 'eye' : 'eye-crossed',
    label: isHidden
      ? 'kalmio.ui.dashboard.patient-dashboard.profile-context-menu.item.restore'
      : 'kalmio.ui.dashboard.patient-dashboard.profile-context-menu.item.hide',
    opens: dialog(
      () => import('#features/pets/visibility/patient-visibility-dialog'),
      (patient) => ({ patient }),
    ),
  },
];
