import { Capability } from '#logic/Capability';
import { cm } from '#registry';
import { CacheManager } from '../animation/CacheManager';
import type { Entity } from '../entity/Entity';
import type { GameTime } from '../GameTime';
import { Layer, sceneLayers } from '../SceneLayers';
import { NormalEffect } from './NormalEffect';

/** Where an effect lies. */
export const EffectLayer = { BELOW: 1, ABOVE: 2 } as const;

/** The effects on the ground and on figures. */
export class SceneEffectManager {
  static readonly Instance = new SceneEffectManager();
  private effects: NormalEffect[] = [];
  private readonly missing = new Set<number>();

  /**
   * Plays a row of the table `effect` at a point of the map, or at a point of an entity, with which it then moves.
   * `count` -1 plays it until it is disposed of. One that may be dropped is not even begun on a phone that is short of
   * memory.
   */
  addEffect(
    effectId: number,
    entity: Entity | null,
    x: number,
    y: number,
    layer: number = EffectLayer.ABOVE,
    count = 1,
    mayDrop = false,
  ): NormalEffect | null {
    const row = cm.effect[effectId];
    if (!row) {
      if (!this.missing.has(effectId)) console.error(`effect配置中没有${effectId}`);
      this.missing.add(effectId);
      return null;
    }
    if (mayDrop && this.isShort()) return null;
    const isBelow = layer === EffectLayer.BELOW;
    const parent = entity?.view ?? sceneLayers.getLayer(isBelow ? Layer.GROUND_EFFECTS : Layer.EFFECTS);
    const effect = new NormalEffect(row, parent, count);
    effect.player.position.set(x + row.x, y + row.y);
    if (entity && isBelow) parent.setChildIndex(effect.player, 0);
    this.effects.push(effect);
    return effect;
  }

  update(time: GameTime): void {
    let ended = false;
    for (const effect of this.effects) {
      effect.update(time);
      ended ||= effect.isEnded;
    }
    if (ended) this.effects = this.effects.filter((effect) => !effect.isEnded);
  }

  /** Ends everything: the map is left. */
  clear(): void {
    for (const effect of this.effects.splice(0)) effect.dispose();
  }

  private isShort(): boolean {
    return (
      Capability.mobileUI &&
      (Capability.onBack || CacheManager.Instance.cacheSize > Capability.ActionLoadSlow)
    );
  }
}
