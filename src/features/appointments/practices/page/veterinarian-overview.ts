/*
 * Loads the owner's practices and arranges them by role for the page. `groups` is derived from the
 * loaded list by `groupByRole`, so a new load regroups everything. Selecting a practice opens its
 * profile in a dialog and leaves the list untouched.
 */
import { Component, computed, inject } from '@angular/core';
import type { VeterinarianDto, VeterinarianListDto } from '#api/veterinarian';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { VeterinarianActionTileGroupComponent } from '#features/pets/tile-groups/veterinarian-action-tile-group';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { loadPracticeProfileDialog } from '../practice-dialogs';

/** The practices that the owner is linked with. */
@Component({
  selector: 'kal-veterinarian-overview',
  imports: [
    KuiDividerLineComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    VeterinarianActionTileGroupComponent,
  ],
  templateUrl: './veterinarian-overview.html',
})
export default class VeterinarianOverviewComponent {
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly openDialog = dialogOpener();

  protected readonly list = new LoadedData(() =>
    this.veterinarianService.getVeterinarianList(),
  ).keepCurrent();
  /**
   * Undefined until a list is there, but an empty array when the list holds no practice. The page
   * needs the difference to say "none" only after loading.
   */
  protected readonly groups = computed(() => {
    const list = this.list.value();
    return list && groupByRole(list);
  });

  protected openPracticeProfile(veterinarian: VeterinarianDto): void {
    // The dialog's promise is dropped on purpose, as nothing here depends on how it ends.
    void this.openDialog(loadPracticeProfileDialog, () => ({ veterinarian }));
  }
}

/** The groups that have practices. A practice with both roles stands in both. */
function groupByRole({ referencedVeterinarians: all, primary, emergency }: VeterinarianListDto) {
  // A missing `primary` list counts as false for every practice, as does a missing `emergency`
  // list below. With both missing, all practices fall into the last group.
  const isPrimary = ({ id }: VeterinarianDto) => !!primary?.includes(id);
  const isEmergency = ({ id }: VeterinarianDto) => !!emergency?.includes(id);
  // With Harbor and Park linked and Park in both roles, the groups are [Park], [Park] and
  // [Harbor]. If Park were the only practice, the third would be empty, and its length of 0 would
  // remove it.
  return [
    {
      headline: 'kalmio.ui.dashboard.veterinarians.veterinarians-overview.headline.primary',
      practices: all.filter(isPrimary),
    },
    {
      headline: 'kalmio.ui.dashboard.veterinarians.veterinarians-overview.headline.emergency',
      practices: all.filter(isEmergency),
    },
    {
      headline: '',
      practices: all.filter((practice) => !isPrimary(practice) && !isEmergency(practice)),
    },
  ].filter(({ practices }) => practices.length);
}
