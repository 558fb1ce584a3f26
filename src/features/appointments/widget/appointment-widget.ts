import { booleanAttribute, Component, effect, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import type { AppointmentModel } from '#api/appointment-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { DateTime } from '#base/dates/date-time';
import { PassingTime } from '#base/dates/passing-time';
import { sortBy } from '#base/lists';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AppointmentService } from '#core/contracts/appointment-service';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { PatientsMergedEvent } from '#core/models/events/application-events';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import type { PatientModel } from '#core/models/patients/patient-model';
import { findPatient } from '#core/models/referenced-data';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { AppointmentCardComponent } from '../card/appointment-card';

interface AppointmentOverviewItem {
  readonly appointment: AppointmentModel;
  readonly patient: PatientModel;
  readonly veterinarian: VeterinarianDto;
}

const ALL_PETS = '';

/** Today's appointments of one animal, or of all. */
@Component({
  selector: 'kal-appointment-widget',
  imports: [AppointmentCardComponent, LoadedComponent],
  template: `
    <kal-loaded
      failureText="kalmio.ui.global.errors.not-loaded-appointments"
      skeleton="timeline"
      [data]="items"
    >
      @for (item of items.value(); track item.appointment.id) {
        <kal-appointment-card
          [appointment]="item.appointment"
          [veterinarian]="item.veterinarian"
          [patient]="item.patient"
          [patientHidden]="patientHidden()"
        />
      }
    </kal-loaded>
  `,
  host: { class: 'flex flex-col gap-5' },
})
export class AppointmentWidgetComponent {
  private readonly appointmentService = inject(AppointmentService);
  private readonly patientService = inject(PatientService);
  private readonly veterinarianService = inject(VeterinarianService);

  /** Null stands for all animals. Nothing is loaded until it is set. */
  readonly patient = input<PatientModel | null>();
  readonly patientHidden = input(false, { transform: booleanAttribute });

  /** The appointments that have a card, after each load and each change. */
  readonly appointmentListChanged = output<AppointmentModel[]>();

  protected readonly items = new LoadedData(
    (patientId) => this.loadItems(patientId),
    () => (this.patient() === null ? ALL_PETS : (this.patient()?.patientId ?? null)),
  );

  /** The dashboard then shows the widget unasked: a count of 0 would read as "no appointments". */
  readonly hasFailed = this.items.hasFailed;

  constructor() {
    effect(() => {
      const items = this.items.value();
      // Between a removal and its reload the count would drop to 0.
      if (!items || this.items.isOutdated()) return;
      this.appointmentListChanged.emit(items.map(({ appointment }) => appointment));
    });
    const events = inject(ApplicationStateService);
    events
      .getObservableEvent(AppointmentChangedEvent)
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.follow(event));
    this.items.invalidateOn(events.getObservableEvent(PatientsMergedEvent));
    this.items.reloadOn(inject(PassingTime).passed$);
    effect(() => {
      // Yesterday's list says nothing about today.
      if (this.items.value() && !this.items.isOfToday()) this.items.drop();
    });
  }

  /** Removes at once: the details dialog is about to copy the new id onto a moved record. */
  private follow(event: AppointmentChangedEvent): void {
    this.items.value.update((items) =>
      items?.filter(({ appointment }) => !event.isForAppointment(appointment)),
    );
    this.items.invalidate();
  }

  private async loadItems(patientId: string): Promise<AppointmentOverviewItem[]> {
    const pet = this.patient();
    const answer = await firstValueFrom(
      this.appointmentService.getAppointments({
        filterPatientIds: patientId === ALL_PETS ? [] : [patientId],
        minDate: DateTime.today,
        maxDate: new DateTime().endOf('day').toDate(),
        isCancelled: false,
      }),
    );
    const appointments = answer.filter((one) => one.patientId && !one.rescheduledAppointmentId);
    const [veterinarians, patients] = await Promise.all([
      this.veterinarianService.getVeterinariansMap(appointments, (one) => one.veterinarianId),
      pet
        ? [pet]
        : this.patientService.getPatientsWithFilter(appointments.map((one) => one.patientId)),
    ]);
    return sortBy(appointments, ({ startUtc }) => Date.parse(startUtc)).flatMap((appointment) => {
      const patient = findPatient(patients, appointment.patientId);
      const veterinarian = veterinarians.get(appointment.veterinarianId);
      return patient && veterinarian ? [{ appointment, patient, veterinarian }] : [];
    });
  }
}
