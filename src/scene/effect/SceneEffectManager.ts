import { Capability } from '#logic/Capability';
import { isMiniGame } from '#logic/windows';
import { cm } from '#registry';
import { CacheManager } from '../animation/CacheManager';
import { DirectionType } from '../DirectionType';
import type { Entity } from '../entity/Entity';
import type { GameTime } from '../GameTime';
import { Layer, sceneLayers } from '../SceneLayers';
import { type EffectLook, NormalEffect } from './NormalEffect';

/** Where an effect lies. */
export const EffectLayer = { BELOW: 1, ABOVE: 2 } as const;

/** Bytes of animations in memory above which a phone goes without the effects that it can spare. */
const USUAL_LIMIT = 104_857_600;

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
    return this.add(row, entity, x + row.x, y + row.y, layer, count);
  }

  /** The same with an animation sheet that has no row: rings and footprints that players wear. */
  addModel(model: number, entity: Entity | null, x: number, y: number, count: number): NormalEffect {
    const look = { model, show: 0, blendmode: '', action: 0, dir: DirectionType.DOWN };
    return this.add(look, entity, x, y, EffectLayer.BELOW, count);
  }

  private add(
    look: EffectLook,
    entity: Entity | null,
    x: number,
    y: number,
    layer: number,
    count: number,
  ): NormalEffect {
    const isBelow = layer === EffectLayer.BELOW;
    const parent = entity?.view ?? sceneLayers.getLayer(isBelow ? Layer.GROUND_EFFECTS : Layer.EFFECTS);
    const effect = new NormalEffect(look, parent, count);
    effect.player.position.set(x, y);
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
    const limit = isMiniGame() ? Capability.ActionLoadSlow : USUAL_LIMIT;
    return Capability.mobileUI && (Capability.onBack || CacheManager.Instance.cacheSize > limit);
  }
}
