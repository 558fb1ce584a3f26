import { Component, computed, inject, input, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { readMidnight } from '#base/dates/calendar-day';
import { CommonService } from '#core/contracts/common-service';
import { FormatService } from '#core/contracts/format-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { MedicationService } from '#core/contracts/medication-service';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { findById } from '#core/models/referenced-data';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiCardFooterContentDirective } from '#design-system/card/card-footer-content';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { FilterVeterinarianSelectTileGroupComponent } from '#features/pets/tile-groups/filter-veterinarian-select-tile-group';
import { PatientBarComponent } from '#shared/avatar-bars/patient-bar';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { FilterCheckboxGroupComponent } from '#shared/filter/filter-checkbox-group';
import { FilterDialogComponent } from '#shared/filter/filter-dialog';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { loadMedicationDetails } from '../medication-dialogs';
import { MedicationTypeIcon, MedicationTypeLabel } from '../medication-types';
import { type MedicationOverviewItem, toFilterTermGroups } from './medication-overview-items';

/** All medications that practices sent for an animal, newest first. */
@Component({
  selector: 'kal-medication-overview',
  imports: [
    FilterCheckboxGroupComponent,
    FilterDialogComponent,
    FilterVeterinarianSelectTileGroupComponent,
    KuiCardComponent,
    KuiCardFooterContentDirective,
    KuiDialogComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    PatientBarComponent,
    VeterinarianBarComponent,
  ],
  templateUrl: './medication-overview.html',
})
export default class MedicationOverviewComponent extends DialogBase {
  private readonly commonService = inject(CommonService);
  private readonly formatService = inject(FormatService);
  private readonly medicationService = inject(MedicationService);
  private readonly patientService = inject(PatientService);
  private readonly planService = inject(MedicationPlanService);
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly openDialog = dialogOpener();

  /** The animal or its identifier. */
  readonly patientData = input.required<PatientModel | string>();

  protected readonly icons = MedicationTypeIcon;

  protected readonly data = new LoadedData(() => this.load(this.patientData())).keepCurrent();
  protected readonly items = computed(() => this.data.value()?.items ?? []);
  protected readonly filteredItems = signal<readonly MedicationOverviewItem[]>([]);
  protected readonly filterTermGroups = computed(() => toFilterTermGroups(this.items()));

  protected subTitle({ medication, veterinarian }: MedicationOverviewItem): string {
    const { medicationTypeId, treatmentDateUtc } = medication;
    return this.formatService.formatMedicationSubtitle(
      MedicationTypeLabel[medicationTypeId] ?? '',
      readMidnight(treatmentDateUtc, veterinarian?.lastKnownTimeZoneIana) ?? treatmentDateUtc,
    );
  }

  protected openMedicationDetails({ group }: MedicationOverviewItem): void {
    void this.openDialog(loadMedicationDetails, () => ({
      medicationPlansGroup: group,
      ...this.data.value()?.referenceData,
    }));
  }

  private async load(patientData: PatientModel | string) {
    const patient =
      typeof patientData === 'string'
        ? await this.patientService.getPatientWithPatientId(patientData)
        : patientData;
    if (!patient?.patientId) throw new Error('patient not found');

    const [medications, medicationUnits, medicationRoutesOfAdministration] = await Promise.all([
      firstValueFrom(this.medicationService.getMedicationsByPatientIds([patient.patientId])),
      firstValueFrom(this.commonService.onMedicationUnits()),
      firstValueFrom(this.commonService.onMedicationRoutesOfAdministration()),
    ]);
    const veterinarians = await this.veterinarianService.getVeterinariansById([
      ...new Set(medications.map(({ veterinarianId }) => veterinarianId)),
    ]);
    const plans = await this.planService.getMedicationPlansByPatientIds([patient.patientId], true, {
      patients: [patient],
      medications,
      veterinarians,
      medicationUnits,
      medicationRoutesOfAdministration,
    });

    const items = medications.map((medication): MedicationOverviewItem => {
      const veterinarian = findById(veterinarians, medication.veterinarianId);
      const group = MedicationPlansGroup.create(
        plans.filter(
          (plan) => plan.getPlanMedicationDetailsModel()?.medicationId === medication.id,
        ),
        {
          medications: [medication],
          veterinarians: veterinarian && [veterinarian],
          patients: [patient],
        },
      );
      return { id: medication.id, medication, veterinarian, group };
    });
    return { patient, items, referenceData: { medicationUnits, medicationRoutesOfAdministration } };
  }
}
