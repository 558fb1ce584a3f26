import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import type { AppointmentModel } from '#api/appointment-records';
import { escapeMarkup } from '#base/escape-markup';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AppointmentService } from '#core/contracts/appointment-service';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import {
  type AppointmentViewModel,
  createAppointmentViewModel,
} from '#core/models/appointments/appointment-view-model';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import { PatientModel } from '#core/models/patients/patient-model';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { loadAppointmentProcessDialog } from '#features/plans/appointment-button/appointment-dialogs';
import { DETAILS_DIALOG_IMPORTS } from '#features/plans/details-imports';
import { LanguageService } from '#i18n/language-service';
import { buildTranslationParameters } from '#i18n/translation-parameters';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { failureReporter } from '#shared/failure-reporter/failure-reporter';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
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
export class AppointmentDetailsDialogComponent extends DialogBase {
  private readonly appointmentService = inject(AppointmentService);
  private readonly patientService = inject(PatientService);
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly languageService = inject(LanguageService);
  private readonly events = inject(ApplicationStateService);
  private readonly openDialog = dialogOpener();
  private readonly reportFailure = failureReporter();

  readonly appointment = input.required<AppointmentModel>();

  protected readonly escapeMarkup = escapeMarkup;

  private readonly record = linkedSignal(() => this.appointment());
  /** Pet, practice and linked tasks stay the same when the appointment is moved or cancelled. */
  protected readonly related = new LoadedData(
    () => this.loadRelated(this.record()),
    () => `${this.record().patientId}/${this.record().veterinarianId}`,
  );

  /** Set when a change was announced without its records. */
  private readonly idToReload = signal<string | null>(null);
  protected readonly changedRecord = new LoadedData(
    (id) => this.reloadAppointment(id),
    this.idToReload,
  );

  protected readonly viewModel = computed(() => {
    const related = this.related.value();
    if (!related || this.idToReload()) return undefined;
    const { patient, veterinarian, references } = related;
    return createAppointmentViewModel(this.record(), patient, veterinarian, new Date(), references);
  });
  protected readonly parameters = computed(() =>
    buildTranslationParameters(this.languageService, { appointment: this.record() }),
  );

  constructor() {
    super();
    this.events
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
    const { id } = this.record();
    const { appointmentMap, rescheduledAppointmentIds } = event.eventArgs;
    const changed = event.getRelevantAppointmentModel();
    if (changed) {
      this.record.set(changed);
      this.idToReload.set(null);
    } else if (!appointmentMap.size) this.idToReload.set(rescheduledAppointmentIds[id] ?? id);
  }

  private async reloadAppointment(id: string): Promise<AppointmentModel> {
    const [changed] = await firstValueFrom(
      this.appointmentService.getAppointments({ filterAppointmentIds: [id] }),
    );
    if (!changed) throw new Error('appointment not found');
    if (this.idToReload() === id) {
      // After an unconfirmed move only the replaced appointment names its replacement.
      if (changed.rescheduledAppointmentId) this.idToReload.set(changed.rescheduledAppointmentId);
      // Tells the screens below too, which may still show the former time.
      else this.events.raiseEventSpecific(AppointmentChangedEvent.found(this.record().id, changed));
    }
    return changed;
  }
}
