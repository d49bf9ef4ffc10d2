import { ItemColumn } from '#config/rows/item';
import { cm, gd } from '#registry';
import { bad } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { ticketOf } from './YuanBaoTianTang';

/** Inside the heaven of ingots. */
export class YuanBaoTianTangCtrl extends SidePanel {
  protected override subjects = () => [gd.activity];

  protected override content(): PanelContent {
    const { cid, mapCreateTime } = gd.activity;
    const until = mapCreateTime + (cm.heaven[cid]?.mapExist ?? 0);
    return {
      title: String(cm.item[ticketOf(cid)]?.[ItemColumn.name2] ?? ''),
      lines: ['击杀Boss，掉落海量元宝，高阶装备', { text: '剩余时间：', until, over: bad('已结束') }],
    };
  }
}
