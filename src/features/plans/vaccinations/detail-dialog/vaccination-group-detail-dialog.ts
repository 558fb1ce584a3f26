/*
 * Shows one vaccination or a group of them, with the first task standing for all. Date, icon,
 * attention level and reminder rules come from that task, whereas headline, names and appointment
 * button depend on the whole item. Everything is computed from `assignmentGroup`, so a new input
 * value updates the entire dialog. Changes to the lead time go through the editor and apply to the
 * group.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { formatShortDate } from '#base/dates/format-date';
import { escapeMarkup } from '#base/escape-markup';
import {
  type AssignmentListItem,
  firstAssignmentOf,
  isAssignmentGroupModel,
} from '#core/models/assignments/assignment-list-item';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LanguageService } from '#i18n/language-service';
import { DETAILS_DIALOG_IMPORTS } from '#shared/details-dialog/details-imports';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import {
  AssignmentAppointmentButtonService,
  VACCINATION_BUTTON_KEYS,
} from '../../appointment-button/assignment-appointment-button-service';
import { AssignmentEditor } from '../../assignment-changes/assignment-editor';
import { keepTasksCurrent } from '../../assignment-changes/keep-tasks-current';
import { AssignmentStateComponent } from '../../assignment-state/assignment-state';
import { assignmentAttentionLevel } from '../../attention-levels';
import { AssignmentReminderDatePipe } from '../../lead-time/assignment-reminder-date-pipe';
import { getPlanOrAssignmentIconName } from '../../plan-icons';
import { vaccinationNames } from '../vaccination-names';

/** Vaccinations that are given together, with their date, reminder and appointment. */
@Component({
  selector: 'kal-vaccination-group-detail-dialog',
  imports: [
    AssignmentReminderDatePipe,
    AssignmentStateComponent,
    DETAILS_DIALOG_IMPORTS,
    KuiTextBlockComponent,
  ],
  templateUrl: './vaccination-group-detail-dialog.html',
})
export default class VaccinationGroupDetailDialogComponent extends DialogBase {
  protected readonly assignmentAppointmentButtonService = inject(
    AssignmentAppointmentButtonService,
  );
  private readonly languageService = inject(LanguageService);
  private readonly editor = new AssignmentEditor();

  /** A single vaccination shows like a group of one, whose lead time cannot be edited. */
  readonly assignmentGroup = input.required<AssignmentListItem>();
  readonly patient = input<PatientModel | null>();
  readonly veterinarian = input<VeterinarianDto | null>();

  /**
   * Undefined for a single vaccination, which is how the members below tell the two kinds of item
   * apart.
   */
  private readonly group = computed(() => {
    const item = this.assignmentGroup();
    return isAssignmentGroupModel(item) ? item : undefined;
  });
  protected readonly first = computed(() => firstAssignmentOf(this.assignmentGroup()));

  /**
   * A single vaccination counts as 1, so it shares the singular headline with a group of one; a
   * group of three gets the plural.
   */
  protected readonly headline = computed(() =>
    (this.group()?.assignments.length ?? 1) > 1
      ? 'kalmio.ui.dashboard.vaccination.details.headline-multi'
      : 'kalmio.ui.dashboard.vaccination.details.headline-single',
  );
  protected readonly iconName = computed(() => getPlanOrAssignmentIconName(this.first()));
  protected readonly attentionLevel = computed(() => assignmentAttentionLevel(this.first()));
  protected readonly names = computed(() =>
    escapeMarkup(vaccinationNames(this.assignmentGroup(), this.languageService)),
  );
  protected readonly plannedDate = computed(() => formatShortDate(this.first().date));
  /**
   * The reminder disappears as soon as the first task is handled or its date has passed, whatever
   * the state of the others.
   */
  protected readonly canShowReminder = computed(
    () => !this.first().isPastAssignmentDate() && !this.first().isHandled(),
  );
  /**
   * Needs a real group as well as a first task that has reminder settings and lets them be
   * overridden.
   */
  protected readonly canEditReminderDate = computed(
    () =>
      !!this.group() &&
      this.first().canOverrideReminderSettings() &&
      this.first().hasAssignmentReminderTimeSettings(),
  );
  /**
   * Receives the whole item and not just its first task, so that the service can tell a group from
   * a single vaccination.
   */
  protected readonly appointmentButtonText = computed(() =>
    this.assignmentAppointmentButtonService.getButtonText({
      assignment: this.assignmentGroup(),
      ...VACCINATION_BUTTON_KEYS,
    }),
  );

  constructor() {
    super();
    // Passed as a function because a required input has no value yet in the constructor; reading
    // it here directly would throw.
    keepTasksCurrent(() => [this.assignmentGroup()]);
  }

  /**
   * Does nothing for a single vaccination. For a group, the first task's settings are handed to
   * the editor as the current lead time, even if other tasks have different ones.
   */
  protected openReminderSettingsDialog(): void {
    const group = this.group();
    if (!group) return;
    void this.editor.editLeadTimeOfGroups([group], this.first().getReminderTimeSettings());
  }
}
