/*
 * Turns files into the values the program works with, one loader for each kind, picked from the
 * `loaders` table. A loader gets the logical path, has it rewritten by `addressOf` and fetches
 * through `http`; the answer is a result that holds either the value or the reason for its
 * absence. A sheet takes two downloads, its data and then the picture beside it. `unload` is the
 * counterpart and tells by the value itself what has to be freed.
 */
import { DOMAdapter, ImageSource, Spritesheet, type SpritesheetData, Texture } from 'pixi.js';
import type { Http, Result } from '../http';

/** What each kind of file becomes. */
export interface Kinds {
  image: Texture;
  /** The pictures of an atlas by name; its file names the picture beside it. */
  sheet: Record<string, Texture>;
  json: object;
  text: string;
  bin: Uint8Array;
  sound: Uint8Array;
  /**
   * Null where the platform has no FontFace; that counts as loaded, not as failed.
   */
  font: FontFace | null;
}
export type Kind = keyof Kinds;

/** How files are reached: by logical path, through whatever rewrites addresses. */
export interface Files {
  http: Http;
  addressOf(path: string): string;
}

type Loader<T> = (files: Files, path: string, name: string) => Promise<Result<T>>;

const bytes: Loader<Uint8Array> = (files, path) => files.http.bytes(files.addressOf(path));

async function decode(bytes: Uint8Array): Promise<ImageSource> {
  const blob = new Blob([bytes as Uint8Array<ArrayBuffer>]);
  const options = { alphaMode: 'premultiply-alpha-on-upload' } as const;
  if ('createImageBitmap' in globalThis) {
    return new ImageSource({ resource: await createImageBitmap(blob), ...options });
  }
  const image = DOMAdapter.get().createImage() as HTMLImageElement;
  // `btoa` wants a string with one character for each byte. Building it byte by byte avoids
  // passing a large file as call arguments.
  const text = bytes.reduce((all, byte) => all + String.fromCharCode(byte), '');
  await new Promise((loaded, failed) => {
    image.onload = loaded;
    image.onerror = failed;
    image.src = `data:image/png;base64,${btoa(text)}`;
  });
  return new ImageSource({ resource: image, ...options });
}

/** The picture in a file that was read otherwise; throws when it is none. */
export const decodePicture = async (bytes: Uint8Array): Promise<Texture> =>
  new Texture({ source: await decode(bytes) });

const image: Loader<Texture> = (files, path, name) =>
  files.http.file(files.addressOf(path), async (response) => {
    const file = new Uint8Array(await response.arrayBuffer());
    // Whatever the decoder throws, the reason given is this one text.
    const source = await decode(file).catch(() => {
      throw new Error('not a picture');
    });
    return new Texture({ source, label: name });
  });

const json = <T extends object>(files: Files, path: string): Promise<Result<T>> =>
  files.http.file(files.addressOf(path), (response) => response.json() as Promise<T>);

const sheet: Loader<Record<string, Texture>> = async (files, path, name) => {
  const data = await json<SpritesheetData>(files, path);
  if (!data.ok) return data;
  const file = data.value.meta?.image;
  if (!file) return { ok: false, error: 'names no picture' };
  // The picture is looked for in the sheet's own folder: "assets/common.json" with "common.png"
  // gives "assets/common.png". A path without a slash leaves the bare file name.
  const picture = await image(files, path.slice(0, path.lastIndexOf('/') + 1) + file, name);
  // The rest of the result is kept, since `isPassing` decides whether the download is tried again.
  if (!picture.ok) return { ...picture, error: `${file}: ${picture.error}` };
  return { ok: true, value: new Spritesheet({ texture: picture.value, data: data.value }).parseSync() };
};

const font: Loader<FontFace | null> = (files, path, name) =>
  files.http.file(files.addressOf(path), async (response) => {
    const file = await response.arrayBuffer();
    if (typeof FontFace === 'undefined') return null;
    const face = await new FontFace(name, file).load().catch(() => {
      throw new Error('not a font');
    });
    // Text can use the font by its resource name only once it is registered here; `unload` takes
    // it out again.
    document.fonts.add(face);
    return face;
  });

export const loaders: { [K in Kind]: Loader<Kinds[K]> } = {
  image,
  sheet,
  json,
  text: (files, path) => files.http.text(files.addressOf(path)),
  bin: bytes,
  sound: bytes,
  font,
};

/** Frees what a file holds outside the program's memory. */
export function unload(value: Kinds[Kind]): void {
  if (value instanceof Texture) return value.destroy(true);
  if (typeof FontFace !== 'undefined' && value instanceof FontFace) return void document.fonts.delete(value);
  if (typeof value !== 'object' || value === null) return;
  // The pictures of a sheet share one source, so only the first takes it along. Parsed JSON and
  // bytes pass through here without effect.
  const parts = Object.values(value).filter((part) => part instanceof Texture);
  for (const part of parts) part.destroy(part === parts[0]);
}
