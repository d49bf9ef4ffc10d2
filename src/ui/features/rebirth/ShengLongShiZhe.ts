/*
 * Shows what the envoy brings at the next rebirth and names two bosses to fight. Everything is
 * drawn from envoyRow; when that gives no row, a closing text takes the place of the mark, and the
 * help and the way to the bosses are hidden. The button swaps the rebirth window for the boss
 * window, provided that one opens.
 */
import { entries, numberAt } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';
import { BossPages } from '../boss/BossChallengePop';
import { envoyRow, lifeName, REBIRTH } from './rebirth';

const BOSSES = 549;

/** The envoy of the holy dragon: what he brings for the next rebirth, and two bosses who have what it takes. */
export class ShengLongShiZhe extends skinned(UIBase, 'ShengLongShiZheSkin') {
  protected override subjects = () => [gd.zhuansheng];

  protected override myCreated(): void {
    onTap(this.btn_go, () => {
      if (uim.show(BOSSES, new UIData(null, BossPages.SUPREME))) uim.hide(REBIRTH);
    });
    rules(this.btn_help, () => envoyRow()?.langid ?? 0);
  }

  protected override draw(): void {
    const row = envoyRow();
    this.txt_mark.text = row?.mark ?? '使者的礼物都送完了';
    this.btn_help.visible = this.grp_way.visible = !!row;
    this.rewards.show(rewardCells(row?.reward));
    this.txt_way.text = `${lifeName(gd.zhuansheng.lv + 1)}时使者亲自送来。缺圣龙鳞，找这两位要。`;
    // The two bosses are parted by &, so 101&102 gives 101 and 102. A missing part leaves its boss
    // at 0.
    const [first = 0, second = 0] = entries(row?.modid, '&').map((part) => numberAt(part, 0));
    this.boss_1.monster = first;
    this.boss_2.monster = second;
    this.txt_boss_1.text = cm.monster[first]?.name ?? '';
    this.txt_boss_2.text = cm.monster[second]?.name ?? '';
  }
}
