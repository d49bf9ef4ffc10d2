import { checkCondition } from '#logic/conditions/check';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { giftOffer } from '#ui/units/offers/gifts';

const GIFTS = 420002;

/** Packs that bring the skills of body refining. */
export class LianTiShenJiPop extends skinned(PopUpBase, 'LianTiShenJiSkin') {
  protected override subjects = () => [gd.zhuansheng, gd.liantiData];

  override refr(): void {
    super.refr();
    ZhuanshengModel.ins().send6(GIFTS);
  }

  protected override draw(): void {
    const shown = gd.zhuansheng.getConfigByActId(GIFTS).filter(({ show }) => checkCondition(show));
    this.item_list.show(shown.toSorted((a, b) => a.index - b.index).map(giftOffer));
  }
}
