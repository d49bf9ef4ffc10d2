/**
 * The pictures and figures of the last content build, for looking at windows. Without a build they show as plates; figures
 * take a moment to come.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { loadImage } from '@napi-rs/canvas';
import { ImageSource, Spritesheet, type SpritesheetData, Texture } from 'pixi.js';
import { vi } from 'vitest';
import { versions } from '#config/GameVersionController';
import { pictures } from '#platform/ui/Picture';

const root = 'dist/content';

/**
 * The key is the path as code asks for it; v and s are the two parts of the stored file's name.
 */
type Manifest = Record<string, { v: string; s: number }>;

export async function useBuiltArt(): Promise<void> {
  const name = existsSync(root) && readdirSync(root).find((file) => file.startsWith('allmanifest'));
  // Without a manifest nothing is replaced, neither fetch nor the picture source.
  if (!name) return;
  const files = JSON.parse(readFileSync(`${root}/${name}`, 'utf8')) as Manifest;
  const read = (path: string): Buffer => {
    const { v, s } = files[path]!;
    // With v "abcd" and s 12, resource/a/b.png is read from dist/content/resource/ab/abcd_12.png.
    // The path must stand in the manifest, or taking it apart above throws.
    return readFileSync(`${root}/resource/${v.slice(0, 2)}/${v}_${s}${path.slice(path.lastIndexOf('.'))}`);
  };
  const load = async (path: string): Promise<Texture> => {
    const resource = (await loadImage(read(path))) as unknown as HTMLImageElement;
    return new Texture({ source: new ImageSource({ resource }) });
  };
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    // Cuts off what stands before resource/ and the query, so that x/resource/a.json?v=1 is sought
    // as resource/a.json.
    const path = /resource\/[^?]+/.exec(String(url))?.[0] ?? '';
    return files[path] ? new Response(new Uint8Array(read(path))) : new Response(null, { status: 404 });
  });
  // What windows have of their own is asked for only where the build has it.
  vi.spyOn(versions, 'stored').mockImplementation((path) => files[path]);
  // Keys differ by folder: the full path, the bare file name, scene_ before the name, or the name
  // of a cut in a sheet.
  const drawn = new Map<string, Texture>();
  for (const path of Object.keys(files)) {
    if (/^(resource\/assets\/(icon|activity|minimap)|img)\/.*\.(png|jpg)$/.test(path)) {
      drawn.set(path, await load(path));
    } else if (path.startsWith('resource/assets/portrait/')) {
      drawn.set(basename(path, '.png'), await load(path));
    } else if (path.startsWith('resource/assets/ui/whole/')) {
      drawn.set(basename(path, '.webp'), await load(path));
    } else if (path.startsWith('resource/assets/scene/')) {
      drawn.set(`scene_${basename(path, '.webp')}`, await load(path));
    } else if (/^resource\/assets\/ui\/.*\.json$/.test(path)) {
      const data = JSON.parse(read(path).toString()) as SpritesheetData;
      // The sheet names its image without a folder, so the image is sought beside the JSON:
      // ui/a.json with image a.webp gives ui/a.webp.
      const texture = await load(path.replace(/[^/]*$/, data.meta.image ?? ''));
      const sheet = new Spritesheet({ texture, data }).parseSync();
      for (const [picture, cut] of Object.entries(sheet)) drawn.set(picture, cut as Texture);
    }
  }
  // Taken before the source is replaced below; read later, it would be the new one, and textureOf
  // would call itself without end.
  const { source } = pictures;
  // The common looks are newer than the build's.
  const textureOf = (picture: string): Texture | null =>
    source.textureOf(picture) ?? drawn.get(picture) ?? drawn.get(picture.replace(/^\w+_json\./, '')) ?? null;
  pictures.source = {
    has: (picture) => textureOf(picture) !== null,
    textureOf,
    // Everything is loaded by now, so the caller hears at once, with null for an unknown picture,
    // and has nothing to cancel.
    use(picture, changed) {
      changed(textureOf(picture));
      return () => {};
    },
  };
}
