/** Makes `src/generated` from the skins: `npm run skins`, after a skin has changed. Tests do it by themselves. */
import {
  existsSync,
  mkdirSync,
  readFileSync,
  renameSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { basename, dirname } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Output, SourceError } from './content/Output';
import { buildLooks, buildTheme, looksFile } from './content/skins';

const folder = 'src/generated';

/** An unchanged file keeps its time, and whoever reads a changed one never finds half of it. */
function write(path: string, content: Uint8Array | string): void {
  if (existsSync(path) && Buffer.from(content).equals(readFileSync(path))) return;
  mkdirSync(dirname(path), { recursive: true });
  const draft = `${path}.${process.pid}`;
  writeFileSync(draft, content);
  renameSync(draft, path);
}

const out: Output = {
  file: (path, content) => write(`${folder}/${basename(path)}`, content),
  resource: () => {},
  code: write,
};

export default async function makeSkins(): Promise<void> {
  await buildTheme(out);
  const drawn = `${folder}/looks.webp`;
  if (existsSync(drawn) && statSync(drawn).mtimeMs >= statSync(looksFile).mtimeMs) return;
  await buildLooks(out);
  utimesSync(drawn, new Date(), new Date());
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  const start = performance.now();
  try {
    await makeSkins();
    console.log(`skins: ${Math.round(performance.now() - start)} ms`);
  } catch (error) {
    if (!(error instanceof SourceError)) throw error;
    console.error(error.message);
    process.exitCode = 1;
  }
}
