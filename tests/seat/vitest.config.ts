import { defineConfig } from 'vitest/config';
import units from '../../vitest.config.ts';

/** The modules of the tests' games, so that a played world goes on. */
export default defineConfig({
  ...units,
  test: { ...units.test, include: ['tests/seat/livedWorld.ts'], testTimeout: 0 },
});
