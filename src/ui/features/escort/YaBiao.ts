/*
 * Lists the carts open to the player and starts an escort with the chosen one. draw fills the
 * window from gd.yabiao and keeps the choice over redraws; setOut checks the conditions, asks
 * first outside the double hours, and sends the start. The window then waits for the notice
 * STARTED, which closes it and, if the start was made here, may also take the player to his cart.
 * Whether the player is between servers decides the words and counters.
 */
import type { RowOf } from '#config/tables';
import { Global } from '#logic/globals';
import { onAgree } from '#logic/onAgree';
import { numberAt } from '#logic/text/joined';
import { EscortModel } from '#net/models/EscortModel';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd, ncm } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

type Cart = RowOf<'biaoche'>;

const STARTED = 330;
/** What an escort is called, what counts the robberies, and what asks before an escort without double rewards. */
const Own = { verb: '押镖', robs: 185, plain: 65 } as const;
const BetweenServers = { verb: '护送', robs: 199, plain: 139 } as const;

/** The type of what flies from server to server. */
const BETWEEN_SERVERS = 2;

/** Chooses a cart and sets out with it. */
export class YaBiao extends skinned(PopUpBase, 'YaBiaoPopSkin') {
  /**
   * A tap sets it, and draw replaces it with the matching row of the current list.
   */
  private curCfg: Cart | undefined;
  /**
   * Tells a start made in this window from a STARTED notice that came for another reason; only the
   * former asks for the way to the cart.
   */
  private isSettingOut = false;

  protected override myCreated(): void {
    this.list.itemRenderer = YaBiaoBiaoCheItem;
    this.own(this.list.onItemTap(({ item }) => (this.curCfg = item as Cart)));
    this.addAutoEventListener(() => this.setOut(), this.btn_yb);
  }

  protected override subjects = () => [gd.bag, gd.yabiao, gd.countData, gd.zhuansheng];

  /**
   * Opening the window again forgets the last choice, so draw begins with the cart under way or
   * the first one.
   */
  override refr(): void {
    this.curCfg = undefined;
    this.isSettingOut = false;
  }

  override update(id: number): void {
    if (id !== STARTED) return;
    // Who has set out from town finds his cart on its road.
    if (this.isSettingOut && !gd.yabiao.isWithCart) EscortModel.ins().send7(gd.yabiao.emsType);
    this.closeUI();
  }

  private get kind(): typeof Own | typeof BetweenServers {
    return gd.yabiao.isBetweenServers ? BetweenServers : Own;
  }

  protected override draw(): void {
    const { verb } = this.kind;
    const { cartId, left } = gd.yabiao.tally(gd.yabiao.isBetweenServers);
    const underWay = cm.biaoche[cartId];
    // An escort under way decides the group shown, even if the player's own group has changed
    // since.
    const carts = gd.yabiao.cartsOf(underWay?.group ?? gd.yabiao.getBiaoCheGroup());
    // The choice is found again by id, since the rows may be listed anew: a chosen cart 2 stays
    // chosen if it is still listed. Failing that the first cart is taken, and an empty list gives
    // undefined.
    this.curCfg = carts.find(({ id }) => id === (this.curCfg ?? underWay)?.id) ?? carts[0];
    this.list.show(carts);
    this.list.selectedItem = this.curCfg;
    this.txt_title.text = verb;
    this.btn_yb.label = `开始${verb}`;
    this.txt_num.text = `剩余押镖次数：${left}`;
    this.txt_none.text =
      carts.length > 0 ? '' : `达到${gd.yabiao.getBiaoCheConCfg()?.level ?? 0}级才能${verb}`;
    const robbed = gd.countData.countMap[this.kind.robs]?.countNum ?? 0;
    // With '4#1' in the table and 3 robberies counted, 4 - 3 = 1 is left.
    this.txt_rob.text = `剩余劫镖次数：${numberAt(cm.global[Global.ROBBERIES]?.value, 0) - robbed}`;
  }

  /** Who has lost sight of his cart comes here to look for it. */
  private rejoin(): void {
    ncm.err('你的镖车还在路上');
    EscortModel.ins().send7(gd.yabiao.emsType);
    this.closeUI();
  }

  private setOut(): void {
    const cart = this.curCfg;
    // Comes before the other checks: while an escort is running, the button leads back to its cart
    // and must not start a second one.
    if (!gd.yabiao.lid.isZero()) return this.rejoin();
    if (!cart) return;
    if (gd.player.level < cart.level) return ncm.err(`${cart.level}级开启`);
    if (gd.yabiao.tally(gd.yabiao.isBetweenServers).left <= 0) return ncm.err('剩余次数不足');
    // Holds on to the cart that was chosen at the tap, so a redraw while the question is open
    // doesn't change what is sent.
    const start = (): void => {
      this.isSettingOut = true;
      EscortModel.ins().send1(cart.id);
    };
    // Within the double hours there is nothing to ask; otherwise the question also receives those
    // hours.
    if (gd.yabiao.isDoubleEms()) start();
    else AlertDialog.showAlertById(this.kind.plain, onAgree(start), gd.yabiao.doubleHours);
  }
}

/** A cart, and what it brings. */
class YaBiaoBiaoCheItem extends skinned(ItemRendererBase<Cart>, 'YaBiaoItemSkin') {
  protected override toInitDataBase(): void {
    const { name, type, biaolv, reward } = this.data!;
    this.txt_name.text = name;
    // Type 2 with biaolv 1 gives kun_1; any other type with biaolv 2 gives cart_2.
    this.img_cart.source = `${type === BETWEEN_SERVERS ? 'kun' : 'cart'}_${biaolv}`;
    this.txt_gain.text = gd.yabiao.isDoubleEms() ? '现在送到可得双倍' : '送到可得';
    this.reward_list.show(rewardCells(reward));
  }
}
