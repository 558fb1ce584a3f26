import { computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import type { AppointmentOptionsModel } from '#api/appointment-records';
import { isSamePeriod } from '#base/dates/calendar';
import { PassingTime } from '#base/dates/passing-time';
import type { CalendarTimeSlot } from '#design-system/appointments-calendar/calendar-time-slots';
import { LanguageService } from '#i18n/language-service';
import { ANY_EMPLOYEE, formatReasonSubtitle, type ReasonData } from '../reason/reason-data';
import { type GroupedTimeslot, groupTimeslotsForPatients, slotsForReason } from './group-timeslots';

/** What a practice has free. Another query, such as one to another practice, gives another offer. */
interface Offer extends AppointmentOptionsModel {
  readonly query?: unknown;
}

/** The reason and the time of a booking or a reservation. */
export class SlotChoice {
  private readonly languageService = inject(LanguageService);
  private readonly now = inject(PassingTime).now;

  /** For the reason form: they outlast a reload of the offer, and so does what has been entered. */
  readonly options = linkedSignal<Offer | undefined, Offer | undefined>({
    source: () => this.offer(),
    computation: (offer, previous) => {
      const known = previous?.value;
      const isReload = known?.query === offer?.query && !known?.communicationWithPracticeFailed;
      return offer && known && isReload ? known : offer;
    },
  });
  /** Belongs to the form of the present options: other options start without a reason. */
  readonly reasonData = linkedSignal({
    source: this.options,
    computation: (): ReasonData | undefined => undefined,
  });
  readonly reasonSubtitle = computed(() => {
    const data = this.reasonData();
    return data?.reason
      ? formatReasonSubtitle(data, this.languageService.translate(ANY_EMPLOYEE))
      : '';
  });
  /** Ignores the free text, so that typing does not regroup thousands of slots. */
  private readonly filter = computed(() => this.reasonData(), {
    equal: (one, other) =>
      one?.reason?.value === other?.reason?.value &&
      one?.employee?.value === other?.employee?.value,
  });

  /** Somebody else was faster. The practice may go on offering them. */
  private readonly takenSlotIds = signal<readonly string[]>([]);
  /** Undefined until a reachable practice has answered and a reason is chosen. */
  readonly calendarSlots = computed(() => this.findSlots(this.numberOfPatients()));
  /** What to do when no free time is known: perhaps there is one for each animal, but not for all of them in a row. */
  readonly noTimeText = computed(() => {
    if (this.calendarSlots()?.length !== 0) return '';
    return this.languageService.translate(
      this.findSlots(1)?.length
        ? 'kalmio.ui.dashboard.appointment.appointment-process.date-selection.messages.group-too-large'
        : 'kalmio.ui.dashboard.appointment.appointment-process.date-selection.messages.no-free-time',
      [{ name: 'COUNT', text: String(this.numberOfPatients()) }],
    );
  });

  /** For another employee, the same start is another entry, which has to be chosen anew. */
  private readonly choice = linkedSignal<ReasonData | undefined, CalendarTimeSlot | undefined>({
    source: this.filter,
    computation: (_, previous) =>
      untracked(this.calendarSlots)?.find(({ slotId }) => slotId === previous?.value?.slotId),
  });
  /** Always the present calendar entry. */
  readonly chosenSlot = computed(() => {
    const start = this.choice()?.startUtc.getTime();
    return this.calendarSlots()?.find(({ startUtc }) => startUtc.getTime() === start);
  });
  /** The chosen time has passed or is no longer free. */
  readonly isChoiceLost = computed(() => !!this.choice() && !this.chosenSlot());

  /** The calendar's. */
  readonly month = linkedSignal({ source: this.options, computation: () => new Date() });
  private hasPaged = false;

  constructor(
    private readonly offer: () => Offer | undefined,
    private readonly numberOfPatients: () => number,
    isCalendarOpen: () => boolean,
  ) {
    // Nothing else moves the calendar while somebody looks at it, or a tap could meet another day.
    const showsTimes = computed(() => isCalendarOpen() && !!this.calendarSlots()?.length);
    effect(() => {
      if (showsTimes()) untracked(() => this.openMonth());
    });
  }

  choose(slot: CalendarTimeSlot): void {
    this.choice.set(slot);
  }

  showMonth(month: Date): void {
    this.month.set(month);
    this.hasPaged = true;
  }

  /** The backend has refused the chosen time, with every employee. */
  dropTaken(): void {
    const taken = this.chosenSlot()?.slotGroups.map(({ slots }) => slots[0].slotId) ?? [];
    this.takenSlotIds.update((former) => [...former, ...taken]);
  }

  /** Stays at a month with free times if the owner has paged to it or has chosen a time. */
  private openMonth(): void {
    const chosen = this.chosenSlot()?.startUtc;
    const starts = (this.calendarSlots() ?? []).map(({ startUtc }) => startUtc);
    const hasTimes = starts.some((start) => isSamePeriod('month', start, this.month()));
    if (hasTimes && (this.hasPaged || chosen)) return;
    this.hasPaged = false;
    this.month.set(chosen ?? new Date(Math.min(...starts.map(Number))));
  }

  private findSlots(numberOfPatients: number): GroupedTimeslot[] | undefined {
    const [offer, filter] = [this.offer(), this.filter()];
    const [now, taken] = [this.now(), this.takenSlotIds()];
    if (!offer || offer.communicationWithPracticeFailed || !filter?.reason) return undefined;
    const slots = slotsForReason(offer.timeSlots, filter);
    return groupTimeslotsForPatients(slots, numberOfPatients).filter(
      ({ startUtc, slotGroups }) =>
        startUtc.getTime() > now &&
        !slotGroups.every((group) => taken.includes(group.slots[0].slotId)),
    );
  }
}
