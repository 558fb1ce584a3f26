import { defineConfig } from 'vitest/config';

// The test browser inherits this zone. In UTC, a local day taken for the UTC day or a day counted as 24
// hours would pass; west of Greenwich and with summer time they fail.
process.env['TZ'] = 'America/Los_Angeles';

export default defineConfig({
  test: { globalSetup: './demo/test-server.ts' },
});
