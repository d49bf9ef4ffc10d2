import { BoxUtil } from '#logic/BoxUtil';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** The floor of the tower that is fought for, and what it gives. */
export class H5HomeTongTianRoad extends SidePanel {
  protected override subjects = () => [gd.arpgInst];

  protected override content(): PanelContent {
    const { cfgId, getFirstId } = gd.tongtianroad;
    const floor = cm.tongtian[cfgId > 0 ? cfgId + 1 : (getFirstId.call(gd.tongtianroad) ?? 0)];
    if (!floor) return {};
    return {
      title: `第${floor.num}层奖励预览`,
      lines: [instanceTime('挑战剩余时间：')],
      items: BoxUtil.getItem(floor.rewards),
    };
  }
}
