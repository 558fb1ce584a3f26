import { defineConfig } from 'vitest/config';

/** The tests of the build steps run on Node, beside those of the application. */
export default defineConfig({
  test: {
    include: ['tools/**/*.spec.ts', 'demo/**/*.spec.ts'],
    globals: true,
  },
});
