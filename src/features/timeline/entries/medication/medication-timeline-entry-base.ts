/*
 * Gives medication entries their common look and the models they work on. During construction the
 * medication's id is settled first, then its record is looked up, and then a group is built from
 * its plans. Subclasses read the medication and the group and use the opener for the details
 * dialog.
 */
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { isPlanMedicationDetails } from '#core/models/plans/plan-details';
import { PlanModel } from '#core/models/plans/plan-model';
import { loadMedicationDetails } from '#features/plans/medication/medication-dialogs';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { lookUp, TimelineEntryBase } from '../timeline-entry-base';

export const MEDICATION_LOOK = {
  illustration: 'tl-med-prescription',
  icon: 'medicine',
  attentionLevel: 'neutral',
} as const;

/** An entry about a medication. It holds all plans of that medication. */
export abstract class MedicationTimelineEntryBase extends TimelineEntryBase {
  /**
   * The medication named by the item's plan wins over the item's own id. Initializers run from top
   * to bottom, so this field must stay above the two that use it.
   */
  private readonly medicationId = this.medicationIdOfPlan() ?? this.item.medicationId;
  protected readonly medication = lookUp(this.references.referencedMedications, this.medicationId);
  protected readonly medicationPlansGroup = this.buildGroup();

  /**
   * Returns undefined without a group, so a card that uses the result as its action is simply not
   * pressable.
   */
  protected medicationDetailsOpener(): TimelineCard['pressed'] {
    const { medicationPlansGroup } = this;
    if (!medicationPlansGroup) return undefined;
    return () => this.openDialog(loadMedicationDetails, () => ({ medicationPlansGroup }));
  }

  private medicationIdOfPlan(): string | null | undefined {
    const plan = lookUp(this.references.referencedPlans, this.item.planId);
    return plan?.additionalDetails.find(isPlanMedicationDetails)?.medicationId;
  }

  private buildGroup(): MedicationPlansGroup | undefined {
    const { referencedMedicationPlans, referencedPlans } = this.references;
    const planIds = lookUp(referencedMedicationPlans, this.medicationId) ?? [];
    // Ids without a record are dropped: of two ids with one known plan, one plan remains.
    const plans = planIds.flatMap((id) => lookUp(referencedPlans, id) ?? []);
    if (plans.length) {
      return new MedicationPlansGroup(PlanModel.fromPlanModels(plans, this.referenceLists));
    }
    // Without plans the group is made from the medication alone, so that its details and a first
    // reminder can still be offered. It is undefined only when the medication is missing too.
    const { medication, veterinarian, patient } = this;
    return (
      medication && MedicationPlansGroup.createWithReferencedData(medication, veterinarian, patient)
    );
  }
}
