import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { ask } from '#ui/units/common/ask';
import type { PanelContent } from '#ui/units/panels/SidePanel';
import { WildBossPanel } from './WildBossPanel';

const OFFERS = 408;

/** The realm of beasts: its bosses, and how often the hero may still challenge one today. */
export class H5WanShouMiJingBossCtrl extends WildBossPanel {
  protected override subjects = () => [gd.xuanShang, gd.honghuang, gd.recharge];

  protected override content(): PanelContent {
    const { honghuang } = gd;
    return {
      bar: {
        name: '挑战次数',
        left: honghuang.zuoQiCount,
        most: honghuang.getWanShouMiJingMaxTimes(),
        buy: buyChallenge,
      },
      prizes: () => uim.showOrHide(OFFERS, new UIData(0, 1)),
      lines: this.bossLines(),
    };
  }
}

function buyChallenge(): void {
  const { honghuang } = gd;
  const row = honghuang.getWanShouMiJingBuyConfig();
  if (!row || honghuang.getWanShouMiJingBuyTimes() >= honghuang.getWanShouMiJingMaxBuyTimes()) {
    return ncm.err('当日已无购买次数');
  }
  const { itemId = 0, count = 0 } = itemCount(row.cost) ?? {};
  ask(`确认消耗 <font color="#01F801">${count}</font> ${nameOf(itemId)}购买1次挑战次数吗?`, () =>
    HonghuangModel.ins().send12(row.id),
  );
}
