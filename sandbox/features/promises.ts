/** What pages and panels say that the bosses of special maps leave, besides what their boxes and lists hold. */
import { entries, numbers } from '#logic/text/joined';
import { itemCounts } from '#logic/text/items';
import { content } from '../content';
import { missing } from '../world/conditions';
import { boxOf, leavesMore } from '../world/loot';
import type { Monster } from '../world/Monster';
import { runs } from './activities/running';

/** How often each of the things that a boss may leave is there. */
const LUCK = 0.4;

type Finds = [itemId: number, count: number][];

const toFinds = (list: string): Finds => itemCounts(list).map(({ itemId, count }) => [itemId, count]);

/** What the bosses of the wild zones always leave: twice as much when they were awakened. */
const sure = ({ monsterId, place }: Monster): Finds =>
  Object.values(content.tables.honghuangconfig)
    .filter(
      ({ boss, awakeBoss, mapCfgId }) => [boss, awakeBoss].includes(monsterId) && mapCfgId === place?.id,
    )
    .flatMap(({ gift, awakeBoss }) => {
      const times = monsterId === awakeBoss ? 2 : 1;
      return toFinds(gift).map(([itemId, count]): Finds[number] => [itemId, count * times]);
    });

/** What a spirit of the secret realms leaves: some of it always. */
const SURE = 1;
const ofSpirit = ({ monsterId }: Monster, isSure: boolean): Finds =>
  entries(content.tables.xianlingmijing[monsterId]?.gift)
    .map((entry) => numbers(entry))
    .filter(([, , mark]) => (mark === SURE) === isSure)
    .map(([itemId = 0, count = 0]) => [itemId, count]);

leavesMore(({ world }, boss) => {
  if (!boss.isBoss) return [];
  const own = boxOf(boss).map(([itemId]) => itemId);
  const likely = ofSpirit(boss, false).filter(() => world.chance(LUCK));
  return [...sure(boss), ...ofSpirit(boss, true), ...likely].filter(([itemId]) => !own.includes(itemId));
});

/** Ingots, and bound ones. The further somebody has come, the more of them bosses leave, in hundredths of a percent. */
const INGOTS: readonly number[] = [20, 41];
const WHOLE = 10_000;
leavesMore((hero, boss) => {
  const rates = Object.entries(content.tables.wuxianboss)
    .filter(([activityId]) => runs(hero, Number(activityId)))
    .map(([, levels]) => levels.findLast(({ conditions }) => !missing(hero, conditions))?.rate ?? 0);
  const rate = Math.max(0, ...rates);
  if (!boss.isBoss || rate === 0) return [];
  return boxOf(boss).flatMap(
    ([itemId = 0, count = 1]): Finds =>
      INGOTS.includes(itemId) ? [[itemId, Math.ceil((count * rate) / WHOLE)]] : [],
  );
});
