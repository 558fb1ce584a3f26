import { spawn } from 'node:child_process';
import { findChromium } from './chromium.ts';

/**
 * Everything that must hold before a change lands. Steps in one group run side by side; their output
 * appears when they end, so that it stays readable.
 */
const GROUPS = [
  ['lint', 'typecheck', 'check:texts', 'build'],
  ['test:unit'],
  ['test:tools', 'test:e2e'],
];

process.env['CHROME_BIN'] = findChromium();
process.env['NG_CLI_ANALYTICS'] = 'false';

function runStep(step: string): Promise<boolean> {
  return new Promise((resolve) => {
    const start = Date.now();
    const output: Buffer[] = [];
    const child = spawn('npm', ['run', '--silent', step], { shell: process.platform === 'win32' });
    child.stdout.on('data', (chunk: Buffer) => output.push(chunk));
    child.stderr.on('data', (chunk: Buffer) => output.push(chunk));
    child.on('close', (code) => {
      const seconds = Math.round((Date.now() - start) / 1000);
      console.log(`\n── ${step}: ${code === 0 ? 'passed' : 'FAILED'} in ${seconds} s`);
      process.stdout.write(Buffer.concat(output));
      resolve(code === 0);
    });
  });
}

for (const steps of GROUPS) {
  const results = await Promise.all(steps.map(runStep));
  if (results.includes(false)) process.exit(1);
}
