import { inject, Injectable } from '@angular/core';
import type { PlanCreateModel, PlanDetailDto } from '#api/plan';
import { sendVerified } from '#api/quiet-requests';
import { OutcomeUnknownError } from '#api/request-failures';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { describeSettings } from '#core/models/plans/plan-details';
import type { PlanModel } from '#core/models/plans/plan-model';
import type { ReferencedData } from '#core/models/referenced-data';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { Refusal } from '#shared/save-state/refusal';
import { KnownPlans } from './known-plans';
import { loadChangedPlanNotice } from './medication-dialogs';
import type { KnownDoses } from './plan-dialog/schedule/known-doses';
import type { PlannedDoses } from './plan-dialog/schedule/planned-doses';
import type { PlanSchedule } from './plan-dialog/schedule/plan-schedule';

/** What was sent, with the doses that were still to come. */
interface SentPlan {
  readonly request: PlanCreateModel;
  readonly open: KnownDoses['open'];
}

/**
 * Saves and deletes reminder plans. The group changes, and the event is raised, once the backend has agreed.
 *
 * A change to an outdated plan would fail forever, leave the real one running, or plan a dose again that was
 * given. So the group is refreshed first.
 */
@Injectable()
export class MedicationPlanChanges {
  private readonly planService = inject(MedicationPlanService);
  private readonly known = new KnownPlans();
  private readonly openDialog = dialogOpener();

  /** The plan that the owner knows of, and so may replace. */
  shownPlan: PlanModel | null = null;
  /** It may be stored without an answer, or in part. */
  private latest?: SentPlan;

  /**
   * Replaces the active plan, if there is one, by what the form says. When the active plan is not the one that was shown,
   * the owner sees what has changed, so that only a second save replaces it.
   */
  async save(
    group: MedicationPlansGroup,
    schedule: PlanSchedule,
    toRequest: (planned: PlannedDoses) => PlanCreateModel,
    knownData: ReferencedData,
  ): Promise<PlanModel> {
    const [knownChanges, { open }] = [schedule.changesToday(), schedule.known()];
    /** Null when nothing is left to plan, or when doses that others have recorded change what the owner has read. */
    const readRequest = () => {
      const [planned, changes] = [schedule.complete(), schedule.changesToday()];
      const isAsShown = !changes || changes === knownChanges;
      return planned?.sent.length && isAsShown ? toRequest(planned) : null;
    };
    const intended = readRequest();
    await this.known.refresh(group);
    const [active, { latest }] = [group.getActivePlan(), this];
    if (active && latest && isStored(latest.request, active)) {
      await this.markDropped(latest, group);
      if (!intended || JSON.stringify(intended) === JSON.stringify(latest.request)) return active;
      // The form has been changed since. What it says of today now compares with the stored plan.
      [this.shownPlan, this.latest] = [active, undefined];
      return this.save(group, schedule, toRequest, knownData);
    }
    if (!this.isShown(active)) return this.showCurrentPlan(active);
    const request = readRequest();
    if (!request) {
      throw new Refusal([
        { text: 'kalmio.ui.medication.medication-reminder.error.dose-recorded-meanwhile' },
      ]);
    }

    this.latest = { request, open };
    const { plan, isOwn } = await sendVerified(
      async () => {
        const stored = await this.known.announce(group, () =>
          active
            ? this.planService.updateAssignmentPlan(active.id, request, knownData)
            : this.planService.createAssignmentPlan(request, knownData),
        );
        return { plan: stored, isOwn: true };
      },
      async () => {
        await this.known.refresh(group);
        const current = group.getActivePlan();
        if (current === active) return undefined;
        return { plan: current, isOwn: !!current && isStored(request, current) };
      },
    );
    if (!plan || !isOwn) return this.showCurrentPlan(plan);
    await this.markDropped(this.latest, group);
    return plan;
  }

  /** Stops the plan that runs now, which need not be the one that the group knew. */
  async archiveActivePlan(group: MedicationPlansGroup): Promise<void> {
    await this.known.refresh(group);
    const active = group.getActivePlan();
    if (!active) return;
    await sendVerified<unknown>(
      () =>
        this.known.announce(group, async () => {
          await this.planService.archiveAssignmentPlan(active.id);
          group.archivePlan(active.id);
        }),
      async () => {
        await this.known.refresh(group);
        return !group.hasActivePlan || undefined;
      },
    );
  }

  /** What the form has dropped may have fallen due since, and would be asked for beside the doses that replace it. */
  private async markDropped(
    { request, open }: SentPlan,
    { assignments }: MedicationPlansGroup,
  ): Promise<void> {
    const [before, sent] = [open, request.assignments].map(datesOf);
    for (const dose of assignments) {
      if (dose.handled || !before.has(dose.dateUtc) || sent.has(dose.dateUtc)) continue;
      await this.planService.performAssignment(dose.id, null).catch((cause: unknown) => {
        // The plan itself has been saved.
        throw new OutcomeUnknownError('a dropped dose is still due', { cause });
      });
      dose.handled = true;
    }
  }

  /** A plan that keeps its identifier may come back with the doses from before. */
  private isShown(active: PlanModel | null): boolean {
    const shown = this.shownPlan;
    if (active === shown) return true;
    if (!active || active.id !== shown?.id) return false;
    return isStored({ ...shown, details: shown.additionalDetails }, active);
  }

  private showCurrentPlan(current: PlanModel | null): never {
    void this.openDialog(loadChangedPlanNotice, () => {
      // Only now: while the notice is loading, another press on "Save" would replace what nobody has seen.
      this.shownPlan = current;
      return { plan: current };
    });
    throw new Error('the reminder plan has changed meanwhile');
  }
}

interface Dose {
  readonly dateUtc: string;
  readonly handled?: boolean;
}

const datesOf = (doses: readonly Dose[]) => new Set(doses.map(({ dateUtc }) => dateUtc));

/** Whether the plan is the one that was sent, and not another device's. It may also have doses from before. */
function isStored(
  { assignments, details }: { assignments: readonly Dose[]; details: readonly PlanDetailDto[] },
  plan: PlanModel,
): boolean {
  const now = new Date().toJSON();
  const [sent, stored] = [assignments, plan.assignments].map(datesOf);
  const isOver = ({ dateUtc, handled }: Dose) => handled || dateUtc < now;
  return (
    assignments.every((dose) => isOver(dose) || stored.has(dose.dateUtc)) &&
    plan.assignments.every((dose) => isOver(dose) || sent.has(dose.dateUtc)) &&
    describeSettings(details) === describeSettings(plan.additionalDetails)
  );
}
