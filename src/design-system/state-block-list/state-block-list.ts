import { Component, input, output } from '@angular/core';
import { KuiDividerLineComponent } from '../divider-line/divider-line';
import { KuiStateBlockComponent, type TaskState } from '../state-block/state-block';

export interface KuiStateBlockItem<Id = unknown> {
  readonly id: Id;
  readonly headline: string;
  readonly description?: string;
  readonly performedText?: string;
  readonly state?: TaskState;
  readonly editButtonVisible?: boolean;
}

/** Several facts and their states, one below the other. */
@Component({
  selector: 'kui-state-block-list',
  imports: [KuiDividerLineComponent, KuiStateBlockComponent],
  template: `
    @for (item of items(); track item.id) {
      <kui-state-block
        [title]="item.headline"
        [bodyText]="item.description ?? ''"
        [performedText]="item.performedText ?? ''"
        [state]="item.state ?? 'unknown'"
        [editButtonHidden]="!item.editButtonVisible"
        (stateChanged)="stateChanged.emit({ id: item.id, state: $event })"
        (editButtonPressed)="editButtonPressed.emit(item.id)"
      />
      @if (!$last) {
        <kui-divider-line />
      }
    }
  `,
  host: { class: 'flex flex-col gap-4' },
})
export class KuiStateBlockListComponent<Id> {
  readonly items = input<readonly KuiStateBlockItem<Id>[]>([]);

  readonly stateChanged = output<{ id: Id; state: TaskState }>();
  readonly editButtonPressed = output<Id>();
}
