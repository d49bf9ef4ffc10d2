/** Makes `src/generated` from the skins: `npm run skins`, after a skin has changed. Tests do it by themselves. */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Output, SourceError } from './content/Output';
import { buildSkins } from './content/skins';

const folder = 'src/generated';

/** An unchanged file keeps its time, so that nothing that watches it starts over. */
function write(path: string, content: string): void {
  if (existsSync(path) && readFileSync(path, 'utf8') === content) return;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
}

export default async function makeSkins(): Promise<void> {
  const out: Output = {
    file: (path, content) => write(`${folder}/${basename(path)}`, String(content)),
    resource: () => {},
    code: write,
  };
  await buildSkins(out);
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
