import { gd } from '#registry';
import { DirectionUtil } from '../DirectionUtil';
import type { Entity } from '../entity/Entity';
import type { Cell } from '../map/MapGrid';
import { canAttack } from '../relations';

/** Cells between two entities. */
export const distance = (a: Entity, b: Entity): number =>
  Math.max(
    Math.abs(a.gameObject.gridX - b.gameObject.gridX),
    Math.abs(a.gameObject.gridY - b.gameObject.gridY),
  );

/** The nearest in view that the hero may attack. */
export const nearestEnemy = <T extends Entity>(hero: Entity, entities: readonly T[]): T | undefined =>
  nearestKnownEnemy(
    hero,
    entities.filter(({ isAimable }) => isAimable),
  );

/** The same with those whom the server has told of beyond the screen's edge. */
export const nearestKnownEnemy = <T extends Entity>(hero: Entity, entities: readonly T[]): T | undefined =>
  nearest(hero, entities, (entity) => canAttack(hero, entity));

/** The nearest of those that fit. */
export function nearest<T extends Entity>(
  hero: Entity,
  entities: readonly T[],
  fits: (entity: T) => boolean,
): T | undefined {
  let best: T | undefined;
  let bestDistance = Infinity;
  for (const entity of entities) {
    const away = distance(hero, entity);
    if (away >= bestDistance || !fits(entity)) continue;
    best = entity;
    bestDistance = away;
  }
  return best;
}

/**
 * The cell from which to strike at close quarters. Fighters who stand beside each other can both be seen, so the sides
 * are worth a little way.
 */
export function placeBeside(hero: Entity, target: Entity): Cell {
  const { gridX, gridY } = target.gameObject;
  const { gridX: fromX, gridY: fromY } = hero.gameObject;
  let best: Cell = [gridX, gridY];
  let least = Infinity;
  for (let dir = 0; dir < 8; dir++) {
    const cell = DirectionUtil.addNode(gridX, gridY, dir);
    if (!gd.map.checkCanStand(...cell)) continue;
    const way = Math.max(Math.abs(cell[0] - fromX), Math.abs(cell[1] - fromY));
    const cost = way + (cell[0] === gridX ? 2 : 0) + (cell[1] === gridY ? 0 : 0.5);
    if (cost >= least) continue;
    best = cell;
    least = cost;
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
