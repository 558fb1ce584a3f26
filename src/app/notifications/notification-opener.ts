/*
 * Turns the data of a notification into one dialog or page. The work has two steps: everything
 * that must be loaded is loaded first, and the result is a function that shows it. Between the
 * steps the opener checks whether its request was aborted, so a slow answer does not open anything
 * after that. Doses and concluded plans go through their plan; all other types lead to entries of
 * the activity stream.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { DialogService } from '#core/contracts/dialog-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { ReceivedNotification } from '#core/contracts/notification-service';
import { hasDied } from '#core/models/patients/has-died';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { failureReporter } from '#core/services/failure-reporter';
import { loadAppointmentProcessDialog } from '#features/appointments/appointment-dialogs';
import { loadMedicationAssignmentDetails } from '#features/plans/medication/medication-dialogs';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

/**
 * The data without undefined, since open replaces missing data with an empty object.
 */
type Payload = NonNullable<ReceivedNotification['data']>;

/** Opens the dialog or page that a notification is about. A dialog opens above those that are open. */
@Injectable()
export class NotificationOpener {
  private readonly activityStreamService = inject(ActivityStreamService);
  private readonly medicationPlanService = inject(MedicationPlanService);
  private readonly dialogService = inject(DialogService);
  private readonly openDialog = dialogOpener();
  private readonly router = inject(Router);
  private readonly reportFailure = failureReporter();

  async open({ data = {} }: ReceivedNotification): Promise<void> {
    // Taken before anything is loaded, so that an abort during loading is noticed at both checks
    // below.
    const request = this.dialogService.request();
    // An aborted request reports nothing, but the error is thrown again in either case, so the
    // caller's promise still rejects.
    const show = await this.prepare(data).catch((error: unknown) => {
      if (!request.aborted) this.reportFailure(error);
      throw error;
    });
    if (!request.aborted) await show?.();
  }

  /**
   * Resolves to the function that shows the result, or to undefined when there is nothing to open.
   * It must not open anything itself, or the check in open would come too late.
   */
  private async prepare(data: Payload): Promise<(() => Promise<unknown>) | undefined> {
    const type = data['activityStreamItemTypeId'];
    const isDose = type === ActivityStreamItemType.MedicationAssignmentReminder;
    if (isDose || type === ActivityStreamItemType.MedicationPlanConcluded) {
      // A reminder names its plan under another key than a concluded plan does.
      const plan = await this.findPlan(data[isDose ? 'assignment.PlanId' : 'plan.Id']);
      if (!plan) return undefined;
      // There is nothing left to give or to book.
      if (hasDied(plan.patient)) return () => this.showPatient(plan.patient);
      if (isDose) return this.prepareDose(plan, data['assignment.Id']);
      return () => this.openDialog(loadAppointmentProcessDialog, () => ({ plan }));
    }
    // A group wins over a single entry: with group 'g' and entry 'a', the entries of 'g' are shown
    // and 'a' is ignored. With neither, the list is empty.
    const groupId = data['activityStreamItemGroupId'];
    const ids = groupId ? await this.findGroup(groupId) : listOf(data['activityStreamItemId']);
    return () => this.activityStreamService.showActivityStreamItemDetails(ids);
  }

  /**
   * Without an identifier of the dose it resolves to undefined, so nothing opens although the plan
   * was found.
   */
  private async prepareDose(plan: PlanModel, assignmentId?: string) {
    if (!assignmentId) return undefined;
    // The plan brings the records that the medication's other plans refer to.
    const plans = await this.medicationPlanService.getMedicationPlansByMedicationIds(
      listOf(plan.getPlanMedicationDetailsModel()?.medicationId),
      true,
      plan,
    );
    // The dialog receives the doses of all these plans in one list, not just those of the plan
    // that the notification names.
    const assignments = plans.flatMap((one) => one.getAssignments());
    return () =>
      this.openDialog(loadMedicationAssignmentDetails, () => ({ assignmentId, assignments }));
  }

  private showPatient(patient?: PatientModel): Promise<boolean> {
    const { Patient } = DashboardRoutePaths;
    return this.router.navigate(['/', AppRoutePaths.Dashboard, Patient, patient?.patientId]);
  }

  /**
   * A missing identifier costs no request. An empty answer gives undefined too, since at(-1) finds
   * nothing in an empty array.
   */
  private async findPlan(planId: string | undefined): Promise<PlanModel | undefined> {
    return planId ? (await this.medicationPlanService.getPlansByIds([planId])).at(-1) : undefined;
  }

  /**
   * Keeps the order in which the service returns the entries.
   */
  private async findGroup(groupId: string): Promise<string[]> {
    const page = await this.activityStreamService.getActivities(null, null, groupId);
    return page.activityStreamItems.map(({ id }) => id);
  }
}

/**
 * Gives a list of one or none: 'a' becomes ['a'], while undefined, null and an empty string become
 * [].
 */
const listOf = <T>(value: T | null | undefined): T[] => (value ? [value] : []);
