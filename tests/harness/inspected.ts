import { readFileSync, writeFileSync } from 'node:fs';
import { build, type Rolldown } from 'vite';
import { entryFile } from '../../tools/release/entryFile';

/** Builds the client as it is shipped, with a way in for tests. Gives the folder, whose files stand before the release's. */
export async function buildInspected(): Promise<string> {
  const folder = 'dist/inspected';
  const input = { index: 'index.html', main: 'src/shell/Main.ts', inside: 'tests/harness/inside.ts' };
  const built = await build({
    logLevel: 'error',
    build: { outDir: folder, rolldownOptions: { input } },
  });
  const [page, main, inside] = Object.keys(input).map(
    (name) => entryFile(built as Rolldown.RolldownOutput, name).fileName,
  );
  const release = JSON.parse(readFileSync('dist/release/manifest.json', 'utf8')) as { game: string[] };
  const manifest = { page, game: [release.game[0], main, inside] };
  writeFileSync(`${folder}/manifest.json`, JSON.stringify(manifest));
  return folder;
}
