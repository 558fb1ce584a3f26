import { TestBed } from '@angular/core/testing';
import { CapacitorCalendar } from '@ebarooni/capacitor-calendar';
import { PlatformService } from '#core/contracts/platform-service';
import { NativeCalendarService } from './native-calendar-service';

// The plugin's real web implementation writes the file; only the phone's dialog is mocked.
vi.mock('@ebarooni/capacitor-calendar', async (importOriginal) => {
  const original = await importOriginal<typeof import('@ebarooni/capacitor-calendar')>();
  const createEvent: typeof CapacitorCalendar.createEvent = (options) =>
    original.CapacitorCalendar.createEvent(options);
  return { ...original, CapacitorCalendar: { createEvent, createEventWithPrompt: vi.fn() } };
});

describe('calendar export', () => {
  const event = {
    summary: 'Mia - Impfung; jährlich',
    start: new Date('2026-07-01T10:30:00+02:00'),
    end: new Date('2026-07-01T11:30:00+02:00'),
    description: '',
    location: 'Praxis am Park, Lindenstraße 5, 10115 Berlin, im Hinterhof links die Treppe hinauf',
  };

  const exportEvent = (isNative: boolean) =>
    TestBed.configureTestingModule({
      providers: [
        NativeCalendarService,
        { provide: PlatformService, useValue: { isNativePlatform: () => isNative } },
      ],
    })
      .inject(NativeCalendarService)
      .exportICal('Mia_Impfung/Kontrolle', event);

  it('downloads a file with the event at the right instant', async () => {
    let download: { name: string; text: Promise<string> } | undefined;
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
      this: HTMLAnchorElement,
    ) {
      download = { name: this.download, text: fetch(this.href).then((file) => file.text()) };
    });
    await exportEvent(false);

    expect(download?.name).toBe('Mia_Impfung-Kontrolle.ics');
    const lines = (await download?.text)?.replaceAll('\r\n ', '').split('\r\n');
    expect(lines?.filter((line) => line === 'BEGIN:VEVENT')).toHaveLength(1);
    expect(lines).toEqual(
      expect.arrayContaining([
        'SUMMARY:Mia - Impfung\\; jährlich',
        'DTSTART:20260701T083000Z',
        'DTEND:20260701T093000Z',
        `LOCATION:${event.location.replaceAll(',', '\\,')}`,
      ]),
    );
  });

  it('opens the dialog of the device on a phone', async () => {
    await exportEvent(true);
    expect(CapacitorCalendar.createEventWithPrompt).toHaveBeenCalledExactlyOnceWith({
      title: event.summary,
      location: event.location,
      description: '',
      startDate: Date.UTC(2026, 6, 1, 8, 30),
      endDate: Date.UTC(2026, 6, 1, 9, 30),
    });
  });
});
