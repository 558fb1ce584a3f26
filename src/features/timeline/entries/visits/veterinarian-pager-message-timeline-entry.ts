import { toSignal } from '@angular/core/rxjs-interop';
import { map, interval, startWith, takeWhile } from 'rxjs';
import type { PagerMessageData } from '#api/activity-stream-records';
import { bulletSeparator } from '#base/dates/date-formats';
import { DateTime } from '#base/dates/date-time';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { TimelineEntryBase } from '../timeline-entry-base';

const TIME_OF_DAY = /^([01]?\d|2[0-3]):([0-5]\d)$/;

/** The practice calls the owner in. The card counts down to the time of the call. */
export class VeterinarianPagerMessageTimelineEntry extends TimelineEntryBase {
  private readonly message = readMessage(this.item.customDataJson as PagerMessageData | null);

  private readonly waitingMinutes = toSignal(
    interval(1000).pipe(
      startWith(0),
      map(() => minutesUntil(this.message.time, this.item.createdUtc)),
      takeWhile((minutes) => minutes > 0, true),
    ),
    { requireSync: true },
  );

  cards(): TimelineCard[] {
    const { room, employee, text } = this.message;
    return [
      {
        illustration: 'tl-appointment-reminder',
        icon: 'bell',
        attentionLevel: 'urgent',
        topTitle: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.veterinarian-pager-message.title',
        ),
        title: this.countdownText(),
        subTitle: [room, employee].filter(Boolean).join(` ${bulletSeparator()} `),
        extra: { icon: 'check-circle', title: this.callText() },
        attachedMessage: text,
      },
    ];
  }

  private countdownText(): string {
    const minutes = this.waitingMinutes();
    if (minutes <= 0) return this.message.time;
    const [amount, unit] =
      minutes > 60 ? [hoursAndMinutes(minutes), 'hour-unit'] : [String(minutes), 'minute-unit'];
    return this.translate(
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.veterinarian-pager-message.in-x-minutes-or-hours',
      [
        { name: 'TIME', text: this.message.time },
        { name: 'MIN_OR_HOURS', text: amount },
        {
          name: 'MIN_OR_HOURS_UNIT',
          text: this.languageService.translateCount(
            `kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.veterinarian-pager-message.${unit}`,
            minutes,
          ),
        },
      ],
    );
  }

  private callText(): string {
    const { time, room, employee } = this.message;
    const named = [room && 'room', employee && 'employee'].filter(Boolean).join('-');
    return this.translate(
      `kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.veterinarian-pager-message.text-time-${named || 'only'}`,
      [
        { name: 'time', text: time },
        { name: 'room', text: room },
        { name: 'employee', text: employee },
      ],
    );
  }
}

function readMessage(data: PagerMessageData | null | undefined) {
  const read = (field: keyof PagerMessageData) => data?.[field]?.trim() ?? '';
  return { room: read('Room'), employee: read('Employee'), time: read('Time'), text: read('Text') };
}

/** The call is on the day on which it was sent. An unreadable time means no wait. */
function minutesUntil(time: string, sentUtc: string): number {
  const [, hours, minutes] = TIME_OF_DAY.exec(time) ?? [];
  if (!hours) return 0;
  const call = new DateTime(sentUtc).set('hour', Number(hours)).set('minute', Number(minutes));
  return call.diff(new DateTime().startOf('minute'), 'minute');
}

const hoursAndMinutes = (minutes: number): string =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');
