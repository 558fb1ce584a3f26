/*
 * Checks that the start of a slot ends all claims to it, even an extended reservation. It uses the
 * real slots of a practice and moves the clock instead of waiting.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Bookings } from './bookings.ts';
import { DAY, MINUTE } from './clock.ts';
import { PracticeId } from './identifiers.ts';
import { findPractice } from './practices.ts';
import { slotsBetween } from './time-slots.ts';

afterEach(() => void vi.useRealTimers());

it('neither takes a time that has begun nor keeps it for a newcomer', () => {
  const practice = findPractice(PracticeId.harbour);
  if (!practice) throw new Error('the practice is missing');
  const now = Date.now();
  // Taking a contested slot hands it to another caller first, which would make the reservation
  // fail.
  const [slot, other] = slotsBetween(practice, now, now + 10 * DAY).filter(
    ({ isContested }) => !isContested,
  );
  const bookings = new Bookings();
  const reservation = bookings.reserve([[slot]]);
  if (!reservation) throw new Error('no time is free');
  bookings.extend(reservation.id);
  expect(bookings.findReservation(reservation.id)).toBe(reservation);

  // Exactly the start already counts as begun.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse(slot.startUtc) });
  expect(bookings.findReservation(reservation.id)).toBeUndefined();
  // Nobody has held this slot, so only its start can be the reason for the refusals.
  vi.setSystemTime(Date.parse(other.startUtc) + MINUTE);
  expect(bookings.take([other], 'an appointment')).toBe(false);
  expect(bookings.reserve([[other]])).toBeUndefined();
});
