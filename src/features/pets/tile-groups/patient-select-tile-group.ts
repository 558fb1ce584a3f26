/*
 * Lets one or several animals be chosen and keeps the choice in the selectedPatients model. Inputs
 * are merged into tiles, which carry their selected and disabled flags; a PiecewiseList then
 * decides how many are drawn. A press goes through select and changeSelection into the model, from
 * which the tiles are computed again. The action tile comes last and is held back while the list
 * has more to show.
 */
import {
  booleanAttribute,
  Component,
  computed,
  input,
  linkedSignal,
  model,
  output,
  untracked,
} from '@angular/core';
import { sortBy } from '#base/lists';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiActionTileComponent } from '#design-system/tile/action-tile';
import { KuiSelectTileComponent } from '#design-system/tile/select-tile';
import { KuiTileGroupComponent } from '#design-system/tile/tile-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import { changeSelection } from './change-selection';

/**
 * Animals are compared by id and not by object, so a selected animal is recognised even when
 * patients holds another instance of it.
 */
const idOf = ({ patientId }: PatientModel) => patientId ?? '';

/** Tiles from which the owner chooses animals. */
@Component({
  selector: 'kal-patient-select-tile-group',
  imports: [
    KuiActionTileComponent,
    KuiSelectTileComponent,
    KuiTileGroupComponent,
    ListEndComponent,
    TranslatePipe,
  ],
  template: `
    <kui-tile-group [title]="title()">
      @for (tile of list.shown(); track tile.id) {
        <kui-select-tile
          [label]="tile.patient.name ?? ''"
          [imageData]="tile.patient.avatarImage"
          [selected]="tile.selected"
          [disabled]="tile.disabled"
          (selectionChanged)="select(tile.patient, $event)"
        />
      }
      @if (list.hasMore() ? '' : actionTileTitle(); as label) {
        <kui-action-tile
          iconName="plus"
          [label]="label | translate"
          (click)="actionTilePressed.emit()"
        />
      }
    </kui-tile-group>
    <kal-list-end [list]="list" />
  `,
  host: { class: 'block', '[attr.title]': 'null' },
})
export class PatientSelectTileGroupComponent {
  readonly patients = input<readonly PatientModel[]>([]);
  readonly selectedPatients = model<readonly PatientModel[]>([]);
  readonly disabledPatients = input<readonly string[]>([]);
  readonly title = input('');
  /** A resource key; without it there is no action tile. */
  readonly actionTileTitle = input('');
  readonly multiSelection = input(false, { transform: booleanAttribute });

  readonly selectionChanged = output<PatientModel[]>();
  readonly actionTilePressed = output();

  /** They come first in a long list. No press moves a tile, so later choices do not count. */
  private readonly chosenBefore = linkedSignal({
    // Reading patients here lets the set be taken anew once the animals arrive, from the selection
    // as it stands then.
    source: () => this.patients().length > 0,
    // Without untracked the selection would become a dependency, and a pressed tile would jump to
    // the front.
    computation: () => new Set(untracked(this.selectedPatients).map(idOf)),
  });
  protected readonly tiles = computed(() => {
    const selected = new Set(this.selectedPatients().map(idOf));
    const disabled = new Set(this.disabledPatients());
    // With Ada, Bello and Coco, and Coco chosen before, the sort keys are 1, 1 and 0, which gives
    // Coco, Ada, Bello.
    const chosenFirst = sortBy(this.patients(), (one) =>
      this.chosenBefore().has(idOf(one)) ? 0 : 1,
    );
    return chosenFirst.map((patient) => {
      const id = idOf(patient);
      return { id, patient, selected: selected.has(id), disabled: disabled.has(id) };
    });
  });
  /**
   * Built on tiles and not on patients, so that the animals chosen before are in the first piece
   * of a long list.
   */
  protected readonly list = new PiecewiseList(this.tiles);

  protected select(patient: PatientModel, isSelected: boolean): void {
    const selection = changeSelection(this.selectedPatients(), patient, isSelected, {
      multiple: this.multiSelection(),
      idOf,
    });
    // The model is set before the output emits, so a handler that reads selectedPatients already
    // finds the new selection.
    this.selectedPatients.set(selection);
    this.selectionChanged.emit(selection);
  }
}
