/*
 * Shows an animal's health records in an accordion and lets the owner narrow them by practice. The
 * patient id drives `records`, whose loader marks the selected record as expanded. From there the
 * full list feeds the filter groups and the filter's result, and `shownRecords` combines both for
 * display. Once the items are rendered, an effect scrolls to the expanded one a single time.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  untracked,
  viewChildren,
} from '@angular/core';
import { HealthRecordService } from '#core/contracts/health-record-service';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import type { HealthRecordView } from '#core/models/health-record-view';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiAccordionComponent } from '#design-system/accordion/accordion';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { PatientBarComponent } from '#shared/avatar-bars/patient-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { FilterDialogComponent } from '#shared/filter/filter-dialog';
import { buildDistinctFilterTerms, FilterTermGroup } from '#shared/filter/filter-terms';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { FilterVeterinarianSelectTileGroupComponent } from '../../tile-groups/filter-veterinarian-select-tile-group';
import { HealthRecordOverviewItemComponent } from '../overview-item/health-record-overview-item';

/** What the practices have recorded about an animal, visit by visit, with a filter by practice. */
@Component({
  selector: 'kal-health-record-overview-dialog',
  imports: [
    FilterDialogComponent,
    FilterVeterinarianSelectTileGroupComponent,
    HealthRecordOverviewItemComponent,
    KuiAccordionComponent,
    KuiAccordionItemComponent,
    KuiDialogComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    PatientBarComponent,
  ],
  templateUrl: './health-record-overview-dialog.html',
})
export default class HealthRecordOverviewDialogComponent extends DialogBase {
  private readonly healthRecordService = inject(HealthRecordService);

  readonly patient = input<PatientModel | null>();
  /** One of the ids of the record that is expanded and scrolled to. */
  readonly selected = input<string | null>();

  private readonly items = viewChildren(KuiAccordionItemComponent);

  protected readonly illustration = PageHeaderIllustrations['user-account'];
  /**
   * An absent patient, a missing id and an empty id all reach the loader's key as null.
   */
  protected readonly records = new LoadedData(
    (patientId) => this.loadRecords(patientId),
    () => this.patient()?.patientId || null,
  ).keepCurrent();
  /**
   * Is empty before a value has arrived as well as for an animal without records, so it cannot
   * tell these apart; `records` has to be asked for that.
   */
  protected readonly allRecords = computed(() => this.records.value() ?? []);
  /**
   * Can be set by the filter and starts again with all records whenever a new list is loaded.
   * `shownRecords` compares by object identity, so a result kept from an earlier list would match
   * none of the new views.
   */
  protected readonly filteredRecords = linkedSignal(() => this.allRecords());
  /** The filter returns the records grouped by practice; they are shown in their own order. */
  protected readonly shownRecords = computed(() =>
    this.allRecords().filter((record) => this.filteredRecords().includes(record)),
  );
  /**
   * Built from all records and not the filtered ones, so the other practices stay on offer after a
   * choice.
   */
  protected readonly filterGroups = computed(() => ({
    veterinarian: new FilterTermGroup(
      'kalmio.ui.dashboard.health-record.health-record-filter-modal.headline-veterinarians',
      buildDistinctFilterTerms(this.allRecords(), ({ veterinarian }) => veterinarian),
    ),
  }));

  constructor() {
    super();
    // Runs after rendering, when the items can be scrolled to, and again when the items or the
    // selection change.
    const scrolling = afterRenderEffect(() => {
      const items = this.items();
      // Leaves the effect alive until there is a selection and at least one item, as the records
      // arrive later than the first rendering.
      if (!this.selected() || !items.length) return;
      // Untracked, so that the expanded state of the items does not become a reason to run again.
      // If no item is expanded, nothing scrolls and the effect still ends.
      untracked(() => items.find((item) => item.expanded())?.scrollIntoView());
      // A later reload leaves the place at which the owner reads.
      scrolling.destroy();
    });
  }

  /**
   * With a clinic but no employee this gives the clinic name alone, without a trailing bar.
   */
  protected getBottomBodyText({ veterinarian, healthRecordModel }: HealthRecordView): string {
    return [veterinarian?.clinicName, healthRecordModel.lastEmployee].filter(Boolean).join(' | ');
  }

  private async loadRecords(patientId: string): Promise<HealthRecordView[]> {
    const records = await this.healthRecordService.getHealthRecords(patientId);
    // Any of a record's ids may match, and the first matching record wins. The selection is read
    // after the await and is therefore not tracked by whatever started the load.
    const selected = records.find(({ healthRecordModel }) =>
      healthRecordModel.ids.some((id) => id === this.selected()),
    );
    // Set before the list is returned, so the record is already marked when its item is created,
    // and the scrolling effect can find it.
    if (selected) selected.expand = true;
    return records;
  }
}
