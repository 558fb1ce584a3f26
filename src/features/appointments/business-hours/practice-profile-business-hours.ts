import { Component, computed, inject, input } from '@angular/core';
import type { BusinessHourDto } from '#api/veterinarian';
import { DateFormats } from '#base/dates/date-formats';
import dayjs from '#base/dates/dayjs';
import { MINUTE_MS } from '#base/dates/durations';
import { parseTimeOfDay } from '#base/dates/parse-time-of-day';
import { sortBy } from '#base/lists';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { LanguageService } from '#i18n/language-service';

const MONDAY_TO_SUNDAY = [1, 2, 3, 4, 5, 6, 0];

/** Formats in UTC, where no daylight saving gap can shift the time. */
const formatTimeOfDay = (text: string) =>
  dayjs.utc(parseTimeOfDay(text) * MINUTE_MS).format(DateFormats.localizedTime);

function formatRanges(ranges: readonly BusinessHourDto[]): string {
  return sortBy(ranges, ({ startLocal }) => parseTimeOfDay(startLocal))
    .map(
      ({ startLocal, endLocal }) => `${formatTimeOfDay(startLocal)} - ${formatTimeOfDay(endLocal)}`,
    )
    .join(' / ');
}

/** A practice's opening hours as a week of seven rows. */
@Component({
  selector: 'kal-practice-profile-business-hours',
  imports: [KuiDefinitionListComponent, KuiDefinitionListItemComponent],
  template: `
    <kui-definition-list>
      @for (row of rows(); track $index) {
        <kui-definition-list-item [label]="row.weekDay" [bodyText]="row.times" />
      }
    </kui-definition-list>
  `,
  host: { class: 'block' },
})
export class PracticeProfileBusinessHoursComponent {
  private readonly languageService = inject(LanguageService);

  readonly businessHours = input<readonly BusinessHourDto[]>([]);
  /** The zone that the hours belong to. They show as stored, not converted to the device's zone. */
  readonly timeZoneIana = input<string | null>();

  protected readonly rows = computed(() => {
    const closed = this.languageService.translate(
      'kalmio.ui.dashboard.veterinarians.practice-profile.closed',
    );
    return MONDAY_TO_SUNDAY.map((day) => ({
      weekDay: dayjs().day(day).format('dddd'),
      times: formatRanges(this.businessHours().filter((range) => range.day === day)) || closed,
    }));
  });
}
