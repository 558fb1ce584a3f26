import { defineConfig } from 'vitest/config';
import { moveClockToWorkday } from '../e2e/support/clock.ts';

/** The tests of the build steps run on Node, beside those of the application. */
export default defineConfig({
  test: {
    include: ['tools/**/*.spec.ts', 'demo/**/*.spec.ts'],
    globals: true,
    provide: { clockMovedBy: moveClockToWorkday() },
    setupFiles: './demo/test-clock.ts',
  },
});
