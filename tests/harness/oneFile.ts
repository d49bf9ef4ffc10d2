/**
 * Tests take the client and the practice server from one file, made of their sources before the run: a test file would
 * spend seconds on fetching 1,700 modules one by one, and another one on those of pixi. Modules still run when they are
 * first imported, in the usual order. What a test hands to `vi.mock` must lie outside of it.
 */
import { existsSync, readdirSync, rmSync, statSync, utimesSync } from 'node:fs';
import { basename, resolve } from 'node:path';
import { build, type InlineConfig, type Plugin } from 'vite';
import { stampOf } from '../../tools/content/StepOutput';
import { makeFolder } from './makeFolder';

const made = resolve('dist/code');
const rooms = ['src', 'sandbox'];
const pixi = ['pixi.js', 'pixi.js/events', 'pixi.js/filters'];
/** How long other runs may still read an older file. */
const HOUR = 3_600_000;

const isPart = (path: string): boolean =>
  path.endsWith('.ts') && !/\.(test|d)\.ts$|\/openings\.ts$/.test(path);

const isPixi = (name: string): boolean => pixi.includes(name);
const fileOf = (name: string): string => name.replaceAll(/\W/g, '_');

/** Makes a folder, unless it is there. */
async function once(folder: string, config: InlineConfig): Promise<void> {
  if (existsSync(folder)) return utimesSync(folder, new Date(), new Date());
  await makeFolder(folder, (outDir) =>
    build({
      ...config,
      configFile: false,
      logLevel: 'error',
      publicDir: false,
      build: { ...config.build, ssr: true, outDir, target: 'node20', minify: false },
    }),
  );
}

/** Makes both files, unless the last ones are of the same sources, and says in which folders they are. */
export async function makeOneFile(): Promise<{ all: string; pixi: string }> {
  const pixiFolder = `${made}/${stampOf(['tests/harness/oneFile.ts', 'package-lock.json'])}`;
  await once(pixiFolder, {
    ssr: { noExternal: true },
    build: {
      rolldownOptions: {
        input: Object.fromEntries(pixi.map((name) => [fileOf(name), name])),
        output: { entryFileNames: '[name].js' },
      },
    },
  });
  const joined: Plugin = {
    name: 'joined-pixi',
    enforce: 'pre',
    resolveId: (name) =>
      // By the way from one to the other: whoever moves or copies the whole checkout goes on with them.
      isPixi(name) ? { id: `../../${basename(pixiFolder)}/${fileOf(name)}.js`, external: 'absolute' } : null,
  };

  const files = rooms.flatMap((room) =>
    (readdirSync(room, { recursive: true }) as string[]).map(
      (name) => `${room}/${name.replaceAll('\\', '/')}`,
    ),
  );
  const parts = files.filter(isPart);
  const folder = `${made}/${stampOf([...parts, 'tests/harness/oneFile.ts', 'tools/content', 'package-lock.json'])}`;
  await once(folder, {
    plugins: [joined],
    build: {
      sourcemap: true,
      rolldownOptions: {
        input: Object.fromEntries(parts.map((file) => [file.slice(0, -3), file])),
        external: (name) => /^(node:|[@a-z])/.test(name) && !isPixi(name),
        output: {
          entryFileNames: '[name].js',
          strictExecutionOrder: true,
          codeSplitting: { groups: [{ name: 'all', test: /./ }] },
        },
      },
    },
  });
  for (const name of readdirSync(made)) {
    const old = `${made}/${name}`;
    // Another run may clean up, too.
    const { mtimeMs = Infinity } = statSync(old, { throwIfNoEntry: false }) ?? {};
    if (mtimeMs < Date.now() - HOUR) rmSync(old, { recursive: true, force: true });
  }
  return { all: folder, pixi: pixiFolder };
}
