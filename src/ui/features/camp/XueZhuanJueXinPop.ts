import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { money, type Offer } from '#ui/units/offers/Offer';

/** The name of the skill that a gift brings. */
export const skillOf = (gift: number): string => (cm.lingzhuang_gift[gift]?.desc ?? '').split('：')[0] ?? '';

/** The gifts that awaken the gear of the camps: each can be had once. */
const gifts = (): Offer[] =>
  Object.values(cm.lingzhuang_gift).map(({ id, showReward, price, rechargeId }) => {
    const bought = Number((gd.zhenying.zhenYingGiftInfo ?? []).some(({ key }) => key === id));
    return {
      key: id,
      title: skillOf(id),
      reward: showReward,
      price: money(rechargeId, price),
      bought,
      left: 1 - bought,
    };
  });

class XueZhuanJueXin extends skinned(UIBase, 'XueZhuanJueXinSkin') {
  override refr(): void {
    this.list.show({ offers: gifts, from: [gd.zhenying] });
  }
}

/** The window of awakening. */
export class XueZhuanJueXinPop extends PopCommon {
  override radioName = ['血装觉醒'];
  override pages = [XueZhuanJueXin];
}
