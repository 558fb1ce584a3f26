/** Moves the clock of this process or page by a constant. It runs in pages too, so it uses nothing from outside. */
export function moveClock(milliseconds: number): void {
  const { now } = Date;
  const moved = () => now() + milliseconds;
  globalThis.Date = new Proxy(Date, {
    construct: (target, parts) =>
      Reflect.construct(target, parts.length ? parts : [moved()]) as Date,
    get: (target, name) => (name === 'now' ? moved : Reflect.get(target, name)) as unknown,
  });
}

/**
 * Sets this process's clock to a workday in the middle of a month, so that no result depends on when the tests run. Any
 * other moment can be tried through CLOCK_MOVED_BY, the distance in milliseconds. Other processes inherit it from the first
 * one; pages have to be given it.
 */
export function moveClockToWorkday(): number {
  const morning = new Date(2027, 5, 16, 9);
  const distance = Number((process.env['CLOCK_MOVED_BY'] ??= String(Number(morning) - Date.now())));
  moveClock(distance);
  return distance;
}
