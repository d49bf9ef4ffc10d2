import { DirectionUtil } from '#scene/DirectionUtil';
import type { Fighter } from './Fighter';

/** Straight ahead first, then further and further to the sides. */
const TURNS = [0, 1, -1, 2, -2];
const [EAST, WEST] = [2, 6];

interface Cell {
  x: number;
  y: number;
}

/** Takes one step towards a cell, around others who stand in the way. Says whether there was room. */
export function stepTowards(fighter: Fighter, to: Cell, time: number): boolean {
  const dir = dirTo(to.x - fighter.x, to.y - fighter.y);
  return TURNS.some((turn) => step(fighter, (dir + turn + 8) % 8, time));
}

/** Takes one step from before or behind a neighbour to his side, or at least aside. Says whether there was room. */
export function stepBeside(fighter: Fighter, { y }: Cell, time: number): boolean {
  const ahead = Math.sign(y - fighter.y);
  return [EAST + ahead, WEST - ahead, EAST, WEST].some((way) => step(fighter, way, time));
}

function step(fighter: Fighter, way: number, time: number): boolean {
  const { place, x, y } = fighter;
  const [nextX, nextY] = DirectionUtil.addNode(x, y, way);
  if (!place?.grid.canStep(x, y, way) || !place.isFree(nextX, nextY)) return false;
  fighter.walk(nextX, nextY, time);
  return true;
}

/** The direction of the neighbour that lies nearest to the way, in cells and not as it looks on the screen. */
function dirTo(dx: number, dy: number): number {
  const angle = Math.atan2(dx, -dy);
  return (Math.round((angle * 4) / Math.PI) + 8) % 8;
}
