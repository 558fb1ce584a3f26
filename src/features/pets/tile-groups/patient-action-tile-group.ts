/*
 * Shows a tile per animal, with an optional action tile in front, and reports which one was
 * pressed. The animals pass through a PiecewiseList: the template draws what shown() returns, and
 * kal-list-end gets the same list object below the group. The component keeps no selection.
 */
import { Component, input, output } from '@angular/core';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiActionTileComponent } from '#design-system/tile/action-tile';
import { KuiTileComponent } from '#design-system/tile/tile';
import { KuiTileGroupComponent } from '#design-system/tile/tile-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';

/** Tiles that lead to animals. */
@Component({
  selector: 'kal-patient-action-tile-group',
  imports: [
    KuiActionTileComponent,
    KuiTileComponent,
    KuiTileGroupComponent,
    ListEndComponent,
    TranslatePipe,
  ],
  template: `
    <kui-tile-group [title]="title()">
      @if (actionTileTitle(); as label) {
        <kui-action-tile
          iconName="plus"
          [label]="label | translate"
          (click)="actionTilePressed.emit()"
        />
      }
      @for (patient of list.shown(); track patient.patientId) {
        <kui-tile
          [label]="patient.name ?? ''"
          [imageData]="patient.avatarImage"
          (click)="patientTilePressed.emit(patient)"
        />
      }
    </kui-tile-group>
    <kal-list-end [list]="list" />
  `,
  host: { class: 'block', '[attr.title]': 'null' },
})
export class PatientActionTileGroupComponent {
  readonly patients = input<readonly PatientModel[]>([]);
  /**
   * The host binding sets the title attribute to null, so a title written as a plain attribute
   * does not remain on the element and cause the browser's tooltip.
   */
  readonly title = input('');
  /** A resource key; without it there is no action tile. */
  readonly actionTileTitle = input('');

  readonly patientTilePressed = output<PatientModel>();
  readonly actionTilePressed = output();

  /**
   * Takes the signal itself, not its value, so the list can follow later changes. It must stand
   * below patients, as field initializers run in order.
   */
  protected readonly list = new PiecewiseList(this.patients);
}
