/*
 * Shows a map event as an effect with an optional name line. redraw() rebuilds both from the
 * record, and clear() drops only the effect, because Entity.dispose() empties the name block
 * itself.
 */
import type { NormalEffect } from '../effect/NormalEffect';
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import { EntityKind } from '../EntityKind';
import { EventObject } from '../record/EventObject';
import { Entity, type EntityKeeper } from './Entity';

/** A map event: an effect with a name that stands on the map until the server takes it away. */
export class EventEntity extends Entity {
  private effect: NormalEffect | null = null;

  constructor(keeper: EntityKeeper) {
    super(keeper);
    this.layer = EntityKind.NPC;
  }

  override redraw(): void {
    const event = this.gameObject;
    if (!(event instanceof EventObject)) return;
    // A newer record of the same event comes through here too; without this, two effects would
    // stand on one spot.
    this.effect?.dispose();
    this.effect = event.effectId
      ? SceneEffectManager.Instance.addEffect(event.effectId, this, 0, 0, EffectLayer.ABOVE, -1)
      : null;
    this._entityInfo.height = 60;
    this._entityInfo.showLines(event.name ? [{ text: event.name, colour: 0xffe9a8 }] : []);
  }

  protected override clear(): void {
    this.effect?.dispose();
    this.effect = null;
  }
}
