/*
 * Joins the parts of the plan dialog. The form holds the entries, the schedule works on them
 * together with the group, the standard compares them with the dosage database, and LoadedData
 * wraps the load that sets them up. Loading runs in a fixed order: reference data, form, saved
 * schedule, standard. Saving turns planned doses and form into a request and leaves sending it to
 * MedicationPlanChanges; the resulting plan goes out through planChanged.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import type { DosolixProductDto } from '#api/dosolix';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { escapeMarkup } from '#base/escape-markup';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { FormatService } from '#core/contracts/format-service';
import { ReminderSavedEvent } from '#core/models/events/application-events';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiValidationErrorComponent } from '#design-system/form-control/validation-error';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiRadioGroupComponent } from '#design-system/radio-group/radio-group';
import { KuiRadioComponent } from '#design-system/radio/radio';
import { KuiSelectComponent } from '#design-system/select/select';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { DETAILS_DIALOG_IMPORTS } from '#shared/details-dialog/details-imports';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { FormErrorsComponent } from '#shared/form-errors/form-errors-view';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { hasOtherClock } from '../../time-of-day/time-of-day';
import {
  type DosageData,
  DosageLookUp,
  provideDosageLookUp,
} from '../dosage-database/dosage-look-up';
import { MedicationPlanChanges } from '../medication-plan-changes';
import { describeMedication } from '../medication-texts';
import { DosageStandard } from './dosage-standard';
import { OtherPackage } from './other-package';
import { PlanForm } from './plan-form';
import { toPlanRequest } from './plan-request';
import type { PlannedDoses } from './schedule/planned-doses';
import { PlanSchedule } from './schedule/plan-schedule';
import { MedicationAssignmentTimeListComponent } from './time-list/medication-assignment-time-list';

/**
 * Sets or changes the reminder plan of a medication. A saved plan is added to the group and announced with
 * `MedicationPlansUpdatedEvent`, also when the dialog was closed while the request was under way.
 */
