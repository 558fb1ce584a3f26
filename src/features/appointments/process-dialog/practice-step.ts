/*
 * Shows the practices as tiles and hands a pick to the PracticeChoice it receives, which holds the
 * state; the component keeps no selection of its own. A pick comes from a tile or from the search
 * dialog, both end in choose, and the result returns to the tiles through the signals of the
 * choice. The tiles wait until the linked practices have stopped loading.
 */
import { Component, computed, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { VeterinarianSelectTileGroupComponent } from '#features/pets/tile-groups/veterinarian-select-tile-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { loadVetSearchDialog } from '../practices/practice-dialogs';
import type { PracticeChoice } from './practice-choice';

/** The step in which the owner picks the practice. */
@Component({
  selector: 'kal-appointment-practice-step',
  imports: [
    KuiAlertComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    TranslatePipe,
    VeterinarianSelectTileGroupComponent,
  ],
  template: `
    <kal-loaded skeleton="tiles" [data]="choice().linked">
      @if (!choice().selectable().length) {
        <kui-alert
          level="warning"
          [text]="
            'kalmio.ui.dashboard.appointment.appointment-process.vet-selection.no-veterinarians-information-text'
              | translate
          "
        />
        <kui-text-block
          title="kalmio.ui.dashboard.appointment.appointment-process.vet-selection.no-veterinarians-headline"
          bodyText="kalmio.ui.dashboard.appointment.appointment-process.vet-selection.no-veterinarians-text-step-1"
        />
      }
    </kal-loaded>
    @if (!choice().linked.isLoading()) {
      <kal-veterinarian-select-tile-group
        selectionRequired
        actionTileIconName="search"
        [actionTileTitle]="
          'kalmio.ui.dashboard.appointment.appointment-process.vet-selection.buttons.more-veterinarians'
            | translate
        "
        [veterinarians]="choice().selectable()"
        [selectedVeterinarians]="selection()"
        (selectionChanged)="selectVet($event)"
        (actionTilePressed)="onOpenVetSearch()"
      />
    }
  `,
  host: { class: 'flex flex-col gap-5' },
})
export class AppointmentPracticeStepComponent {
  private readonly openDialog = dialogOpener();

  readonly choice = input.required<PracticeChoice>();

  /**
   * The tile group takes a list, so the one choice becomes a list of one. Without a choice, or
   * with an id whose record is not in the list, it is empty.
   */
  protected readonly selection = computed(() => {
    const chosen = this.choice().chosen();
    return chosen ? [chosen] : [];
  });

  /**
   * Takes the first practice of the event; an empty selection leaves the present choice as it is.
   */
  protected selectVet([practice]: readonly VeterinarianDto[]): void {
    if (practice) this.choice().choose(practice);
  }

  protected async onOpenVetSearch(): Promise<void> {
    const dialog = await this.openDialog(loadVetSearchDialog);
    // Without a dialog nothing is subscribed. A practice picked there need not be a linked one:
    // choose adds it to the list, so it gets a tile too. The input is read when the pick arrives,
    // not when the dialog opens.
    dialog?.events.selectedVet.subscribe((practice) => this.choice().choose(practice));
  }
}
