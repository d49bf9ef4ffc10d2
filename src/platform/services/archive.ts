import { strFromU8, unzipSync, unzlibSync, zlibSync, zipSync } from 'fflate';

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

/** All files of a zip by name. Throws when it is damaged. */
export const unzipAll = (bytes: Uint8Array): Record<string, Uint8Array> => unzipSync(bytes);

/** The same files always give the same bytes, whenever they are packed. */
export const zip = (files: Record<string, Uint8Array>): Uint8Array =>
  zipSync(files, { level: 9, mtime: new Date(2000, 0) });
