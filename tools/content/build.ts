/** Builds `content/` into the files that the client downloads: `npm run content`, with `-- --watch` after every change. */
import { readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { type BuildStep, contentVersion, SourceError } from './Output';
import {
  lastResult,
  StepOutput,
  type StepResult,
  stampOf,
  type Stored,
  storedPath,
  write,
} from './StepOutput';

interface Step {
  name: string;
  /** The folders that the result depends on. */
  sources: string[];
  /** Loaded when it is needed: most runs find nothing to do. */
  load: () => Promise<BuildStep>;
}

const steps: Step[] = [
  {
    name: 'world',
    sources: ['content/tables', 'content/maps', 'src/config', 'tools/content'],
    load: async () => (await import('./steps')).buildWorld,
  },
  {
    name: 'skins',
    sources: ['content/skins', 'tools/content'],
    load: async () => {
      const [{ buildSkins }, { withPackedTheme }] = await Promise.all([import('./skins'), import('./steps')]);
      return (out) => buildSkins(withPackedTheme(out));
    },
  },
  {
    name: 'art',
    sources: ['content/art', 'content/maps', 'content/tables', 'tools/art', 'tools/content'],
    load: async () => (await import('../art/build')).buildArt,
  },
];

/** What the content server serves. */
const root = 'dist/content';
const kept = 'dist/steps';

async function run({ name, sources, load }: Step): Promise<StepResult> {
  const stamp = stampOf(sources);
  const file = `${kept}/${name}.json`;
  const last = lastResult(file, root, stamp);
  if (last) return last;
  const start = performance.now();
  const out = new StepOutput(root, stamp);
  await (await load())(out);
  write(file, JSON.stringify(out.result));
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(`${name}: ${Object.keys(out.result.files).length} files in ${seconds} s`);
  return out.result;
}

export async function buildContent(): Promise<void> {
  const version = contentVersion();
  const results: StepResult[] = [];
  for (const step of steps) results.push(await run(step));

  const lists = new StepOutput(root, '');
  const resources = JSON.stringify(results.flatMap((result) => result.resources));
  lists.file('resource/default.res.json', resources);
  lists.file('resource/defaultmobile.res.json', resources);
  lists.file(`resource/data/resourceVersion${version}.json`, '{}');

  const manifest: Record<string, Stored> = Object.assign(
    {},
    ...[...results, lists.result].map(({ files }) => files),
  );
  write(`${root}/allmanifest${version}.json`, JSON.stringify(manifest));
  removeOthers(new Set(Object.entries(manifest).map(([path, stored]) => storedPath(path, stored))));
}

/** Files of earlier builds are served no more. */
function removeOthers(current: ReadonlySet<string>): void {
  for (const name of readdirSync(join(root, 'resource'), { recursive: true }) as string[]) {
    const path = `resource/${name.replaceAll('\\', '/')}`;
    if (/_\d+(\.\w+)?$/.test(path) && !current.has(path)) rmSync(join(root, path));
  }
}

try {
  await buildContent();
} catch (error) {
  const problems: unknown[] = error instanceof AggregateError ? error.errors : [error];
  for (const problem of problems) console.error(problem instanceof SourceError ? problem.message : problem);
  process.exitCode = 1;
}
