/*
 * A window with a single tab, whose page looks different on a phone and on the desktop. `draw`
 * sets the button, the stamp and the code from `Capability.mobileUI` and `sdState`; `claim` tests
 * both again at the tap, because the button can be seen in states where nothing can be claimed.
 */
import { Capability } from '#logic/Capability';
import { UserModel, AppReward } from '#net/models/UserModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { rewardCells } from '#ui/units/rewardCells';
import { QrImage } from './QrImage';

const REWARD = 46301;

/** The reward for who plays on his phone, too. On the desktop there is a code with which the phone gets here. */
class TerminalPage extends skinned(UIBase, 'TerminalPageSkin') {
  protected override subjects = () => [gd.player, gd.hostGifts, gd.angler];
  private readonly code = this.grp_code.addChild(new QrImage());

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_get, () => this.claim());
    this.rewards.show(rewardCells(cm.global[REWARD]?.value));
    this.code.setSize(this.grp_code.width, this.grp_code.height);
    // The query is cut off, so the parameters of this session don't get into the code.
    this.code.show(globalThis.location?.href.split('?')[0] ?? '');
  }

  protected override draw(): void {
    // On the desktop a claimed reward doesn't count as such here: the button stays, and a tap
    // tells the player to scan.
    const isClaimed = Capability.mobileUI && gd.hostGifts.sdState === AppReward.CLAIMED;
    this.grp_scan.visible = !Capability.mobileUI;
    this.btn_get.visible = !isClaimed;
    this.img_taken.visible = isClaimed;
    this.updateHint(this.btn_get, Capability.mobileUI && gd.hostGifts.sdState === AppReward.READY);
  }

  private claim(): void {
    const { sdState } = gd.hostGifts;
    // The device is tested before the state, so on the desktop nothing is sent even if the reward
    // is ready.
    if (!Capability.mobileUI) ncm.err('扫码下载,登录领取丰厚奖励!');
    else if (sdState === AppReward.READY) UserModel.ins().send20();
    else if (sdState === AppReward.CLAIMED) ncm.err('已领取!');
    else if (sdState === AppReward.NONE) ncm.err('状态异常,请联系客服!');
  }
}

export class TerminalPop extends PopCommon {
  override radioName = ['三端互通'];
  override pages = [TerminalPage];
}
