import type { TestProject } from 'vitest/node';
import { startDemoServer } from './server.ts';

/** Gives the unit tests a demo backend to talk to. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const server = await startDemoServer({ port: 0, sharesPages: true });
  project.provide('demoBackend', server.url);
  return () => server.close();
}
