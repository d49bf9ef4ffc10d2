/** The pictures of the last content build, for looking at windows. Without a build they show as plates. */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { loadImage } from '@napi-rs/canvas';
import { ImageSource, Texture } from 'pixi.js';
import { pictures } from '#platform/ui/Picture';

const root = 'dist/content';

export async function useBuiltArt(): Promise<void> {
  const manifest = existsSync(root) && readdirSync(root).find((name) => name.startsWith('allmanifest'));
  if (!manifest) return;
  const files = JSON.parse(readFileSync(`${root}/${manifest}`, 'utf8')) as Record<
    string,
    { v: string; s: number }
  >;
  const icons = new Map<string, Texture>();
  for (const [path, { v, s }] of Object.entries(files)) {
    if (!/^(resource\/assets\/icon|img)\/.*\.(png|jpg)$/.test(path)) continue;
    const file = `${root}/resource/${v.slice(0, 2)}/${v}_${s}${path.slice(path.lastIndexOf('.'))}`;
    const image = await loadImage(readFileSync(file));
    icons.set(
      path,
      new Texture({ source: new ImageSource({ resource: image as unknown as HTMLImageElement }) }),
    );
  }
  const { source } = pictures;
  const textureOf = (name: string): Texture | null => icons.get(name) ?? source.textureOf(name);
  pictures.source = {
    has: (name) => textureOf(name) !== null,
    textureOf,
    use(name, changed) {
      changed(textureOf(name));
      return () => {};
    },
  };
}
