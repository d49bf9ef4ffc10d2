import { readdirSync, readFileSync } from 'node:fs';
import type { BuildStep } from './Output';
import { elementsCode, typesCode } from './skins/code';
import { SkinCompiler } from './skins/compile';

const folder = 'content/skins';

/** The theme file that the client loads, and the parts of every skin as types. */
export const buildSkins: BuildStep = (out) => {
  const compiler = new SkinCompiler();
  for (const name of (readdirSync(folder, { recursive: true }) as string[]).sort()) {
    const file = `${folder}/${name.replaceAll('\\', '/')}`;
    if (file.endsWith('.xml')) compiler.add(file, readFileSync(file, 'utf8'));
  }
  out.file('resource/default.thm.json', JSON.stringify(compiler.finish()));
  out.code('src/generated/elements.ts', elementsCode());
  out.code('src/generated/skins.ts', typesCode(compiler.parts));
};
