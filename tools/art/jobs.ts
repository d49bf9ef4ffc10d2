/** Runs drawing jobs on all cores and keeps their results, so that an unchanged picture is never drawn again. */
import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { deserialize } from 'node:v8';
import type { ResourceEntry } from '../content/Output';
import type { painters } from './painters';

export interface Job {
  painter: keyof typeof painters;
  /** Told to the painter; with its code, all that the result depends on. */
  input: unknown;
}

export interface Drawing {
  files: [path: string, content: Uint8Array][];
  resources: ResourceEntry[];
}

const here = import.meta.dirname;
const cache = 'node_modules/.cache/art';

export async function runJobs(jobs: Job[]): Promise<Drawing[]> {
  mkdirSync(cache, { recursive: true });
  const code = new Map<string, string>();
  const keys = jobs.map(({ painter, input }) => {
    if (!code.has(painter)) code.set(painter, codeOf(painter));
    return createHash('sha1')
      .update(`${code.get(painter)}${JSON.stringify(input)}`)
      .digest('hex');
  });
  const missing = jobs.flatMap((job, i) => {
    const file = join(cache, keys[i]!);
    return existsSync(file) ? [] : [{ job, file }];
  });
  await Promise.all(
    Array.from({ length: Math.min(availableParallelism(), missing.length) }, () => work(missing)),
  );
  forget(new Set(keys));
  return keys.map((key) => deserialize(readFileSync(join(cache, key))) as Drawing);
}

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
      task = queue.shift();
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

/** What a painter is written in: its own folder and the shared ones. */
function codeOf(painter: string): string {
  const hash = createHash('sha1');
  for (const folder of ['solid', 'paint', painter])
    for (const name of existsSync(join(here, folder)) ? readdirSync(join(here, folder)).sort() : [])
      if (!name.endsWith('.test.ts')) hash.update(readFileSync(join(here, folder, name)));
  return hash.digest('hex');
}

/** Old drawings go after a week without use. */
function forget(used: Set<string>): void {
  const week = Date.now() - 7 * 24 * 3600 * 1000;
  for (const name of readdirSync(cache))
    if (!used.has(name) && statSync(join(cache, name)).mtimeMs < week) rmSync(join(cache, name));
}
