/*
 * Composes the sentence that tells where a medication came from. The ids of the item are tried in
 * a fixed order, the matching record is looked up among the references, and a shared helper fills
 * that origin's text with a date and, for invoices and documents, a further parameter.
 */
import type {
  ActivityStreamItemModel,
  ActivityStreamReferences,
} from '#api/activity-stream-records';
import { readMidnight } from '#base/dates/calendar-day';
import { formatShortDate } from '#base/dates/format-date';
import type { TranslationParameter } from '#base/translation-parameter';
import { MedicationSourceTypeResourceKey } from '#core/models/type-identifiers/medication-source-type';
import type { LanguageService } from '#i18n/language-service';
import { lookUp } from '../timeline-entry-base';

const MedicationOriginResourceKeys = {
  healthRecordPackage:
    'kalmio.ui.dashboard.medication.user-dashboard.user-dashboard-timeline.user-dashboard-timeline-medication-new.health-record-package',
  invoice:
    'kalmio.ui.dashboard.medication.user-dashboard.user-dashboard-timeline.user-dashboard-timeline-medication-new.invoice',
  medicationSource:
    'kalmio.ui.dashboard.medication.user-dashboard.user-dashboard-timeline.user-dashboard-timeline-medication-new.medication-source',
};

/**
 * Says where a medication was found. The first id that the item has decides: a treatment, an invoice or a
 * document. The text is empty without an id, or when its record is missing.
 */
export function medicationOriginText(
  { healthRecordPackageId, invoiceId, medicationSourceId }: ActivityStreamItemModel,
  references: ActivityStreamReferences,
  languageService: LanguageService,
): string {
  // DATE is passed even when there is no date, then as an empty text.
  const text = (
    origin: keyof typeof MedicationOriginResourceKeys,
    date?: string | null,
    ...parameters: TranslationParameter[]
  ) =>
    languageService.translate(MedicationOriginResourceKeys[origin], [
      ...parameters,
      { name: 'DATE', text: date ? formatShortDate(date) : '' },
    ]);

  // Each branch returns, also when its record is missing. An item with an unknown package and a
  // known invoice therefore gets an empty text, not the invoice's.
  if (healthRecordPackageId) {
    const sent = lookUp(references.referencedHealthRecordPackages, healthRecordPackageId);
    if (!sent) return '';
    // ISO timestamps in one format sort as plain text in order of time: of 2026-05-02T12:00:00Z
    // and 2026-04-30T12:00:00Z the second comes first. A package without records yields undefined
    // and so an empty date.
    const [earliest] = sent.healthRecordModels.map((record) => record.createdDateTimeUtc).sort();
    return text('healthRecordPackage', earliest);
  }
  if (invoiceId) {
    const invoice = lookUp(references.referencedInvoices, invoiceId)?.mostRecent;
    if (!invoice) return '';
    // An invoice date that is not read as a midnight is passed on as it stands.
    const date = readMidnight(invoice.invoiceDate)?.toISOString() ?? invoice.invoiceDate;
    return text('invoice', date, { name: 'INVOICE', text: invoice.invoiceNumber });
  }
  // Reached only without a package id and an invoice id.
  const source = lookUp(references.referencedMedicationSources, medicationSourceId);
  if (!source) return '';
  // A source without a document still names its type, just with an empty date.
  return text('medicationSource', source.document?.createdUtc, {
    name: 'MEDICATION_SOURCE',
    text: languageService.translateOrCustom(
      MedicationSourceTypeResourceKey[source.medicationSourceTypeId],
    ),
  });
}
