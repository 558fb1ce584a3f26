/*
 * Takes the contents of a two-column table as inputs and derives two kinds of classes from the
 * others: one for the widths of the columns, one for the stripe of a row.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiContainerComponent } from '../container/container';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiTextComponent } from '../text/text';

export interface KuiTableRow {
  /** Each cell is a resource key or a text, and may hold simple markup. */
  readonly columns: readonly string[];
  readonly highlighted?: boolean;
}

/**
 * In each pair the first entry colours the rows with an even index, counted from 0, and the second
 * those with an odd one.
 */
const STRIPES = {
  primary_secondary: ['bg-primary-alt dark:bg-primary-alt-dark', 'bg-primary dark:bg-primary-dark'],
  secondary_primary: ['bg-primary dark:bg-primary-dark', 'bg-primary-alt dark:bg-primary-alt-dark'],
} as const;

/** A table of two columns with striped rows. */
@Component({
  selector: 'kui-table',
  imports: [KuiContainerComponent, KuiHeadlineComponent, KuiTextComponent, TranslatePipe],
  templateUrl: './table.html',
  host: { class: 'flex flex-col gap-2' },
})
export class KuiTableComponent {
  readonly headline = input('');
  readonly columnHeadlines = input<readonly string[]>([]);
  readonly rows = input<readonly KuiTableRow[]>([]);
  readonly type = input<keyof typeof STRIPES>('secondary_primary');
  readonly equalColumnWidth = input(false, { transform: booleanAttribute });

  protected readonly columnSizeClass = computed(() =>
    this.equalColumnWidth() ? 'grid-cols-2' : 'grid-cols-[7.5rem_1fr]',
  );

  protected rowColorClasses(index: number): string {
    // A type that is unknown at run time falls back to the default. Row 0 gives 0 % 2 = 0 and the
    // first colour, row 3 gives 1 and the second.
    return (STRIPES[this.type()] ?? STRIPES.secondary_primary)[index % 2];
  }
}
