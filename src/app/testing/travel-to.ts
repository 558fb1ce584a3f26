import { cdp } from 'vitest/browser';

/** Takes the device to another time zone, and brings it back after the test. */
export async function travelTo(timezoneId: string): Promise<void> {
  await setTimeZone(timezoneId);
  onTestFinished(() => setTimeZone(''));
}

async function setTimeZone(timezoneId: string): Promise<void> {
  const browser = cdp() as unknown as {
    send(command: string, options: { timezoneId: string }): Promise<void>;
  };
  await browser.send('Emulation.setTimezoneOverride', { timezoneId });
}
