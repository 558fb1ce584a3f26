/*
 * Loads the owner's appointments with the patients and practices they refer to, and narrows them
 * step by step to the cards on screen. A load feeds the filter terms. The filtered appointments
 * are then sorted into tabs, and the active tab feeds a list that shows its cards piecewise. Names
 * are looked up in the same loaded overview, so a lookup gives undefined until that load has
 * succeeded. Booking runs beside this: a button or a practice's link opens the same dialog, and
 * the change event of a finished booking can reset the filter.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { firstValueFrom, tap } from 'rxjs';
import type { AppointmentModel } from '#api/appointment-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AppointmentService } from '#core/contracts/appointment-service';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import type { PatientModel } from '#core/models/patients/patient-model';
import { findPatient } from '#core/models/referenced-data';
import { KuiFilterDirective } from '#design-system/headline/filter';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { FilterPatientSelectTileGroupComponent } from '#features/pets/tile-groups/filter-patient-select-tile-group';
import { FilterVeterinarianSelectTileGroupComponent } from '#features/pets/tile-groups/filter-veterinarian-select-tile-group';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { FilterDialogComponent } from '#shared/filter/filter-dialog';
import { buildDistinctFilterTerms, FilterTermGroup } from '#shared/filter/filter-terms';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import { loadAppointmentProcessDialog } from '../appointment-dialogs';
import { AppointmentCardComponent } from '../card/appointment-card';
import { AppointmentOverviewTab, appointmentTabs } from './appointment-tabs';

/** All the owner's appointments, and the start of a booking. */
@Component({
  selector: 'kal-appointment-page',
  imports: [
    AppointmentCardComponent,
    FilterDialogComponent,
    FilterPatientSelectTileGroupComponent,
    FilterVeterinarianSelectTileGroupComponent,
    KuiFilterDirective,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    KuiTextBlockComponent,
    ListEndComponent,
    LoadedComponent,
  ],
  templateUrl: './appointment-page.html',
})
export default class AppointmentPageComponent {
  private readonly appointmentService = inject(AppointmentService);
  private readonly patientService = inject(PatientService);
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly openDialog = dialogOpener();

  /** From a practice's booking link: the booking at this practice opens at once. */
  readonly veterinarian = input<VeterinarianDto>();

  /**
   * The `tap` adds only a side effect, and the event goes on to `keepCurrent` unchanged. The
   * filter dialog is read when an event arrives, not when this field is set up, so it may be
   * declared further down.
   */
  protected readonly overview = new LoadedData(() => this.loadOverview()).keepCurrent(
    inject(ApplicationStateService)
      .getObservableEvent(AppointmentChangedEvent)
      .pipe(
        tap(({ eventArgs: { cancelledAppointmentIds, rescheduledAppointmentIds } }) => {
          // Both parts are empty only when the event names no existing appointment. One cancelled
          // id gives a length of 1 and leaves the filter as it is, while an empty array and an
          // empty record give 0 and reset it.
          const known = [...cancelledAppointmentIds, ...Object.keys(rescheduledAppointmentIds)];
          // A booking, also one that may have been made: the filter could hide it.
          if (!known.length) this.filterDialog().reset();
        }),
      ),
  );
  /**
   * An empty array stands in while there is no overview, so the filter terms can be built at any
   * time.
   */
  protected readonly $allAppointments = computed(() => this.overview.value()?.appointments ?? []);
  /**
   * Depends on the overview twice, through the appointments and through the lookups by id, so a
   * new load rebuilds both groups.
   */
  protected readonly $filterTermGroups = computed(() => ({
    veterinarian: new FilterTermGroup(
      'kalmio.ui.dashboard.appointment.appointment-filter-modal.headline-veterinarians',
      buildDistinctFilterTerms(
        this.$allAppointments(),
        ({ veterinarianId }) => veterinarianId,
        (id) => this.getVeterinarian(id),
      ),
    ),
    patient: new FilterTermGroup(
      'kalmio.ui.dashboard.appointment.appointment-filter-modal.headline-patients',
      buildDistinctFilterTerms(
        this.$allAppointments(),
        ({ patientId }) => patientId,
        (id) => this.getPatient(id),
      ),
    ),
  }));
  /**
   * A required view child throws when it is read before the view exists, so it must not be read in
   * the constructor or in a field initializer.
   */
  private readonly filterDialog = viewChild.required(FilterDialogComponent);
  /**
   * Starts empty, so the tabs have no cards until a filtered list is set here, even when the
   * appointments have loaded.
   */
  protected readonly $filteredAppointments = signal<readonly AppointmentModel[]>([]);

  protected readonly $tabs = computed(() => appointmentTabs(this.$filteredAppointments()));
  protected readonly $activeTab = signal<number>(AppointmentOverviewTab.today);
  /** Each tab has a list of its own, which starts with its first few cards. */
  protected readonly list = computed(() => {
    // The tab is read outside the callback, so that a switch makes a new `PiecewiseList`. The
    // callback keeps the index it was made with.
    const tab = this.$activeTab();
    return new PiecewiseList(() => this.$tabs()[tab].appointments);
  });

  constructor() {
    // Only the input may trigger this. Without `untracked`, signals read while the dialog opens
    // would become dependencies, and a change in one of them would open the booking again.
    effect(() => {
      const veterinarian = this.veterinarian();
      if (veterinarian) untracked(() => void this.followLink(veterinarian));
    });
  }

  /**
   * With a practice given, the step that selects one is skipped; without it the flag is false and
   * the owner chooses. The returned promise lets `followLink` wait for the dialog.
   */
  protected makeAppointment(veterinarian?: VeterinarianDto) {
    return this.openDialog(loadAppointmentProcessDialog, () => ({
      veterinarian,
      skipVeterinarianSelection: !!veterinarian,
    }));
  }

  /**
   * The index must come out as 0, 1 or 2, because `list` uses it to pick from `$tabs`.
   */
  protected selectTab(index: unknown): void {
    this.$activeTab.set(Number(index));
  }

  protected getVeterinarian(id: string): VeterinarianDto | undefined {
    return this.overview.value()?.veterinarians.get(id);
  }

  protected getPatient(id: string): PatientModel | undefined {
    return findPatient(this.overview.value()?.patients, id);
  }

  /**
   * Waits for the dialog before it touches the address. If none was opened, the link stays in
   * place. Navigating with no commands stays on this route and drops the query parameters, and
   * `replaceUrl` overwrites the history entry instead of adding one.
   */
  private async followLink(veterinarian: VeterinarianDto): Promise<void> {
    const dialog = await this.makeAppointment(veterinarian);
    // Back or a reload would open the booking again, and the same link would not.
    if (dialog) await this.router.navigate([], { relativeTo: this.route, replaceUrl: true });
  }

  private async loadOverview() {
    // These two do not need each other and run side by side. `firstValueFrom` takes one emission
    // and ends the subscription. If either request fails, the whole load fails, so no overview is
    // half filled.
    const [all, patients] = await Promise.all([
      firstValueFrom(this.appointmentService.getAppointments()),
      this.patientService.getPatientsWithFilter(),
    ]);
    // Drops the appointments that carry a `rescheduledAppointmentId`. It comes before the
    // practices are fetched, since that request is built from the appointments that remain.
    const appointments = all.filter(({ rescheduledAppointmentId }) => !rescheduledAppointmentId);
    const veterinarians = await this.veterinarianService.getVeterinariansMap(
      appointments,
      ({ veterinarianId }) => veterinarianId,
    );
    return { appointments, patients, veterinarians };
  }
}
