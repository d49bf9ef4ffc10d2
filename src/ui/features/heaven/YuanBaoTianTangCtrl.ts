/*
 * Fills the side panel with the name of the ticket whose heaven stands, a fixed line and the time
 * left; a missing table row gives an empty title instead of an error.
 */
import { ItemColumn } from '#config/rows/item';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { ticketOf } from './YuanBaoTianTang';

/** Inside the heaven of ingots. */
export class YuanBaoTianTangCtrl extends SidePanel {
  protected override subjects = () => [gd.halls, gd.running];

  protected override content(): PanelContent {
    return {
      title: String(cm.item[ticketOf(gd.halls.cid)]?.[ItemColumn.name2] ?? ''),
      lines: ['击杀Boss，掉落海量元宝，高阶装备', instanceTime('剩余时间：')],
    };
  }
}
