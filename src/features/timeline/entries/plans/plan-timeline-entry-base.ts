import { AssignmentModel } from '#core/models/assignments/assignment-model';
import { PlanModel } from '#core/models/plans/plan-model';
import { lookUp, TimelineEntryBase } from '../timeline-entry-base';

/** An entry about plans and their tasks. It builds their models from the referenced data. */
export abstract class PlanTimelineEntryBase extends TimelineEntryBase {
  protected buildPlan(id: string | null | undefined): PlanModel | undefined {
    const record = lookUp(this.references.referencedPlans, id);
    return record && new PlanModel({ ...record, ...this.referenceLists });
  }

  protected buildTask(id: string | null | undefined): AssignmentModel | undefined {
    const record = lookUp(this.references.referencedAssignments, id);
    return record && new AssignmentModel(record, this.referenceLists);
  }

  /** The changes that the item lists; its type decides their form. */
  protected listedChanges<Change>(): readonly Change[] {
    return (this.item.customDataJson as { entries?: Change[] } | null | undefined)?.entries ?? [];
  }
}
