import type { AssignmentModel } from '../assignments/assignment-model';
import type { PlanModel } from '../plans/plan-model';
import { AppEventType } from '../type-identifiers/app-event-type';
import { KalEvent } from './kal-event';

/** Unused: raised, but nothing listens. */
export class ReloadEvent extends KalEvent {
  static override readonly type = AppEventType.Reload;
}

export class TimelineReloadEvent extends KalEvent {
  static override readonly type = AppEventType.TimelineReload;
}

/** Unused: raised, but nothing listens. Screens follow `PatientService.onPatientsChanged`. */
export class PatientAddedOrRemovedEvent extends KalEvent {
  static override readonly type = AppEventType.PatientAddedOrRemoved;
}

/** The surviving patient keeps its id, but now also has the weights, tasks and appointments of others. */
export class PatientsMergedEvent extends KalEvent {
  static override readonly type = 'PatientsMergedEvent';
}

export class InvoiceStateChangedEvent extends KalEvent {
  static override readonly type = AppEventType.InvoiceStateChanged;
}

export class MedicationAssignmentChangedEvent extends KalEvent<{ assignment: AssignmentModel }> {
  static override readonly type = 'MedicationAssignmentChangedEvent';
}

/** A treatment or therapy task has changed. */
export class AssignmentChangedEvent extends KalEvent<{ assignment: AssignmentModel }> {
  static override readonly type = 'AssignmentChanged';
}

/** The owner has changed when she is reminded. Screens follow the other events; this one is for screen readers. */
export class ReminderSavedEvent extends KalEvent {
  static override readonly type = 'ReminderSavedEvent';
}

export class MedicationPlansUpdatedEvent extends KalEvent<{
  medicationId: string;
  plansCreated: PlanModel[];
  archivedPlansIds: string[];
}> {
  static override readonly type = 'MedicationPlansUpdatedEvent';
}
