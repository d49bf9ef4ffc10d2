import { cm, gd } from '#registry';
import { isFlagRewardWaiting } from './flagCapture';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';

/** The rows that pay for slain heroes, in the tables of either battle. */
const SLAIN = { heavens: 2, hell: 3 } as const;

interface Slaying {
  killCount: number;
  reward: readonly number[];
}

function isPaid(
  rows: Readonly<Record<number, { id: number; param: number }>> | undefined,
  { killCount, reward }: Slaying = { killCount: 0, reward: [] },
): boolean {
  return Object.values(rows ?? {}).some(({ id, param }) => killCount >= param && !reward.includes(id));
}

/** The kinds of battles whose second tab has rewards for the hero's own deeds. */
const rewards: Readonly<Record<number, (() => boolean) | undefined>> = {
  [Kind.kuafuduoqi]: isFlagRewardWaiting,
  [Kind.jiutian]: () => isPaid(cm.jiutian[SLAIN.heavens], gd.jiutian.jiuTianInfo),
  [Kind.diyuzhilu]: () => isPaid(cm.diyuReward[SLAIN.hell], gd.diyuzhilu.diyuzhiluInfo),
};

/** Whether the hero has earned something there that he hasn't taken. */
export const isOwnRewardWaiting = (kind: number): boolean => rewards[kind]?.() ?? false;
