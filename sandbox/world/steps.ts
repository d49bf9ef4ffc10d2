import { DirectionUtil } from '#scene/DirectionUtil';
import type { Fighter } from './Fighter';

/** Straight ahead first, then further and further to the sides. */
const TURNS = [0, 1, -1, 2, -2];

interface Cell {
  x: number;
  y: number;
}

/** Takes one step towards a cell, around others who stand in the way. Says whether there was room. */
export function stepTowards(fighter: Fighter, to: Cell, time: number): boolean {
  const { place, x, y } = fighter;
  if (!place) return false;
  const dir = dirTo(to.x - x, to.y - y);
  for (const turn of TURNS) {
    const way = (dir + turn + 8) % 8;
    const [nextX, nextY] = DirectionUtil.addNode(x, y, way);
    if (!place.grid.canStep(x, y, way) || !place.isFree(nextX, nextY)) continue;
    fighter.walk(nextX, nextY, time);
    return true;
  }
  return false;
}

/** The direction of the neighbour that lies nearest to the way, in cells and not as it looks on the screen. */
function dirTo(dx: number, dy: number): number {
  const angle = Math.atan2(dx, -dy);
  return (Math.round((angle * 4) / Math.PI) + 8) % 8;
}
