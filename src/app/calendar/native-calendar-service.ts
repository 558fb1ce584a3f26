import { inject, Injectable } from '@angular/core';
import { safeFileName } from '#base/safe-file-name';
import { type CalendarEventData, CalendarService } from '#core/contracts/calendar-service';
import { PlatformService } from '#core/contracts/platform-service';

@Injectable()
export class NativeCalendarService extends CalendarService {
  private readonly platformService = inject(PlatformService);

  exportICal(fileName: string, event: CalendarEventData): Promise<void> {
    return this.platformService.isNativePlatform()
      ? this.createCalendarEvent(event)
      : this.downloadICal(fileName, event);
  }

  /** Opens the phone's own dialog for a new event. */
  async createCalendarEvent(event: CalendarEventData): Promise<void> {
    const { CapacitorCalendar } = await import('@ebarooni/capacitor-calendar');
    await CapacitorCalendar.createEventWithPrompt(toPluginEvent(event));
  }

  async downloadICal(fileName: string, event: CalendarEventData): Promise<void> {
    const { CapacitorCalendar, downloadIcsFile } = await import('@ebarooni/capacitor-calendar');
    const icsFileName = safeFileName(`${fileName}.ics`);
    const { ics } = await CapacitorCalendar.createEvent({ ...toPluginEvent(event), icsFileName });
    if (!ics) throw new Error('The event has no file');
    await downloadIcsFile(ics);
  }
}

const toPluginEvent = ({ summary, start, end, description, location }: CalendarEventData) => ({
  title: summary,
  location,
  description,
  startDate: start.getTime(),
  endDate: end.getTime(),
});
