import type { Container } from 'pixi.js';
import { Picture } from '#platform/ui/Picture';

/** From the upper right corner: the dot sits on the corner. */
const CORNER = -10;

/** The red dots of a view's controls: one a control, and the last call for a control counts. */
export class ViewHint {
  private readonly dots = new Map<Container, Picture>();

  updateHint(control: Container | null | undefined, on: boolean, dx = 10, dy = -6, image = 'h_hint'): void {
    if (!control) return;
    const old = this.dots.get(control);
    if (!on) {
      old?.dispose();
      this.dots.delete(control);
      return;
    }
    const dot = old && !old.disposed ? old : control.addChild(new Picture());
    this.dots.set(control, dot);
    dot.includeInLayout = false;
    dot.eventMode = 'none';
    dot.source = image;
    dot.position.set(control.width - dot.width + CORNER + dx, dy);
  }

  isLit(control: Container): boolean {
    return this.dots.has(control);
  }

  dispose(): void {
    for (const dot of this.dots.values()) dot.dispose();
    this.dots.clear();
  }
}
