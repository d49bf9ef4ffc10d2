import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

/** Journeys in a real browser, a few at a time, with the patience that software graphics need. */
export default defineConfig({
  test: {
    include: ['tests/journeys/**/*.test.ts'],
    globalSetup: ['tests/journeys/globalSetup.ts'],
    maxWorkers: Math.min(3, Math.ceil(availableParallelism() / 4)),
    testTimeout: 900_000,
    hookTimeout: 600_000,
    passWithNoTests: true,
  },
});
