import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { globalSetup: './demo/test-server.ts' },
});
