/** Draws on all cores: whoever is free takes the next task. What somebody waits for goes first, then what he needs soon. */
import { type ChildProcess, fork } from 'node:child_process';
import { existsSync, mkdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { coming, isMeant } from '../content/coming';
import { cache, fileOf, type Job, readDrawing } from './jobs';

export interface Task {
  job: Job;
  /** Where the serialised drawing goes. */
  file: string;
}

interface Waiting extends Task {
  isSoon: boolean;
  done(): void;
  failed(error: Error): void;
}

/**
 * A request passes through one(), which queues it, and call(), which finds a hand. From then on
 * work() keeps that hand going from task to task until next() has nothing left.
 */
export class Workshop {
  private readonly queue: Waiting[] = [];
  /**
   * Keyed by file, so jobs with the same file share one promise and are queued once. A failed
   * drawing stays here too: asking again gives the same rejection.
   */
  private readonly known = new Map<string, Promise<void>>();
  private readonly idle: ChildProcess[] = [];
  private hands = 0;
  private closed = false;

  constructor(private readonly isSoon: (job: Job) => boolean) {
    mkdirSync(cache, { recursive: true });
  }

  /** Gives the file of each job's drawing. */
  async draw(jobs: readonly Job[]): Promise<string[]> {
    const files = jobs.map(fileOf);
    await Promise.all(jobs.map((job, i) => this.one(job, files[i]!)));
    return files;
  }

  /** Whoever is free goes home. */
  close(): void {
    this.closed = true;
    for (const hand of this.idle) hand.disconnect();
  }

  private one(job: Job, file: string): Promise<void> {
    let drawn = this.known.get(file);
    if (!drawn) {
      drawn = existsSync(file)
        ? Promise.resolve()
        : new Promise((done, failed) => {
            // The task must be queued before call(), which may run work() and take from the queue
            // at once.
            this.queue.push({ job, file, isSoon: this.isSoon(job), done, failed });
            this.call();
          });
      this.known.set(file, drawn);
    }
    return drawn;
  }

  private call(): void {
    const hand = this.idle.pop();
    if (hand) this.work(hand);
    else if (this.hands < availableParallelism()) {
      this.hands++;
      this.work(fork(join(import.meta.dirname, 'hand.ts'), { execArgv: ['--import', 'tsx'] }));
    }
  }

  private work(hand: ChildProcess): void {
    const task = this.next();
    if (!task) {
      if (this.closed) hand.disconnect();
      else this.idle.push(hand);
      return;
    }
    const { job, file } = task;
    const ended = (): void => task.failed(new Error(`drawing ${job.makes[0]} failed`));
    hand.once('exit', ended);
    hand.once('message', () => {
      // The hand lives on for further tasks, so this task's exit listener has to go, or one more
      // would pile up with each drawing.
      hand.off('exit', ended);
      if (coming.isOpen)
        for (const [path, content] of readDrawing(file)) if (path.includes('/')) coming.put(path, content);
      task.done();
      // Whoever waited may bring more work at once.
      setImmediate(() => this.work(hand));
    });
    hand.send({ job, file } satisfies Task);
  }

  private next(): Waiting | undefined {
    const wishes = coming.wishes();
    const asked = this.queue.findIndex(({ job }) => wishes.some((path) => isMeant(path, job.makes)));
    // With no wish met and the queue plain, soon, plain, this gives 1. If nothing is soon either,
    // -1 becomes 0 below and the oldest task goes; an empty queue yields undefined.
    const best = asked < 0 ? this.queue.findIndex(({ isSoon }) => isSoon) : asked;
    const [task] = this.queue.splice(Math.max(0, best), 1);
    // Another build may have drawn it in the meantime.
    if (!task || !existsSync(task.file)) return task;
    task.done();
    return this.next();
  }
}
