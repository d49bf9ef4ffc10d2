/*
 * Moves an effect from the bullet record's grid cell to its target cell and takes the entity out
 * of the scene once the walk is over. redraw() loads the flight from the record, update() advances
 * it by the elapsed time and copies its position to the view, and land() plays the end effect
 * before removal.
 */
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import type { NormalEffect } from '../effect/NormalEffect';
import { EntityKind } from '../EntityKind';
import { BulletObject } from '../record/BulletObject';
import { Entity, type EntityKeeper } from './Entity';
import { emIns } from '#registry';
import type { GameTime } from '../GameTime';
import { cellX, cellY, Walk } from './Walk';

/** Something that flies over the map by the server's will and is gone where it lands. */
export class Bullet extends Entity {
  private readonly flight = new Walk();
  private effect: NormalEffect | null = null;

  constructor(keeper: EntityKeeper) {
    super(keeper);
    this.layer = EntityKind.BULLET;
  }

  override redraw(): void {
    const bullet = this.gameObject;
    if (!(bullet instanceof BulletObject)) return;
    this.effect?.dispose();
    this.effect = bullet.config
      ? SceneEffectManager.Instance.addEffect(bullet.config.effect, this, 0, 0, EffectLayer.ABOVE, -1)
      : null;
    this.flight.stop(cellX(bullet.gridX), cellY(bullet.gridY));
    // A time of 0 becomes 1, so the leg has a positive duration.
    this.flight.add(cellX(bullet.toX), cellY(bullet.toY), Math.max(1, bullet.time));
  }

  override update(time: GameTime): void {
    this.flight.advance(time.elapsedGameTime);
    this.setPixelPosition(this.flight.x, this.flight.y);
    if (!this.flight.isWalking) this.land();
  }

  protected override clear(): void {
    this.effect?.dispose();
    this.effect = null;
  }

  private land(): void {
    const bullet = this.gameObject;
    if (bullet instanceof BulletObject && bullet.config?.endEffect) {
      // Placed by map coordinates with no host entity, since the bullet itself is removed next.
      SceneEffectManager.Instance.addEffect(bullet.config.endEffect, null, this.x, this.y);
    }
    emIns.removeEntity(this.uid);
  }
}
