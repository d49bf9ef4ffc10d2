import type { Container } from 'pixi.js';
import type { RowOf } from '#config/tables';
import { CallBack0 } from '#logic/CallBack';
import { clock } from '#platform/services/Clock';
import { cm } from '#registry';
import { Part } from '#scene/animation/Part';
import { SingleAnimationPlayer } from '#scene/animation/SingleAnimationPlayer';
import { DirectionType } from '#scene/DirectionType';
import { Preview } from './Preview';

/** An effect in a window: a row of the effect table, or a model. */
export class UISceneEffectAnimation extends Preview<SingleAnimationPlayer> {
  /** The row that plays. */
  config: RowOf<'effect'> | undefined;
  /** False: it stays after its end, until its owner disposes it. */
  enabled = true;

  /** Plays a row of `effect`. Without a scale in percent the row's counts; -1 passes loop; at 1 it lies on top. */
  init(parent: Container, effectId: number, percent = 0, dir?: number, count = -1, onTop = 1): void {
    const row = cm.effect[effectId];
    if (!row) {
      console.error(`effect配置中没有${effectId}`);
      return;
    }
    this.config = row;
    const animal = this.make(row.model, (percent || row.show || 100) / 100);
    animal.playMaxCount = count;
    if (row.blendmode === 'add') animal.blendMode = 'add';
    animal.setAction(row.action || 1, dir ?? row.dir, true);
    this.play(animal, parent, onTop === 1 ? undefined : 0);
  }

  /** Loops a model. */
  init1(parent: Container, model: number, action = 1, dir: number = DirectionType.DOWN, percent = 100): void {
    const animal = this.make(model, percent / 100);
    animal.setAction(action, dir, true);
    this.play(animal, parent);
  }

  private make(model: number, scale: number): SingleAnimationPlayer {
    const animal = SingleAnimationPlayer.create();
    animal.inUI = true;
    animal.addType(Part.SINGLE, model);
    animal.endHandler = new CallBack0(this.die, this);
    animal.scale.set(scale);
    return animal;
  }

  /** The end of the animation: it goes with the next frame. */
  die(): void {
    if (!this.enabled) return;
    this.enabled = false;
    clock.after(0, () => this.dispose());
  }
}
