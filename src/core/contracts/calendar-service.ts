export interface CalendarEventData {
  readonly summary: string;
  readonly start: Date;
  readonly end: Date;
  readonly description: string;
  readonly location: string;
}

export abstract class CalendarService {
  /** Offers the event to the device's calendar, or in a browser as a file; `fileName` has no extension. */
  abstract exportICal(fileName: string, event: CalendarEventData): Promise<void>;
}
