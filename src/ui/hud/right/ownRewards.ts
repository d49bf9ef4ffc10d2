import { cm, gd } from '#registry';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';

/** The rows that pay for slain heroes, in the tables of either battle. */
const SLAIN = { heavens: 2, hell: 3 } as const;

/** The personal rewards of the battle for the flags, and the score of the first. */
const [PERSONAL, FIRST_REWARD] = [2, 1000];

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

/** The hero's score has earned a reward that he hasn't taken. */
function isFlagRewardWaiting(): boolean {
  const { selfScore = 0, hasReward = [] } = gd.crossunionoccupy.crossunionoccupyInfo ?? {};
  const rewards = cm.kuafuduoqiJiangli[PERSONAL] ?? {};
  const next =
    hasReward.length > 0
      ? Object.values(rewards).find(({ id }) => !hasReward.includes(id))
      : rewards[FIRST_REWARD];
  return !!next && selfScore > 0 && selfScore >= next.id;
}

/** The kinds of battles whose second tab has rewards for the hero's own deeds. */
const rewards: Readonly<Record<number, (() => boolean) | undefined>> = {
  [Kind.kuafuduoqi]: isFlagRewardWaiting,
  [Kind.jiutian]: () => isPaid(cm.jiutian[SLAIN.heavens], gd.jiutian.jiuTianInfo),
  [Kind.diyuzhilu]: () => isPaid(cm.diyuReward[SLAIN.hell], gd.diyuzhilu.diyuzhiluInfo),
};

/** Whether the hero has earned something there that he hasn't taken. */
export const isOwnRewardWaiting = (kind: number): boolean => rewards[kind]?.() ?? false;
