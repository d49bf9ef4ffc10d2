import type { Entity } from '../entity/Entity';
import { canAttack } from '../relations';

/** Cells between two entities. */
export const distance = (a: Entity, b: Entity): number =>
  Math.max(
    Math.abs(a.gameObject.gridX - b.gameObject.gridX),
    Math.abs(a.gameObject.gridY - b.gameObject.gridY),
  );

/** The nearest in view that the hero may attack. */
export function nearestEnemy<T extends Entity>(hero: Entity, entities: readonly T[]): T | undefined {
  let best: T | undefined;
  let bestDistance = Infinity;
  for (const entity of entities) {
    const away = distance(hero, entity);
    if (away >= bestDistance || !entity.inView || !canAttack(hero, entity)) continue;
    best = entity;
    bestDistance = away;
  }
  return best;
}

/** Goes through the enemies by distance; nobody comes twice until all have had their turn. */
export class TabOrder {
  private readonly taken = new Set<string>();

  next<T extends Entity>(hero: Entity, entities: readonly T[]): T | undefined {
    const next = nearestEnemy(
      hero,
      entities.filter(({ uid }) => !this.taken.has(uid)),
    );
    if (next) this.taken.add(next.uid);
    else if (this.taken.size > 0) {
      this.taken.clear();
      return this.next(hero, entities);
    }
    return next;
  }
}
