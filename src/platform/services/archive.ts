import { strFromU8, strToU8, unzipSync, unzlibSync, zlibSync, zipSync } from 'fflate';
import { joinBytes } from '../joinBytes';

/** Unpacks a zlib stream. Throws for damaged data. */
export const inflate = (bytes: Uint8Array): Uint8Array => unzlibSync(bytes);

export const deflate = (bytes: Uint8Array): Uint8Array => zlibSync(bytes, { level: 9 });

/** The named file of a zip. Throws when the zip is damaged or has no such file. */
export function unzip(bytes: Uint8Array, name: string): Uint8Array {
  const file = unzipSync(bytes, { filter: (entry) => entry.name === name })[name];
  if (!file) throw new Error(`the zip has no file "${name}"`);
  return file;
}

export const unzipText = (bytes: Uint8Array, name: string): string => strFromU8(unzip(bytes, name));

/** The same files always give the same bytes, whenever they are packed. */
export const zip = (files: Record<string, Uint8Array>): Uint8Array =>
  zipSync(files, { level: 9, mtime: new Date(2000, 0) });

/** Files one after another, behind a line that names them with their lengths: web servers pack it better than a zip. */
export function bundle(files: Record<string, Uint8Array>): Uint8Array {
  const lengths = Object.entries(files).map(([name, file]) => [name, file.length]);
  return joinBytes([strToU8(`${JSON.stringify(lengths)}\n`), ...Object.values(files)]);
}

/** The files of a bundle by name. Throws when it is damaged. */
export function unbundle(bytes: Uint8Array): Record<string, Uint8Array> {
  let at = bytes.indexOf(10) + 1;
  const lengths = JSON.parse(strFromU8(bytes.subarray(0, at))) as [name: string, length: number][];
  const files = lengths.map(([name, length]) => [name, bytes.subarray(at, (at += length))]);
  if (at !== bytes.length) throw new Error(`${bytes.length} bytes instead of ${at}`);
  return Object.fromEntries(files) as Record<string, Uint8Array>;
}
