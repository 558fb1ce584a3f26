import { spawn } from 'node:child_process';
import { findChromium } from './chromium.ts';

/**
 * Everything that must hold before a change lands. Steps in one group run side by side. Only a failed one
 * shows its output.
 */
const GROUPS = [
  ['lint', 'typecheck', 'check:texts', 'build'],
  ['test:unit'],
  ['test:tools', 'test:e2e'],
];

process.env['CHROME_BIN'] = findChromium();
process.env['NG_CLI_ANALYTICS'] = 'false';

let passedTests = 0;

function runStep(step: string): Promise<boolean> {
  return new Promise((resolve) => {
    const start = Date.now();
    const output: Buffer[] = [];
    const child = spawn('npm', ['run', '--silent', step], { shell: process.platform === 'win32' });
    child.stdout.on('data', (chunk: Buffer) => output.push(chunk));
    child.stderr.on('data', (chunk: Buffer) => output.push(chunk));
    child.on('close', (code) => {
      const seconds = Math.round((Date.now() - start) / 1000);
      const text = Buffer.concat(output).toString();
      if (code !== 0) process.stdout.write(`\n${text}\n`);
      // The test runners end with the number of their tests.
      const tests = [...text.matchAll(/(\d+) passed/g)].at(-1)?.[1];
      passedTests += Number(tests ?? 0);
      const result = code === 0 ? 'passed' : 'FAILED';
      console.log(`${step}: ${result} in ${seconds} s${tests ? ` (${tests} tests)` : ''}`);
      resolve(code === 0);
    });
  });
}

for (const steps of GROUPS) {
  const results = await Promise.all(steps.map(runStep));
  if (results.includes(false)) process.exit(1);
}
console.log(`\nTests: ${passedTests} passed, 0 failed`);
