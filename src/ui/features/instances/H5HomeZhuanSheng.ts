/*
 * Shows the clock of a rebirth trial and the items it can bring.
 */
import { BoxUtil } from '#logic/items/BoxUtil';
import { gd } from '#registry';
import { instanceTime, placeName } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** The trial of a rebirth, and what it gives. */
export class H5HomeZhuanSheng extends SidePanel {
  protected override subjects = () => [gd.running];

  protected override content(): PanelContent {
    // The row is found by the map the hero stands on, not by the running instance's cfgId.
    const row = gd.zhuansheng.getConfigByMapID(gd.map.curMapId);
    return {
      title: placeName(),
      lines: [instanceTime('挑战剩余时间：'), '通过试炼可得'],
      items: BoxUtil.getItem(row?.reward),
    };
  }
}
