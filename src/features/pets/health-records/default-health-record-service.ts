/*
 * Loads an animal's health records and turns each into a view with a readable date and its
 * practice. The records come first, since the practices are looked up by the ids found in them.
 * The order of the backend is kept.
 */
import { inject, Injectable } from '@angular/core';
import { HealthRecordBackendService } from '#api/health-record';
import { formatShortDate, formatShortTime } from '#base/dates/format-date';
import { UtcDateConverter } from '#base/dates/utc-date-converter';
import { HealthRecordService } from '#core/contracts/health-record-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { HealthRecordView } from '#core/models/health-record-view';
import { BackendSession } from '#core/services/backend-session';
import { LanguageService } from '#i18n/language-service';

@Injectable()
export class DefaultHealthRecordService extends HealthRecordService {
  private readonly healthRecordBackendService = inject(HealthRecordBackendService);
  private readonly session = inject(BackendSession);
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly languageService = inject(LanguageService);

  async getHealthRecords(patientId: string): Promise<HealthRecordView[]> {
    // `BackendSession` supplies the session arguments, which go after the patient id.
    const records = await this.session.promise((...session) =>
      this.healthRecordBackendService.getByPatientId(patientId, ...session),
    );
    const practices = await this.veterinarianService.getVeterinariansMap(
      records,
      ({ veterinarianId }) => veterinarianId,
    );
    // A practice that is not in the map leaves the view with `undefined` in its place; the record
    // itself is still returned.
    return records.map(
      (record) =>
        new HealthRecordView(
          this.getDateLocal(record.lastDateTimeLocal),
          record,
          practices.get(record.veterinarianId),
        ),
    );
  }

  /** The practice's clock time, which reads the same in every time zone. */
  private getDateLocal(dateTimeLocal: string): string {
    // For example, 2024-05-01T00:30:00.000Z reads 01/05/2024 and 00:30 wherever the device is.
    const date = UtcDateConverter.convertUTCString2LocalDate(dateTimeLocal);
    // Catches a missing date as well as an invalid one before formatting, so an unreadable value
    // gives an empty text.
    if (!date || Number.isNaN(date.getTime())) return '';
    return this.languageService.translate('kalmio.ui.common.first-and-second-value-separated', [
      { name: 'FirstValue', text: formatShortDate(date) },
      { name: 'SecondValue', text: formatShortTime(date) },
    ]);
  }
}
