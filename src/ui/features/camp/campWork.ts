import { campPart } from '#logic/guild/camp';
import { toNumber } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { deliverToFindNpc } from '#logic/maps/travel';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { cm, gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';

type Work = NonNullable<ReturnType<typeof gd.zhenying.getZhenYingBanZhaunCfg>>;

const [REPLACE, WORKING] = [869, 872];

/** What a kind of work for the camp is called, and where its rows stand. */
export interface WorkKind {
  kind: 2 | 4;
  /** Rows of `lang`: what it is, and who takes what it brings. */
  words: number;
  info: number;
  /** Rows of `global`: its items and rewards by quality, the best first, and where it is done. */
  items: number;
  rewards: number;
  places: number;
  /** The item that needs no replacing. */
  best: number;
  /** The gift that makes the best one free. */
  gift: number;
  title: string;
  go: string;
  begin: string;
  get: string;
  grades: readonly string[];
}

const copying: WorkKind = {
  kind: 2,
  words: 2796,
  info: 3347,
  items: 43200,
  rewards: 43201,
  places: 43204,
  best: 20009356,
  gift: 3,
  title: '拓印天书',
  go: '前往拓印',
  begin: '开始拓印',
  get: '获得天书',
  grades: ['天阶奖励', '地阶奖励', '玄阶奖励', '黄阶奖励'],
};

const spying: WorkKind = {
  kind: 4,
  words: 2797,
  info: 3346,
  items: 43202,
  rewards: 43203,
  places: 43205,
  best: 20009360,
  gift: 2,
  title: '刺探军情',
  go: '前往刺探',
  begin: '开始刺探',
  get: '获得红色情报',
  grades: ['红色情报奖励', '金色情报奖励', '蓝色情报奖励', '白色情报奖励'],
};

/** The views of the work window: 1 and 3 away from the place, 2 and 4 at it. */
export const workOf = (view: number): WorkKind => (view > 2 ? spying : copying);
export const isAtPlace = (view: number): boolean => view % 2 === 0;

/** The hero has bought the gift that makes the best item free. */
export const isPrivileged = ({ gift }: WorkKind): boolean =>
  (gd.zhenying.zhenYingGiftInfo ?? []).some(({ key }) => key === gift);

const isUsedUp = ({ kind }: WorkKind, { limit }: Work): boolean =>
  (kind === spying.kind ? gd.zhenying.ctCount : gd.zhenying.bzCount) >= limit;

/** Why the work can't be done now. */
function refusal(work: WorkKind, row: Work): string | undefined {
  if (isUsedUp(work, row)) return '今日完成次数已达上限';
  if (gd.bag.getCount(work.best, true) > 0) return '当前已是最高品质，无需替换';
  const isResting = serverNow() <= gd.zhenying.restsUntil(work.kind);
  return isResting ? '正在冷却中，请等待冷却时间结束' : undefined;
}

/** Works, or pays for the best item at once. What is held already is replaced only when the player agrees. */
export function doWork(work: WorkKind, row: Work, isPaid: boolean): void {
  const refused = refusal(work, row);
  if (refused) return ncm.err(refused);
  const held = gd.zhenying.checkBagItemByType(work.kind);
  if (held) uim.show(REPLACE, new UIData({ held, row, isPaid }));
  else begin(row, isPaid);
}

export function begin(row: Work, isPaid: boolean): void {
  if (isPaid) ZhenyingModel.ins().send9(row.id);
  else if (uim.getUI(WORKING)) ncm.err('手头的活还没做完');
  else uim.show(WORKING, new UIData(row));
}

/** To the place of the work in the player's camp. Says whether he is on his way. */
export function goToWork(work: WorkKind, row: Work): boolean {
  if (isUsedUp(work, row)) {
    ncm.err('今日完成次数已达上限');
    return false;
  }
  return deliverToFindNpc(toNumber(campPart(cm.global[work.places]?.value)), true);
}

export type { Work };
