import { present } from '#logic/lists';
import { ActivityTimeUtil, cm, gd, uim } from '#registry';
import type { DropObject } from '../record/DropObject';

const EVENT = 408001;
const REMINDER = 2002;

/** Rows of `zhuangbeishoubao`, as far as they are read here. */
interface Reward {
  equipId: number;
  personalCount: number;
  count: number;
}

/** Tells of a reward for finding a piece first, as long as there is one left for the player. */
export function remindFirstDrop({ itemId, config }: DropObject): void {
  const activity = cm.activitys[EVENT];
  if (gd.activity.zhuangBeiShouBaoTips || !activity || uim.getUI(REMINDER)) return;
  const entry = present(gd.activity.zhuangBeiShouBao).find(({ cfgId, personalCount, serverCount }) => {
    const row = cm.zhuangbeishoubao[cfgId] as Reward | undefined;
    return row?.equipId === itemId && personalCount < row.personalCount && serverCount < row.count;
  });
  if (entry && ActivityTimeUtil.checkActivityState(activity)) uim.show(REMINDER, { data: config, args: [] });
}
