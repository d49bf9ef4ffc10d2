/*
 * Describes a running escort as lines and buttons for the side panel, and keeps the guard with his
 * cart without being asked. Opening the panel and changing the scene both lead to follow, which
 * requests the way to the cart if needed and starts the automatic escort. Notices about the cart
 * keep isAuto in step with its movement and resume the following when it comes into sight. The
 * type of the escort picks the robbery counter and the question.
 */
import { Notif } from '#data/Notif';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { CallBack3 } from '#logic/CallBack';
import { Global } from '#logic/globals';
import { numberAt } from '#logic/text/joined';
import { EscortModel } from '#net/models/EscortModel';
import { AlertDialog, cm, emIns, gd, ncm } from '#registry';
import { bad, good, left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const MOVES = 1;
const BETWEEN_SERVERS = 2;
/** What counts the robberies, and what asks before an escort is given up. */
const Own = { robs: 185, question: 61 } as const;
const Joint = { robs: 199, question: 142 } as const;

/** The cart under way through the valley: its guard follows it by himself. */
export class HomeYaBiaoCtrl extends SidePanel {
  protected override subjects = () => [gd.yabiao, gd.arpgInst, gd.countData, gd.player];

  override refr(): void {
    // A lid other than zero means that an escort is running; if its cart is not in sight either,
    // the player is told to go back to it.
    const leavesAgain = !this.cart && !gd.yabiao.lid.isZero();
    if (leavesAgain) ncm.err('镖车还在路上，先回去护镖');
    this.follow();
  }

  override update(id: number): void {
    if (id === Notif.SCENE) this.follow();
    // A cart that has stopped switches isAuto off, so its coming into sight does not restart the
    // following until it moves.
    if (id === Notif.CART_MOVED) gd.yabiao.isAuto = gd.yabiao.emsMove === MOVES;
    if (id === Notif.CART_SEEN && gd.yabiao.isAuto && this.cart) gd.yabiao.autoEms();
  }

  private get isJoint(): boolean {
    return gd.yabiao.emsType === BETWEEN_SERVERS;
  }

  /**
   * Undefined when the tally names no known cart; no request is sent then.
   */
  private get type(): number | undefined {
    return cm.biaoche[gd.yabiao.tally(this.isJoint).cartId]?.type;
  }

  private get cart() {
    return emIns.getEntity(String(gd.yabiao.lid));
  }

  protected override content(): PanelContent {
    const { yabiao } = gd;
    const kind = this.isJoint ? Joint : Own;
    // A counter that is absent counts as no robberies, which leaves the full number from the
    // global table.
    const robbed = gd.countData.countMap[kind.robs]?.countNum ?? 0;
    // Out of sight both values fall back to 0, and the health line is left out instead of showing
    // 0/0.
    const { delayhp = 0, maxHp = 0 } = this.cart?.fighterObject ?? {};
    return {
      title: cm.biaoche[yabiao.tally(this.isJoint).cartId]?.name ?? '押镖',
      lines: [
        { text: '镖车状态：', value: yabiao.emsMove === MOVES ? good('移动中...') : bad('停止') },
        { text: '剩余时间：', until: yabiao.endTime },
        ...(maxHp > 0
          ? [{ text: '镖车血量', value: `${delayhp}/${maxHp}`, part: Math.min(1, delayhp / maxHp) }]
          : []),
        { text: '剩余押镖次数：', value: left(yabiao.tally(this.isJoint).left) },
        { text: '剩余劫镖次数：', value: left(numberAt(cm.global[Global.ROBBERIES]?.value, 0) - robbed) },
      ],
      acts: [
        { caption: '自动押镖', run: () => this.catchUp() },
        { caption: '放弃', run: () => this.giveUp(kind.question) },
      ],
    };
  }

  private follow(): void {
    const { type } = this;
    if (gd.yabiao.lid.isZero() || type === undefined) return;
    // Asked for when the cart is out of sight and the automatic fight isn't on the escort already;
    // otherwise each change of scene would send it again.
    if (!this.cart && gd.arpgInst.autoFightType !== AutoFight.ESCORT) EscortModel.ins().send7(type);
    gd.yabiao.isAuto = true;
    gd.yabiao.autoEms();
  }

  /** Who asks for it is taken to his cart when it is out of sight. */
  private catchUp(): void {
    // Unlike follow, this doesn't look at the automatic fight: a tap on the button sends the
    // request even while the escort is already being followed.
    if (!this.cart && this.type !== undefined) EscortModel.ins().send7(this.type);
    this.follow();
  }

  private giveUp(question: number): void {
    const answered = (answer: number): void => {
      // The type is looked up when the player answers, so an escort that has ended by then sends
      // nothing.
      if (answer === AlertDialog.AGREE && this.type !== undefined) EscortModel.ins().send6(this.type);
    };
    AlertDialog.showAlertById(question, new CallBack3(answered));
  }
}
