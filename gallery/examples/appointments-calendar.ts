/*
 * Shows the appointments calendar for one month with a fixed set of time slots, and feeds the slot
 * the user picks back in as the selected one.
 */
import { Component, signal } from '@angular/core';
import { KuiAppointmentsCalendarComponent } from '#design-system/appointments-calendar/appointments-calendar';
import type { CalendarTimeSlot } from '#design-system/appointments-calendar/calendar-time-slots';

/**
 * Months count from zero, so 11 is December. The id joins the parts: at(15, 9, 30) gives 15-9-30,
 * unique while no two slots share a start.
 */
const at = (day: number, hour: number, minute: number): CalendarTimeSlot => ({
  slotId: `${day}-${hour}-${minute}`,
  startUtc: new Date(2026, 11, day, hour, minute),
});

@Component({
  imports: [KuiAppointmentsCalendarComponent],
  template: `
    <div class="max-w-xl p-5">
      <kui-appointments-calendar
        [currentViewMonth]="month"
        [minDate]="month"
        [timeSlots]="slots"
        [selectedSlot]="chosen()"
        (selectedTimeSlotChanged)="chosen.set($event)"
      />
    </div>
  `,
})
export default class AppointmentsCalendarExamples {
  protected readonly month = new Date(2026, 11, 1);
  protected readonly slots = [
    at(15, 9, 30),
    at(15, 10, 0),
    at(15, 16, 45),
    at(16, 8, 15),
    at(17, 9, 30),
    at(18, 11, 0),
    at(22, 9, 0),
    at(23, 14, 30),
  ];
  /**
   * Starts with the second slot, 10:00 on the 15th. It reads slots, so it has to be declared after
   * it.
   */
  protected readonly chosen = signal(this.slots[1]);
}
