import { globalNumber } from '#logic/globals';
import { rowsWith } from '#logic/rows';
import { toPay } from '#logic/host/pay';
import { RoleModel } from '#net/models/RoleModel';
import { ShenbingchengModel } from '#net/models/ShenbingchengModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { rewardCells } from '#ui/units/rewardCells';

const [RECHARGE, DAILY] = [46084, 46085];
/** The activity whose gift comes with the purchase. */
const ACTIVITY = 420003;
/** Under this number the player keeps the day on which he has seen the offer. */
const SEEN = 10;

/** The privilege of the city of divine weapons: bought once, it gives a reward a day. */
class ShenBingPrivilegePanel extends skinned(UIBase, 'ShenBingPrivilegeSkin') {
  protected override subjects = () => [gd.shenBingCheng];

  protected override myCreated(): void {
    super.myCreated();
    ShenbingchengModel.ins().send2();
    RoleModel.ins().send77(SEEN, gd.serv.openDay);
    onTap(this.btn, () => {
      if (!gd.shenBingCheng.isOpenShenBingTeQuan()) toPay(globalNumber(RECHARGE));
      else if (gd.shenBingCheng.isReceiveReward()) ShenbingchengModel.ins().send1();
    });
  }

  protected override draw(): void {
    const { shenBingCheng } = gd;
    const isBought = shenBingCheng.isOpenShenBingTeQuan();
    const waits = shenBingCheng.isReceiveReward();
    const { rmb = 0 } = cm.recharge[globalNumber(RECHARGE)] ?? {};
    this.opening.show(rewardCells(rowsWith(cm.tongyong, 'activityid', ACTIVITY)[0]?.reward));
    this.daily.show(rewardCells(cm.global[DAILY]?.value));
    this.txt_price.text = isBought ? '特权已开通' : `${rmb}元，一次开通，永久有效`;
    this.btn.label = waits ? '领取' : `${rmb}元`;
    this.btn.visible = !isBought || waits;
    this.img_taken.visible = isBought && !waits;
    this.updateHint(this.btn, waits);
  }
}

/** The window of that privilege. */
export class ShenBingPrivilegePop extends PopCommon {
  override radioName = ['特权'];
  override pages = [ShenBingPrivilegePanel];
  override tabDots = { 0: () => gd.shenBingCheng.isReceiveReward() };
  protected override subjects = () => [gd.shenBingCheng];
}
