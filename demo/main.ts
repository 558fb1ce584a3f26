/*
 * Starts the demo server, on port 8001 unless DEMO_PORT is set, and prints its address and the
 * logins once it has started.
 */
import { startDemoServer } from './server.ts';
import { DEMO_LOGINS, DEMO_PASSWORD } from './data/owners.ts';

const port = Number(process.env['DEMO_PORT'] ?? 8001);
const application = process.env['DEMO_APPLICATION'];
const { url } = await startDemoServer({ port, application });

console.log(`demo backend: ${url}`);
console.log(`demo owners, all with the password ${DEMO_PASSWORD}:`);
for (const { email, about } of DEMO_LOGINS) console.log(`  ${email.padEnd(24)} ${about}`);
