import type { Cell } from '#scene/map/MapGrid';
import { Drop } from './Drop';
import { foundPiece, isGear } from './finds';
import { happened } from './happenings';
import type { Hero } from './Hero';
import { loot } from './loot';
import type { Monster } from './Monster';

/** Levels below his own at which monsters teach a hero less, and nothing any more. */
const Beneath = { LESS: 3, NOTHING: 15 } as const;

/** Members of his team who are as near as this learn half as much. */
const Together = { CELLS: 20, SHARE: 0.5 } as const;

function teach(hero: Hero, { row, level }: Monster, part = 1): void {
  const gap = hero.level - level;
  const share = Math.min(1, Math.max(0, (Beneath.NOTHING - gap) / (Beneath.NOTHING - Beneath.LESS)));
  hero.learn(Math.ceil(row.exp * share * part * (1 + hero.buffed('teaches'))));
}

/** What a hero gets for a monster: experience at once, the rest lies around the corpse. */
export function reward(hero: Hero, monster: Monster): void {
  const { place } = monster;
  teach(hero, monster);
  for (const mate of hero.team?.members ?? [])
    if (mate !== hero && mate.place === place && mate.distance(monster) <= Together.CELLS)
      teach(mate, monster, Together.SHARE);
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

/** Cells that a name takes on both sides, and how often another place is tried. */
const [NAME, TRIES] = [2, 12];

/** Where a thing falls round the corpse: if there is room, its name covers no other. */
function landing({ world }: Hero, { place, x, y }: Monster): Cell {
  const lying = [...place!.things].filter((thing) => thing instanceof Drop);
  let cell: Cell = [x, y];
  for (let i = 0; i < TRIES; i++) {
    const [toX, toY] = [x + world.whole(-2, 2), y + world.whole(-2, 2)];
    cell = place!.grid.nearestReachable([x, y], [toX, toY], 2) ?? [x, y];
    if (!lying.some((drop) => drop.y === cell[1] && Math.abs(drop.x - cell[0]) <= NAME)) break;
  }
  return cell;
}
