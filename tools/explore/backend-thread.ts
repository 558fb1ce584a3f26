import { parentPort, workerData } from 'node:worker_threads';

let offset = workerData as number;
parentPort?.on('message', (value: number) => (offset = value));

const realNow = Date.now;
const now = (): number => realNow() + offset;
globalThis.Date = new Proxy(Date, {
  construct: (target, parts) => Reflect.construct(target, parts.length ? parts : [now()]) as Date,
  get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)) as unknown,
});

// Loaded after the clock has been set, because the demo data is made relative to now.
const { startDemoServer } = await import('../../demo/server.ts');
const { url } = await startDemoServer({ port: 0, application: 'dist' });
parentPort?.postMessage(url);
