import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, extname, join } from 'node:path';
import type { Output, ResourceEntry } from './Output';

/** A file as the content server keeps it: the hash of its content and its size. */
export interface Stored {
  v: string;
  s: number;
}

/** What a step made, kept so that the step is skipped while its sources stay the same. */
export interface StepResult {
  sources: string;
  files: Record<string, Stored>;
  resources: ResourceEntry[];
  code: string[];
}

/** Puts the files of a step where the content server finds them: each under its hash and size. */
export class StepOutput implements Output {
  readonly result: StepResult;

  constructor(
    private readonly folder: string,
    sources: string,
  ) {
    this.result = { sources, files: {}, resources: [], code: [] };
  }

  file(path: string, content: Uint8Array | string): void {
    const bytes = typeof content === 'string' ? Buffer.from(content) : content;
    const v = createHash('sha1').update(bytes).digest('hex').slice(0, 8);
    const stored = { v, s: bytes.length };
    const place = join(this.folder, storedPath(path, stored));
    if (!existsSync(place)) write(place, bytes);
    this.result.files[path] = stored;
  }

  resource(entry: ResourceEntry): void {
    this.result.resources.push(entry);
  }

  code(path: string, content: string): void {
    // An unchanged file keeps its time, so that nothing that watches it starts over.
    if (!existsSync(path) || readFileSync(path, 'utf8') !== content) write(path, content);
    this.result.code.push(path);
  }
}

export const storedPath = (path: string, { v, s }: Stored): string =>
  `resource/${v.slice(0, 2)}/${v}_${s}${extname(path)}`;

export function write(path: string, content: Uint8Array | string): void {
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
}

/** Changes whenever a file below the folders does. */
export function stampOf(folders: readonly string[]): string {
  const hash = createHash('sha1');
  for (const folder of folders.filter((path) => existsSync(path))) {
    for (const name of (readdirSync(folder, { recursive: true }) as string[]).sort()) {
      const { size, mtimeMs } = statSync(join(folder, name));
      hash.update(`${folder}/${name} ${size} ${mtimeMs}\n`);
    }
  }
  return hash.digest('hex');
}

/** The last result of a step, when its sources are still the same and nothing that it made is gone. */
export function lastResult(file: string, folder: string, sources: string): StepResult | undefined {
  if (!existsSync(file)) return undefined;
  const result = JSON.parse(readFileSync(file, 'utf8')) as StepResult;
  const made = [
    ...Object.entries(result.files).map(([path, stored]) => join(folder, storedPath(path, stored))),
    ...result.code,
  ];
  return result.sources === sources && made.every((path) => existsSync(path)) ? result : undefined;
}
