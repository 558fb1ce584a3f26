import { parentPort, workerData } from 'node:worker_threads';
import { moveClock } from '../../e2e/support/clock.ts';

moveClock(workerData as number);
parentPort?.on('message', moveClock);

// Loaded after the clock has been set, because the demo data is made relative to now.
const { startDemoServer } = await import('../../demo/server.ts');
const { url } = await startDemoServer({ port: 0, application: 'dist' });
parentPort?.postMessage(url);
