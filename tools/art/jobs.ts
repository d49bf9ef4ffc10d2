/** What there is to draw, and the drawings that are kept, so that an unchanged picture is never drawn again. */
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, utimesSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { deserialize } from 'node:v8';
import type { ResourceEntry } from '../content/Output';
import type { painters } from './painters';

export interface Job {
  painter: keyof typeof painters;
  /** Told to the painter; with its code, all that the result depends on. */
  input: unknown;
  /** Files below this folder that only this job needs, besides the painter's own. */
  files?: string[];
  /** How the paths begin that it makes: without their ending, or up to a folder's "/". */
  makes: string[];
  /** The names by which code and skins ask for it. */
  resources?: ResourceEntry[];
}

export type Drawing = [path: string, content: Uint8Array][];

const here = import.meta.dirname;
export const cache = 'node_modules/.cache/art';
const code = new Map<string, string>();

/** Where a job's drawing is kept. */
export function fileOf({ painter, input, files = [] }: Job): string {
  const written = [`${painter}/draw.ts`, ...files].join();
  if (!code.has(written)) code.set(written, codeOf(written.split(',')));
  const key = createHash('sha1').update(`${code.get(written)}${JSON.stringify(input)}`);
  return join(cache, key.digest('hex'));
}

export const isDrawn = (job: Job): boolean => existsSync(fileOf(job));

export const readDrawing = (file: string): Drawing => {
  // A drawing that is still in use counts as new.
  utimesSync(file, new Date(), new Date());
  return deserialize(readFileSync(file)) as Drawing;
};

/** Everything that a drawing is written in: files, whatever they import, and the sources that they name. */
function codeOf(names: string[]): string {
  const files = new Set(names.map((name) => join(here, name)));
  const hash = createHash('sha1');
  for (const file of files) {
    const text = readFileSync(file, 'utf8');
    hash.update(text);
    // Types don't change what is drawn.
    for (const [, name] of text.matchAll(/^(?:import|export) (?!type )[^;]*? from '(\.[^']+)'/gm)) {
      const next = join(dirname(file), name!);
      files.add([`${next}.ts`, join(next, 'index.ts')].find(existsSync) ?? file);
    }
    for (const [, source] of text.matchAll(/'((?:content|node_modules)\/[^']+\.(?:json|ttf))'/g))
      files.add(source!);
  }
  return hash.digest('hex');
}

/** Drawings that no build has used for a day go. */
export function forgetOld(): void {
  const yesterday = Date.now() - 24 * 3600 * 1000;
  // Another build may have just renamed or removed it.
  for (const name of readdirSync(cache))
    if ((statSync(join(cache, name), { throwIfNoEntry: false })?.mtimeMs ?? yesterday) < yesterday)
      rmSync(join(cache, name), { force: true });
}
