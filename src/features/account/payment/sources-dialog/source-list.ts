/*
 * Lists sources under a headline with an add button, one expandable box each, with the details
 * inside. Data flows down from the sources input through the computed entries, and the presses
 * inside a box come back up as outputs that carry its source. Nothing is changed here: a removal
 * or a new favourite shows only once the parent passes new sources.
 */
import { Component, computed, input, output } from '@angular/core';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { SavedSource } from '../saved-sources';
import { toSourceEntry } from '../source-entry';
import { SourceDetailsComponent } from './source-details';

/** The saved sources of one kind. */
@Component({
  selector: 'kal-source-list',
  imports: [
    KuiHeadlineComponent,
    KuiInfoBoxComponent,
    KuiTextComponent,
    SourceDetailsComponent,
    TranslatePipe,
  ],
  template: `
    <kui-headline
      level="h2"
      rightButtonIconName="plus"
      [title]="headline()"
      (rightButtonPressed)="addPressed.emit()"
    />
    @for (entry of entries(); track entry.id) {
      <kui-info-box
        deleteButtonVisible
        expandCollapseButtonVisible
        iconName="star"
        infoLevel="success"
        [iconHidden]="!entry.source.isFavorite"
        [title]="entry.title"
        [bodyText]="entry.body"
        (deleteButtonPressed)="deletePressed.emit(entry.source)"
      >
        <kal-source-details
          [source]="entry.source"
          (favoriteButtonPressed)="favoritePressed.emit(entry.source)"
        />
      </kui-info-box>
    } @empty {
      <kui-text textColor="secondary">{{ emptyText() | translate }}</kui-text>
    }
  `,
  host: { class: 'flex flex-col gap-3' },
})
export class SourceListComponent {
  /**
   * Shown in the given order. An empty array brings up the empty text, so a parent whose loading
   * failed should not pass one.
   */
  readonly sources = input.required<readonly SavedSource[]>();
  readonly headline = input.required<string>();
  readonly emptyText = input.required<string>();

  readonly addPressed = output();
  readonly deletePressed = output<SavedSource>();
  readonly favoritePressed = output<SavedSource>();

  /**
   * Each entry keeps its source object for the outputs. The template tracks entries by identifier,
   * so a box survives a reload that brings new objects for the same sources.
   */
  protected readonly entries = computed(() => this.sources().map(toSourceEntry));
}
