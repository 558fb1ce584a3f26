/*
 * Loads one document by its id and prepares it for the template. The id input feeds a LoadedData,
 * whose loader asks the medication service for the details and adds an icon and a title key
 * derived from the source type. The practice's time zone is computed from the loaded value, and
 * openPdf passes one of the document's files on to the viewer.
 */
import { Component, computed, inject, input } from '@angular/core';
import { map } from 'rxjs';
import type { DocumentDto } from '#api/shared-records';
import { readMidnight } from '#base/dates/calendar-day';
import { formatDay } from '#base/dates/format-date';
import { DateTime } from '#base/dates/date-time';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import { FormatService } from '#core/contracts/format-service';
import { MedicationService } from '#core/contracts/medication-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { LanguageService } from '#i18n/language-service';
import { DETAILS_DIALOG_IMPORTS } from '#shared/details-dialog/details-imports';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { DateFormatPipe } from '#shared/pipes/date-format-pipe';
import {
  getMedicationSourceIconName,
  getMedicationSourceResourceKey,
} from './medication-source-types';

/** A document that names medications, such as a prescription. */
@Component({
  selector: 'kal-medication-source-detail-dialog',
  imports: [
    DateFormatPipe,
    DETAILS_DIALOG_IMPORTS,
    KuiAlertComponent,
    KuiDefinitionListComponent,
    KuiDefinitionListItemComponent,
    LoadedComponent,
  ],
  templateUrl: './medication-source-detail-dialog.html',
})
export default class MedicationSourceDetailDialogComponent extends DialogBase {
  private readonly medicationService = inject(MedicationService);
  private readonly documentViewerService = inject(DocumentViewerService);
  private readonly languageService = inject(LanguageService);
  /**
   * Protected rather than private, because a template can reach protected members but not private
   * ones.
   */
  protected readonly formatService = inject(FormatService);

  readonly medicationSourceId = input<string | null>(null);

  /** A source that is gone, or of an unknown type, makes the mappings throw and so counts as not loaded. */
  protected readonly source = new LoadedData(
    (id) =>
      this.medicationService.getMedicationSourceDetails(id).pipe(
        map((details) => ({
          ...details,
          iconName: getMedicationSourceIconName(details.medicationSourceTypeId),
          title: getMedicationSourceResourceKey(details.medicationSourceTypeId),
        })),
      ),
    this.medicationSourceId,
  );
  /**
   * Undefined while nothing is loaded, and also when the document has no veterinarian or the
   * veterinarian no known zone; a null becomes undefined too. The zone matters for calendar days:
   * six in the evening on the device can already be the next day at the practice.
   */
  protected readonly practiceZone = computed(
    () => this.source.value()?.veterinarian?.lastKnownTimeZoneIana ?? undefined,
  );

  /**
   * A template sees only members of its component, so the imported date functions are made
   * available as fields.
   */
  protected readonly formatDay = formatDay;
  protected readonly readMidnight = readMidnight;

  /**
   * The title is a resource key. The viewer receives it as it is, whereas the file name needs
   * finished text and therefore gets the translation, followed by the creation time in localized
   * form.
   */
  protected openPdf(document: DocumentDto, title: string): void {
    const created = new DateTime(document.createdUtc).toLocalizedDateTimeFormat();
    const filename = `${this.languageService.translate(title)} ${created}`;
    this.documentViewerService.show({ title, document, filename });
  }
}
