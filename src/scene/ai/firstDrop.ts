import { isRewarded } from '#data/activity/findClaims';
import { ActivityTimeUtil, cm, gd, uim } from '#registry';
import type { DropObject } from '../record/DropObject';

const EVENT = 408001;
const REMINDER = 2002;

/** Tells of a reward for finding a piece first, as long as there is one left for the player. */
export function remindFirstDrop({ itemId, config }: DropObject): void {
  const activity = cm.activitys[EVENT];
  if (gd.drops.zhuangBeiShouBaoTips || !activity || uim.getUI(REMINDER)) return;
  if (isRewarded(itemId) && ActivityTimeUtil.checkActivityState(activity))
    uim.show(REMINDER, { data: config, args: [] });
}
