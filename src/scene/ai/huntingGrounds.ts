import type { RowOf } from '#config/tables';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import type { Player } from '../entity/Player';
import type { Cell } from '../map/MapGrid';
import { taskPrey } from './taskPrey';

const ORDINARY = 1;
/** Levels by which monsters may be above the hero for him to go and look for them. */
const DARING = 2;
/** Levels by which they may be below him for him to learn much of them. */
const OUTGROWN = 10;
/** The same for him to learn nothing at all. */
const USELESS = 15;
/** Cells from which he sees that nobody is at home. */
const SIGHT = 5;
/** Milliseconds until he looks again where he has found nobody. */
const FORGETS_AFTER = 20_000;

type MonsterRow = RowOf<'monster'> | null | undefined;

export const isOrdinary = (monster: MonsterRow): boolean => monster?.type === ORDINARY && !monster.gather;
/** Where only bosses live, or nobody but who waits for him, the hero has come for them. */
const isHuntingMap = (): boolean =>
  !!cm.mongen[gd.map.curMapId]?.some(({ mid }) => isOrdinary(cm.monster[mid]));

const isInReach = (monster: MonsterRow): boolean =>
  isOrdinary(monster) && monster!.showLevel <= gd.player.level + DARING;
const isBelow = (monster: MonsterRow, levels: number): boolean =>
  !!monster && monster.showLevel <= gd.player.level - levels;
export const isOutgrown = (monster: MonsterRow): boolean => isBelow(monster, OUTGROWN);

/** Some who live on this map aren't so far below the hero. */
const hasBetter = (levels: number): boolean =>
  !!cm.mongen[gd.map.curMapId]?.some(({ mid }) => {
    const monster = cm.monster[mid];
    return isInReach(monster) && !isBelow(monster, levels);
  });

/** The hero would stay among them for little or nothing while others on this map still teach him more. */
export const isBeneath = (monster: MonsterRow): boolean =>
  isOrdinary(monster) && [OUTGROWN, USELESS].some((levels) => isBelow(monster, levels) && hasBetter(levels));

/** Until better ones are back the hero may as well fight it: he learns a little. */
export const isPastime = (monster: MonsterRow): boolean => isInReach(monster) && !isBelow(monster, USELESS);

/**
 * A monster that the hero goes to look for: on hunting grounds he leaves bosses and those far above him in peace, and those
 * far below him as long as there are others.
 */
export const isPrey = (monster: MonsterRow): boolean =>
  isHuntingMap() ? isInReach(monster) && !isBeneath(monster) : !!monster && !monster.gather;

/** Cells within which the hero belongs to a hunting ground. */
const GROUND = 24;

/** Whether the hero is where ordinary monsters of some kinds live. */
export const isAmong = ({ gameObject: { gridX, gridY } }: Player, kinds: readonly number[]): boolean =>
  !!cm.mongen[gd.map.curMapId]?.some(
    ({ x, y, mid }) =>
      kinds.includes(mid) &&
      isOrdinary(cm.monster[mid]) &&
      Math.max(Math.abs(x - gridX), Math.abs(y - gridY)) <= GROUND,
  );

/** Knows where the monsters of a map live, and where the hero has already looked for them. */
export class HuntingGrounds {
  private readonly visited = new Map<object, number>();

  private goal: object | undefined;

  forget(): void {
    this.visited.clear();
  }

  /** Something keeps him from getting there: he has yet to look. */
  turnBack(): void {
    if (this.goal) this.visited.delete(this.goal);
  }

  /** The nearest place where somebody may be. None means that it is best to wait here. */
  next({ gameObject: { gridX, gridY } }: Player): Cell | undefined {
    const all = cm.mongen[gd.map.curMapId] ?? [];
    const wanted = taskPrey();
    const ofTask = all.filter(({ mid }) => wanted.includes(mid));
    const homes = ofTask.length > 0 ? ofTask : all.filter(({ mid }) => isPrey(cm.monster[mid]));
    const away = ({ x, y }: { x: number; y: number }) => Math.max(Math.abs(x - gridX), Math.abs(y - gridY));
    for (const home of homes) if (away(home) <= SIGHT) this.visited.set(home, clock.now);
    const [next] = homes
      .filter((home) => clock.now - (this.visited.get(home) ?? -Infinity) >= FORGETS_AFTER)
      .sort((a, b) => away(a) - away(b));
    this.goal = next;
    if (!next) return undefined;
    this.visited.set(next, clock.now);
    return [next.x, next.y];
  }
}
