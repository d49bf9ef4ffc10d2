/*
 * Shows the day's lot and sends what the player decides about it. The server's state in
 * `gd.chouqian` drives everything: a configId with a row in `cm.chouqian` means a lot is out, and
 * without one the empty holder is shown. Taps only send requests through `FateModel`; the lot on
 * screen changes when new data leads to another `draw`. Drawing and taking the prize go through
 * one shared `asking`, which `update` informs when the answer arrives.
 */
import { Notif } from '#data/Notif';
import { Html } from '#logic/Html';
import { onAgree } from '#logic/onAgree';
import { fields, numberAt } from '#logic/text/joined';
import { FateModel } from '#net/models/FateModel';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { UIBase } from '#ui/framework/UIBase';
import { canPay } from '#ui/units/common/Act';
import { Asking } from '#ui/units/common/Asking';
import { celebrate } from '#ui/units/common/celebrate';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';

const RULES = 2779;
const BUY = 212;
const ANSWER = 629;
/** Rows of `global`: the price of a further draw, and what is said of poor lots. */
const Setting = { PRICE: 43162, POOR: 43163 } as const;
/** From this type on a lot is a good one. */
const GOOD = 5;
/**
 * Lot titles by type. Type 4 still counts as poor although its title is the middle one, since only
 * 5 and 6 reach `GOOD`.
 */
const NAMES: Readonly<Record<number, string>> = {
  1: '下签',
  2: '下签',
  3: '中签',
  4: '中签',
  5: '上签',
  6: '上上签',
};
/** How the holder rocks: degrees, and the time of a turn. */
const ROCKING = [
  [25, 65],
  [20, 55],
  [15, 50],
] as const;
const CLIP = 'chouqian/chouqianMV2';
const CLIP_TIME = 200;

/** Lots are drawn some times a day: a good one is taken, a poor one may be changed at the altar. */
export class LotPage extends skinned(UIBase, 'LotPageSkin') {
  protected override subjects = () => [gd.chouqian, gd.bag];
  private readonly asking = new Asking();

  protected override myCreated(): void {
    onTap(this.btn_get, () => this.tapped());
    onTap(this.btn_get0, () => this.asking.ask('prize', () => FateModel.ins().send4()));
    onTap(this.jiaBtn, () => this.buy());
    this.check_skip.onChange((on) => void (gd.chouqian.ChouQianPanTick = on));
    rules(this.btn_help, RULES);
  }

  override refr(): void {
    this.bindSubject(gd.serv);
  }

  /**
   * The day's counts are asked for again when the day turns while the page is open. The answer
   * notice must reach `asking`, because draw and prize requests are made through it.
   */
  override update(id: number): void {
    if (id === Notif.NEW_DAY) FateModel.ins().send1();
    if (id === ANSWER) this.asking.answered();
  }

  /**
   * Missing data falls back to zeros, so before the first answer the page looks like one with no
   * lot and no draws left.
   */
  protected override draw(): void {
    const { configId = 0, surplusCount = 0 } = gd.chouqian.cfgData ?? {};
    const row = cm.chouqian[configId];
    const isPoor = !!row && row.type < GOOD;
    this.check_skip.selected = gd.chouqian.ChouQianPanTick;
    this.num.text = String(surplusCount);
    this.ggGrp.visible = !row;
    this.grp_lot.visible = !!row;
    this.img.source = row?.img ?? 'lot_holder';
    this.txt_lot.text = fields(NAMES[row?.type ?? 0], '').join('\n');
    this.list_reward.show(rewardCells(row?.award));
    this.qGrp.visible = isPoor;
    this.txt.textFlow = Html.toEle(isPoor ? cm.global[Setting.POOR]?.value : '');
    // The altar button gets an offer only for a poor lot; a good lot or none passes undefined. The
    // price comes from the lot's own row.
    this.btn_get1.show(
      isPoor
        ? { caption: '添香改签', price: row.cost, dot: false, run: () => FateModel.ins().send2() }
        : undefined,
    );
    this.updateHint(this.btn_get, surplusCount > 0);
    this.updateHint(this.btn_get0, !!row);
  }

  /**
   * Refuses at zero draws before anything is asked, so no animation starts for a draw that cannot
   * follow. With the skip box ticked the request goes out at once, otherwise only at the end of
   * `rock`.
   */
  private tapped(): void {
    const left = gd.chouqian.cfgData?.surplusCount ?? 0;
    if (left <= 0) ncm.err('剩余次数不足');
    else this.asking.ask(0, () => (gd.chouqian.ChouQianPanTick ? FateModel.ins().send3() : this.rock()));
  }

  /** The holder rocks, a lot jumps out, and then it is drawn. */
  private rock(): void {
    const { img } = this;
    // The pivot sits at the middle of the bottom edge, so the holder swings about its foot. The
    // width and height are read here because the picture may have changed since the last draw.
    img.origin.set(img.width / 2, img.height);
    const tween = Tween.get(img, { replace: true });
    for (const [angle, time] of ROCKING) {
      for (const turn of [angle, -angle, angle, -angle]) tween.to({ angle: turn }, time);
    }
    // The swings take 4×65 + 4×55 + 4×50 = 680, coming upright adds 25 and the clip 200, so the
    // request leaves after 905.
    tween.to({ angle: 0 }, 25).call(() => {
      celebrate(this.grp_scene, CLIP);
      clock.after(CLIP_TIME, () => FateModel.ins().send3(), this);
    });
  }

  /**
   * The limit of purchases is checked before the price. A price such as "2#10" gives the dialog 10
   * as its first value and the purchases left as its second; nothing is sent until the player
   * agrees.
   */
  private buy(): void {
    const left = gd.chouqian.cfgData?.surplusBuyCount ?? 0;
    const price = cm.global[Setting.PRICE]?.value;
    if (left <= 0) return ncm.err('今日购买次数已达上限');
    const pay = onAgree(() => FateModel.ins().send9());
    if (canPay(price)) AlertDialog.showAlertById(BUY, pay, [numberAt(price, 1), left]);
  }
}
