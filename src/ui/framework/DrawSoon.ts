import type { IObserver } from '#platform/Subject';
import { FrameQueue } from '#platform/ui/FrameQueue';
import { Bindings, type Observable } from './Bindings';

/** Follows data objects and draws once at the frame after any news, however much came. */
export class DrawSoon implements IObserver {
  private readonly bindings = new Bindings(this);
  private due = false;
  private following = false;

  /** `hear` also gets each piece of news at once. */
  constructor(
    private readonly draw: () => void,
    private readonly hear?: (id: number, data?: unknown) => void,
  ) {}

  follow(...subjects: readonly Observable[]): void {
    this.following = true;
    this.bindings.add(...subjects);
  }

  stop(): void {
    this.following = false;
    this.bindings.clear();
  }

  soon(): void {
    if (this.due || !this.following) return;
    this.due = true;
    FrameQueue.instance.beforeLayout(() => {
      this.due = false;
      if (this.following) this.draw();
    });
  }

  update(id: number, data?: unknown): void {
    this.soon();
    this.hear?.(id, data);
  }
}
