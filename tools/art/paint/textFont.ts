/** The Chinese font of the package, so that texts measure and look the same on every machine. */
import { readdirSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { GlobalFonts } from '@napi-rs/canvas';

/** The kit's first choice; a character is looked up in all faces of a name. */
export const TEXT_FONT = 'Microsoft YaHei';

const files = join(
  dirname(createRequire(import.meta.url).resolve('@fontsource-variable/noto-sans-sc/package.json')),
  'files',
);
if (!GlobalFonts.has(TEXT_FONT)) {
  for (const file of readdirSync(files)) GlobalFonts.registerFromPath(join(files, file), TEXT_FONT);
}
