import { listed } from '#logic/activities/listed';
import { gd, ncm } from '#registry';
import { tellMissing } from '#ui/framework/missing';
import type { UIBase } from '#ui/framework/UIBase';

/** Closes a hub in which nothing is left, and says why. */
export function endHub(hub: UIBase, group = 0): void {
  if (listed(group).length > 0) tellMissing(`The activities of group ${group} have no pages`);
  else ncm.err('活动已结束');
  hub.closeUI();
  gd.activityDots.checkActivityAngler(true, group);
}
