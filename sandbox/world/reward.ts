import type { Cell } from '#scene/map/MapGrid';
import { Drop } from './Drop';
import { foundPiece, isGear } from './finds';
import { happened } from './happenings';
import type { Hero } from './Hero';
import { loot } from './loot';
import type { Monster } from './Monster';

/** Levels below his own at which monsters teach a hero less, and nothing any more. */
const Beneath = { LESS: 3, NOTHING: 15 } as const;

/** Who has struck the monster, too, or is in his team, learns half as much if he is as near as this. */
const Together = { CELLS: 20, SHARE: 0.5 } as const;

/** The experience that a monster is worth to a hero. */
export function lessonOf(hero: Hero, { row, level }: Monster): number {
  const gap = hero.level - level;
  const share = Math.min(1, Math.max(0, (Beneath.NOTHING - gap) / (Beneath.NOTHING - Beneath.LESS)));
  return row.exp * share;
}

const teach = (hero: Hero, monster: Monster, part = 1): void =>
  hero.learn(Math.ceil(lessonOf(hero, monster) * part * (1 + hero.buffed('teaches'))));

/** What a hero gets for a monster: experience at once, the rest lies around the corpse. */
export function reward(hero: Hero, monster: Monster): void {
  const { place } = monster;
  teach(hero, monster);
  for (const one of place!.heroes()) {
    const isMate = monster.hunters.has(one) || (!!hero.team && one.team === hero.team);
    if (one === hero || !isMate || one.distance(monster) > Together.CELLS) continue;
    teach(one, monster, Together.SHARE);
    happened('helped', one, monster);
  }
  for (const [itemId, count] of loot(hero, monster)) {
    if (monster.isPlant) {
      hero.gain(itemId, count);
      continue;
    }
    const [column, line] = landing(hero, monster);
    const piece = isGear(itemId) ? foundPiece(hero, monster, itemId) : undefined;
    place!.add(new Drop(itemId, count, hero, monster, piece), column, line);
    happened('dropped', hero, monster, itemId);
  }
  happened('killed', hero, monster);
}

/** Things fall into a square of so many cells a side, whose cells are tried in steps. */
const [SIDE, STEP] = [5, 7];
/** Cells that a name takes on both sides. */
const NAME = 2;

/** Where a thing falls round the corpse: if there is room, its name covers no other. */
function landing({ world }: Hero, { place, x, y }: Monster): Cell {
  const lying = [...place!.things].filter((thing) => thing instanceof Drop);
  const gap = ([column, line]: Cell): number =>
    Math.min(NAME + 1, ...lying.map((drop) => (drop.y === line ? Math.abs(drop.x - column) : NAME + 1)));
  const first = world.whole(0, SIDE * SIDE - 1);
  let best: Cell = [x, y];
  for (let i = 0; i < SIDE * SIDE && (i === 0 || gap(best) <= NAME); i++) {
    const at = (first + i * STEP) % (SIDE * SIDE);
    const wanted: Cell = [x + (at % SIDE) - 2, y + Math.floor(at / SIDE) - 2];
    const cell = place!.grid.nearestReachable([x, y], wanted, 2) ?? [x, y];
    if (i === 0 || gap(cell) > gap(best)) best = cell;
  }
  return best;
}
