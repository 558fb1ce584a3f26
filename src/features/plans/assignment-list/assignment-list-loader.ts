import { inject, Injectable } from '@angular/core';
import { filter, merge, type Observable } from 'rxjs';
import { groupBy } from '#base/lists';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { AssignmentList } from '#core/models/assignments/assignment-list';
import { firstAssignmentOf } from '#core/models/assignments/assignment-list-item';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import {
  AssignmentChangedEvent,
  MedicationAssignmentChangedEvent,
  MedicationPlansUpdatedEvent,
  PatientsMergedEvent,
} from '#core/models/events/application-events';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import type { KalEvent } from '#core/models/events/kal-event';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';

const { Therapy, Treatment, Vaccination } = AssignmentType;

/**
 * Merges the practices' tasks and the doses of medication plans into one list. It has no state; its
 * users provide it, because the plan services are not available in the root injector.
 */
@Injectable()
export class AssignmentListLoader {
  private readonly assignmentPlanService = inject(AssignmentPlanService);
  private readonly medicationPlanService = inject(MedicationPlanService);
  private readonly events = inject(ApplicationStateService);

  readonly reloadRequired: Observable<KalEvent> = merge(
    this.events.getObservableEvent(AssignmentChangedEvent),
    this.events.getObservableEvent(MedicationAssignmentChangedEvent),
    this.events.getObservableEvent(MedicationPlansUpdatedEvent),
    this.events.getObservableEvent(PatientsMergedEvent),
    // Without the changed appointment the cards cannot update themselves.
    this.events
      .getObservableEvent(AppointmentChangedEvent)
      .pipe(filter((event) => !event.getRelevantAppointmentModel())),
  );

  /** No identifiers means all animals. Tasks closed as not done are left out; such doses stay. */
  async loadAssignmentList(patientIds: readonly string[] = []): Promise<AssignmentList> {
    const [medicationPlans, items] = await Promise.all([
      this.medicationPlanService.getMedicationPlansByPatientIds(patientIds, true),
      this.assignmentPlanService.getAssignmentList([Therapy, Treatment, Vaccination], patientIds),
    ]);
    return new AssignmentList([
      ...items.filter((item) => !firstAssignmentOf(item).isNotPerformedAndHandled()),
      ...dosesOfActiveMedications(medicationPlans),
    ]);
  }
}

function dosesOfActiveMedications(plans: readonly PlanModel[]): AssignmentModel[] {
  const byMedication = groupBy(plans, (plan) => plan.getPlanMedicationDetailsModel()?.medicationId);
  return [...byMedication.values()]
    .map((plansOfMedication) => new MedicationPlansGroup(plansOfMedication))
    .filter((group) => group.hasActivePlan)
    .flatMap((group) => group.assignments);
}
