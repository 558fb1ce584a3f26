import { toSignal } from '@angular/core/rxjs-interop';
import { map, interval, startWith, takeWhile } from 'rxjs';
import type { PagerMessageData } from '#api/activity-stream-records';
import { isBeforeToday } from '#base/dates/current-day';
import { bulletSeparator } from '#base/dates/date-formats';
import { DateTime } from '#base/dates/date-time';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { TimelineEntryBase } from '../timeline-entry-base';

/** An owner often sees a call only after its minute, or even after midnight. */
const LATE_MINUTES = 10;
const TIME_OF_DAY = /^([01]?\d|2[0-3]):([0-5]\d)$/;

/**
 * The practice calls the owner in, or only tells something to its waiting room. The card counts down to the time of a
 * call, and asks nobody to come from the next day on.
 */
export class VeterinarianPagerMessageTimelineEntry extends TimelineEntryBase {
  private readonly message = this.readMessage();
  private readonly callAt = this.findCallTime();

  private readonly waitingMinutes = toSignal(
    interval(1000).pipe(
      startWith(0),
      map(() => this.callAt?.diff(new DateTime().startOf('minute'), 'minute') ?? NaN),
      takeWhile((minutes) => minutes >= -LATE_MINUTES, true),
    ),
    { requireSync: true },
  );

  cards(): TimelineCard[] {
    const { time, room, employee, text } = this.message;
    const isPastDay =
      !(this.waitingMinutes() >= -LATE_MINUTES) &&
      isBeforeToday((this.callAt ?? new DateTime(this.item.createdUtc)).toDate());
    const isCall = !!time && !isPastDay;
    return [
      {
        illustration: 'tl-appointment-reminder',
        icon: 'bell',
        attentionLevel: isPastDay ? 'neutral' : 'urgent',
        topTitle: this.translate(
          isCall
            ? 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.veterinarian-pager-message.title'
            : 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.veterinarian-pager-message.title-message',
        ),
        title: this.countdownText(),
        subTitle: [room, employee].filter(Boolean).join(` ${bulletSeparator()} `),
        extra: isCall ? { icon: 'check-circle', title: this.callText() } : undefined,
        attachedMessage: text,
      },
    ];
  }

  private countdownText(): string {
    const minutes = this.waitingMinutes();
    if (!(minutes > 0)) return this.message.time;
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
    const minutes = this.waitingMinutes();
    const late = this.translate(
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.veterinarian-pager-message.text-time-passed',
      [{ name: 'time', text: time }],
    );
    if (minutes < -LATE_MINUTES) return late;
    const named = [room && 'room', employee && 'employee'].filter(Boolean).join('-');
    const where = this.translate(
      `kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.veterinarian-pager-message.text-time-${named || 'only'}`,
      [
        { name: 'time', text: time },
        { name: 'room', text: room },
        { name: 'employee', text: employee },
      ],
    );
    return minutes < 0 ? `${where} ${late}` : where;
  }

  private readMessage() {
    const data = this.item.customDataJson as PagerMessageData | null | undefined;
    const read = (field: keyof PagerMessageData) => data?.[field]?.trim() ?? '';
    const [time, text] = [read('Time'), read('Text')];
    return {
      room: read('Room'),
      employee: read('Employee'),
      text,
      // A call that says nothing at all is for the moment at which it was sent.
      time: time || text ? time : this.atPractice().toFormat('HH:mm'),
    };
  }

  /** Undefined without a time that can be read. */
  private findCallTime(): DateTime | undefined {
    const [, hours, minutes] = TIME_OF_DAY.exec(this.message.time) ?? [];
    if (!hours) return undefined;
    const call = this.atPractice()
      .set('hour', Number(hours))
      .set('minute', Number(minutes))
      .startOf('minute');
    // Shortly before midnight, an emergency practice calls for a time on the next day.
    return call.diff(this.item.createdUtc, 'hour') < -12 ? call.add(1, 'day') : call;
  }

  /** When the message was sent, on the practice's clock. */
  private atPractice(): DateTime {
    const zone = this.veterinarian?.lastKnownTimeZoneIana ?? '';
    return new DateTime(this.item.createdUtc).setTimeZone(zone);
  }
}

const hoursAndMinutes = (minutes: number): string =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');
