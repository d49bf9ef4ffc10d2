import type { Container } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { own } from '#platform/services/owned';
import type { AnimationPlayer } from '#scene/animation/AnimationPlayer';
import type { GameTime } from '#scene/GameTime';

/** An animation that stands in a group of a window. It ends with the group, or when its owner disposes it. */
export abstract class Preview<A extends AnimationPlayer = AnimationPlayer> {
  /** What is drawn; another with every `init`. */
  animal: A | null = null;
  private placeX = 0;
  private placeY = 0;
  private parent: Container | undefined;
  private leaveClock: (() => void) | undefined;
  private leaveParent: (() => void) | undefined;

  get x(): number {
    return this.placeX;
  }

  set x(x: number) {
    this.placeX = x;
    this.placed();
  }

  get y(): number {
    return this.placeY;
  }

  set y(y: number) {
    this.placeY = y;
    this.placed();
  }

  protected placed(): void {
    this.animal?.position.set(this.placeX, this.placeY);
  }

  /** Puts an animation in the place of the old one; at 0 it lies below what is in the group. */
  protected play(animal: A, parent: Container, at = parent.children.length): void {
    this.drop();
    this.animal = animal;
    parent.addChildAt(animal, Math.min(at, parent.children.length));
    this.placed();
    this.leaveClock = clock.onFrame((elapsed, now) =>
      this.update({ elapsedGameTime: elapsed, totalGameTime: now }),
    );
    if (parent === this.parent) return;
    this.leaveParent?.();
    this.leaveParent = own(parent, () => this.dispose());
    this.parent = parent;
  }

  update(time: GameTime): void {
    this.animal?.render(time);
  }

  /** Gives the animation back. */
  protected drop(): void {
    this.leaveClock?.();
    this.animal?.dispose();
    this.animal = null;
  }

  dispose(): void {
    this.drop();
    this.leaveParent?.();
    this.parent = undefined;
  }
}
