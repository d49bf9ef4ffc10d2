import { readdirSync, readFileSync } from 'node:fs';
import type { BuildStep } from './Output';
import { elementsCode, typesCode } from './skins/code';
import { SkinCompiler } from './skins/compile';

const folder = 'content/skins';
export const looksFile = `${folder}/common/looks.svg`;
const looksPath = 'resource/assets/ui/looks';

const skinFiles = (): string[] =>
  (readdirSync(folder, { recursive: true }) as string[])
    .filter((name) => name.endsWith('.xml'))
    .map((name) => name.replaceAll('\\', '/'))
    .sort();

/** All skins, and those of more files: samples that the client doesn't get. */
export function compileSkins(...more: string[]): SkinCompiler {
  const compiler = new SkinCompiler();
  for (const file of [...skinFiles().map((name) => `${folder}/${name}`), ...more])
    compiler.add(file, readFileSync(file, 'utf8'));
  return compiler;
}

/** The folders whose skins are worn before the features have come, but for a few files. */
const START = /^(common|framework|hud|npc|tips)\b(?!\/(amounts|deliver|targets)\.xml)/;

/** The theme file that the client loads, and the parts of every skin as types. */
export const buildTheme: BuildStep = (out) => {
  const compiler = compileSkins();
  const startText = skinFiles()
    .filter((file) => START.test(file))
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8'))
    .join('');
  out.file('resource/default.thm.json', JSON.stringify(compiler.finish()));
  const { start, features } = elementsCode((element) => new RegExp(`<${element}\\b`).test(startText));
  out.code('src/generated/elements.ts', start);
  out.code('src/generated/featureElements.ts', features);
  out.code('src/generated/skins.ts', typesCode(compiler.parts));
};

/** The common pictures as an atlas. */
export const buildLooks: BuildStep = async (out) => {
  const { drawLooks } = await import('./skins/looks');
  const { picture, data } = await drawLooks(looksFile, readFileSync(looksFile, 'utf8'), 'looks.webp');
  out.file(`${looksPath}.webp`, picture);
  out.file(`${looksPath}.json`, JSON.stringify(data));
  out.resource({
    name: 'looks_json',
    type: 'sheet',
    url: `${looksPath}.json`,
    subkeys: Object.keys(data.frames),
    group: 'game',
  });
};

export const buildSkins: BuildStep = async (out) => {
  await buildTheme(out);
  await buildLooks(out);
};