@Component({
  selector: 'kal-medication-plan',
  imports: [
    DETAILS_DIALOG_IMPORTS,
    FormErrorsComponent,
    KuiAlertComponent,
    KuiDatepickerInputComponent,
    KuiHeadlineComponent,
    KuiInputComponent,
    KuiLinkComponent,
    KuiRadioComponent,
    KuiRadioGroupComponent,
    KuiSelectComponent,
    KuiTextBlockComponent,
    KuiValidationErrorComponent,
    LoadedComponent,
    MedicationAssignmentTimeListComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './medication-plan.html',
  providers: [MedicationPlanChanges, provideDosageLookUp()],
})
export default class MedicationPlanComponent extends DialogBase {
  private readonly formatService = inject(FormatService);
  private readonly lookUp = inject(DosageLookUp);
  /**
   * Provided by this component, so each dialog has its own instance and the shownPlan set on it
   * cannot leak into another dialog.
   */
  private readonly planChanges = inject(MedicationPlanChanges);
  private readonly openDialog = dialogOpener();

  /**
   * A required input throws when it is read before Angular has set it. The fields below therefore
   * pass on the signal itself or read it inside a function.
   */
  readonly medicationPlansGroup = input.required<MedicationPlansGroup>();
  /** What the opener holds already; the dialog loads the rest. */
  readonly medicationUnits = input<ReferenceDataItemDto[]>([]);
  readonly medicationRoutesOfAdministration = input<ReferenceDataItemDto[]>([]);
  readonly dosolixProduct = input<DosolixProductDto | null>();
  /** The field of application to start with, unless the active plan has one. */
  readonly dosolixDiagnosisId = input<string>();

  readonly planChanged = output<PlanModel>();

  protected readonly form = new PlanForm();
  /**
   * Field initialisers run from top to bottom: the schedule needs the form, and otherPackage needs
   * the schedule's sent. Keep this order.
   */
  protected readonly schedule = new PlanSchedule(this.form, this.medicationPlansGroup);
  /**
   * DosageStandard calls inject() itself, so it has to be created in an injection context such as
   * this initialiser. It gets the same DosageLookUp as the field above, and so sees what
   * loadAndSetupData loads.
   */
  protected readonly standard = new DosageStandard(this.form);
  protected readonly otherPackage = new OtherPackage(this.medicationPlansGroup, this.schedule.sent);
  protected readonly data = new LoadedData(() => this.loadAndSetupData());

  protected readonly details = computed(() =>
    describeMedication(this.medicationPlansGroup(), this.formatService),
  );
  /**
   * Missing parts are dropped before joining, so a single part stands without a separator.
   */
  protected readonly subtitle = computed(() =>
    [this.details()?.packageContent, this.details()?.treatmentDate].filter(Boolean).join(' | '),
  );

  /** The form has the device's times, and the task lists have the practice's. */
  protected readonly isAway = computed(() =>
    hasOtherClock(this.medicationPlansGroup().veterinarian),
  );

  /** Null when the practice has sent no usage instructions. */
  protected readonly instructions = computed(() => {
    const details = this.details();
    if (!details?.medication.usageInstructions || !details.medication.firstSeen) return null;
    // Parts without text drop out. The rest is escaped because it is handed on as markup: a remark
    // such as "Give <half>" would otherwise lose the word in brackets.
    return [
      {
        title: 'kalmio.ui.medication.medication-detail.label.duration-and-start',
        text: details.startAndDuration,
      },
      { title: 'kalmio.ui.medication.medication-detail.label.dosage', text: details.dosage },
      {
        title: 'kalmio.ui.medication.medication-detail.label.remarks',
        text: details.medication.remarks,
      },
    ].flatMap(({ title, text }) => (text ? { title, markup: escapeMarkup(text) } : []));
  });

  constructor() {
    super();
    const events = inject(ApplicationStateService);
    // Listens to the dialog's own output, so each emitted plan also raises ReminderSavedEvent for
    // the rest of the app.
    this.planChanged.subscribe(() => events.raiseEventSpecific(new ReminderSavedEvent()));
  }

  protected async showResetConfirmationModal(): Promise<void> {
    const dialog = await this.openDialog(
      () => import('#shared/confirmation-dialog/confirmation-dialog'),
      () => ({
        headline: 'kalmio.ui.medication.medication-reminder.button.restore-standard',
        confirmationText: 'kalmio.ui.medication.medication-reminder.restore-standard-modal.message',
      }),
    );
    // Nothing is replaced until the owner confirms, because applyDiagnosis overwrites entries such
    // as unit, interval and times. If no dialog comes back, the form stays as it is.
    dialog?.events.actionButtonPressed$.subscribe(() => this.standard.applyDiagnosis());
  }

  protected save(): void {
    const [details, data] = [this.details(), this.data.value()];
    // Before the data has loaded, or without details, there is nothing to send, and the call does
    // nothing.
    if (!details || !data) return;
    const { medication, patient, veterinarian } = details;
    // A function, because the planned doses are only known to MedicationPlanChanges while it
    // saves. The deviation is read at that moment too.
    const toRequest = (planned: PlannedDoses) =>
      toPlanRequest(medication, this.form, planned, this.standard.isDeviating());
    // Hands over the work as a function, so closeAfter itself starts the request, and names the
    // output that is to receive the plan.
    void this.closeAfter(
      () =>
        this.planChanges.save(this.medicationPlansGroup(), this.schedule, toRequest, {
          medications: [medication],
          patients: [patient],
          veterinarians: veterinarian && [veterinarian],
          medicationUnits: data.units,
          medicationRoutesOfAdministration: data.routes,
        }),
      this.planChanged,
    );
  }

  /**
   * Loads the reference data and then sets up the form, all in one, so that trying again after a
   * failure repeats both. Returns null when the group yields no details.
   */
  private async loadAndSetupData(): Promise<DosageData | null> {
    const details = this.details();
    if (!details) return null;
    const { medication, patient } = details;
    // The practice's own instructions take the place of the dosage database.
    const productId = medication.usageInstructions ? null : medication.lumoProductId;
    // Passes along what the opener already holds. Without a product id, the units and routes are
    // still needed for the form.
    const data = await this.lookUp.load(patient, productId, {
      units: this.medicationUnits(),
      routes: this.medicationRoutesOfAdministration(),
      product: this.dosolixProduct(),
    });
    const activePlan = this.medicationPlansGroup().getActivePlan();
    // Records which plan the form was filled from, before the owner can save a change to it.
    this.planChanges.shownPlan = activePlan;
    // Has to come before the standard starts, which searches the form's items and writes into its
    // fields. The other way round, preloading could overwrite the standard's values.
    this.form.preload(data, this.medicationPlansGroup());
    this.schedule.rememberSaved(activePlan);
    // With an active plan only the field of application and its range are preselected: an amount
    // of 1 stays 1, even if the standard for joint pain is 1.5. A new plan gets the 1.5.
    this.standard.start({ ...data, medication, patient, activePlan }, this.dosolixDiagnosisId());
    return data;
  }
}
