import { startDemoServer } from '../../demo/server.ts';

/** Serves the production build and the demo backend for as long as the tests run. */
export default async function serveProduct(): Promise<() => Promise<void>> {
  const server = await startDemoServer({ port: 0, application: 'dist' });
  process.env['PRODUCT_URL'] = server.url;
  return () => server.close();
}
