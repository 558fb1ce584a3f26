import { inject } from '@angular/core';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import type { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import {
  type AssignmentListItem,
  firstAssignmentOf,
} from '#core/models/assignments/assignment-list-item';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { ReminderTimeSettings } from '#core/models/assignments/reminder-time-settings';
import { AssignmentChangedEvent, ReminderSavedEvent } from '#core/models/events/application-events';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { keepsReminder } from '../lead-time/lead-time';
import { atTimeOfDay, isTimeOf } from '../time-of-day/time-of-day';

/**
 * Lets the owner change the lead time or the time of day of tasks. Each method opens a dialog, which
 * stays open until the backend has agreed; only then are the tasks changed.
 */
export class AssignmentEditor {
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly planService = inject(AssignmentPlanService);
  private readonly openDialog = dialogOpener();

  /** `afterSave` gets the first changed task, also when the screen has gone by then. */
  constructor(private readonly afterSave = assignmentChangeAnnouncer()) {}

  /** The dialog starts with the lead time of the first task; nothing happens when that has none. */
  async editLeadTime(planId: string, tasks: readonly AssignmentModel[]): Promise<void> {
    const current = tasks.at(0)?.getReminderTimeSettings();
    if (!current) return;
    await this.askForLeadTime(tasks, current, async (changed, settings) => {
      const updates = changed.map(({ id }) => ({ assignmentId: id, ...leadTimeUpdate(settings) }));
      await this.planService.updateAssignmentsInPlan(planId, updates);
      for (const task of changed) task.customUserReminderTimeSettings = settings;
    });
  }

  editLeadTimeOfGroups(
    groups: readonly AssignmentGroupModel[],
    current: ReminderTimeSettings | null,
  ): Promise<void> {
    return this.askForLeadTime(groups, current, async (changed, settings) => {
      await this.planService.updateAssignmentsInGroup(
        changed.map(({ id }) => ({ assignmentGroupId: id, ...leadTimeUpdate(settings) })),
      );
      for (const group of changed) group.updateCustomUserReminderTimeSettings(settings);
    });
  }

  /** `dayOf` gives the date on which a task gets its new time. */
  async editTimesOfDay(
    planId: string,
    tasks: readonly AssignmentModel[],
    dayOf: (task: AssignmentModel) => Date,
  ): Promise<void> {
    const dialog = await this.openDialog(
      () => import('../time-of-day/assignment-date-time-dialog'),
      () => ({ assignments: tasks }),
    );
    dialog?.events.assignmentDateTimesUpdated.subscribe((entries) => {
      const moves = tasks.flatMap((task) => {
        const time = entries.find((entry) => isTimeOf(task, entry))?.customDateTime;
        return time
          ? { task, date: atTimeOfDay(dayOf(task), time.getHours(), time.getMinutes()) }
          : [];
      });
      void dialog.instance.closeAfter(() => this.move(planId, moves));
    });
  }

  private announce(task: AssignmentModel): void {
    this.afterSave(task);
    this.applicationStateService.raiseEventSpecific(new ReminderSavedEvent());
  }

  private async move(
    planId: string,
    moves: readonly { task: AssignmentModel; date: Date }[],
  ): Promise<void> {
    if (!moves.length) return;
    await this.planService.updateAssignmentsInPlan(
      planId,
      moves.map(({ task, date }) => ({
        assignmentId: task.id,
        customUserDateUtc: date.toISOString(),
        isCustomUserDateUtcUpdated: true,
        isCustomUserReminderTimeSettingsUpdated: false,
      })),
    );
    for (const { task, date } of moves) task.customUserDate = date;
    this.announce(moves[0].task);
  }

  private async askForLeadTime<Item extends AssignmentListItem>(
    items: readonly Item[],
    reminderTimeSettings: ReminderTimeSettings | null,
    save: (changed: readonly Item[], settings: ReminderTimeSettings) => Promise<void>,
  ): Promise<void> {
    const dialog = await this.openDialog(
      () => import('../lead-time/reminder-time-settings-dialog'),
      () => ({ reminderTimeSettings, tasks: items.map(firstAssignmentOf) }),
    );
    dialog?.events.saved.subscribe((settings) => {
      const inTime = items.filter((item) => !keepsReminder(firstAssignmentOf(item), settings));
      // The dialog refuses what is too late for all. If it has become so since, the owner's wish still counts.
      const changed = inTime.length ? inTime : items;
      void dialog.instance.closeAfter(async () => {
        await save(changed, settings);
        this.announce(firstAssignmentOf(changed[0]));
      });
    });
  }
}

/** Gives a function that raises `AssignmentChangedEvent`, on which the task lists reload. */
export function assignmentChangeAnnouncer(): (assignment: AssignmentModel) => void {
  const applicationStateService = inject(ApplicationStateService);
  return (assignment) =>
    applicationStateService.raiseEventSpecific(new AssignmentChangedEvent({ assignment }));
}

/** The backend takes the six units, but not the settings' id. */
function leadTimeUpdate({ minutes, hours, days, weeks, months, years }: ReminderTimeSettings) {
  return {
    customUserReminderTimeSettings: { minutes, hours, days, weeks, months, years },
    isCustomUserReminderTimeSettingsUpdated: true,
    isCustomUserDateUtcUpdated: false,
  } as const;
}
