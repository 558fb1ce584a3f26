/*
 * Prepares one health record for its template and opens its documents. The `item` input feeds a
 * private `record` signal, from which the report, the service lines, the examinations and the
 * thumbnail sections are derived. A click on a document goes through `openDocument`, which adds a
 * title and a file name and passes everything to the document viewer.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { DocumentDto } from '#api/shared-records';
import { formatShortDate } from '#base/dates/format-date';
import { UtcDateConverter } from '#base/dates/utc-date-converter';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import type { HealthRecordView } from '#core/models/health-record-view';
import type { PatientModel } from '#core/models/patients/patient-model';
import { iconNameFor } from '#core/models/type-identifiers/health-record-category';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiThumbnailComponent } from '#design-system/image/thumbnail';
import { KuiTextComponent } from '#design-system/text/text';
import { LanguageService } from '#i18n/language-service';
import { ServicesAndMedicationsComponent } from './services-and-medications';

const IMAGING = 'kalmio.ui.dashboard.health-record.imaging-diagnostic';
const DOCUMENTS = 'kalmio.ui.dashboard.health-record.document';
const FINDINGS = 'kalmio.ui.dashboard.health-record.finding-sheet';
const ECG = 'kalmio.ui.dashboard.health-record.ekg';

/**
 * Sets the order of the sections and ties each to a list of the record. `as const` keeps the list
 * names as literal types, so that they can index the record. Finding sheets have their own
 * headline but open under the title for documents, which then also appears in the file name.
 */
const THUMBNAIL_SECTIONS = [
  { list: 'imagingDiagnostics', headline: IMAGING, viewerTitle: IMAGING },
  { list: 'documents', headline: DOCUMENTS, viewerTitle: DOCUMENTS },
  { list: 'findingSheets', headline: FINDINGS, viewerTitle: DOCUMENTS },
  { list: 'electrocardiograms', headline: ECG, viewerTitle: ECG },
] as const;

/** The content of one health record; sections without content are left out. */
@Component({
  selector: 'kal-health-record-overview-item',
  imports: [
    KuiCardComponent,
    KuiHeadlineComponent,
    KuiTextComponent,
    KuiThumbnailComponent,
    ServicesAndMedicationsComponent,
  ],
  templateUrl: './health-record-overview-item.html',
  host: { class: 'flex flex-col gap-4' },
})
export class HealthRecordOverviewItemComponent {
  private readonly documentViewerService = inject(DocumentViewerService);
  private readonly languageService = inject(LanguageService);

  readonly item = input.required<HealthRecordView>();
  readonly patient = input<PatientModel | null>();

  protected readonly getExaminationIcon = iconNameFor;
  protected readonly examinationsTitle =
    'kalmio.ui.dashboard.health-record.health-record-detail.health-record-data.examination';

  private readonly record = computed(() => this.item().healthRecordModel);
  protected readonly report = computed(() => this.record().lastIndexCard?.report);
  /**
   * A record without an index card, or a card without lines, gives an empty list, so the template
   * need not check for either.
   */
  protected readonly lines = computed(() => this.record().lastIndexCard?.servicesMedications ?? []);
  protected readonly examinations = computed(() => this.record().examinations ?? []);
  /**
   * A missing list counts as empty, and empty sections are removed. A record with two documents
   * and no other lists gives a single section with two entries.
   */
  protected readonly thumbnailSections = computed(() =>
    THUMBNAIL_SECTIONS.map((section) => ({
      ...section,
      documents: (this.record()[section.list] ?? []).map(({ document }) => document),
    })).filter(({ documents }) => documents.length),
  );

  /**
   * `titleKey` is a translation key; its translation serves as the viewer's title and as part of
   * the file name. `allDocuments` is passed on unchanged.
   */
  protected openDocument(
    document: DocumentDto | null,
    titleKey: string,
    allDocuments?: DocumentDto[],
  ): void {
    // Entries may come without a document, in which case there is nothing to open.
    if (!document) return;
    const title = this.languageService.translate(titleKey);
    const day = UtcDateConverter.convertUTCString2LocalDate(this.record().lastDateTimeLocal);
    // Joins animal, title and day, as in Bello Examinations 01/05/2024. Without a patient name the
    // text starts with the title and not with a space.
    const filename = [this.patient()?.name, title, formatShortDate(day)].filter(Boolean).join(' ');
    this.documentViewerService.show({ title, document, allDocuments, filename });
  }
}
