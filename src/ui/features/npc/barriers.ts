/** What the player lacks for something that NPCs offer; nothing when he may have it. Options tell it before the tap. */
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel, getOpenLevelConfig } from '#logic/conditions/openLevel';
import { getDiscontentCondition } from '#logic/conditions/show';
import { nameOf } from '#logic/items';
import { checkCostItems } from '#logic/items/costs';
import { itemCount } from '#logic/text/items';
import { type Joined, numberAt } from '#logic/text/joined';
import { cm, gd } from '#registry';
import type { NpcOption } from './OptionRow';

/** The kind of limit that counts entries by days. */
const A_DAY = 1;

/** A place, which may have words of its own for its condition. */
export function barrierOf(place: { condition: Joined; showText?: string } | undefined): string | undefined {
  const { condition = '', showText } = place ?? {};
  return checkCondition(condition) ? undefined : showText || getDiscontentCondition(condition);
}

/** What an entry to an instance takes, or how often the hero may still enter today; nothing where nobody counts. */
export function entryHint(instanceId: number): Pick<NpcOption, 'hint' | 'isOpen'> {
  const { limitTimes, groupId, needitems = '' } = cm.duplicate[instanceId] ?? {};
  const price = itemCount(needitems);
  if (price)
    return { hint: `要${price.count}个${nameOf(price.itemId)}`, isOpen: checkCostItems(needitems, true) };
  if (numberAt(limitTimes, 0) !== A_DAY || !groupId) return {};
  const left = gd.countData.getBaoZangDuplicateLeftCount(instanceId);
  return left > 0 ? { hint: `今天还能进${left}次` } : { hint: '今日次数已用完', isOpen: false };
}

export const windowBarrier = (window: number, page = 0): string | undefined =>
  checkOpenLevel(window, page) ? undefined : getOpenLevelConfig(window, page)?.tips;

export const guildBarrier = (): string | undefined => (gd.union.haveUnion ? undefined : '需要先加入行会');
