/** Makes the folder that goes on a web server, from the code and the built content. */
import { createHash } from 'node:crypto';
import { copyFileSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { build, type Rolldown } from 'vite';
import { ResUrl } from '../../src/config/ResUrl';
import { contentVersion, type ResourceEntry } from '../content/Output';
import { type Stored, storedPath } from '../content/StepOutput';
import { entryFile } from './entryFile';

const folder = 'dist/release';
const contentFolder = 'dist/content';
/** The best takes three times as long for three hundredths: only what players wait for gets it. */
const packed = (isEarly: boolean) => ({ params: { [constants.BROTLI_PARAM_QUALITY]: isEarly ? 11 : 10 } });
const isText = (path: string): boolean => /\.(html|js|css|json|txt)$/.test(path);

function put(path: string, copy: (place: string) => void): void {
  const place = join(folder, path);
  mkdirSync(dirname(place), { recursive: true });
  copy(place);
}

/** Copies the content under its stored names, and gives the name of the list that finds it. */
function copyContent(content: Record<string, Stored>): string {
  for (const [path, stored] of Object.entries(content)) {
    const source = join(contentFolder, storedPath(path, stored));
    put(storedPath(path, stored), (place) => copyFileSync(source, place));
    // The login page asks by name, before it has the list.
    if (!path.startsWith('resource/')) put(path, (place) => copyFileSync(source, place));
  }
  const list = Buffer.from(JSON.stringify(content));
  const name = storedPath('list.json', { v: hashOf(list), s: list.length });
  put(name, (place) => writeFileSync(place, list));
  return name;
}

/** The pack that the game starts with, and the pictures that it loads with it. */
function firstContent(content: Record<string, Stored>): string[] {
  const read = (path: string): unknown =>
    JSON.parse(readFileSync(join(contentFolder, storedPath(path, content[path]!)), 'utf8'));
  const resources = read('resource/default.res.json') as ResourceEntry[];
  const sheets = resources.filter(({ type, group }) => type === 'sheet' && group === 'game');
  const pictures = sheets.map(({ url }) =>
    join(dirname(url), (read(url) as { meta: { image: string } }).meta.image),
  );
  const paths = [ResUrl.Start, ...sheets.map(({ url }) => url), ...pictures];
  return paths.map((path) => storedPath(path, content[path]!));
}

const hashOf = (content: Uint8Array | string): string =>
  createHash('sha1').update(content).digest('hex').slice(0, 8);

async function makeRelease(): Promise<void> {
  const found = readFileSync(join(contentFolder, `allmanifest${contentVersion()}.json`), 'utf8');
  const content = JSON.parse(found) as Record<string, Stored>;
  const ofPage = Object.entries(content).filter(([path]) => !path.startsWith('resource/'));
  const define = { 'import.meta.env.PAGE_VERSION': JSON.stringify(hashOf(JSON.stringify(ofPage))) };

  // Vite empties the folder first.
  const built = (await build({ logLevel: 'warn', define })) as Rolldown.RolldownOutput;
  const list = copyContent(content);
  const main = entryFile(built, 'main');
  const manifest = {
    game: [list, main.fileName],
    page: entryFile(built, 'index').fileName,
    code: [main.fileName, ...main.imports],
    ahead: [list, ...firstContent(content)],
  };
  put('manifest.json', (place) => writeFileSync(place, JSON.stringify(manifest)));

  // These two come last of a new release: a packed copy would come with the rest, and tell of files that aren't there yet.
  const last = ['index.html', 'manifest.json'];
  const files = (readdirSync(folder, { recursive: true }) as string[]).filter(
    (file) => isText(file) && !last.includes(file),
  );
  const early = new Set([...manifest.code, ...manifest.ahead]);
  const zip = async (file: string): Promise<void> => {
    const place = join(folder, file);
    const content = await readFile(place);
    const options = packed(early.has(file.replaceAll('\\', '/')));
    await writeFile(`${place}.gz`, await promisify(gzip)(content, { level: 9 }));
    await writeFile(`${place}.br`, await promisify(brotliCompress)(content, options));
  };
  await Promise.all(files.map(zip));
  // Operators edit it: a zipped copy would go on telling the old settings.
  put('launch.js', (place) => copyFileSync('tools/release/launch.js', place));
}

const start = performance.now();
await makeRelease();
console.log(`${folder}: ${((performance.now() - start) / 1000).toFixed(1)} s`);
