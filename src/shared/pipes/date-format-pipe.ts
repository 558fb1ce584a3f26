import { inject, Pipe, type PipeTransform } from '@angular/core';
import { formatInTimeZone } from '#base/dates/format-date';
import { LanguageService } from '#i18n/language-service';

/** Shows a date in a format of the date library, in the given time zone or the device's. */
// Not pure: formats such as "L" read differently in each culture.
@Pipe({ name: 'kalDateFormat', pure: false })
export class DateFormatPipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(date: Date | string | null | undefined, format: string, timeZone?: string): string {
    // Reading the culture's signal makes the view render again when the culture changes.
    this.languageService.getCulture();
    return date ? formatInTimeZone(date, timeZone, format) : '';
  }
}
