/** The real skins and common pictures, as `npm run skins` made them, for views in tests. */
import './pixiNode';
import { readFileSync } from 'node:fs';
import { type Image, loadImage } from '@napi-rs/canvas';
import { ImageSource, Spritesheet, type SpritesheetData, Texture } from 'pixi.js';
import { elements } from '#generated/elements';
import { featureElements } from '#generated/featureElements';
import type { PictureSource } from '#platform/services/resources/PictureSource';
import { pictures } from '#platform/ui/Picture';
import { theme } from '#platform/ui/skin/theme';

const generated = new URL('../../src/generated/', import.meta.url);
const json = (name: string): unknown => JSON.parse(readFileSync(new URL(name, generated), 'utf8'));

const image: Image = await loadImage(readFileSync(new URL('looks.webp', generated)));
const source = new ImageSource({ resource: image as unknown as HTMLImageElement });
const sheet = new Spritesheet({
  texture: new Texture({ source }),
  data: json('looks.json') as SpritesheetData,
}).parseSync();

/** Pictures are there at once; those that are no common ones show as plates. */
const drawn: PictureSource = {
  has: (name) => name in sheet,
  textureOf: (name) => sheet[name] ?? null,
  use(name, changed) {
    changed(drawn.textureOf(name));
    return () => {};
  },
};

export function useTheme(): void {
  theme.defineElements({ ...elements, ...featureElements });
  theme.load(json('default.thm.json') as Parameters<typeof theme.load>[0]);
  pictures.source = drawn;
}
