/*
 * Shows profile, address and patients for checking, opens the dialogs to edit them, and reports
 * whether the required details are complete. The inputs seed local writable copies, and updates
 * from the services or the address dialog replace those copies. Completeness is computed from the
 * copies, so an edit reaches the hints and the report without the parent passing new inputs.
 */
import {
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { AddressDto } from '#api/shared-records';
import type { UserDto } from '#api/user';
import type { VeterinarianDto } from '#api/veterinarian';
import { CommonService } from '#core/contracts/common-service';
import { PatientService } from '#core/contracts/patient-service';
import { UserService } from '#core/contracts/user-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { FormConfig } from '#core/validation/form-config';
import { KuiAccordionComponent } from '#design-system/accordion/accordion';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import { coreDataEditor } from '#features/pets/core-data/core-data-editor';
import { PatientCoreDataShowComponent } from '#features/pets/core-data/core-data-show/patient-core-data-show';
import { PatientWeightDataShowComponent } from '#features/pets/weights/weight-data-show/patient-weight-data-show';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { UserAddressDataShowComponent } from '../address/user-address-data-show';
import { UserCoreDataShowComponent } from '../core-data/user-core-data-show';
import { loadUserCoreDataEditDialog, loadUserEditAddressDialog } from '../owner-dialogs';

/** The data that a practice receives with a booking or a check-in, to check and to complete. */
@Component({
  selector: 'kal-base-process-data-overview',
  imports: [
    KuiAccordionComponent,
    KuiAccordionItemComponent,
    LoadedComponent,
    PatientCoreDataShowComponent,
    PatientWeightDataShowComponent,
    UserAddressDataShowComponent,
    UserCoreDataShowComponent,
  ],
  templateUrl: './base-process-data-overview.html',
  host: { class: 'block' },
})
export class BaseProcessDataOverviewComponent implements OnInit {
  private readonly commonService = inject(CommonService);
  private readonly patientService = inject(PatientService);
  private readonly userService = inject(UserService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Obtained in a field initializer, where injection is possible; the click handlers run outside
   * an injection context.
   */
  private readonly openDialog = dialogOpener();
  private readonly editCoreData = coreDataEditor();

  readonly patients = input<readonly PatientModel[]>([]);
  readonly user = input<UserDto | null>();
  readonly address = input<AddressDto | null>();
  /** The constraints apply in the patient dialog only; completeness is judged by the services. */
  readonly animalFormConfig = input<FormConfig>({});
  readonly livestockFormConfig = input<FormConfig>({});
  /** The practice of the process. No check depends on it. */
  readonly veterinarian = input<VeterinarianDto | null>();

  /** Emits at the start and on every change. */
  readonly allRequiredFieldsFilled = output<boolean>();

  /**
   * A linked signal can be set locally, yet starts over when its input changes. That lets a saved
   * profile replace the input without writing to it.
   */
  protected readonly currentUser = linkedSignal(() => this.user() ?? null);
  protected readonly currentAddress = linkedSignal(() => this.address() ?? null);
  private readonly currentPatients = linkedSignal(() => this.patients());
  protected readonly countries = new LoadedData(() => this.commonService.onCountries());

  /**
   * Without a profile the part is incomplete, and the service is not asked.
   */
  protected readonly isUserComplete = computed(
    () => !!this.currentUser() && this.userService.validateRequiredUserFields(this.currentUser()),
  );
  protected readonly isAddressComplete = computed(() =>
    this.userService.validateRequiredAddressFields(this.currentAddress()),
  );
  /**
   * Patients are checked one at a time, so each gets its own flag and one incomplete animal does
   * not mark the others.
   */
  protected readonly patientItems = computed(() =>
    this.currentPatients().map((patient) => ({
      patient,
      isComplete: this.patientService.validateRequiredPatientFields([patient]),
    })),
  );
  /**
   * `every` is true for an empty list, so without patients the profile and the address decide.
   */
  private readonly isAllComplete = computed(
    () =>
      this.isUserComplete() &&
      this.isAddressComplete() &&
      this.patientItems().every(({ isComplete }) => isComplete),
  );

  constructor() {
    // The computed value notifies only when it differs from the last one. An edit that leaves the
    // data incomplete therefore emits nothing, and a typical run is false, then true.
    effect(() => this.allRequiredFieldsFilled.emit(this.isAllComplete()));
  }

  /** Subscribes after the inputs are set, because the latest known profile replaces the input. */
  ngOnInit(): void {
    // `ngOnInit` is outside the injection context, so `takeUntilDestroyed` needs the `DestroyRef`
    // passed to it.
    this.userService
      .onUserUpdate()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((user) => this.currentUser.set(user));
    this.patientService
      .onPatientsChanged()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((patients) => {
        // The update may contain patients that do not belong here. If Bello and Mimi are shown and
        // the list also has Rex, Rex is dropped. The order follows the new list, and a patient
        // absent from it leaves the overview; a later update does not bring it back, because the
        // ids come from what is currently shown.
        const shownIds = new Set(this.currentPatients().map(({ patientId }) => patientId));
        this.currentPatients.set(patients.filter(({ patientId }) => shownIds.has(patientId)));
      });
  }

  /**
   * Yields a message key, or an empty string when there is nothing to say.
   */
  protected hint(isComplete: boolean): string {
    return isComplete ? '' : 'kalmio.ui.shared.kal.data-overview.data-is-invalid';
  }

  /**
   * No result is needed from the dialog, since a changed profile arrives through `onUserUpdate`.
   */
  protected editUser(): void {
    void this.openDialog(loadUserCoreDataEditDialog);
  }

  /**
   * This class subscribes to no address updates, so the saved address has to be taken from the
   * dialog's event. If no dialog results, nothing is changed.
   */
  protected async editAddress(): Promise<void> {
    const dialog = await this.openDialog(loadUserEditAddressDialog);
    dialog?.events.addressSaved.subscribe((address) => this.currentAddress.set(address));
  }

  /**
   * The constraints are read on opening, so the latest inputs apply. Their order matters: animals
   * first, then livestock.
   */
  protected editPatient(patient: PatientModel): void {
    void this.editCoreData(patient, [this.animalFormConfig(), this.livestockFormConfig()]);
  }
}
