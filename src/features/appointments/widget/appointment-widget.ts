import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
} from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { AppointmentModel } from '#api/appointment-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { isToday, startOfToday } from '#base/dates/current-day';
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
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import { AppointmentCardComponent } from '../card/appointment-card';

interface AppointmentOverviewItem {
  readonly appointment: AppointmentModel;
  /** Missing for a visit without an animal, such as advice before buying one. */
  readonly patient?: PatientModel;
  readonly veterinarian: VeterinarianDto;
}

const ALL_PETS = '';

/** Today's appointments of one animal, or of all. */
@Component({
  selector: 'kal-appointment-widget',
  imports: [AppointmentCardComponent, ListEndComponent, LoadedComponent],
  template: `
    <kal-loaded
      failureText="kalmio.ui.global.errors.not-loaded-appointments"
      skeleton="timeline"
      [data]="upcoming"
      [inert]="upcoming.isOutdated()"
    >
      <div class="contents" [attr.role]="list.shown().length ? 'list' : null">
        @for (item of list.shown(); track item.appointment.id) {
          <kal-appointment-card
            [appointment]="item.appointment"
            [veterinarian]="item.veterinarian"
            [patient]="item.patient"
            [patientHidden]="patientHidden()"
          />
        }
      </div>
      <kal-list-end [list]="list" />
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

  private readonly events = inject(ApplicationStateService);
  protected readonly upcoming = new LoadedData(
    (patientId) => this.loadItems(patientId),
    () => (this.patient() === null ? ALL_PETS : (this.patient()?.patientId ?? null)),
  ).keepCurrent(
    this.events.getObservableEvent(AppointmentChangedEvent),
    this.events.getObservableEvent(PatientsMergedEvent),
  );
  /** Later ones are loaded too, so that the list is right after midnight also without a connection. */
  protected readonly items = computed(() =>
    this.upcoming.value()?.filter(({ appointment }) => isToday(Date.parse(appointment.startUtc))),
  );
  protected readonly list = new PiecewiseList(() => this.items() ?? []);

  /** The dashboard then shows the widget unasked: a count of 0 would read as "no appointments". */
  readonly hasFailed = this.upcoming.hasFailed;

  constructor() {
    effect(() => {
      const items = this.items();
      if (items) this.appointmentListChanged.emit(items.map(({ appointment }) => appointment));
    });
  }

  private async loadItems(patientId: string): Promise<AppointmentOverviewItem[]> {
    const pet = this.patient();
    const answer = await firstValueFrom(
      this.appointmentService.getAppointments({
        filterPatientIds: patientId === ALL_PETS ? [] : [patientId],
        minDate: startOfToday(),
        isCancelled: false,
      }),
    );
    const appointments = answer.filter((one) => !one.rescheduledAppointmentId);
    const [veterinarians, patients] = await Promise.all([
      this.veterinarianService.getVeterinariansMap(appointments, (one) => one.veterinarianId),
      pet
        ? [pet]
        : this.patientService.getPatientsWithFilter(
            appointments.map((one) => one.patientId).filter(Boolean),
          ),
    ]);
    return sortBy(appointments, ({ startUtc }) => Date.parse(startUtc)).flatMap((appointment) => {
      const patient = findPatient(patients, appointment.patientId);
      const veterinarian = veterinarians.get(appointment.veterinarianId);
      const isWanted = !!patient || !pet;
      return isWanted && veterinarian ? [{ appointment, patient, veterinarian }] : [];
    });
  }
}
