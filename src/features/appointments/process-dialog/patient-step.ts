import { Component, input } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextComponent } from '#design-system/text/text';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { PatientSelectTileGroupComponent } from '#features/pets/tile-groups/patient-select-tile-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import type { PatientChoice } from './patient-choice';

/** The step in which the owner picks the animals. */
@Component({
  selector: 'kal-appointment-patient-step',
  imports: [
    KuiAlertComponent,
    KuiTextBlockComponent,
    KuiTextComponent,
    LoadedComponent,
    PatientSelectTileGroupComponent,
    TranslatePipe,
  ],
  template: `
    <kal-loaded skeleton="tiles" [data]="choice().all">
      @if (choice().available().length) {
        <kal-patient-select-tile-group
          multiSelection
          [patients]="choice().available()"
          [selectedPatients]="choice().selected()"
          [disabledPatients]="choice().disabledIds()"
          (selectionChanged)="choice().select($event)"
        />
        <!-- Below the tiles, so that none of them moves under the finger. -->
        @if (choice().disabledIds().length) {
          <kui-text textColor="secondary">{{
            'kalmio.ui.account.appointment-registration-process.pick-number-of-patients.patient-information-message'
              | translate
          }}</kui-text>
        }
      } @else {
        <kui-alert
          level="warning"
          [text]="
            'kalmio.ui.dashboard.appointment.appointment-process.patient-selection.no-patients-information-text'
              | translate
          "
        />
        <kui-text-block
          title="kalmio.ui.dashboard.appointment.appointment-process.patient-selection.no-patients-headline"
          bodyText="kalmio.ui.dashboard.appointment.appointment-process.patient-selection.no-patients-text-1"
        />
      }
    </kal-loaded>
  `,
  host: { class: 'flex flex-col gap-5' },
})
export class AppointmentPatientStepComponent {
  readonly choice = input.required<PatientChoice>();
}
