import type { RowOf } from '#config/tables';
import { numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { packOffer } from '#ui/units/offers/packs';

const CHAIN = 420_001;
const FIRST = 1;
/** Who stands beside the first pack of the chain, and beside the others. */
const [FIRST_FIGURES, OTHER_FIGURE] = [46062, 46218];
/** Where the left one of two stands, and who is alone: at the side his wings would leave the window. */
const [LEFT, MIDDLE] = [36, 95];

/** The pack of a chain of activities: each opens when the one before is bought out. */
export class ActivityKaiHuangGift extends skinned(PopUpBase, 'ActivityKaiHuangSkin') {
  protected override subjects = () => [gd.openings, gd.recharge, gd.serv];
  private activityId = CHAIN;

  protected override myCreated(): void {
    super.myCreated();
    for (const figure of [this.figure, this.figure2]) figure.facing = DirectionType.DOWN_RIGHT;
    this.txt_time.over = () => this.redraw();
    if (this.offer.img_sold) onTap(this.offer.img_sold, () => ncm.err('请勿重复购买！'));
  }

  /** What is sold now, or the last that was. */
  private get pack(): { row?: RowOf<'purchase'>[number] | undefined; isOpen: boolean } {
    const current = gd.openings.getCurConditionActivityData(this.activityId);
    this.activityId = current ?? this.activityId;
    const row = gd.recharge.getPurchaseConfigByActID(this.activityId)[FIRST];
    return { row, isOpen: current !== null && !!row };
  }

  protected override draw(): void {
    const { row, isOpen } = this.pack;
    const activity = cm.activitys[this.activityId];
    const isFirst = this.activityId === CHAIN;
    this.offer.visible = !!row;
    if (row && activity) {
      // The server opens the chain for each hero by himself.
      this.offer.data = { ...packOffer(activity, row), activity: undefined };
      if (!isOpen) this.offer.btn_buy.visible = false;
    }
    const end = isOpen ? (gd.openings.conditionActivityExt[this.activityId]?.endTime ?? 0) : 0;
    // What nobody can buy any more says so, unless it was bought.
    this.txt_time.visible = end > 0 || (!isOpen && !!row && gd.recharge.getPurchaseLeftBuyCount(row) > 0);
    if (this.txt_time.visible) this.txt_time.until(end);
    const [left = 0, right = 0] = numbers(cm.global[isFirst ? FIRST_FIGURES : OTHER_FIGURE]?.value);
    this.figure.model = left;
    this.figure2.model = right;
    this.figure.x = right ? LEFT : MIDDLE;
    this.txt_desc.text = activity?.description ?? '';
  }
}
