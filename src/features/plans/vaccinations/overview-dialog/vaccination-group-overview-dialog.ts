/*
 * Shows the vaccination groups of one patient on two tabs, open and performed, and lets the owner
 * change the reminder lead time of all groups together. The groups are loaded for the patient's id
 * into one signal, from which the visible tab and the proposed lead time are both derived. A
 * change to an appointment invalidates the loaded data, so cards and proposal follow the next
 * answer. The lead time covers the groups of both tabs, whichever one is selected.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { sortBy } from '#base/lists';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import type { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import type { ReminderTimeSettings } from '#core/models/assignments/reminder-time-settings';
import { hasDied } from '#core/models/patients/has-died';
import type { PatientModel } from '#core/models/patients/patient-model';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { KuiDetailsButtonComponent } from '#design-system/details/details-button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { PatientBarComponent } from '#shared/avatar-bars/patient-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { followAppointmentChanges } from '../../appointment-button/follow-appointment-changes';
import { AssignmentEditor } from '../../assignment-changes/assignment-editor';
import { VaccinationGroupCardComponent } from '../group-card/vaccination-group-card';

const VaccinationGroupTabType = { Unperformed: 0, Performed: 1 } as const;

/** All vaccinations of one animal, and one lead time for all of them. */
@Component({
  selector: 'kal-vaccination-group-overview-dialog',
  imports: [
    KuiDetailsButtonComponent,
    KuiDialogComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    PatientBarComponent,
    TranslatePipe,
    VaccinationGroupCardComponent,
  ],
  templateUrl: './vaccination-group-overview-dialog.html',
})
export default class VaccinationGroupOverviewDialogComponent extends DialogBase {
  private readonly planService = inject(AssignmentPlanService);
  private readonly editor = new AssignmentEditor();

  readonly patient = input.required<PatientModel>();

  protected readonly TabType = VaccinationGroupTabType;
  protected readonly $selectedTabIndex = signal<unknown>(this.TabType.Unperformed);
  protected readonly showsOpen = computed(
    () => this.$selectedTabIndex() === this.TabType.Unperformed,
  );
  protected readonly groups = new LoadedData(
    (patientId) => this.planService.getAssignmentGroups(patientId, [AssignmentType.Vaccination]),
    () => this.patient().patientId ?? '',
  ).keepCurrent();
  private readonly $assignmentGroups = computed(() => this.groups.value() ?? []);

  /**
   * A patient who has died has no open groups here, but keeps the performed ones, because hasDied
   * is asked on the open tab alone. Open groups start with the earliest date; performed ones are
   * reversed to start with the latest. The reversal works on the new array that filter returns, so
   * the sorted list is not changed.
   */
  protected readonly $activeTab = computed(() => {
    const oldestFirst = sortBy(this.$assignmentGroups(), (group) =>
      group.getFirstAssignment().getPerformedOrAssignmentDateUtc(),
    );
    return this.showsOpen()
      ? oldestFirst.filter((group) => !group.isDone() && !hasDied(group.patient))
      : oldestFirst.filter((group) => group.isDone()).reverse();
  });

  constructor() {
    super();
    followAppointmentChanges(this.$assignmentGroups, () => this.groups.invalidate());
  }

  protected openReminderSettingsDialog(): void {
    const groups = this.$assignmentGroups();
    void this.editor.editLeadTimeOfGroups(groups, commonLeadTime(groups));
  }
}

/** The owner's own lead time, when every vaccination has the same one. */
function commonLeadTime(groups: readonly AssignmentGroupModel[]): ReminderTimeSettings | null {
  const leadTimes = groups.flatMap(({ assignments }) =>
    assignments.map((task) => task.getCustomUserReminderTimeSettings()),
  );
  // A missing lead time stays null in the set and counts as a value of its own: 14 days next to
  // null gives size 2, so nothing is proposed. If all are null the size is 1 and the result is
  // null as well. Without groups the size is 0.
  return new Set(leadTimes.map((one) => one && comparable(one))).size === 1 ? leadTimes[0] : null;
}

/**
 * Turns a lead time into text because a Set compares objects by identity. An unset unit counts as
 * 0, so 14 days becomes "0 0 14 0 0 0". Units are not converted: 2 weeks gives "0 0 0 2 0 0" and
 * counts as different.
 */
function comparable({ minutes, hours, days, weeks, months, years }: ReminderTimeSettings): string {
  return [minutes, hours, days, weeks, months, years].map((value) => value ?? 0).join(' ');
}
