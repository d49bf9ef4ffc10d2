import type { Container } from 'pixi.js';
import type { RowOf } from '#config/tables';
import { CallBack0 } from '#logic/CallBack';
import { Part } from '../animation/Part';
import { SingleAnimationPlayer } from '../animation/SingleAnimationPlayer';
import type { GameTime } from '../GameTime';

/** How an effect is drawn: columns of the table `effect`. */
export type EffectLook = Pick<RowOf<'effect'>, 'model' | 'show' | 'blendmode' | 'action' | 'dir'>;

/** An effect that plays on the map or on a figure; it ends by itself when its passes are over. */
export class NormalEffect {
  readonly player = SingleAnimationPlayer.create();
  isEnded = false;

  constructor(row: EffectLook, parent: Container, count: number) {
    const { player } = this;
    player.playMaxCount = count;
    player.scale.set((row.show || 100) / 100);
    if (row.blendmode === 'add') player.blendMode = 'add';
    player.endHandler = new CallBack0(this.dispose, this);
    player.addType(Part.SINGLE, row.model);
    player.setAction(row.action || 1, row.dir, true);
    player.addToParent(parent);
  }

  update(time: GameTime): void {
    this.player.render(time);
  }

  dispose(): void {
    if (this.isEnded) return;
    this.isEnded = true;
    this.player.dispose();
  }
}
