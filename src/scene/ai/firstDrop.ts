import { present } from '#logic/lists';
import { lists } from '#logic/text/joined';
import { ActivityTimeUtil, cm, gd, uim } from '#registry';
import type { DropObject } from '../record/DropObject';

const EVENT = 408001;
const REMINDER = 2002;

/** Tells of a reward for finding a piece first, as long as there is one left for the player. */
export function remindFirstDrop({ itemId, config }: DropObject): void {
  const activity = cm.activitys[EVENT];
  if (gd.activity.zhuangBeiShouBaoTips || !activity || uim.getUI(REMINDER)) return;
  const entry = present(gd.activity.zhuangBeiShouBao).find(({ cfgId, personalCount, serverCount }) => {
    const row = cm.zhuangbeishoubao[cfgId];
    return (
      lists(row?.equipId, itemId) &&
      personalCount < (row?.personalCount ?? 0) &&
      serverCount < (row?.count ?? 0)
    );
  });
  if (entry && ActivityTimeUtil.checkActivityState(activity)) uim.show(REMINDER, { data: config, args: [] });
}
