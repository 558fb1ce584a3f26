import { computed, inject, linkedSignal, signal } from '@angular/core';
import type { AppointmentOptionsModel, AppointmentTimeSlotModel } from '#api/appointment-records';
import { PassingTime } from '#base/dates/passing-time';
import type { CalendarTimeSlot } from '#design-system/appointments-calendar/calendar-time-slots';
import { LanguageService } from '#i18n/language-service';
import { ANY_EMPLOYEE, formatReasonSubtitle, type ReasonData } from '../reason/reason-data';
import { type GroupedTimeslot, groupTimeslotsForPatients, slotsForReason } from './group-timeslots';

interface Choice {
  readonly slot?: GroupedTimeslot;
  /** The chosen time has passed or is no longer free. */
  readonly isLost?: boolean;
}

/** The reason and the time of a booking or a reservation. */
export class SlotChoice {
  private readonly languageService = inject(LanguageService);
  private readonly now = inject(PassingTime).now;

  /** Belongs to the form of the present options: other options start without a reason. */
  readonly reasonData = linkedSignal({
    source: () => this.options(),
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

  private readonly offeredSlots = computed(() => {
    const [slots, filter] = [this.slots(), this.filter()];
    const isOffline = this.options()?.communicationWithPracticeFailed;
    if (!slots || !filter?.reason || isOffline) return undefined;
    return groupTimeslotsForPatients(slotsForReason(slots, filter), this.numberOfPatients());
  });
  /** Somebody else was faster. The practice may go on offering them. */
  private readonly takenSlotIds = signal<readonly string[]>([]);
  /** Undefined until a reachable practice has answered and a reason is chosen. */
  readonly calendarSlots = computed(() => {
    const [now, taken] = [this.now(), this.takenSlotIds()];
    return this.offeredSlots()?.filter(
      ({ startUtc, slotGroups }) =>
        startUtc.getTime() > now &&
        !slotGroups.every(({ slots }) => taken.includes(slots[0].slotId)),
    );
  });

  private readonly choice = linkedSignal<
    { slots: GroupedTimeslot[] | undefined; filter: ReasonData | undefined },
    Choice
  >({
    source: () => ({ slots: this.calendarSlots(), filter: this.filter() }),
    computation: ({ slots, filter }, previous) => {
      const isSameWish = filter === previous?.source.filter;
      const chosen = previous?.value.slot;
      if (!chosen) return (isSameWish && previous?.value) || {};
      // For another employee, the same start is another entry, which has to be chosen anew.
      const slot = slots?.find((one) =>
        isSameWish
          ? one.startUtc.getTime() === chosen.startUtc.getTime()
          : one.slotId === chosen.slotId,
      );
      return { slot, isLost: isSameWish && !slot };
    },
  });
  /** Always the present calendar entry. */
  readonly chosenSlot = computed(() => this.choice().slot);
  readonly isChoiceLost = computed(() => !!this.choice().isLost);

  constructor(
    private readonly options: () => AppointmentOptionsModel | undefined,
    private readonly slots: () => readonly AppointmentTimeSlotModel[] | undefined,
    private readonly numberOfPatients: () => number,
  ) {}

  choose({ slotId }: CalendarTimeSlot): void {
    this.choice.set({ slot: this.calendarSlots()?.find((slot) => slot.slotId === slotId) });
  }

  /** The backend has refused the chosen time, with every employee. */
  dropTaken(): void {
    const taken = this.chosenSlot()?.slotGroups.map(({ slots }) => slots[0].slotId) ?? [];
    this.takenSlotIds.update((former) => [...former, ...taken]);
  }
}
