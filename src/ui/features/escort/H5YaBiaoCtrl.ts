/*
 * Shows an escort under way, with the cart's name, health, movement, time left and the day's
 * counts, and lets its guard go to it, follow it or give it up. The data lies in gd.yabiao: refr
 * binds to it and draws everything, and afterwards update redraws the part that a notice concerns.
 * The type of the escort decides between two sets of words, help and counters. Requests go out
 * through EscortModel, while following is handed to gd.yabiao.autoEms.
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { CallBack3 } from '#logic/CallBack';
import { EscortModel } from '#net/models/EscortModel';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, emIns, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';

const RULES = 749;
/** Told when the cart starts or stops, when it comes into sight, and when somebody's health changes. */
const MOVES = 1;
/**
 * These are ids of text styles, not colour values.
 */
const GREEN = 4013;
const RED = 4012;
const Own = { verb: '押镖', state: '镖车状态', blood: '镖车血量', help: 2598 } as const;
const BetweenServers = { verb: '护送', state: '灵鲲状态', blood: '灵鲲血量', help: 1198 } as const;

/** The cart under way: how it fares, and what its guard can do. It stands in the column at the edge of the world. */
export class H5YaBiaoCtrl extends skinned(UIBase, 'H5HomeYaBiaoSkin') {
  /**
   * Set by showInfo, and undefined when the tally names no known cart; going to the cart and
   * giving up then send nothing.
   */
  private cfg: RowOf<'biaoche'> | undefined;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.goToCart(), this.csBtn);
    this.addAutoEventListener(() => this.follow(), this.autoBtn);
    this.addAutoEventListener(() => this.giveUp(), this.fqBtn);
    this.addAutoEventListener(() => uim.showOrHide(RULES, { data: this.kind.help, args: [] }), this.img_help);
  }

  override refr(): void {
    this.bindSubject(gd.yabiao, gd.arpgInst);
    this.showInfo();
  }

  /**
   * The checks are not exclusive: a cart that comes into sight is followed again, if isAuto is
   * set, and also has its health drawn.
   */
  override update(id: number): void {
    if (id === Notif.ESCORTS) this.showInfo();
    if (id === Notif.CART_MOVED) this.showState();
    if (id === Notif.CART_SEEN && gd.yabiao.isAuto && this.cart) gd.yabiao.autoEms();
    if (id === Notif.CART_SEEN || id === Notif.FIGHTER_HEALTH) this.showHp();
  }

  private get isInKf(): boolean {
    return gd.yabiao.emsType === 2;
  }

  private get kind(): typeof Own | typeof BetweenServers {
    return this.isInKf ? BetweenServers : Own;
  }

  /** The cart in the world, when it is in sight. */
  private get cart() {
    return emIns.getEntity(String(gd.yabiao.lid));
  }

  private showInfo(): void {
    const { yabiao } = gd;
    const { verb, blood } = this.kind;
    this.cfg = cm.biaoche[yabiao.tally(this.isInKf).cartId];
    // Without a row the earlier texts stay as they are, but cfg is already cleared.
    if (!this.cfg) return;
    const [done, limit, robbed] = this.isInKf
      ? [yabiao.emsNumKf, yabiao.emsMaxNumKf, yabiao.kfRobCount]
      : [yabiao.emsNum, yabiao.emsMaxNum, yabiao.localRobCount];
    this.nameLabel.text = this.cfg.name;
    this.bloodLabel.text = blood;
    this.autoBtn.label = `自动${verb}`;
    this.numLabel.text = `今日${verb}次数：${done}/${limit}`;
    this.numLabel1.text = `今日劫镖次数：${robbed}/4`;
    this.txt_left.until(yabiao.endTime);
    this.showState();
    this.showHp();
  }

  /**
   * Drawing the state also sets isAuto: a cart that stops ends the automatic following, and one
   * that starts turns it on again.
   */
  private showState(): void {
    const moves = gd.yabiao.emsMove === MOVES;
    this.stateLabel.textStyle = moves ? GREEN : RED;
    this.stateLabel.text = `${this.kind.state}：${moves ? '移动中...' : '暂停中...'}`;
    gd.yabiao.isAuto = moves;
  }

  /** Out of sight the last values stay. */
  private showHp(): void {
    const fighter = this.cart?.fighterObject;
    if (!fighter) return;
    const { delayhp, maxHp } = fighter;
    // With 50 of 200 the bar is scaled to 0.25. It is capped at full, and a maxHp of 0 gives an
    // empty bar instead of a division by zero.
    this.jdImg.scale.x = maxHp > 0 ? Math.min(1, delayhp / maxHp) : 0;
    this.hpLabel.text = `${delayhp}/${maxHp}`;
  }

  private goToCart(): void {
    if (this.cfg) EscortModel.ins().send7(this.cfg.type);
  }

  private follow(): void {
    if (this.isInKf && !this.cart) return ncm.err('当前灵鲲不在视野范围内，请先传到灵鲲位置!');
    // The request goes out when the automatic fight isn't on the escort yet, so a second tap
    // doesn't ask again.
    if (gd.arpgInst.autoFightType !== AutoFight.ESCORT) this.goToCart();
    // Stays set even if the cart is out of sight, which lets update take up the following once
    // CART_SEEN arrives.
    gd.yabiao.isAuto = true;
    gd.yabiao.autoEms();
    this.showHp();
  }

  private giveUp(): void {
    const answered = (answer: number) => {
      // cfg is read when the answer comes, not when the question is asked, so nothing is sent if
      // the cart's row has gone meanwhile.
      if (answer === AlertDialog.AGREE && this.cfg) EscortModel.ins().send6(this.cfg.type);
    };
    AlertDialog.showAlert(
      '放弃运镖将判定押镖失败，确定放弃运镖吗？',
      '',
      ['取消', '确定'],
      new CallBack3(answered),
    );
  }
}
