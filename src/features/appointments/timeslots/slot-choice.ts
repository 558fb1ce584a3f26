import { computed, inject, linkedSignal, signal, untracked } from '@angular/core';
import type { AppointmentOptionsModel } from '#api/appointment-records';
import { isSamePeriod } from '#base/dates/calendar';
import { PassingTime } from '#base/dates/passing-time';
import { sortBy } from '#base/lists';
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

  /** The owner has paged to it. Like the reason, it belongs to the present options. */
  private readonly pagedMonth = linkedSignal({
    source: this.options,
    computation: (): Date | undefined => undefined,
  });
  /**
   * The calendar's. Each time its step opens, it is the month to which the owner has paged, if that has free times, or else
   * that of the first free time. Nothing moves it while somebody looks at it, unless no time was known.
   */
  readonly month = linkedSignal<{ isOpen: boolean; slots: readonly GroupedTimeslot[] }, Date>({
    source: () => ({ isOpen: this.isCalendarOpen(), slots: this.calendarSlots() ?? [] }),
    computation: ({ isOpen, slots }, previous) => {
      const first = sortBy(slots, ({ startUtc }) => startUtc).at(0)?.startUtc;
      const staysOpen = isOpen && previous?.source.isOpen;
      if (staysOpen && (previous.source.slots.length || !first)) return previous.value;
      const paged = untracked(this.pagedMonth);
      const hasTimes =
        paged && slots.some(({ startUtc }) => isSamePeriod('month', startUtc, paged));
      return (hasTimes ? paged : first) ?? new Date();
    },
  });

  constructor(
    private readonly offer: () => Offer | undefined,
    private readonly numberOfPatients: () => number,
    private readonly isCalendarOpen: () => boolean,
  ) {}

  choose(slot: CalendarTimeSlot): void {
    this.choice.set(slot);
  }

  showMonth(month: Date): void {
    this.pagedMonth.set(month);
    this.month.set(month);
  }

  /** The backend has refused the chosen time, with every employee. */
  dropTaken(): void {
    const taken = this.chosenSlot()?.slotGroups.map(({ slots }) => slots[0].slotId) ?? [];
    this.takenSlotIds.update((former) => [...former, ...taken]);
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
