/*
 * Shows a tile as a toggle button and holds whether it is selected. The state in isSelected starts
 * from the selected input, changes on a click and may be set from outside, as
 * KuiTileGroupComponent does when a form writes its value. Only toggleSelect emits
 * selectionChanged, so a group that sets its tiles does not hear its own change.
 */
import { booleanAttribute, Component, computed, input, linkedSignal, output } from '@angular/core';
import type { ImageModel } from '#core/models/image-model';
import { TranslatePipe } from '#i18n/translate-pipe';
import { type AvatarColor, KuiAvatarComponent } from '../avatar/avatar';
import { KuiTextComponent } from '../text/text';

/** A card with an avatar that is chosen, or not. */
@Component({
  selector: 'kui-select-tile',
  imports: [KuiAvatarComponent, KuiTextComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="flex h-full w-full flex-col items-center gap-3 rounded-xl border px-2 py-4 transition-colors"
      [class]="colors()"
      [disabled]="disabled()"
      [attr.aria-pressed]="isSelected()"
      (click)="toggleSelect()"
    >
      <kui-avatar
        size="lg"
        aria-hidden="true"
        [class.opacity-40]="disabled()"
        [imageData]="imageData()"
        [placeholder]="label() | translate"
        [avatarColor]="avatarColor()"
      />
      <kui-text
        fontStyle="text_base_strong"
        textAlignment="center"
        class="max-w-full wrap-anywhere hyphens-auto select-none"
        >{{ label() | translate }}</kui-text
      >
    </button>
  `,
  host: { class: 'block' },
})
export class KuiSelectTileComponent {
  /** The value that the tile adds to its group's value when selected. */
  readonly value = input<unknown>('');
  readonly label = input('');
  readonly imageData = input<ImageModel | null>();
  readonly avatarColor = input<AvatarColor>('regular');
  readonly selected = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Like a radio button: pressing it again does not deselect it. */
  readonly staysSelected = input(false, { transform: booleanAttribute });

  readonly selectionChanged = output<boolean>();

  /**
   * Writable, but linked to the input: a click changes it without touching the input, and the next
   * change of the input replaces what the click has set.
   */
  readonly isSelected = linkedSignal(() => this.selected());

  protected readonly colors = computed(() => {
    // Checked first, so a disabled tile has the same colours whether it is selected or not.
    if (this.disabled()) {
      return 'border-disabled dark:border-disabled-dark text-disabled dark:text-disabled-dark';
    }
    return this.isSelected()
      ? 'border-active dark:border-active-dark not-focus-visible:outline-1 outline-active dark:outline-active-dark bg-selected dark:bg-selected-dark hover:bg-selected-hover hover:dark:bg-selected-hover-dark text-active dark:text-active-dark'
      : 'border-subtle dark:border-subtle-dark hover:border-hover hover:dark:border-hover-dark bg-elevated dark:bg-elevated-dark text-primary dark:text-primary-dark';
  });

  toggleSelect(): void {
    // Leaves before the emit too, so pressing a selected tile of this kind reports nothing.
    if (this.staysSelected() && this.isSelected()) return;
    this.isSelected.update((selected) => !selected);
    // The state must be set before this, since the group reads isSelected of all its tiles while
    // the event is being handled.
    this.selectionChanged.emit(this.isSelected());
  }
}
