import { own } from './owned';

interface Task {
  due: number;
  /** Milliseconds between runs; none for a single run. */
  period?: number;
  run: () => void;
  /** Loosens it from its owner. */
  untie?: () => void;
}

export type FrameListener = (elapsed: number, now: number) => void;

/** Engine time in milliseconds, moved on frame by frame: all timers and movements hang on it, so tests can step it. */
export class Clock {
  now = 0;
  /** Pictures that the screen has asked for. Time also passes without them. */
  pictures = 0;
  /** What happens now happens by itself, in a frame: nobody has pressed anything. */
  isRunning = false;
  private readonly tasks = new Set<Task>();
  private readonly listeners = new Set<FrameListener>();

  /** Runs once, at the first frame after `ms`. Returns the way to cancel; ends with its owner. */
  after(ms: number, run: () => void, owner?: object): () => void {
    return this.add({ due: this.now + ms, run }, owner);
  }

  /** Runs every `ms`, at most once a frame: a long pause is not made up for. */
  every(ms: number, run: () => void, owner?: object): () => void {
    return this.add({ due: this.now + ms, period: ms, run }, owner);
  }

  /** Runs at every frame with the time since the last one. */
  onFrame(listener: FrameListener, owner?: object): () => void {
    this.listeners.add(listener);
    const untie = owner && own(owner, () => this.listeners.delete(listener));
    return () => {
      this.listeners.delete(listener);
      untie?.();
    };
  }

  /** One frame: first the timers that are due, in their order, then the frame listeners. */
  frame(elapsed: number): void {
    this.now += elapsed;
    this.isRunning = true;
    const due: Task[] = [];
    for (const task of this.tasks) if (task.due <= this.now) due.push(task);
    due.sort((a, b) => a.due - b.due);
    for (const task of due) {
      if (!this.tasks.has(task)) continue;
      if (task.period === undefined) {
        this.tasks.delete(task);
        task.untie?.();
      } else {
        const next = task.due + task.period;
        task.due = next > this.now ? next : this.now + task.period;
      }
      this.guard(task.run);
    }
    for (const listener of this.listeners) this.guard(() => listener(elapsed, this.now));
    this.isRunning = false;
  }

  /** Passes time in frames, as it passes on the screen. For tests and for skipping ahead. */
  advance(ms: number, frame = 1000 / 60): void {
    const end = this.now + ms;
    while (end - this.now > 1e-6) this.frame(Math.min(frame, end - this.now));
  }

  /** Drops everything that still runs: between tests. */
  clear(): void {
    this.tasks.clear();
    this.listeners.clear();
  }

  private add(task: Task, owner?: object): () => void {
    this.tasks.add(task);
    if (owner) task.untie = own(owner, () => this.tasks.delete(task));
    return () => {
      this.tasks.delete(task);
      task.untie?.();
    };
  }

  /** One failing task must not stop the frame. */
  private guard(run: () => void): void {
    try {
      run();
    } catch (error) {
      console.error('A timed task failed:', error);
    }
  }
}

/** The program's one clock. */
export const clock = new Clock();
