/*
 * Ties the loaded finance documents to a filter and to a list that is shown piece by piece. The
 * loaded value yields the filter terms, the filtered documents go into a signal, and the piecewise
 * list reads that signal. A payment event reloads the documents, and the terms are then computed
 * again from the new ones.
 */
import { Component, computed, signal } from '@angular/core';
import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { KuiFilterDirective } from '#design-system/headline/filter';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTextComponent } from '#design-system/text/text';
import { FilterVeterinarianSelectTileGroupComponent } from '#features/pets/tile-groups/filter-veterinarian-select-tile-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { FilterDialogComponent } from '#shared/filter/filter-dialog';
import { FilterRadioGroupComponent } from '#shared/filter/filter-radio-group';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import { loadFinances } from '../finance-list/load-finances';
import { FinancesItemComponent } from '../finances-item/finances-item';
import { financesFilterTermGroups } from './finances-filter';

/** All invoices, credit notes and statements, newest first. */
@Component({
  selector: 'kal-finances-overview',
  imports: [
    FilterDialogComponent,
    FilterRadioGroupComponent,
    FilterVeterinarianSelectTileGroupComponent,
    FinancesItemComponent,
    KuiFilterDirective,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTextComponent,
    ListEndComponent,
    LoadedComponent,
    TranslatePipe,
  ],
  templateUrl: './finances-overview.html',
})
export default class FinancesOverviewComponent {
  protected readonly finances = loadFinances();
  /**
   * Before the first load the value is undefined, and the empty array then gives groups without
   * terms for documents or practices.
   */
  protected readonly filterTermGroups = computed(() =>
    financesFilterTermGroups(this.finances.value() ?? []),
  );
  /**
   * Starts empty and is the list's single source, so loaded documents appear once the filter
   * result has been written here.
   */
  protected readonly filteredFinances = signal<readonly FinanceListItem[]>([]);
  /**
   * Receives the signal itself rather than its current value, so that later filter results reach
   * the list.
   */
  protected readonly list = new PiecewiseList(this.filteredFinances);
}
