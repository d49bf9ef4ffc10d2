import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['src/**/*.test.ts', 'tools/**/*.test.ts', 'sandbox/**/*.test.ts', 'tests/unit/**/*.test.ts'],
    pool: 'threads',
    isolate: false,
    globalSetup: ['tests/harness/globalSetup.ts'],
    setupFiles: ['tests/setup.ts'],
  },
});
