import { AssignmentModel } from '#core/models/assignments/assignment-model';
import { PlanModel } from '#core/models/plans/plan-model';
import { followTaskChanges } from '#features/plans/assignment-changes/follow-task-changes';
import { lookUp, TimelineEntryBase } from '../timeline-entry-base';

/** An entry about plans and their tasks. It builds their models from the referenced data, and keeps them current. */
export abstract class PlanTimelineEntryBase extends TimelineEntryBase {
  protected buildPlan(id: string | null | undefined): PlanModel | undefined {
    const record = lookUp(this.references.referencedPlans, id);
    if (!record) return undefined;
    const plan = new PlanModel({ ...record, ...this.referenceLists });
    followTaskChanges(() => plan.assignments);
    return plan;
  }

  protected buildTask(id: string | null | undefined): AssignmentModel | undefined {
    const record = lookUp(this.references.referencedAssignments, id);
    if (!record) return undefined;
    const task = new AssignmentModel(record, this.referenceLists);
    followTaskChanges(() => [task]);
    return task;
  }

  /** The changes that the item lists; its type decides their form. */
  protected listedChanges<Change>(): readonly Change[] {
    return (this.item.customDataJson as { entries?: Change[] } | null | undefined)?.entries ?? [];
  }
}
