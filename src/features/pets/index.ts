/** What other features use of this one. Dialogs are loaded when they are opened. */
export { PatientBarComponent } from './avatar-bars/patient-bar';
export { VeterinarianBarComponent } from './avatar-bars/veterinarian-bar';
export { PatientProfileHeaderComponent } from './profile-headers/patient-profile-header';
export { PracticeProfileHeaderComponent } from './profile-headers/practice-profile-header';
export { FilterPatientSelectTileGroupComponent } from './tile-groups/filter-patient-select-tile-group';
export { FilterVeterinarianSelectTileGroupComponent } from './tile-groups/filter-veterinarian-select-tile-group';
export { PatientActionTileGroupComponent } from './tile-groups/patient-action-tile-group';
export { PatientSelectTileGroupComponent } from './tile-groups/patient-select-tile-group';
export { VeterinarianActionTileGroupComponent } from './tile-groups/veterinarian-action-tile-group';
export { VeterinarianSelectTileGroupComponent } from './tile-groups/veterinarian-select-tile-group';
export { loadPatientWeightDialog } from './weights/load-weight-dialog';
export { PatientWeightDataShowComponent } from './weights/weight-data-show/patient-weight-data-show';
