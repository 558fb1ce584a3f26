import { Component, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import type { AppointmentModel } from '#api/appointment-records';
import { PassingTime } from '#base/dates/passing-time';
import { escapeMarkup } from '#base/escape-markup';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AppointmentService } from '#core/contracts/appointment-service';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import {
  type AppointmentViewModel,
  createAppointmentViewModel,
  isStillToCome,
} from '#core/models/appointments/appointment-view-model';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import { PatientModel } from '#core/models/patients/patient-model';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LanguageService } from '#i18n/language-service';
import { buildTranslationParameters } from '#i18n/translation-parameters';
import { DETAILS_DIALOG_IMPORTS } from '#shared/details-dialog/details-imports';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { failureReporter } from '#core/services/failure-reporter';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { loadAppointmentProcessDialog } from '../appointment-dialogs';
import { AppointmentLinkedTasksComponent } from './linked-tasks';

/** One appointment, to move, cancel or put into the calendar. It follows changes in place. */
@Component({
  selector: 'kal-appointment-details-dialog',
  imports: [
    AppointmentLinkedTasksComponent,
    DETAILS_DIALOG_IMPORTS,
    KuiAlertComponent,
    KuiTextBlockComponent,
    LoadedComponent,
  ],
  templateUrl: './appointment-details-dialog.html',
})
export default class AppointmentDetailsDialogComponent extends DialogBase {
  private readonly appointmentService = inject(AppointmentService);
  private readonly patientService = inject(PatientService);
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly languageService = inject(LanguageService);
  private readonly now = inject(PassingTime).now;
  private readonly openDialog = dialogOpener();
  private readonly reportFailure = failureReporter();

  readonly appointment = input.required<AppointmentModel>();

  protected readonly escapeMarkup = escapeMarkup;

  /** Follows its moves: it becomes the appointment that has replaced it. */
  protected readonly latest: LoadedData<AppointmentModel, AppointmentModel> = new LoadedData(
    () => this.appointmentService.getLatestAppointment(this.record()),
    this.appointment,
  )
    .startWith((appointment) => appointment)
    .keepCurrent();
  private readonly record = computed(() => this.latest.value() ?? this.appointment());
  /** Pet, practice and linked tasks stay the same when the appointment is moved or cancelled. */
  protected readonly related = new LoadedData(
    () => this.loadRelated(this.record()),
    () => `${this.record().patientId}/${this.record().veterinarianId}`,
  );

  protected readonly viewModel = computed(() => {
    const related = this.related.value();
    if (!related || !this.latest.value() || this.latest.isOutdated()) return undefined;
    const { patient, veterinarian, references } = related;
    return createAppointmentViewModel(this.record(), patient, veterinarian, new Date(), references);
  });
  protected readonly isStillToCome = computed(() => isStillToCome(this.record(), this.now()));
  protected readonly isChangeable = computed(
    () => this.isStillToCome() && this.record().reschedulingAllowed,
  );
  protected readonly parameters = computed(() =>
    buildTranslationParameters(this.languageService, { appointment: this.record() }),
  );

  constructor() {
    super();
    inject(ApplicationStateService)
      .getObservableEvent(AppointmentChangedEvent)
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.follow(event));
  }

  protected reschedule({ appointment, patient }: AppointmentViewModel): void {
    void this.openDialog(loadAppointmentProcessDialog, () => ({
      reschedule: { appointment, patient },
    }));
  }

  protected cancel(view: AppointmentViewModel): void {
    this.appointmentService.cancelAppointmentWithConfirmDialog(view);
  }

  protected export(view: AppointmentViewModel): void {
    this.appointmentService.exportICal(view).catch(this.reportFailure);
  }

  private async loadRelated({ id, patientId, veterinarianId }: AppointmentModel) {
    const [patient, veterinarian, references] = await Promise.all([
      this.patientService.getPatientWithPatientId(patientId),
      this.veterinarianService.getVeterinarian(veterinarianId),
      firstValueFrom(this.appointmentService.getAppointmentReferences(id)),
    ]);
    if (!veterinarian) throw new Error('practice not found');
    return { patient: patient ?? new PatientModel(), veterinarian, references };
  }

  private follow(event: AppointmentChangedEvent): void {
    if (!event.isForAppointment(this.record())) return;
    const changed = event.getRelevantAppointmentModel();
    if (changed) this.latest.take(changed);
    else void this.latest.invalidate();
  }
}
