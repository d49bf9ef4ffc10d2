/**
 * Builds `content/` into the files that the client downloads: `npm run content`. With names of steps, as in
 * `npm run content -- world`, the others stay as they were last built. With `early`, only the start page's pictures are drawn;
 * the others are left for the next build.
 */
import { readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { ResUrl } from '../../src/config/ResUrl';
import { bundle } from '../../src/platform/services/archive';
import { coming } from './coming';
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
  /** The folders and files that the result depends on. */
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
    sources: [
      'content/art',
      'content/maps',
      'content/sound',
      'content/tables',
      'tools/art',
      'tools/content/maps.ts',
      'tools/content/sound',
    ],
    load: async () => {
      const { buildArt } = await import('../art/build');
      return (out) => buildArt(out, early);
    },
  },
];

/** What the game reads before it can show anything, as one file. */
const START = /^resource\/(data\/(config\d\.json|map\.dat)|default\w*\.(thm|res)\.json)$/;

/** What the content server serves. */
const root = 'dist/content';
const kept = 'dist/steps';
const early = process.argv.includes('early');
const wanted = process.argv.slice(2).filter((word) => word !== 'early');

async function run({ name, sources, load }: Step): Promise<StepResult> {
  const stamp = stampOf(sources);
  const file = `${kept}/${name}.json`;
  const isLeft = wanted.length > 0 && !wanted.includes(name);
  const last = lastResult(file, root, isLeft ? undefined : stamp);
  if (last) return last;
  const start = performance.now();
  const out = new StepOutput(root, stamp);
  const isWhole = (await (await load())(out)) !== false;
  if (isWhole) write(file, JSON.stringify(out.result));
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(`${name}: ${Object.keys(out.result.files).length} files in ${seconds} s`);
  return out.result;
}

export async function buildContent(): Promise<void> {
  const version = contentVersion();
  const results = await Promise.all(steps.map(run));

  const lists = new StepOutput(root, '');
  const resources = results.flatMap((result) => result.resources);
  lists.file('resource/default.res.json', JSON.stringify(resources));
  // Phones start with the pictures of their own main screen, too.
  const touch = resources.map((entry) => (entry.group === 'touch' ? { ...entry, group: 'game' } : entry));
  lists.file('resource/defaultmobile.res.json', JSON.stringify(touch));
  lists.file(`resource/data/resourceVersion${version}.json`, '{}');

  const manifest: Record<string, Stored> = {};
  for (const { files } of [...results, lists.result]) {
    const twice = Object.keys(files).find((path) => path in manifest);
    if (twice) throw new SourceError(twice, 'the whole file', 'two steps of the build make it');
    Object.assign(manifest, files);
  }
  lists.file(ResUrl.Start, packOf(manifest));
  manifest[ResUrl.Start] = lists.result.files[ResUrl.Start]!;
  write(`${root}/allmanifest${version}.json`, JSON.stringify(manifest));
  if (!early) coming.close();
  removeOthers(new Set(Object.entries(manifest).map(([path, stored]) => storedPath(path, stored))));
}

function packOf(manifest: Readonly<Record<string, Stored>>): Uint8Array {
  const needed = Object.entries(manifest).filter(([path]) => START.test(path));
  return bundle(
    Object.fromEntries(
      needed.map(([path, stored]) => [path, readFileSync(join(root, storedPath(path, stored)))]),
    ),
  );
}

/** Files of earlier builds go after a day: a game that is open may still ask for them. */
function removeOthers(current: ReadonlySet<string>): void {
  for (const name of readdirSync(join(root, 'resource'), { recursive: true }) as string[]) {
    const path = `resource/${name.replaceAll('\\', '/')}`;
    if (!/_\d+(\.\w+)?$/.test(path) || current.has(path)) continue;
    const file = join(root, path);
    if (statSync(file).mtimeMs < Date.now() - 24 * 3600 * 1000) rmSync(file);
  }
}

try {
  await buildContent();
} catch (error) {
  const problems: unknown[] = error instanceof AggregateError ? error.errors : [error];
  for (const problem of problems) console.error(problem instanceof SourceError ? problem.message : problem);
  // Steps that still run are of no use.
  process.exit(1);
}
