/*
 * Runs numbered random walks through the application until their number or the time is used up.
 * Several loops share one browser and one counter, and each takes its next number once its last
 * walk has been reported. With seed 7 and walks 1, only walk 7 is taken.
 */
import { chromium } from '@playwright/test';
import { parseArgs } from 'node:util';
import { findChromium } from '../product/chromium.ts';
import { type Report, Walk } from './walk.ts';

// Set before the first walk, because each device hands this value to its browser context.
process.env['TZ'] = 'Europe/London';

const { values } = parseArgs({
  options: {
    /** The first walk's; each further walk has the next number. */
    seed: { type: 'string', default: String(Date.now() % 1_000_000) },
    walks: { type: 'string', default: 'Infinity' },
    minutes: { type: 'string', default: '10' },
    steps: { type: 'string', default: '60' },
    /** How many walks are under way at a time. */
    together: { type: 'string', default: '4' },
  },
});

/**
 * Number turns "Infinity" into the number, so by default only the time ends the run.
 */
const [seed, walks, minutes, length, together] = [
  values.seed,
  values.walks,
  values.minutes,
  values.steps,
  values.together,
].map(Number);
/**
 * Checked only before a walk starts, so the last walks may end later.
 */
const end = Date.now() + minutes * 60_000;
const browser = await chromium.launch({ executablePath: findChromium() });
let next = seed;
const allResults: string[] = [];

const count = (results: readonly string[]): string =>
  [...Map.groupBy(results, (result) => result)]
    .map(([result, { length }]) => `${result} ${length}`)
    .join(', ') || 'nothing';

function show(number: number, { results, steps, problems }: Report): void {
  console.log(`${number}: ${problems.length ? 'FAILED' : 'fine'}, completed: ${count(results)}`);
  allResults.push(...results);
  if (!problems.length && walks > 1) return;
  console.log([...steps, ...problems.map((problem) => `! ${problem}`)].join('\n'), '\n');
  // Setting the code instead of exiting lets the other walks finish.
  if (problems.length) process.exitCode = 1;
}

async function walkOn(): Promise<void> {
  while (next < seed + walks && Date.now() < end) {
    // Nothing is awaited between the check and this line, so no two loops take the same number.
    const number = next++;
    show(number, await Walk.take(browser, number, length));
  }
}

await Promise.all(Array.from({ length: together }, walkOn));
await browser.close();
console.log(`${next - seed} walks, completed: ${count(allResults)}`);
