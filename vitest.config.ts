import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['src/**/*.test.ts', 'tools/**/*.test.ts', 'sandbox/**/*.test.ts', 'tests/unit/**/*.test.ts'],
    pool: 'threads',
    // Half of a run's time went into translating files that hadn't changed.
    experimental: { fsModuleCache: true },
    // Controls, data and clock are one a program: each file has its own, so that their order doesn't matter.
    isolate: true,
    // Drawing tests are slow on a busy machine; none of them waits for time to pass.
    testTimeout: 60_000,
    globalSetup: ['tests/harness/globalSetup.ts'],
    setupFiles: ['tests/setup.ts'],
  },
});
