import { cpSync, existsSync } from 'node:fs';
import { relative } from 'node:path';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';
import { makeFolder } from './tests/harness/makeFolder.ts';

/** That file at another place: Node runs its modules once more from there. */
async function copyOfFile(folder: string, copy: string): Promise<string> {
  if (!copy) return folder;
  const place = `${folder}.${copy.slice(1)}`;
  await makeFolder(place, (draft) => cpSync(folder, draft, { recursive: true }));
  return place;
}

/**
 * Leads imports of single modules to the one file that `tests/harness/oneFile.ts` has made of them. What is imported with
 * "?copy=1" stands on modules of its own: a second game beside the first.
 */
const oneFile: Plugin = {
  name: 'one-file',
  enforce: 'pre',
  async resolveId(source, importer, options) {
    if (!importer) return null;
    if (/^pixi\.js\b/.test(source) && process.env.PIXI)
      return { id: `${process.env.PIXI}/${source.replaceAll(/\W/g, '_')}.js`, external: true };
    if (!/^[.#]/.test(source)) return null;
    const [copy] = /\?copy=\d+$/.exec(source) ?? /\?copy=\d+$/.exec(importer) ?? [''];
    const folder = process.env.ONE_FILE && (await copyOfFile(process.env.ONE_FILE, copy));
    if (!folder && !copy) return null;
    const found = await this.resolve(source, importer, { ...options, skipSelf: true });
    if (!found || found.external) return found;
    const path = found.id.replace(copy, '');
    const file = `${folder}/${relative('.', path).replace(/\.ts$/, '.js')}`;
    return folder && existsSync(file) ? { id: file, external: true } : `${path}${copy}`;
  },
};

/** Tests of the whole game take minutes: they begin first, so that nobody waits for them at the end. */
class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isLong = ({ moduleId }: TestSpecification): boolean => moduleId.includes('/tests/unit/');
    const sorted = await super.sort(files);
    return [...sorted.filter(isLong), ...sorted.filter((file) => !isLong(file))];
  }
}

export default defineConfig({
  plugins: [oneFile],
  test: {
    include: ['src/**/*.test.ts', 'tools/**/*.test.ts', 'sandbox/**/*.test.ts', 'tests/unit/**/*.test.ts'],
    pool: 'threads',
    server: { deps: { external: [/\/dist\/code\//] } },
    // Controls, data and clock are one a program: each file has its own, so that their order doesn't matter.
    isolate: true,
    sequence: { sequencer: LongestFirst },
    // Drawing tests are slow on a busy machine; none of them waits for time to pass.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    globalSetup: ['tests/harness/globalSetup.ts'],
    setupFiles: ['tests/setup.ts'],
  },
});
