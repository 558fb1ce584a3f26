/*
 * Shows one medication in a dialog, with its instructions and note, its reminder plan and its
 * doses in tabs. Nearly all that is shown is computed from the medicationPlansGroup input, so the
 * methods change the group or its plans and leave the screen to follow. Appointment events are
 * written into the group's completed plan. What the dosage panel loads and the owner picks there
 * is kept in two signals and handed on to the plan form.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { DosolixProductDto } from '#api/dosolix';
import { MedicationNoteType } from '#api/enumerations';
import type { DocumentDto, ReferenceDataItemDto } from '#api/shared-records';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import { FormatService } from '#core/contracts/format-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiDetailsListComponent } from '#design-system/details/details-list';
import { KuiDetailsListContentComponent } from '#design-system/details/details-list-content';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { KuiTextComponent } from '#design-system/text/text';
import { LanguageService } from '#i18n/language-service';
import { DETAILS_DIALOG_IMPORTS } from '#shared/details-dialog/details-imports';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { MedicationAssignmentGroupComponent } from '../assignment-tiles/medication-assignment-group';
import { DosolixDetailsComponent } from '../dosage-database/dosolix-details';
import { KnownPlans } from '../known-plans';
import { loadMedicationAssignmentDetails, loadMedicationPlanDialog } from '../medication-dialogs';
import { MedicationPlanChanges } from '../medication-plan-changes';
import { describeMedication } from '../medication-texts';
import { getMedicationPlanAppointmentButton } from '../plan-appointment-button';
import { getReminderAction } from '../reminder-action';
import { MedicationPlanListTab, toDoseTabs } from './dose-tabs';

/** One medication: what the practice says about it, its reminder plan and its doses. */
@Component({
  selector: 'kal-medication-details',
  imports: [
    DETAILS_DIALOG_IMPORTS,
    DosolixDetailsComponent,
    KuiAlertComponent,
    KuiDefinitionListComponent,
    KuiDefinitionListItemComponent,
    KuiDetailsListComponent,
    KuiDetailsListContentComponent,
    KuiHeadlineComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    KuiTextComponent,
    MedicationAssignmentGroupComponent,
  ],
  templateUrl: './medication-details.html',
  providers: [MedicationPlanChanges],
})
export default class MedicationDetailsComponent extends DialogBase {
  private readonly documentService = inject(DocumentViewerService);
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);
  /**
   * Provided by this component, so each open dialog has an instance of its own.
   */
  private readonly planChanges = inject(MedicationPlanChanges);
  protected readonly openDialog = dialogOpener();

  readonly medicationPlansGroup = input.required<MedicationPlansGroup>();
  readonly medicationUnits = input<ReferenceDataItemDto[]>([]);
  readonly medicationRoutesOfAdministration = input<ReferenceDataItemDto[]>([]);

  protected readonly details = computed(() =>
    describeMedication(this.medicationPlansGroup(), this.formatService),
  );
  /**
   * Picks the first note of the external type and leaves the others out, so an internal note never
   * reaches this text. Undefined if there is none.
   */
  protected readonly externalNote = computed(
    () =>
      this.details()?.medication.notes.find(({ type }) => type === MedicationNoteType.External)
        ?.text,
  );
  /**
   * Start, dosage and remarks in this order. An empty array in place of a missing or empty line
   * makes flatMap drop it, so undefined, "1 tablet" and "" leave just "1 tablet".
   */
  protected readonly instructions = computed(() => {
    const details = this.details();
    return [details?.startAndDuration, details?.dosage, details?.medication.remarks].flatMap(
      (line) => line || [],
    );
  });

  protected readonly hasActivePlan = computed(() => this.medicationPlansGroup().hasActivePlan);
  protected readonly reminderAction = computed(() =>
    getReminderAction(this.medicationPlansGroup()),
  );
  /**
   * Built from the completed plan and not from the active one, because the appointment follows a
   * treatment that has ended.
   */
  protected readonly appointmentButton = computed(() =>
    getMedicationPlanAppointmentButton(this.medicationPlansGroup().getCompletedPlan()),
  );

  /** Once its reminder is deleted, those that were recorded, so that nobody gives one again. */
  protected readonly doses = computed(() => this.medicationPlansGroup().getAssignments());
  protected readonly tabs = computed(() => toDoseTabs(this.doses()));
  /**
   * The owner can switch tabs freely, but the choice falls back to Current whenever hasActivePlan
   * flips, as after a deletion. Other changes to the group leave that boolean equal, so a recorded
   * dose or a new day does not move the owner to another tab.
   */
  protected readonly selectedTab = linkedSignal<boolean, unknown>({
    source: this.hasActivePlan,
    computation: () => MedicationPlanListTab.Current,
  });

  /** What the dosage panel has loaded and the owner has chosen there; the plan form starts from both. */
  protected readonly dosolixProduct = signal<DosolixProductDto | null>(null);
  /**
   * Stays empty until the panel reports a choice.
   */
  protected readonly dosolixDiagnosisId = signal('');

  constructor() {
    super();
    // A required input cannot be read in the constructor yet, so the signal itself is passed on
    // and not its value.
    new KnownPlans().keepCurrent(this.medicationPlansGroup);
    // Without an argument, takeUntilDestroyed needs the injection context of the constructor. It
    // ends the subscription with the dialog; otherwise events would still reach a closed one.
    inject(ApplicationStateService)
      .getObservableEvent(AppointmentChangedEvent)
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.linkAppointment(event));
  }

  /**
   * Clears the message of an earlier failed deletion first, so that it does not linger once the
   * owner moves on to the form. The product is null and the diagnosis id empty if the panel has
   * supplied neither.
   */
  protected openMedicationPlanCreateDialog(): void {
    this.saving.clearFailure();
    void this.openDialog(loadMedicationPlanDialog, () => ({
      medicationPlansGroup: this.medicationPlansGroup(),
      dosolixProduct: this.dosolixProduct(),
      dosolixDiagnosisId: this.dosolixDiagnosisId(),
    }));
  }

  /**
   * Asks for confirmation, then archives the active plan instead of erasing it, which is why doses
   * already recorded can still be listed. The group is read before the question, so the answer
   * applies to the one the owner was asked about, even if the input changes meanwhile.
   */
  protected async deleteMedicationPlan(): Promise<void> {
    const group = this.medicationPlansGroup();
    const dialog = await this.openDialog(
      () => import('#shared/confirmation-dialog/confirmation-dialog'),
      () => ({
        dialogHeadline:
          'kalmio.ui.medication.medication-overview.remove-medication-reminders-confirmation.dialog-headline',
        headline:
          'kalmio.ui.medication.medication-overview.remove-medication-reminders-confirmation.headline',
        confirmationText:
          'kalmio.ui.medication.medication-overview.remove-medication-reminders-confirmation.text',
        buttonText:
          'kalmio.ui.medication.medication-overview.remove-medication-reminders-confirmation.button',
      }),
    );
    // Archiving hangs on the confirming button alone: if no dialog was opened, or it is closed in
    // another way, the plan stays. Running it through saving lets a failure show up in this
    // dialog.
    dialog?.events.actionButtonPressed$.subscribe(() => {
      void this.saving.run(() => this.planChanges.archiveActivePlan(group));
    });
  }

  /**
   * Passes the whole list along with the id. After a deletion that list holds only the recorded
   * doses.
   */
  protected openAssignmentDetailsDialog({ id }: AssignmentModel): void {
    void this.openDialog(loadMedicationAssignmentDetails, () => ({
      assignmentId: id,
      assignments: this.doses(),
    }));
  }

  protected showDocument(document: DocumentDto): void {
    const title = this.languageService.translate(
      'kalmio.ui.dashboard.dashboard-medication.medication-sources.headline-document',
    );
    this.documentService.show({ title, document });
  }

  /**
   * Receives each appointment change in the app, so it returns early if there is no completed
   * plan, the event yields no appointment, or it concerns another plan. Cancellations take the
   * same path: the cancelled appointment is assigned too, and the button then offers to book
   * again.
   */
  private linkAppointment(event: AppointmentChangedEvent): void {
    const plan = this.medicationPlansGroup().getCompletedPlan();
    const appointment = event.getRelevantAppointmentModel();
    if (!plan || !appointment || !event.isForPlan(plan)) return;
    this.medicationPlansGroup().assignAppointment(plan.id, appointment);
  }
}
