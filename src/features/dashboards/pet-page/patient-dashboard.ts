import {
  afterNextRender,
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  linkedSignal,
  model,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { AppointmentModel } from '#api/appointment-records';
import type { PatientWeight } from '#api/patient-records';
import { PatientService } from '#core/contracts/patient-service';
import { hasDied } from '#core/models/patients/has-died';
import { latestWeight } from '#core/models/patients/latest-weight';
import { PatientModel } from '#core/models/patients/patient-model';
import { KuiButtonCardComponent } from '#design-system/button-card/button-card';
import { KuiContextMenuComponent } from '#design-system/context-menu/context-menu';
import { KuiFilterButtonComponent } from '#design-system/filter-button/filter-button';
import { KuiFilterGroupComponent } from '#design-system/filter-group/filter-group';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { nameWindowAfter } from '#shared/window-name/window-name';
import { AppointmentWidgetComponent } from '#features/appointments/widget/appointment-widget';
import { PatientProfileHeaderComponent } from '#features/pets/profile-headers/patient-profile-header';
import { WeightWidgetComponent } from '#features/pets/weights/weight-widget/weight-widget';
import { AssignmentWidgetComponent } from '#features/plans/assignment-widget/assignment-widget';
import { TimelineEntryContainerComponent } from '#features/timeline/container/timeline-entry-container';
import { HEALTH_PASSPORT, profileMenu, toItemGroups } from './pet-menus';

/** What the page shows of today. */
export const PatientDashboardFilterGroup = {
  tasks: 'tasks',
  appointments: 'appointments',
  weight: 'weight',
} as const;
export type PatientDashboardFilterGroup = keyof typeof PatientDashboardFilterGroup;

/** The page of one animal or livestock group. */
@Component({
  selector: 'kal-patient-dashboard',
  imports: [
    AppointmentWidgetComponent,
    AssignmentWidgetComponent,
    KuiButtonCardComponent,
    KuiContextMenuComponent,
    KuiFilterButtonComponent,
    KuiFilterGroupComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    PatientProfileHeaderComponent,
    TimelineEntryContainerComponent,
    WeightWidgetComponent,
  ],
  templateUrl: './patient-dashboard.html',
  host: { class: 'flex flex-col gap-3 sm:gap-4 md:gap-6' },
})
export default class PatientDashboardComponent {
  private readonly injector = inject(Injector);
  private readonly patientService = inject(PatientService);
  private readonly openPetDialog = dialogOpener();

  /** From the route, and then from every change of the owner's animals. */
  readonly patient = model(new PatientModel());

  protected readonly healthPassButtons = computed(() =>
    HEALTH_PASSPORT.filter(({ id }) => id !== 'appointment' || !hasDied(this.patient())),
  );
  protected readonly healthPassContextMenuItemGroups = computed(() =>
    toItemGroups(this.healthPassButtons()),
  );
  private readonly profileMenu = computed(() => profileMenu(this.patient(), this.patientService));
  protected readonly $profileContextMenuItemGroups = computed(() =>
    toItemGroups(this.profileMenu()),
  );
  private readonly profileContextMenu = viewChild<KuiContextMenuComponent>('profileContextMenu');

  private readonly patientId = computed(() => this.patient().patientId);
  // Empty texts until the counts are known: the pills keep their place, and nobody reads a wrong 0.
  protected readonly $assignmentListItemsCount = linkedSignal({
    source: this.patientId,
    computation: (): number | '' => '',
  });
  protected readonly $appointmentListItemsCount = linkedSignal({
    source: this.patientId,
    computation: (): number | '' => '',
  });
  protected readonly $hasWeights = linkedSignal({
    source: this.patientId,
    computation: () => false,
  });
  private readonly today = viewChild.required<ElementRef<HTMLElement>>('today');
  /** Of today's widgets at most one shows; each new record starts without. */
  protected readonly selectedWidget = linkedSignal<
    PatientModel,
    PatientDashboardFilterGroup | null
  >({ source: this.patient, computation: () => null });

  constructor() {
    nameWindowAfter(() => this.patient().name);
    this.patientService
      .onPatientsChanged()
      .pipe(takeUntilDestroyed())
      .subscribe((patients) => {
        const current = patients.find(({ patientId }) => patientId === this.patientId());
        if (current) this.patient.set(current);
      });
  }

  openDialog(id: string): void {
    const entry = [...HEALTH_PASSPORT, ...this.profileMenu()].find((one) => one.id === id);
    entry?.opens(this.openPetDialog, this.patient);
  }

  openProfileContextMenu(): void {
    this.profileContextMenu()?.open();
  }

  protected updateFilterGroupSelection(id: PatientDashboardFilterGroup): void {
    this.selectedWidget.update((selected) => (selected === id ? null : id));
    const bringIntoView = () =>
      this.today().nativeElement.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    if (this.selectedWidget()) afterNextRender(bringIntoView, { injector: this.injector });
  }

  protected appointmentListChanged({ length }: readonly AppointmentModel[]): void {
    this.$appointmentListItemsCount.set(length);
    if (!length && this.selectedWidget() === 'appointments') this.selectedWidget.set(null);
  }

  protected weightListChanged(weights: readonly PatientWeight[]): void {
    this.$hasWeights.set(weights.length > 0);
    if (!weights.length && this.selectedWidget() === 'weight') this.selectedWidget.set(null);
    // The dialogs of the page show the latest weight from the record.
    this.patient().weight = latestWeight(weights);
  }
}
