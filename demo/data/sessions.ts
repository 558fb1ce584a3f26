import { daysFromNow } from '../world/clock.ts';
import { OwnerId } from '../world/identifiers.ts';
import type { World } from '../world/world.ts';

const OTHER_DEVICES = [
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 ' +
    '(KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1',
  'Mozilla/5.0 (Windows NT 10.0; Win64; x64; rv:140.0) Gecko/20100101 Firefox/140.0',
];

/** Anna is logged in on two more devices. */
export function addDemoSessions(world: World): void {
  const anna = world.owners.find(({ id }) => id === OwnerId.anna);
  if (!anna) return;
  OTHER_DEVICES.forEach((userAgent, index) =>
    world.startSession(anna, userAgent, daysFromNow(-1 - index * 12)),
  );
}
