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
