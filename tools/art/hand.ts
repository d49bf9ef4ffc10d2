/** A process that draws one job after the other. */
import { renameSync, writeFileSync } from 'node:fs';
import { setPriority } from 'node:os';
import { serialize } from 'node:v8';
import type { Task } from './Workshop';
import { SourceError } from '../content/Output';
import { painters } from './painters';

async function draw({ job, file }: Task): Promise<void> {
  const drawing = await painters[job.painter](job.input as never);
  // Never half a file under the final name, also when two builds draw the same.
  const part = `${file}.${process.pid}`;
  writeFileSync(part, serialize(drawing));
  renameSync(part, file);
  process.send?.('done');
}

// Drawing takes all cores for a while: whatever else runs goes first.
setPriority(10);

process.on('message', (task: Task) => {
  draw(task).catch((error: unknown) => {
    console.error(error instanceof SourceError ? error.message : error);
    process.exit(1);
  });
});
