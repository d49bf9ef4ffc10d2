/*
 * Fills the side panel of a tower climb with the time left and a reward preview for the floor that
 * nextFloor derives from the tower state.
 */
import { nextFloor } from '#data/towers/towers';
import { BoxUtil } from '#logic/items/BoxUtil';
import { gd } from '#registry';
import { instanceTime, placeName } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** The floor of the tower that is fought for, and what it gives. */
export class H5HomeTongTianRoad extends SidePanel {
  protected override subjects = () => [gd.running, gd.tongtianroad];

  protected override content(): PanelContent {
    const { floor, isTop } = nextFloor(gd.tongtianroad.tower);
    // At the top, or without a floor, the content is empty: not even the clock remains.
    if (!floor || isTop) return {};
    return {
      title: placeName(),
      lines: [
        instanceTime('挑战剩余时间：'),
        { text: `第${floor.num}层奖励预览`, items: BoxUtil.getItem(floor.rewards) },
      ],
    };
  }
}
