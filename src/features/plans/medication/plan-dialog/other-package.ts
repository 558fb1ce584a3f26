import { computed, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { quietly } from '#api/quiet-requests';
import { formatShortDate, formatShortTime } from '#base/dates/format-date';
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

  /**
   * Says until when it runs. Empty when there is none, or none is known, and when one reminder ends before the other
   * begins.
   */
  readonly runningReminder = computed(() => {
    const now = Date.now();
    const left = (this.plans.value() ?? [])
      .filter((plan) => plan.isActive() && !plan.isCompleted())
      .flatMap((plan) => plan.getUnPerformedAssignments())
      .map((dose) => Number(dose.getAssignmentDateUtc()))
      .filter((date) => date > now);
    const planned = this.planned().map(Number);
    const [firstDose, lastDose] = [Math.min(...left), Math.max(...left)];
    const isApart = Math.max(...planned) < firstDose || Math.min(...planned) > lastDose;
    if (!left.length || (planned.length && isApart)) return '';
    return this.languageService.translate(
      'kalmio.ui.medication.medication-reminder.messages.other-package',
      [
        { name: 'DATE', text: formatShortDate(new Date(lastDose)) },
        { name: 'TIME', text: formatShortTime(new Date(lastDose)) },
      ],
    );
  });

  constructor(
    private readonly group: () => MedicationPlansGroup,
    /** The doses that the form plans; none until it is complete. */
    private readonly planned: () => readonly Date[],
  ) {}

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
