import { Component, computed, signal } from '@angular/core';
import {
  AssignmentList,
  splitAssignmentListItemsByDate,
} from '#core/models/assignments/assignment-list';
import type { AssignmentListItem } from '#core/models/assignments/assignment-list-item';
import { KuiFilterDirective } from '#design-system/headline/filter';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { FilterPatientSelectTileGroupComponent } from '#features/pets/tile-groups/filter-patient-select-tile-group';
import { FilterVeterinarianSelectTileGroupComponent } from '#features/pets/tile-groups/filter-veterinarian-select-tile-group';
import { FilterCheckboxGroupComponent } from '#shared/filter/filter-checkbox-group';
import { FilterDialogComponent } from '#shared/filter/filter-dialog';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { AssignmentListComponent } from '../assignment-list/assignment-list';
import { OTHER_DAY_KEYS, TODAY_KEYS } from '../assignment-list/assignment-list-keys';
import { AssignmentListLoader } from '../assignment-list/assignment-list-loader';
import { liveAssignmentList } from '../assignment-list/live-assignment-list';
import { assignmentFilterGroups } from './assignment-filter';

/** In the order of `splitAssignmentListItemsByDate`. */
const TABS = [
  {
    label: 'kalmio.ui.dashboard.assignments.assignments-overview.tab-button-group.current',
    emptyText: 'kalmio.ui.tasks.tasks-list.no-current-reminders-text',
    resourceKeys: TODAY_KEYS,
  },
  {
    label: 'kalmio.ui.dashboard.assignments.assignments-overview.tab-button-group.upcoming',
    emptyText: 'kalmio.ui.tasks.tasks-list.no-upcoming-reminders-text',
    resourceKeys: OTHER_DAY_KEYS,
  },
  {
    label: 'kalmio.ui.dashboard.assignments.assignments-overview.tab-button-group.past',
    emptyText: 'kalmio.ui.tasks.tasks-list.no-past-reminders-text',
    resourceKeys: OTHER_DAY_KEYS,
  },
];

/** The page with the tasks of all animals: today's, upcoming and past ones. */
@Component({
  selector: 'kal-assignment-overview',
  imports: [
    AssignmentListComponent,
    FilterCheckboxGroupComponent,
    FilterDialogComponent,
    FilterPatientSelectTileGroupComponent,
    FilterVeterinarianSelectTileGroupComponent,
    KuiFilterDirective,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    KuiTextBlockComponent,
    LoadedComponent,
  ],
  providers: [AssignmentListLoader],
  templateUrl: './assignment-overview.html',
})
export default class AssignmentOverviewComponent {
  protected readonly list = liveAssignmentList();
  protected readonly $assignmentList = computed(() => this.list.value() ?? new AssignmentList());
  protected readonly $filterTermGroups = computed(() =>
    assignmentFilterGroups(this.$assignmentList()),
  );
  /** The filter dialog reports them, also after every load. */
  protected readonly $filteredAssignmentListItems = signal<readonly AssignmentListItem[]>([]);

  protected readonly $selectedTabIndex = signal<unknown>(0);
  protected readonly tabs = computed(() =>
    splitAssignmentListItemsByDate(this.$filteredAssignmentListItems()).map((items, index) => ({
      ...TABS[index],
      items,
    })),
  );
}
