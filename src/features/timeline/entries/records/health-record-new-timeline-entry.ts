/*
 * Makes one card for a package of health records, with a list of the kinds of content found in any
 * of them. Pressing the card opens the overview of the animal's records with the latest one of the
 * package selected.
 */
import type { HealthRecordDto } from '#api/health-record';
import { sortBy } from '#base/lists';
import { loadHealthRecordOverviewDialog } from '#features/pets/pet-dialogs';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { lookUp, TimelineEntryBase } from '../timeline-entry-base';

/**
 * Length is all that the card needs to know, so a text such as the report and the arrays are
 * treated alike.
 */
type ContentOf = (record: HealthRecordDto) => { readonly length: number } | null | undefined;

/** The kinds of content by the name of their text, in the order in which the card lists them. */
const CONTENTS: Readonly<Record<string, ContentOf>> = {
  reports: (record) => record.lastIndexCard?.report,
  'services-and-products': (record) => record.lastIndexCard?.servicesMedications,
  documents: (record) => record.documents,
  examinations: (record) => record.examinations,
  electrocardiograms: (record) => record.electrocardiograms,
  'imaging-diagnostics': (record) => record.imagingDiagnostics,
  'finding-sheets': (record) => record.findingSheets,
};

/** The practice has sent health records. The card lists what they contain. */
export class HealthRecordNewTimelineEntry extends TimelineEntryBase {
  private readonly healthRecordPackage = lookUp(
    this.references.referencedHealthRecordPackages,
    this.item.healthRecordPackageId,
  );
  /**
   * An unknown package counts as one without records: the card still appears, with an empty list
   * and no message.
   */
  private readonly records = this.healthRecordPackage?.healthRecordModels ?? [];

  cards(): TimelineCard[] {
    // A kind is listed once, however many records have it; null, an empty text and an empty array
    // do not count. If one record has only electrocardiograms and the next only documents, the
    // list reads documents, then electrocardiograms. The name also ends the resource key.
    const list = Object.entries(CONTENTS)
      .filter(([, contentOf]) => this.records.some((record) => contentOf(record)?.length))
      .map(([name]) => this.translate(`kalmio.ui.dashboard.health-record.new-list.${name}`));
    return [
      {
        illustration: 'tl-new-data',
        icon: 'medical-file',
        attentionLevel: 'neutral',
        title: this.translate(
          'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.health-record-new.headline',
        ),
        list,
        attachedMessage: this.healthRecordPackage?.attachedMessage,
        pressed: () => this.openDetails(),
      },
    ];
  }

  private openDetails(): void {
    // With no records there is no latest one, and the dialog opens without a selection.
    const latest = sortBy(this.records, (record) => record.lastDateTimeLocal, 'desc').at(0);
    void this.openDialog(loadHealthRecordOverviewDialog, () => ({
      patient: this.patient,
      selected: latest?.ids[0],
    }));
  }
}
