/*
 * Loads a practice's profile by the id of the practice passed in, and offers the actions that
 * start from it. The loaded profile is a signal source, from which the teams to show are derived,
 * while the phone number comes from the practice itself and so does not depend on the load.
 * Booking opens a further dialog for the same practice, and choosing is reported to the opener
 * through an output. Two inputs let the opener swap booking for choosing.
 */
import { Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { SortComparers } from '#base/sort-comparers';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { PracticeProfileAssets } from '#core/models/assets/practice-profile-assets';
import { KuiAccordionComponent } from '#design-system/accordion/accordion';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import { dialAddress } from '#design-system/avatar-bar/phone-number';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiIconComponent } from '#design-system/icon/icon';
import { PracticeProfileHeaderComponent } from '#features/pets/profile-headers/practice-profile-header';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { loadAppointmentProcessDialog } from '../../appointment-dialogs';
import { PracticeProfileBusinessHoursComponent } from '../../business-hours/practice-profile-business-hours';
import { IllustratedSectionComponent } from './illustrated-section';
import { PracticeProfileEmployeesComponent } from './practice-profile-employees';
import { PracticeProfileUnorderedListComponent } from './practice-profile-unordered-list';

/** What a practice tells about itself. From here the owner calls it, books there or chooses it. */
@Component({
  selector: 'kal-practice-profile-dialog',
  imports: [
    IllustratedSectionComponent,
    KuiAccordionComponent,
    KuiAccordionItemComponent,
    KuiButtonComponent,
    KuiDialogComponent,
    KuiIconComponent,
    LoadedComponent,
    PracticeProfileBusinessHoursComponent,
    PracticeProfileEmployeesComponent,
    PracticeProfileHeaderComponent,
    PracticeProfileUnorderedListComponent,
    TranslatePipe,
  ],
  templateUrl: './practice-profile-dialog.html',
})
export default class PracticeProfileDialogComponent extends DialogBase {
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly document = inject(DOCUMENT);
  private readonly openDialog = dialogOpener();

  readonly veterinarian = input.required<VeterinarianDto>();
  readonly makeAppointmentHidden = input(false);
  readonly selectVeterinarianVisible = input(false);

  /** The dialog stays open; closing it is up to the opener. */
  readonly selectVeterinarian = output<VeterinarianDto>();

  protected readonly practiseProfileAssets = PracticeProfileAssets;
  /**
   * The id is read inside a function because a required input throws when it is read before it is
   * set, as it would be while the fields are initialised.
   */
  protected readonly practiceProfile = new LoadedData(
    (id) => this.veterinarianService.getPracticeProfile(id),
    () => this.veterinarian().id,
  ).keepCurrent();
  /**
   * A number of blanks becomes an empty string and a missing one undefined, so both count as false
   * in a condition.
   */
  protected readonly phoneNumber = computed(() => this.veterinarian().phoneNumber?.trim());
  /**
   * Teams without employees are dropped. The filter also makes a new array, so the sort does not
   * reorder the loaded profile. Orders 3, 2 (nobody in it) and 1 become 1, 3. Undefined until a
   * profile is there.
   */
  protected readonly $workingGroup = computed(() =>
    this.practiceProfile
      .value()
      ?.workingGroup.filter(({ employees }) => employees.length)
      .sort(SortComparers.bySortOrder),
  );

  /**
   * Going to a tel address hands the number to the device. For example, +44 (0)1632 960101 is
   * dialled as tel:+441632960101.
   */
  protected callPhoneNumber(phoneNumber: string): void {
    this.document.location.href = dialAddress(phoneNumber);
  }

  /**
   * The practice is already known here, so the booking is told to skip the step that selects one.
   */
  protected makeAppointment(): void {
    void this.openDialog(loadAppointmentProcessDialog, () => ({
      veterinarian: this.veterinarian(),
      skipVeterinarianSelection: true,
    }));
  }
}
