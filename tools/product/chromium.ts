import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';

/** The tests run a fifth faster in it, since the full browser draws a toolbar for each test's window. */
const HEADLESS_SHELL = 'chromium-headless-shell';

const COMMANDS = [
  HEADLESS_SHELL,
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];

const onPath = (): string | undefined =>
  (process.env['PATH'] ?? '')
    .split(delimiter)
    .flatMap((folder) => COMMANDS.map((command) => join(folder, command)))
    .find((file) => existsSync(file));

const downloaded = (): string | undefined =>
  existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined;

/** Silent, since a failed attempt is no news: the next one may succeed. */
const run = (command: string, ...args: string[]): unknown =>
  spawnSync(command, args, { stdio: 'ignore' });

function installPackage(): void {
  const isRootOnDebian = process.getuid?.() === 0 && existsSync('/etc/debian_version');
  if (!isRootOnDebian) return;
  run('apt-get', 'update');
  run('apt-get', 'install', '-y', '--no-install-recommends', HEADLESS_SHELL);
}

/**
 * The browser for the tests: the one that CHROME_BIN names or that the machine has, else the test
 * tool's own download, else the system's package.
 */
export function findChromium(): string {
  const present = process.env['CHROME_BIN'] ?? onPath() ?? downloaded();
  if (present) return present;

  console.log('No Chromium found: installing one for the tests.');
  run('playwright', 'install', 'chromium');
  if (!downloaded()) installPackage();
  const installed = downloaded() ?? onPath();
  if (installed) return installed;
  throw new Error('No Chromium to test with. Install one, or name it in CHROME_BIN.');
}
