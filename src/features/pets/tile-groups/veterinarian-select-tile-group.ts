/*
 * Lets one or several practices be chosen and keeps the choice in the selectedVeterinarians model.
 * The practices are merged with the selected and disabled ones into tiles, in the order given. A
 * press goes through select, where changeSelection works out the new selection; storing it in the
 * model makes the tiles compute again.
 */
import { booleanAttribute, Component, computed, input, model, output } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import type { IconName } from '#base/icon-name';
import { KuiActionTileComponent } from '#design-system/tile/action-tile';
import { KuiSelectTileComponent } from '#design-system/tile/select-tile';
import { KuiTileGroupComponent } from '#design-system/tile/tile-group';
import { changeSelection } from './change-selection';

/**
 * Used for the set of selected ids and by changeSelection, so both compare practices by id rather
 * than by object.
 */
const idOf = ({ id }: VeterinarianDto) => id;

/** Tiles from which the owner chooses practices. */
@Component({
  selector: 'kal-veterinarian-select-tile-group',
  imports: [KuiActionTileComponent, KuiSelectTileComponent, KuiTileGroupComponent],
  template: `
    <kui-tile-group [title]="title()">
      @for (tile of tiles(); track tile.veterinarian.id) {
        <kui-select-tile
          [label]="tile.veterinarian.clinicName"
          [imageData]="tile.veterinarian.practiceAvatar"
          [selected]="tile.selected"
          [disabled]="tile.disabled"
          [staysSelected]="selectionRequired()"
          (selectionChanged)="select(tile.veterinarian, $event)"
        />
      }
      @if (actionTileTitle(); as label) {
        <kui-action-tile
          [iconName]="actionTileIconName()"
          [label]="label"
          (click)="actionTilePressed.emit()"
        />
      }
    </kui-tile-group>
  `,
  host: { class: 'block', '[attr.title]': 'null' },
})
export class VeterinarianSelectTileGroupComponent {
  readonly veterinarians = input<readonly VeterinarianDto[]>([]);
  readonly selectedVeterinarians = model<readonly VeterinarianDto[]>([]);
  /**
   * Takes ids, while selectedVeterinarians takes whole practices.
   */
  readonly disabledVeterinarians = input<readonly string[]>([]);
  readonly title = input('');
  /** Not translated; without it there is no action tile. */
  readonly actionTileTitle = input('');
  readonly actionTileIconName = input<IconName>('plus');
  readonly multiSelection = input(false, { transform: booleanAttribute });
  /** In a single selection: the choice can be changed, but not cleared. */
  readonly selectionRequired = input(false, { transform: booleanAttribute });

  readonly selectionChanged = output<VeterinarianDto[]>();
  readonly actionTilePressed = output();

  protected readonly tiles = computed(() => {
    // Sets are built once per computation, so marking a tile needs no search through the arrays.
    const selected = new Set(this.selectedVeterinarians().map(idOf));
    const disabled = new Set(this.disabledVeterinarians());
    return this.veterinarians().map((veterinarian) => ({
      veterinarian,
      selected: selected.has(veterinarian.id),
      disabled: disabled.has(veterinarian.id),
    }));
  });

  /**
   * With A chosen, pressing B gives [B] in a single selection and [A, B] in a multiple one; a tile
   * that reports false is taken out in both.
   */
  protected select(veterinarian: VeterinarianDto, isSelected: boolean): void {
    const selection = changeSelection(this.selectedVeterinarians(), veterinarian, isSelected, {
      multiple: this.multiSelection(),
      idOf,
    });
    // Set before the output emits, so a handler that reads the model sees the same selection as
    // the one it is given. The model also keeps the choice when no parent binds it.
    this.selectedVeterinarians.set(selection);
    this.selectionChanged.emit(selection);
  }
}
