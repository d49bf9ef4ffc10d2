/** Of several ways the one that a sensible player would take. */
import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { checkCostItems1 } from '../items/costs';
import { inOrder } from '../rows';
import { lists, numbers } from '../text/joined';
import { secondsLeft } from '../time/server';
import { rewardsLeft } from './bossRewards';
import { soughtAt } from './bosses';
import { mapOfWay } from './travel';

/** Whether a boss lives on a map, as far as the server has told. */
function livesOn(mapId: number, boss: number): boolean {
  const returns = gd.xuanShang.mapReturns[mapId]?.[boss];
  if (returns !== undefined) return secondsLeft(returns) <= 0;
  const counts = Object.entries(gd.xuanShang.mapMonsterNum).find(
    ([kind, byMap]) => lists(cm.bossTiaoZhan[Number(kind)]?.showid, boss) && byMap[mapId],
  );
  return counts?.[1][mapId]?.count !== 0;
}

/** How much speaks for a way: that it is open, then that its boss lives, then that he leaves something, then that it costs nothing. */
function worthOf(deliverId: number, boss: number): number {
  const { condition, showCondition, cost } = cm.deliver[deliverId] ?? {};
  const mapId = mapOfWay(deliverId) ?? 0;
  const isFree = !cost || mapId === gd.map.curMapId;
  const isOpen =
    deliverId in cm.deliver &&
    checkCondition(showCondition) &&
    checkCondition(condition) &&
    !gd.honghuang.isRealmClosed(mapId) &&
    (isFree || checkCostItems1(cost));
  const leaves = (rewardsLeft(mapId, boss) ?? 1) > 0;
  return 8 * Number(isOpen) + 4 * Number(livesOn(mapId, boss)) + 2 * Number(leaves) + Number(isFree);
}

/** The best of some rows of `deliver`: several where they are as good as each other. */
export function bestWays(ways: readonly number[], boss?: number): number[] {
  if (ways.length < 2) return [...ways];
  const worths = ways.map((way) => worthOf(way, boss ?? soughtAt(way)));
  const best = Math.max(...worths);
  return ways.filter((_, i) => worths[i] === best);
}

/** All ways to a boss that the lists of bosses know. */
export const waysTo = (boss: number): number[] => [
  ...new Set(
    inOrder(cm.bossTiaoZhan)
      .filter(({ showid }) => lists(showid, boss))
      .flatMap(({ deliver }) => numbers(deliver)),
  ),
];
