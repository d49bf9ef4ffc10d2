/** Runs drawing jobs on all cores and keeps their results, so that an unchanged picture is never drawn again. */
import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, utimesSync } from 'node:fs';
import { availableParallelism } from 'node:os';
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
}

export interface Drawing {
  files: [path: string, content: Uint8Array][];
  resources: ResourceEntry[];
}

const here = import.meta.dirname;
const cache = 'node_modules/.cache/art';

/** Gives the file of each job's drawing. */
export async function runJobs(jobs: Job[]): Promise<string[]> {
  mkdirSync(cache, { recursive: true });
  const code = new Map<string, string>();
  const keys = jobs.map(({ painter, input, files = [] }) => {
    const written = [`${painter}/draw.ts`, ...files].join();
    if (!code.has(written)) code.set(written, codeOf(written.split(',')));
    return createHash('sha1')
      .update(`${code.get(written)}${JSON.stringify(input)}`)
      .digest('hex');
  });
  const missing = jobs.flatMap((job, i) => {
    const file = join(cache, keys[i]!);
    return existsSync(file) ? [] : [{ job, file }];
  });
  await Promise.all(
    Array.from({ length: Math.min(availableParallelism(), missing.length) }, () => work(missing)),
  );
  return keys.map((key) => join(cache, key));
}

export const readDrawing = (file: string): Drawing => {
  // A drawing that is still in use counts as new.
  utimesSync(file, new Date(), new Date());
  return deserialize(readFileSync(file)) as Drawing;
};

export interface Task {
  job: Job;
  /** Where the serialised drawing goes. */
  file: string;
}

/** One more process that takes the next task whenever it is free. */
function work(queue: Task[]): Promise<void> {
  return new Promise((resolve, reject) => {
    const hand = fork(join(here, 'hand.ts'), { execArgv: ['--import', 'tsx'] });
    let task: Task | undefined;
    const next = () => {
      // Another build may have drawn it in the meantime.
      do task = queue.shift();
      while (task && existsSync(task.file));
      if (task) hand.send(task);
      else hand.disconnect();
    };
    hand.on('message', next);
    hand.on('exit', (code) => {
      if (code)
        reject(
          new Error(`drawing ${task?.job.painter} ${JSON.stringify(task?.job.input).slice(0, 200)} failed`),
        );
      else resolve();
    });
    next();
  });
}

/** Everything that a drawing is written in: files, whatever they import, and the sources that they name. */
function codeOf(names: string[]): string {
  const files = new Set(names.map((name) => join(here, name)));
  const hash = createHash('sha1');
  for (const file of files) {
    const code = readFileSync(file, 'utf8');
    hash.update(code);
    // Types don't change what is drawn.
    for (const [, name] of code.matchAll(/^(?:import|export) (?!type )[^;]*? from '(\.[^']+)'/gm)) {
      const next = join(dirname(file), name!);
      files.add([`${next}.ts`, join(next, 'index.ts')].find(existsSync) ?? file);
    }
    for (const [, source] of code.matchAll(/'((?:content|node_modules)\/[^']+\.(?:json|ttf))'/g))
      files.add(source!);
  }
  return hash.digest('hex');
}

/** Drawings that no build has used for a day go. */
export function forgetOld(): void {
  const yesterday = Date.now() - 24 * 3600 * 1000;
  for (const name of readdirSync(cache))
    if (statSync(join(cache, name)).mtimeMs < yesterday) rmSync(join(cache, name));
}
