/*
 * Shows the owner's patients under a filter by status, and leads to a patient's page or to the
 * dialog that adds one. `patients` is filled by a load and by the change stream of the same
 * service, while the filter constants say how `isHidden` narrows the list. Adding inserts nothing
 * by hand: the new animal arrives through `patients`, and `addPatient` merely resets the filter so
 * that it can be seen.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { PatientService } from '#core/contracts/patient-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { ValidationConstraints } from '#core/validation/validation-constraints';
import { KuiFilterDirective } from '#design-system/headline/filter';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { FilterDialogComponent } from '#shared/filter/filter-dialog';
import { FilterRadioGroupComponent } from '#shared/filter/filter-radio-group';
import { type FilterTerm, FilterTermGroup } from '#shared/filter/filter-terms';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { loadAddPatientDialog } from '../pet-dialogs';
import { PatientActionTileGroupComponent } from '../tile-groups/patient-action-tile-group';

/**
 * `ACTIVE` and `HIDDEN` are exact opposites, so a patient passes one of them and, in addition,
 * `ALL`. This same object stands in both `FILTER` and `ONLY_ACTIVE`; a change here reaches both.
 */
const ACTIVE: FilterTerm<PatientModel> = {
  titleObject: 'kalmio.ui.dashboard.patients.patients-filter-modal.patient-filter-type-active',
  func: ({ isHidden }) => !isHidden,
};
const HIDDEN: FilterTerm<PatientModel> = {
  titleObject: 'kalmio.ui.dashboard.patients.patients-filter-modal.patient-filter-type-hidden',
  func: ({ isHidden }) => isHidden,
};
const ALL: FilterTerm<PatientModel> = {
  titleObject: 'kalmio.ui.dashboard.patients.patients-filter-modal.patient-filter-type-all',
  func: () => true,
};
const FILTER = {
  filter: new FilterTermGroup(
    'kalmio.ui.dashboard.patients.patients-filter-modal.headline-status',
    [ACTIVE, HIDDEN, ALL],
  ),
};
/**
 * The group name is the key under which `FILTER` holds its group. It is a plain string, so
 * renaming the key means changing it here too.
 */
const ONLY_ACTIVE = [{ filterTermGroupName: 'filter', filterTerms: [ACTIVE] }];

/** The owner's animals and livestock groups. */
@Component({
  selector: 'kal-patients-overview',
  imports: [
    FilterDialogComponent,
    FilterRadioGroupComponent,
    KuiFilterDirective,
    KuiPageComponent,
    KuiPageSectionComponent,
    LoadedComponent,
    PatientActionTileGroupComponent,
  ],
  templateUrl: './patients-overview.html',
})
export default class PatientsOverviewComponent {
  private readonly patientService = inject(PatientService);
  private readonly router = inject(Router);
  private readonly openDialog = dialogOpener();

  /** The change stream brings a new animal also when its dialog was closed during the save. */
  protected readonly patients = new LoadedData(() => this.patientService.getPatientsWithFilter())
    .takeFrom(this.patientService.onPatientsChanged())
    .keepCurrent();
  protected readonly filter = FILTER;
  protected readonly onlyActive = ONLY_ACTIVE;
  protected readonly $filteredPatients = signal<readonly PatientModel[]>([]);

  /**
   * A required query throws when read before the view exists. `addPatient` reads it only once a
   * save has been reported, long after that.
   */
  private readonly filterDialog = viewChild.required(FilterDialogComponent);

  protected openPatient({ patientId }: PatientModel): void {
    const { Dashboard } = AppRoutePaths;
    // The leading slash makes the route absolute, so it does not depend on the page that is open.
    // The promise of the navigation is deliberately not awaited.
    void this.router.navigate(['/', Dashboard, DashboardRoutePaths.Patient, patientId]);
  }

  protected async addPatient(): Promise<void> {
    // The pair is ordered, animal first and livestock second. Swapped names would still compile,
    // as both have the same type.
    const [animalFormConfig, livestockFormConfig] =
      ValidationConstraints.getCommonPatientConstraints();
    // The opener may yield no dialog, hence the optional access below. Awaiting it covers the
    // opening only, not the save, which is reported later through `saved`.
    const dialog = await this.openDialog(loadAddPatientDialog, () => ({
      animalFormConfig,
      livestockFormConfig,
    }));
    // Among the hidden animals the new one would be missing.
    dialog?.events.saved.subscribe(() => this.filterDialog().reset());
  }
}
