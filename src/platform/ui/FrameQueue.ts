import type { Container } from 'pixi.js';

/** A view as the queue sees it. */
export interface Pending {
  /** Lays out whatever the view's own size and place depend on, then the view. */
  settle(): void;
}

const ROUNDS = 10;

/** What a frame still has to do: views whose layout is due, and ended views to destroy. The stage flushes it. */
export class FrameQueue {
  static readonly instance = new FrameQueue();
  private readonly due = new Set<Pending>();
  private drawings: (() => void)[] = [];
  private ended: Container[] = [];

  get settled(): boolean {
    return this.due.size === 0;
  }

  add(view: Pending): void {
    this.due.add(view);
  }

  delete(view: Pending): void {
    this.due.delete(view);
  }

  /** Runs once before the next layout: for views that draw new data. */
  beforeLayout(draw: () => void): void {
    this.drawings.push(draw);
  }

  /** Destroyed later in the frame, so that code which tidies up after ending a view still finds its parts whole. */
  destroyLater(view: Container): void {
    this.ended.push(view);
  }

  /** A layout that keeps invalidating itself goes on in the next frame instead of hanging this one. */
  flush(): void {
    const drawings = this.drawings;
    this.drawings = [];
    for (const draw of drawings) {
      try {
        draw();
      } catch (error) {
        console.error('A view failed to draw:', error);
      }
    }
    let left = this.due.size * ROUNDS;
    for (const view of this.due) {
      if (left-- === 0) break;
      view.settle();
    }
    const ended = this.ended;
    this.ended = [];
    for (const view of ended) view.destroy({ children: true });
  }
}
