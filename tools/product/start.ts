import { spawn } from 'node:child_process';
import { startDemoServer } from '../../demo/server.ts';
import { DEMO_LOGINS, DEMO_PASSWORD } from '../../demo/data/owners.ts';
import { freePort } from './free-port.ts';

/** Starts the whole product: the demo backend, and the application that talks to it. */
const backend = await startDemoServer({ port: await freePort(8001) });
const port = await freePort(4200);
const host = process.env['DEMO_HOST'] ?? 'localhost';

const application = spawn(
  'ng',
  ['serve', '--port', String(port), '--host', host, '--define', 'KAL_SHOWCASE=true'],
  {
    env: { ...process.env, DEMO_BACKEND: backend.url, NG_CLI_ANALYTICS: 'false' },
    stdio: ['ignore', 'pipe', 'inherit'],
    shell: process.platform === 'win32',
  },
);
application.on('exit', (code) => process.exit(code ?? 1));

let isAnnounced = false;
application.stdout.on('data', (output: Buffer) => {
  const text = output.toString();
  if (/error/i.test(text)) process.stdout.write(text);
  if (isAnnounced || !text.includes('Local:')) return;
  isAnnounced = true;
  console.log(`
kalmio is running at http://localhost:${port}/

Log in as one of the demo owners, all with the password ${DEMO_PASSWORD}:
${DEMO_LOGINS.map(({ email, about }) => `  ${email.padEnd(26)}${about}`).join('\n')}

E-mails, and the links on the practices' web sites:  http://localhost:${port}/demo/mailbox
Switches that make things go wrong:                  http://localhost:${port}/demo/control

Stop it with Ctrl+C.`);
});
