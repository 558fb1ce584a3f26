/*
 * Shows a tile per practice, with an optional action tile in front, and emits the pressed practice
 * or a plain signal for the action. All practices are drawn at once in the order given, and
 * tracking by id lets Angular keep a tile when the array is replaced by one with the same
 * practices. No selection is kept.
 */
import { Component, input, output } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { KuiActionTileComponent } from '#design-system/tile/action-tile';
import { KuiTileComponent } from '#design-system/tile/tile';
import { KuiTileGroupComponent } from '#design-system/tile/tile-group';

/** Tiles that lead to practices. */
@Component({
  selector: 'kal-veterinarian-action-tile-group',
  imports: [KuiActionTileComponent, KuiTileComponent, KuiTileGroupComponent],
  template: `
    <kui-tile-group [title]="title()">
      @if (actionTileTitle(); as label) {
        <kui-action-tile iconName="plus" [label]="label" (click)="actionTilePressed.emit()" />
      }
      @for (veterinarian of veterinarians(); track veterinarian.id) {
        <kui-tile
          [label]="veterinarian.clinicName"
          [imageData]="veterinarian.practiceAvatar"
          (click)="veterinarianTilePressed.emit(veterinarian)"
        />
      }
    </kui-tile-group>
  `,
  host: { class: 'block', '[attr.title]': 'null' },
})
export class VeterinarianActionTileGroupComponent {
  readonly veterinarians = input<readonly VeterinarianDto[]>([]);
  /**
   * The host binding removes a title attribute of the same name, which the browser would otherwise
   * show as a tooltip.
   */
  readonly title = input('');
  /** Not translated; without it there is no action tile. */
  readonly actionTileTitle = input('');

  readonly veterinarianTilePressed = output<VeterinarianDto>();
  readonly actionTilePressed = output();
}
