import { computed, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { quietly } from '#api/quiet-requests';
import { formatShortDate } from '#base/dates/format-date';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { MedicationService } from '#core/contracts/medication-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { LanguageService } from '#i18n/language-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import type { KnownDoses } from './schedule/known-doses';
import { atTime, startOfDay } from './schedule/schedule';

/**
 * Practices send each package as a medication of its own. If the reminder for the last one still runs, a second one would
 * ask for each dose twice.
 */
export class OtherPackage {
  private readonly languageService = inject(LanguageService);
  private readonly medicationService = inject(MedicationService);
  private readonly planService = inject(MedicationPlanService);

  private readonly others = new LoadedData(() => quietly(() => this.loadOthers())).keepCurrent();
  /** Given from other packages, or still wanted. */
  private readonly doses = computed(() =>
    (this.others.value() ?? [])
      .flatMap((group) => group.getAssignments())
      .filter((dose) => !dose.isNotPerformedAndHandled()),
  );

  /**
   * Says until when it runs. Empty when there is none, or none is known, and when one reminder ends before the other
   * begins.
   */
  readonly runningReminder = computed(() => {
    const left = this.findLeft().map((dose) => Number(dose.getAssignmentDateUtc()));
    const planned = this.planned().map(Number);
    const [firstDose, lastDose] = [Math.min(...left), Math.max(...left)];
    const isApart = Math.max(...planned) < firstDose || Math.min(...planned) > lastDose;
    if (!left.length || (planned.length && isApart)) return '';
    return this.languageService.translate(
      'kalmio.ui.medication.medication-reminder.messages.other-package',
      [{ name: 'DATE', text: formatShortDate(new Date(lastDose)) }],
    );
  });

  constructor(
    private readonly group: () => MedicationPlansGroup,
    /** The doses that the form plans; none until it is complete. */
    private readonly planned: () => readonly Date[],
  ) {}

  /**
   * Adds what needn't be asked for again: what was given at the very time, and, for a reminder that begins on the other's
   * last day, all doses of that day.
   */
  addTo(known: KnownDoses, firstDay: Date): KnownDoses {
    const notDone = [...known.notDone, ...this.doses().filter((dose) => dose.isPerformed())];
    const lastDay = Math.max(...this.findLeft().map(({ date }) => startOfDay(date)));
    if (lastDay !== +firstDay) return { ...known, notDone };
    const ofLastDay = this.doses().filter(({ date }) => startOfDay(date) === lastDay);
    return {
      ...known,
      notDone,
      givenBefore: [...known.givenBefore, ...ofLastDay],
      // They take nothing from this package, and a period makes up for them, as if the package had come after them.
      received: atTime(firstDay, 24 * 60 - 1),
      findUnreminded: () => ofLastDay.map(({ date }) => ({ date, amount: 0 })),
    };
  }

  private findLeft(): AssignmentModel[] {
    const now = new Date();
    return this.doses().filter(
      (dose) =>
        !dose.isPerformed() && !dose.plan?.isCompleted() && dose.getAssignmentDateUtc() > now,
    );
  }

  private async loadOthers(): Promise<MedicationPlansGroup[]> {
    const { medication, patient, veterinarian } = this.group();
    if (!medication || !patient?.patientId) return [];
    const medications = await firstValueFrom(
      this.medicationService.getMedicationsByPatientIds([patient.patientId]),
    );
    const others = medications.filter(
      ({ id, text }) => id !== medication.id && text === medication.text,
    );
    await this.planService.getMedicationPlansByMedicationIds(
      others.map(({ id }) => id),
      true,
      { medications: others, patients: [patient], veterinarians: veterinarian && [veterinarian] },
    );
    return others.map((other) => MedicationPlansGroup.createWithReferencedData(other));
  }
}
