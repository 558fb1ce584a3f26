import { computed, inject, linkedSignal } from '@angular/core';
import type { AppointmentOptionsModel, AppointmentTimeSlotModel } from '#api/appointment-records';
import type { CalendarTimeSlot } from '#design-system/appointments-calendar/calendar-time-slots';
import { LanguageService } from '#i18n/language-service';
import { ANY_EMPLOYEE, formatReasonSubtitle, type ReasonData } from '../reason/reason-data';
import { type GroupedTimeslot, groupTimeslotsForPatients, slotsForReason } from './group-timeslots';

/** The reason and the time of a booking or a reservation. */
export class SlotChoice {
  private readonly languageService = inject(LanguageService);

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

  /** Undefined until a reachable practice has answered and a reason is chosen. */
  readonly calendarSlots = computed(() => {
    const [slots, filter] = [this.slots(), this.filter()];
    const isOffline = this.options()?.communicationWithPracticeFailed;
    if (!slots || !filter?.reason || isOffline) return undefined;
    return groupTimeslotsForPatients(slotsForReason(slots, filter), this.numberOfPatients());
  });
  /** Always the present calendar entry: the same start has other groups for another employee. */
  readonly chosenSlot = linkedSignal<GroupedTimeslot[] | undefined, GroupedTimeslot | undefined>({
    source: this.calendarSlots,
    computation: (slots, previous) =>
      slots?.find(({ slotId }) => slotId === previous?.value?.slotId),
  });

  constructor(
    private readonly options: () => AppointmentOptionsModel | undefined,
    private readonly slots: () => readonly AppointmentTimeSlotModel[] | undefined,
    private readonly numberOfPatients: () => number,
  ) {}

  choose({ slotId }: CalendarTimeSlot): void {
    this.chosenSlot.set(this.calendarSlots()?.find((slot) => slot.slotId === slotId));
  }
}
