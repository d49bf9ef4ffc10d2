import { BoxUtil } from '#logic/items/BoxUtil';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** A boss for one hero alone, and what it drops. */
export class H5ZhuanShuBossCtrl extends SidePanel {
  protected override subjects = () => [gd.running, gd.recharged];

  protected override content(): PanelContent {
    const { activityId } = gd.recharged.zhuanshubossData ?? {};
    // After a lost connection nobody has told of the activity: the instance is known by itself.
    const rows = activityId ? [cm.zhuanshu_boss[activityId] ?? {}] : Object.values(cm.zhuanshu_boss);
    const boss = rows
      .flatMap((group) => Object.values(group))
      .findLast(({ duplicateid }) => duplicateid === gd.running.cfgId);
    return {
      title: boss?.monsterName ?? '',
      lines: [instanceTime('挑战倒计时：'), '获胜可得'],
      items: BoxUtil.getItem(boss?.dropShow),
    };
  }
}
