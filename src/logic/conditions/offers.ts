/*
 * Decides conditions on recharges, offers, activities and tasks from the player's state in `gd`,
 * with `cm` supplying task levels and store rows. The two small helpers serve more than one test:
 * `rechargedToday` is shared with laterTests.ts, and `ringRewards` prepares the same pair of lists
 * for kinds 350 and 351.
 */
import { cm, gd } from '#registry';
import { present } from '../lists';
import { entries, toNumber } from '../text/joined';
import { serverNow } from '../time/server';
import type { ConditionTests, Param } from './Param';

/**
 * A stored total of 3000 is compared as 30, so thresholds in the rows are in the divided unit.
 */
export const rechargedToday = (): number => gd.recharge.dayTotalRecharge / 100;

/** The rewards that the parameter lists after its key, and those taken under that key. */
function ringRewards({ fields }: Param): { listed: number[]; taken: readonly number[] | undefined } {
  // The second field is a list in itself, so it is split once more.
  return {
    listed: entries(fields[1]).map(toNumber),
    taken: gd.ring.hunhuanInfo[toNumber(fields[0])]?.rewardList,
  };
}

/** Past a task of a daily group, by level and then by id; the task itself counts once its reward is taken. */
function isPastTask({ p1: group, p2: id }: Param): boolean {
  const current = gd.task.dailyTaskDic[group];
  if (!current) return false;
  const level = cm.task[current.id]?.level;
  const asked = cm.task[id]?.level;
  // Levels decide only when both are known and differ: with the current task at level 50, one of
  // level 40 is past and one of level 60 is not. Otherwise the ids decide.
  if (level && asked && level !== asked) return asked < level;
  return id === current.id ? current.state === 4 : id < current.id;
}

/** Tests of recharges, offers, activities and tasks. */
export const offerTests: ConditionTests = {
  102: ({ n }) => rechargedToday() >= Math.trunc(n),
  216: ({ text }) => gd.store.getLimitCount(cm.store[text]) > 0,
  217: () => {
    const double = gd.recharge.doubleRechargeInfo;
    return !!double && double.alreadyReward.length !== 4 && serverNow() / 1000 <= double.endTime.toNumber();
  },
  219: ({ n }) => gd.recharge.allChargeState >= n,
  // The result is looked up by the row's own id, not by its parameter, and a row without a result
  // holds.
  222: ({ row }) => present(gd.trials.conditionResult).find(({ key }) => key === row.id)?.value ?? true,
  250: isPastTask,
  251: () => Number(gd.recharge.firstTotalGetBol) === 1,
  276: ({ text }) =>
    entries(text, '|')
      .map(toNumber)
      .some((id) =>
        Object.values(gd.offers.meiRiTeHuiInfo).some((group) => {
          const entry = present(group?.infoList).find(({ rechargeId }) => rechargeId === id);
          if (!group || !entry) return false;
          const refreshes = gd.offers.getMeiRiTehuiConfigByRechargeId(id)?.refresh === 1;
          // A positive `qiRiHaoLi` admits every entry of the group; without it the entry needs a
          // count of exactly 1 and an offer that refreshes.
          return group.qiRiHaoLi > 0 || (entry.count === 1 && refreshes);
        }),
      ),
  310: ({ p1 }) => gd.funds.checkOpenYuekaByActId(p1),
  321: ({ text, n }) => !text || !gd.task.currentMainTask || n < gd.task.getNowLevel(),
  350: (param) => {
    const { listed, taken } = ringRewards(param);
    return !taken || listed.every((reward) => taken.includes(reward));
  },
  // With rewards 1 and 3 listed and only 1 taken, this holds and kind 350 fails.
  351: (param) => {
    const { listed, taken } = ringRewards(param);
    return param.fields.length >= 2 && (!taken || listed.some((reward) => !taken.includes(reward)));
  },
  352: ({ text, p1, p2 }) => !!text && gd.offers.checkIsBuyShenJiangHaoliById(p1, p2),
};
