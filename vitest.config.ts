import { existsSync } from 'node:fs';
import { relative } from 'node:path';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';

/** Leads imports of single modules to the one file that `tests/harness/oneFile.ts` has made of them. */
const oneFile: Plugin = {
  name: 'one-file',
  enforce: 'pre',
  async resolveId(source, importer, options) {
    const folder = process.env.ONE_FILE;
    if (!folder || !importer || !/^[.#]/.test(source)) return null;
    const found = await this.resolve(source, importer, { ...options, skipSelf: true });
    const file = found && `${folder}/${relative('.', found.id).replace(/\.ts$/, '.js')}`;
    return file && existsSync(file) ? { id: file, external: true } : found;
  },
};

export default defineConfig({
  plugins: [oneFile],
  test: {
    include: ['src/**/*.test.ts', 'tools/**/*.test.ts', 'sandbox/**/*.test.ts', 'tests/unit/**/*.test.ts'],
    pool: 'threads',
    server: { deps: { external: [/\/dist\/code\//] } },
    // Controls, data and clock are one a program: each file has its own, so that their order doesn't matter.
    isolate: true,
    // Drawing tests are slow on a busy machine; none of them waits for time to pass.
    testTimeout: 60_000,
    globalSetup: ['tests/harness/globalSetup.ts'],
    setupFiles: ['tests/setup.ts'],
  },
});
