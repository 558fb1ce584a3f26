import { randomUUID } from 'node:crypto';
import { DAY, MINUTE } from './clock.ts';
import type { TimeSlot } from './time-slots.ts';

export const RESERVATION_MINUTES = 15;

export interface Reservation {
  readonly id: string;
  /** One for each animal, one after the other. */
  readonly slots: readonly TimeSlot[];
}

interface Hold {
  readonly by: string;
  until: number;
}

/**
 * Which slots are taken, by an appointment for good or by a reservation for a while. A slot that has begun isn't free
 * for anybody.
 */
export class Bookings {
  private readonly holds = new Map<string, Hold>();
  private readonly reservations = new Map<string, Reservation>();
  private readonly offers = new Map<string, ReadonlySet<string>>();

  /** The slots of the appointments to ignore count as free. */
  isFree({ slotId, startUtc }: TimeSlot, ignore: readonly string[] = []): boolean {
    if (Date.parse(startUtc) <= Date.now()) return false;
    const hold = this.holds.get(slotId);
    return !hold || hold.until <= Date.now() || ignore.includes(hold.by);
  }

  /** Takes all of the slots or none, and returns whether it did. */
  take(slots: readonly TimeSlot[], by: string, minutes = Infinity): boolean {
    const contested = slots.find((slot) => slot.isContested && this.isFree(slot));
    if (contested) this.hold(contested, 'a caller', Infinity);
    if (!slots.every((slot) => this.isFree(slot, [by]))) return false;
    for (const slot of slots) this.hold(slot, by, Date.now() + minutes * MINUTE);
    return true;
  }

  /** An appointment keeps its slot for good. */
  assign(slot: TimeSlot, appointmentId: string): void {
    this.hold(slot, appointmentId, Infinity);
  }

  release(by: string): void {
    this.reservations.delete(by);
    for (const [slotId, hold] of this.holds) if (hold.by === by) this.holds.delete(slotId);
  }

  /** Returns the id by which a reservation refers to the offered slots. */
  offer(slots: readonly Pick<TimeSlot, 'slotId'>[]): string {
    const id = randomUUID();
    this.offers.set(id, new Set(slots.map(({ slotId }) => slotId)));
    return id;
  }

  offeredSlotIds(offerId: string): ReadonlySet<string> {
    return this.offers.get(offerId) ?? new Set();
  }

  /** Reserves the first of the alternatives that is free. */
  reserve(alternatives: readonly TimeSlot[][]): Reservation | undefined {
    const id = randomUUID();
    const slots = alternatives.find((group) => this.take(group, id, RESERVATION_MINUTES));
    if (!slots) return undefined;
    const reservation = { id, slots };
    this.reservations.set(id, reservation);
    return reservation;
  }

  /** The reservation, unless it has expired. */
  findReservation(id: string): Reservation | undefined {
    const reservation = this.reservations.get(id);
    const isAlive = reservation?.slots.every(
      (slot) => !this.isFree(slot) && this.isFree(slot, [id]),
    );
    return isAlive ? reservation : undefined;
  }

  /** Gives a newcomer a day to follow the link that turns the reservation into an appointment. */
  extend(id: string): void {
    for (const hold of this.holds.values()) if (hold.by === id) hold.until = Date.now() + DAY;
  }

  private hold({ slotId }: TimeSlot, by: string, until: number): void {
    this.holds.set(slotId, { by, until });
  }
}
