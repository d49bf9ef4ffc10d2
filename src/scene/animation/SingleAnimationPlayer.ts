/*
 * Keeps used one-sheet players in a static pool, so `create` may hand out an object that `keep`
 * has put back before.
 */
import type { Container } from 'pixi.js';
import { Pool } from '#platform/services/Pool';
import { AnimationPlayer } from './AnimationPlayer';

/** An animation from one sheet: effects, windows' decorations. Pooled: `create` and `dispose`. */
export class SingleAnimationPlayer extends AnimationPlayer {
  private static readonly singles = new Pool(() => new SingleAnimationPlayer());

  static override create(): SingleAnimationPlayer {
    return SingleAnimationPlayer.singles.pop();
  }

  /**
   * Without an index it goes on top of the children already there.
   */
  addToParent(parent: Container, index = parent.children.length): void {
    parent.addChildAt(this, index);
  }

  protected override keep(): void {
    SingleAnimationPlayer.singles.push(this);
  }
}
