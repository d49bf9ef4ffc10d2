import { openPay } from '#logic/host/pay';
import { cm, gd, type WindowArgs } from '#registry';

/** Windows that the review build does not open. */
export const REVIEW_CLOSED = [520, 550, 536, 614, 711, 808, 591, 237];

const RECHARGE_CHECK = 599;

/** Numbers that stand for no window but for something to do. Does it. */
export function hasOwnRule(id: number): boolean {
  if (id !== RECHARGE_CHECK) return false;
  openPay();
  return true;
}

/** Growth windows that must not change a fighter while the kings fight. */
const CLOSED_IN_KINGS_BATTLE = [241, 296, 589];

export const isForbiddenHere = (id: number): boolean =>
  CLOSED_IN_KINGS_BATTLE.includes(id) && gd.honourbattle.isWzzbMap;

/** The own character and another player's share a place: one closes for the other. */
export const closesFor: Readonly<Record<number, number>> = { 501: 609, 609: 501 };

const CAMP_WORK = 801;
const CAMP_HAND_IN = 871;
/** The kind of work that a view of the camp's window shows, and who takes what it brought. */
const campWork: Readonly<Record<number, { kind: number; takers: readonly number[] }>> = {
  1: { kind: 2, takers: [435, 436] },
  3: { kind: 4, takers: [444, 445] },
};

/** The window that opens for an id: what was brought for a camp is handed in first. */
export function windowFor(id: number, { args }: WindowArgs): number {
  const work = id === CAMP_WORK ? campWork[Number(args[0]) || 1] : undefined;
  if (!work) return id;
  const { taskType = 0 } = gd.zhenying.getZhenYingBanZhaunCfg(work.kind) ?? {};
  const taker = cm.task[gd.task.dailyTaskDic[taskType]?.id ?? 0]?.tnpc ?? 0;
  return work.takers.includes(taker) ? CAMP_HAND_IN : id;
}
