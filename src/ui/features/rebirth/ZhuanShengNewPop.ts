/*
 * Joins four pages into one tabbed window: rebirth, trials, refining and dragon souls. The common
 * popup takes labels, page classes and dots from the fields here, and each refresh asks for the
 * rebirth state and the gift activities that the pages draw on.
 */
import { ActivityModel } from '#net/models/ActivityModel';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { GIFT_GROUP, Page } from './rebirth';
import { LianTiPage } from './LianTiPage';
import { LongHunPage } from './LongHunPage';
import { ZhuanShengCuiTi } from './ZhuanShengCuiTi';
import { ZhuanShengShiLian } from './ZhuanShengShiLian';

/** The rebirth window. Its second argument is the trial that shows first. */
export class ZhuanShengNewPop extends PopCommon {
  /**
   * Labels go by place and pages by number, so this order must follow the Page numbers.
   */
  override radioName = ['转生', '试炼', '炼体', '龙魂'];
  override pages = {
    [Page.REBIRTH]: ZhuanShengCuiTi,
    [Page.TRIALS]: ZhuanShengShiLian,
    [Page.REFINING]: LianTiPage,
    [Page.DRAGONS]: LongHunPage,
  };
  /**
   * The trials tab gathers the hints of several parts, and one of them is enough to light it. The
   * rebirth tab has no entry here.
   */
  override tabDots = {
    [Page.TRIALS]: () =>
      gd.zhuansheng.checkCuiTiHint() || gd.zhuansheng.checkShenLongHint() || gd.zhuansheng.checkHaoLiHint(),
    [Page.REFINING]: () => gd.liantiData.checkRedPoint(),
    [Page.DRAGONS]: () => gd.longHunData.longHunRedHint(),
  };
  protected override subjects = () => [gd.liantiData, gd.zhuansheng, gd.gifts, gd.longHunData, gd.bag];

  override refr(): void {
    super.refr();
    ZhuanshengModel.ins().send1();
    ActivityModel.ins().send3(GIFT_GROUP);
  }
}
