import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import type { BossKind } from '#data/boss/bossLists';
import { checkCondition, splitCondition } from '#logic/conditions/check';
import { getConditionListShow, getConditionShow } from '#logic/conditions/show';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { challenge } from '#logic/links';
import { quickGetItem } from '#logic/items/quickGet';
import { itemCounts } from '#logic/text/items';
import { entries, fields, type Joined, numberAt, numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';
import type { Boss, Way } from './Boss';

/** It opens the ways to get it, in place of a word that it is missing. */
const PASS = 1104001;

/** The first thing that a condition asks, and whether the hero has it. */
export function needOf(condition: Joined): Boss['need'] {
  const [id = ''] = fields(splitCondition(condition)?.[0]?.[0]);
  return cm.conditions[id] && { text: getConditionShow(id), met: checkCondition(id) };
}

/** Of gear for a career, bosses leave only what suits the hero. */
function suitsHero(itemId: number): boolean {
  const career = cm.item[itemId]?.[ItemColumn.career];
  return !career || career === gd.player.career;
}

/** What a boss may leave: items of which nobody knows how many. */
export const dropCells = (items: Joined, mark = 0): GridData[] =>
  numbers(items)
    .filter(suitsHero)
    .map((itemId) => Object.assign(GridFactory.createItemGridVo(itemId, null, 0), { times: mark }));

function goBy(deliverId: number, boss: number): void {
  const { condition = '' } = cm.deliver[deliverId] ?? {};
  const asksForPass = entries(condition).some(
    (id) => numberAt(cm.conditions[numberAt(id, 0)]?.conditionParam, 0) === PASS,
  );
  if (asksForPass && !checkCondition(condition)) quickGetItem(PASS);
  else challenge(deliverId, boss);
}

/** An open way says what it takes, a closed one what is missing: its level isn't that of the boss. */
function noteOf({ cost, condition, showText }: NonNullable<RowOf<'deliver'>>, isOpen: boolean): string {
  if (!isOpen) return showText || getConditionListShow(condition);
  return itemCounts(cost)
    .map(({ itemId, count }) => `${nameOf(itemId)}×${count}`)
    .join('、');
}

/** The ways to a kind of boss, those that are open first. */
export function waysOf({ type, deliver, mapid, showid }: BossKind): Way[] {
  const maps = numbers(mapid);
  const ways = numbers(deliver).flatMap((deliverId, i): Way[] => {
    const row = cm.deliver[deliverId];
    if (!row || !checkCondition(row.showCondition)) return [];
    const { count = 0, sumCount = 0 } = gd.xuanShang.mapMonsterNum[type]?.[maps[i] ?? 0] ?? {};
    const isOpen = checkCondition(row.condition);
    const run = () => goBy(deliverId, numberAt(showid, 0));
    return [
      {
        caption: row.showName,
        note: noteOf(row, isOpen),
        living: `${count}/${sumCount}`,
        isOpen,
        run,
      },
    ];
  });
  return [...ways.filter(({ isOpen }) => isOpen), ...ways.filter(({ isOpen }) => !isOpen)];
}

/** The second at which it returns to its own maps; none while it lies dead and nobody has told. */
function returnOf({ mapid }: BossKind, monster: number, living: number | undefined): number | undefined {
  const { mapReturns, mapMonster1Time } = gd.xuanShang;
  const here = numbers(mapid).flatMap((mapId) => mapReturns[mapId]?.[monster] ?? []);
  const told = here.length > 0 ? Math.min(...here) : mapMonster1Time[monster]?.reliveTime;
  return !told && living === 0 ? undefined : (told ?? 0);
}

/** A kind of boss as pages show it; spread it to change one thing. */
export function bossOf(row: BossKind): Boss {
  const { type, showid, typeName, showReward, mark, conditionTab } = row;
  const monster = numberAt(showid, 0);
  const { liveCount, totalCount } = gd.xuanShang.allNumData[type] ?? {};
  return {
    key: type,
    name: cm.monster[monster]?.name ?? typeName,
    monster,
    living: liveCount === undefined ? undefined : `${liveCount}/${totalCount}`,
    returns: returnOf(row, monster, liveCount),
    need: needOf(conditionTab),
    pinned: gd.xuanShang.shoulingtoparr.includes(type),
    drops: () => dropCells(showReward, mark),
  };
}
