import type { Container } from 'pixi.js';
import { cm } from '#registry';
import { Part } from '#scene/animation/Part';
import { SingleAnimationPlayer } from '#scene/animation/SingleAnimationPlayer';
import { DirectionType } from '#scene/DirectionType';
import { Preview } from './Preview';

/** A monster in a window, seen from the side unless told: a beast that looks at the player is all head. */
export class UIMonsterAnimation extends Preview<SingleAnimationPlayer> {
  /** Without a scale the monster's own counts. */
  init(parent: Container, monsterId: number, action = 1, dir?: number, scale?: number): void {
    const row = cm.monster[monsterId];
    if (row) this.init1(parent, row.model, action, dir, scale ?? (row.scale || 100) / 100);
  }

  /** By its model. */
  init1(
    parent: Container,
    model: number,
    action = 1,
    dir: number = DirectionType.DOWN_RIGHT,
    scale = 1,
  ): void {
    const animal = SingleAnimationPlayer.create();
    animal.inUI = true;
    animal.addType(Part.SINGLE, model);
    animal.setAction(action, dir, true);
    animal.scale.set(scale);
    this.play(animal, parent);
  }
}
