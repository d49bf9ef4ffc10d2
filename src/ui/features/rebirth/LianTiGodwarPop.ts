import { checkCostItems } from '#logic/items/costs';
import { Html } from '#logic/Html';
import { leave } from '#logic/links';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rules } from '#ui/units/common/rules';
import { refiningRow } from './LianTiPage';

const TEXT = 2831;

/** The altar of the god of war: who beats what waits there breaks through to the next realm. */
export class LianTiGodwarPop extends skinned(PopUpBase, 'LianTiGodwarSkin') {
  protected override subjects = () => [gd.liantiData, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_help, 3302);
    this.txt_info.textFlow = Html.toEle(cm.lang[TEXT]);
  }

  protected override draw(): void {
    const row = refiningRow();
    this.txt_realm.text = row ? `${row.name} ${row.level}级` : '';
    const price = row?.duplicate ? row.showCost : '';
    // Who stands in the last realm only comes to train.
    this.deal.show({ caption: '进 入', price, run: enter, ...(!row?.link && { dot: false }) });
  }
}

function enter(): boolean {
  const row = refiningRow();
  if (!row?.duplicate) ncm.err('您的炼体等级不足，请先提升当前境界');
  else if (!checkCostItems(row.showCost, true)) ncm.err('材料不足，无法进入');
  else {
    leave();
    DuplicateModel.ins().send2(row.duplicate);
    return true;
  }
  return false;
}
