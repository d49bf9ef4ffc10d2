/**
 * Tests take the client and the practice server from one file, made of their sources before the run: a test file would
 * spend seconds on fetching 1,700 modules one by one. Modules still run when they are first imported, in the usual order.
 * What a test hands to `vi.mock` must lie outside of it.
 */
import { existsSync, readdirSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs';
import { resolve } from 'node:path';
import { build } from 'vite';
import { stampOf } from '../../tools/content/StepOutput';

const made = resolve('dist/code');
const rooms = ['src', 'sandbox'];
/** How long other runs may still read an older file. */
const HOUR = 3_600_000;

const isPart = (path: string): boolean =>
  path.endsWith('.ts') && !/\.(test|d)\.ts$|\/openings\.ts$/.test(path);

/** Makes the file, unless the last one is of the same sources, and says in which folder it is. */
export async function makeOneFile(): Promise<string> {
  const files = rooms.flatMap((room) =>
    (readdirSync(room, { recursive: true }) as string[]).map(
      (name) => `${room}/${name.replaceAll('\\', '/')}`,
    ),
  );
  const parts = files.filter(isPart);
  const folder = `${made}/${stampOf([...parts, 'tools/content', 'package-lock.json'])}`;
  if (existsSync(folder)) {
    utimesSync(folder, new Date(), new Date());
    return folder;
  }
  const draft = `${folder}.${process.pid}`;
  await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    build: {
      ssr: true,
      outDir: draft,
      target: 'node20',
      minify: false,
      sourcemap: true,
      rolldownOptions: {
        input: Object.fromEntries(parts.map((file) => [file.slice(0, -3), file])),
        external: /^(node:|[@a-z])/,
        output: {
          entryFileNames: '[name].js',
          strictExecutionOrder: true,
          codeSplitting: { groups: [{ name: 'all', test: /./ }] },
        },
      },
    },
  });
  // Another run may have been quicker.
  if (existsSync(folder)) rmSync(draft, { recursive: true });
  else renameSync(draft, folder);
  for (const name of readdirSync(made)) {
    const old = `${made}/${name}`;
    if (statSync(old).mtimeMs < Date.now() - HOUR) rmSync(old, { recursive: true, force: true });
  }
  return folder;
}
