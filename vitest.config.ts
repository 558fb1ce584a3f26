import { defineConfig } from 'vitest/config';
import { moveClockToWorkday } from './e2e/support/clock.ts';

// The test browser inherits this zone. In UTC, a local day taken for the UTC day or a day counted as 24
// hours would pass; west of Greenwich and with summer time they fail.
process.env['TZ'] = 'America/Los_Angeles';

export default defineConfig({
  // The test server serves the build's assets, except for scripts.
  resolve: {
    alias: {
      '/assets/pdf/pdf.worker.min.mjs': '/node_modules/pdfjs-dist/legacy/build/pdf.worker.min.mjs',
    },
  },
  test: {
    globalSetup: './demo/test-server.ts',
    provide: { clockMovedBy: moveClockToWorkday() },
    setupFiles: './demo/test-clock.ts',
    // Many tests provoke errors, which the application logs. Only a failed test shows its log.
    silent: 'passed-only',
    reporters: ['dot'],
    // Generous, since a busy machine is no defect of the product.
    testTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
  },
});
