const DAY = 24 * 60 * 60_000;

/** Sends the page to the background, and brings it back after so many days. Restores the clock after the test. */
export function comeBackAfter(days: number): void {
  const now = Date.now() + days * DAY;
  vi.useFakeTimers({ toFake: ['Date'], now, shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  document.dispatchEvent(new Event('visibilitychange'));
}

/** Lets the device know that it has lost its connection, until the returned function is called. */
export function goOffline(): () => void {
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  onTestFinished(() => onLine.mockRestore());
  return () => {
    onLine.mockRestore();
    window.dispatchEvent(new Event('online'));
  };
}
