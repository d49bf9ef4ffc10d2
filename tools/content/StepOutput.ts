import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  statSync,
  writeFileSync,
} from 'node:fs';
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

/** Whole or not at all: a build may run beside another one, and beside the server. */
export function write(path: string, content: Uint8Array | string): void {
  mkdirSync(dirname(path), { recursive: true });
  const part = `${path}.${process.pid}`;
  writeFileSync(part, content);
  renameSync(part, path);
}

/** Changes whenever one of the files does, or a file in one of the folders. */
export function stampOf(paths: readonly string[]): string {
  const hash = createHash('sha1');
  for (const path of paths.filter((source) => existsSync(source))) {
    const names = statSync(path).isFile()
      ? ['']
      : (readdirSync(path, { recursive: true }) as string[]).sort();
    for (const name of names) {
      const { size, mtimeMs } = statSync(join(path, name));
      hash.update(`${path}/${name} ${size} ${mtimeMs}\n`);
    }
  }
  return hash.digest('hex');
}

/** The last result of a step, when its sources are still the same (if given) and nothing that it made is gone. */
export function lastResult(file: string, folder: string, sources?: string): StepResult | undefined {
  if (!existsSync(file)) return undefined;
  const result = JSON.parse(readFileSync(file, 'utf8')) as StepResult;
  const made = [
    ...Object.entries(result.files).map(([path, stored]) => join(folder, storedPath(path, stored))),
    ...result.code,
  ];
  return (sources ?? result.sources) === result.sources && made.every((path) => existsSync(path))
    ? result
    : undefined;
}
