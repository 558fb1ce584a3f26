/*
 * Works out which practice can be booked online and what it has to offer. A request first passes
 * bookablePractice, whose result goes to optionsOf for the free slots and the facts around them.
 * When slots are reserved later, groupSlots joins them into blocks.
 */
import type { AppointmentOptionsModel } from '#api/appointment-records';
import { FeatureId } from '#core/models/type-identifiers/feature-id';
import { DAY } from '../world/clock.ts';
import { effectiveFeatures } from '../world/features.ts';
import type { Owner } from '../world/owner.ts';
import { findPractice, type Practice } from '../world/practices.ts';
import { categoriesOf, slotsBetween, type TimeSlot } from '../world/time-slots.ts';
import type { World } from '../world/world.ts';
import { refuse } from './operations.ts';

/**
 * Serves both as the default length of the options and as the number of days reported to clients,
 * so the two stay in step.
 */
export const DAYS_IN_ADVANCE = 14;

/** The practice, when it takes online bookings from its client, or from anybody. */
export function bookablePractice(id: string, owner?: Owner): Practice {
  const practice = findPractice(id);
  // For a client of the practice only the features effective for that owner count. If these lack
  // booking for linked users, the practice is refused even when it accepts unknown users.
  const isBookable = owner?.practiceIds.includes(id)
    ? effectiveFeatures(owner)[id].includes(FeatureId.AppointmentsForLinkedUsers)
    : practice?.features.includes(FeatureId.AppointmentsForUnknownUsers);
  if (!practice || !isBookable) refuse(400, `the practice ${id} takes no online bookings`);
  return practice;
}

interface OptionsRequest {
  readonly startUtc?: string;
  readonly endUtc?: string;
  readonly appointmentsToIgnore?: readonly string[];
}

export function optionsOf(
  world: World,
  practice: Practice,
  { startUtc, endUtc, appointmentsToIgnore }: OptionsRequest,
): AppointmentOptionsModel {
  const isOffline = world.faults.practiceOffline;
  // The start is never in the past: an earlier or missing startUtc is raised to now.
  const start = Math.max(startUtc ? Date.parse(startUtc) : 0, Date.now());
  // The default end counts from the start, not from now. A start three days ahead gives an end 17
  // days ahead.
  const end = endUtc ? Date.parse(endUtc) : start + DAYS_IN_ADVANCE * DAY;
  // An offline practice yields no slots and no categories, but its hours and time zone are still
  // answered.
  const free = isOffline
    ? []
    : slotsBetween(practice, start, end).filter((slot) =>
        world.bookings.isFree(slot, appointmentsToIgnore),
      );
  return {
    timeSlots: free.map(({ slotId, startUtc, endUtc, category, employeeName }) => ({
      slotId,
      startUtc,
      endUtc,
      category,
      employeeName,
    })),
    categories: isOffline ? [] : categoriesOf(practice),
    businessHours: practice.businessHours,
    timeZoneIana: practice.lastKnownTimeZoneIana,
    communicationWithPracticeFailed: isOffline,
    favoriteColumn: practice.employees[0],
  };
}

/** Groups consecutive slots of the same employee; a group has one slot for each animal. */
export function groupSlots(slots: readonly TimeSlot[]): TimeSlot[][] {
  const groups: TimeSlot[][] = [];
  for (const slot of slots) {
    const last = groups.at(-1)?.at(-1);
    // Only the slot just before is compared, so the order of the input matters. A 9:00–9:15, A
    // 9:15–9:30 and B 9:30–9:45 give the groups [A, A] and [B]. The first slot has no predecessor
    // and opens a group.
    const follows = last?.employeeName === slot.employeeName && last.endUtc === slot.startUtc;
    if (follows) groups.at(-1)?.push(slot);
    else groups.push([slot]);
  }
  return groups;
}
