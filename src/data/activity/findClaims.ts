import { colouredName } from '#logic/items';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { careerPart } from '#logic/text/career';
import { lists, numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';

/** A piece whose finders are rewarded, as long as there are rewards. */
export interface FindClaim extends Claim {
  itemId: number;
  /** Marked-up: how many rewards are left for the whole server, and for whoever may have several. */
  stock: string;
}

const [NONE, SOME] = [49, 46];

/** Whether it would bring the player something to find one more of an item. */
export const isRewarded = (itemId: number): boolean =>
  present(gd.drops.zhuangBeiShouBao).some(({ cfgId, serverCount, personalCount, personalRewardCount }) => {
    const row = cm.zhuangbeishoubao[cfgId];
    if (!row || !lists(row.equipId, itemId)) return false;
    return personalCount + personalRewardCount < row.personalCount && serverCount < row.count;
  });

export const findClaims = (activityId: number): FindClaim[] =>
  gd.drops.getZhuangBeiShouBaoData(activityId).flatMap((find) => {
    const row = cm.zhuangbeishoubao[find.cfgId];
    if (!row) return [];
    const { id, reward, count, personalCount, showId } = row;
    const left = Math.max(0, count - find.serverCount);
    const isDone = find.personalCount >= personalCount;
    const isEarned = left > 0 && find.personalRewardCount > 0;
    const own = Math.min(left, personalCount - find.personalCount);
    const more = personalCount > 1 && own > 0 ? `，你还能领${own}份` : '';
    const itemId = numberAt(careerPart(showId, '|'), 0);
    return {
      key: `find ${id}`,
      itemId,
      reward,
      title: colouredName(itemId),
      stock: `剩余${Html.str1(left, left > 0 ? SOME : NONE)}份${more}`,
      state: isDone ? 'claimed' : isEarned ? 'ready' : 'ahead',
      // Who may have several sees them go one by one.
      now: find.personalCount,
      word: isDone || isEarned ? undefined : left > 0 ? '尚未获取' : '无剩余',
      claim: () => ActivityModel.ins().send300(id),
    };
  });
