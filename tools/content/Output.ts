import { readFileSync } from 'node:fs';

/** The version that a release of the content carries in its file names. */
export const contentVersion = (): string =>
  (JSON.parse(readFileSync('package.json', 'utf8')) as { version: string }).version;

/** One file that the client downloads, by the logical path under which the code asks for it. */
export interface ResourceEntry {
  /** The resource name in code and skins. */
  name: string;
  type: 'image' | 'sheet' | 'json' | 'text' | 'bin' | 'sound' | 'font';
  /** Logical path, for example "resource/assets/common.json". */
  url: string;
  /** Names of the pictures inside a sheet. */
  subkeys?: string[];
  /** The resource group that loads it; none for what is loaded on demand. */
  group?: string;
}

/** Where the steps of the content build put what they make. */
export interface Output {
  /** A file that the client downloads, by its logical path. */
  file(path: string, content: Uint8Array | string): void;
  resource(entry: ResourceEntry): void;
  /** A source that is compiled with the client, by its path in the project. Git ignores folders named `generated`. */
  code(path: string, content: string): void;
}

/** A step of the content build. It throws a `SourceError` for a bad source, and says `false` when more is to come. */
export type BuildStep = (out: Output) => unknown;

/** A source that can't be built: says which file, where in it, and why. */
export class SourceError extends Error {
  constructor(
    readonly file: string,
    readonly place: string,
    readonly reason: string,
  ) {
    super(`${file}${place ? `: ${place}` : ''}: ${reason}`);
  }
}
