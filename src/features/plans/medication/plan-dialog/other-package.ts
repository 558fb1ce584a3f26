import { computed, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { quietly } from '#api/quiet-requests';
import { formatShortDate } from '#base/dates/format-date';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { MedicationService } from '#core/contracts/medication-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { LanguageService } from '#i18n/language-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/**
 * Practices send each package as a medication of its own. If the reminder for the last one still runs, a second one would
 * ask for each dose twice.
 */
export class OtherPackage {
  private readonly languageService = inject(LanguageService);
  private readonly medicationService = inject(MedicationService);
  private readonly planService = inject(MedicationPlanService);

  private readonly plans = new LoadedData(() => quietly(() => this.loadPlans())).keepCurrent();

  /** Says until when it runs. Empty when there is none, or none is known. */
  readonly runningReminder = computed(() => {
    const now = new Date();
    const left = (this.plans.value() ?? [])
      .filter((plan) => plan.isActive() && !plan.isCompleted())
      .flatMap((plan) => plan.getUnPerformedAssignments())
      .map((dose) => dose.getAssignmentDateUtc())
      .filter((date) => date > now);
    if (!left.length) return '';
    const lastDose = new Date(Math.max(...left.map(Number)));
    return this.languageService.translate(
      'kalmio.ui.medication.medication-reminder.messages.other-package',
      [{ name: 'DATE', text: formatShortDate(lastDose) }],
    );
  });

  constructor(private readonly group: () => MedicationPlansGroup) {}

  private async loadPlans(): Promise<PlanModel[]> {
    const { medication, patient, veterinarian } = this.group();
    if (!medication || !patient?.patientId) return [];
    const medications = await firstValueFrom(
      this.medicationService.getMedicationsByPatientIds([patient.patientId]),
    );
    const others = medications.filter(
      ({ id, text }) => id !== medication.id && text === medication.text,
    );
    return this.planService.getMedicationPlansByMedicationIds(
      others.map(({ id }) => id),
      false,
      { medications: others, patients: [patient], veterinarians: veterinarian && [veterinarian] },
    );
  }
}
