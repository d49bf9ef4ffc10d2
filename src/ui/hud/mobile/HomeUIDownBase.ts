import type { Container } from 'pixi.js';
import { Notif } from '#data/Notif';
import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { BourseModel } from '#net/models/BourseModel';
import { ShobakModel } from '#net/models/ShobakModel';
import { UnionModel } from '#net/models/UnionModel';
import type { View } from '#platform/ui/View';
import { gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { type Hint, HintTable, lookSoon } from '../units/HintTable';
import { allData, unitsIn } from '../units/HudUnit';
import type { UpgradeHints } from '../units/UpgradeHints';
import type { Reminder, ReminderStrip } from '../units/ReminderStrip';
import { warnOfFullMailBox } from '../reminders/people';
import { reminders } from '../reminders/reminders';

const RED_DOTS = [93, 324, 623, 642, 789, 813];

/** From the left and the upper edge of a system button to its red dot. */
const DOT_X = 53;
const DOT_Y = -25;
const DOT = 18;
/** What the window base takes off before it adds an offset. */
const CORNER = 10;

/**
 * What the bottom bars of the touch layout share, whatever skin they wear: the reminders, the red dots of the system
 * buttons, and one flag for all of them. The units of the skin draw themselves.
 */
export class HomeUIDownBase extends UIBase {
  declare readonly remindGro: ReminderStrip;
  declare readonly btn_role: View;
  declare readonly btn_hecheng: View;
  declare readonly btn_union: View;
  declare readonly btn_friend: View;
  declare readonly btn_bag: View;
  /** A dot was lit since the last pass: whatever folds the buttons away shows it. */
  allHintFlag = false;
  private readonly units = unitsIn(this);
  declare readonly grp_up: UpgradeHints;
  private hints!: HintTable;
  private readonly lookSoon = lookSoon(this, () => {
    this.updaRedHint();
    this.grp_up.refr();
  });

  protected override myCreated(): void {
    this.hints = new HintTable(this, this.hintRows(), checkOpenLevelBtn);
    this.remindGro.take(this.reminderRows());
    this.addAutoEventListener(() => uim.showOrHide(501), this.btn_role);
  }

  private hintRows(): Hint[] {
    return [
      { button: this.btn_role, window: 501, lit: () => false, place: [18, 5] },
      { button: this.btn_hecheng, window: 518, lit: () => gd.makingDots.getCompoundAnglerInHomeUI() },
      { button: this.btn_union, window: 506, lit: () => this.guildWaits() },
      {
        button: this.btn_friend,
        window: 526,
        lit: () =>
          gd.rewardDots.email_read === 1 || gd.rewardDots.baodian_read === 1 || !!gd.rewardDots.guajiaHint,
      },
      {
        button: this.btn_bag,
        window: 541,
        lit: () => gd.makingDots.bag_hasItemCanBeUse === 1,
        place: [46, -30, undefined, false],
      },
    ];
  }

  /** The reminders from left to right. */
  protected reminderRows(): readonly Reminder[] {
    const r = reminders;
    return [
      r.email,
      r.invite,
      r.apply,
      r.deal,
      r.friend,
      r.fcm,
      r.cart,
      r.huangbang,
      r.baodi,
      r.paimai,
      r.alliance,
      r.zhuangbeishoubao,
      r.spboss,
      r.mijing,
      r.maiyao,
      r.tianguan,
      r.tiyanka_pick,
      r.tiyanka_recycle,
      r.unionRedbag,
      r.shabakeRedbag,
      r.firstget,
      r.qunxiong,
      r.zhanxian,
      r.fenpei,
      r.huoLingLongEnd,
      r.starOfficer,
      r.siegeCall,
    ];
  }

  override refr(): void {
    this.bindSubject(...allData());
    for (const unit of this.units) unit.refr();
    this.updaRedHint();
    this.updateCion();
    ShobakModel.ins().send19();
    BourseModel.ins().send25();
    UnionModel.ins().send132();
  }

  override update(id: number, data?: unknown): void {
    for (const unit of this.units) unit.update(id, data);
    this.lookSoon();
    if (id === Notif.MAILS) warnOfFullMailBox();
    else if (id === Notif.COINS) this.updateCion();
    else if (id === Notif.AUTO_FIGHT) this.fightStateChange(Number(data));
    else if (RED_DOTS.includes(id)) this.updaRedHint();
  }

  /** All red dots anew. */
  updaRedHint(): void {
    this.allHintFlag = false;
    this.hints.draw();
  }

  protected guildWaits(): boolean {
    const { unionDonateHint, union_active, union_redpackage, yaoqianshuHint } = gd.rewardDots;
    const isCalled = !!unionDonateHint || union_active === 1 || union_redpackage === 1 || !!yaoqianshuHint;
    return isCalled || gd.task.hasGuildReward() || gd.baodi.hasFreeTurn();
  }

  /** Places are counted from a button's left edge; a dot that counts sets the flag of all. */
  override updateHint(
    control: Container | null | undefined,
    on: boolean,
    x = DOT_X,
    y = DOT_Y,
    image?: string,
    counted = true,
  ): void {
    if (counted) this.allHintFlag ||= on;
    if (control) super.updateHint(control, on, x + DOT + CORNER - control.width, y - DOT_Y - 4, image);
  }

  /** The hero does something else by himself now. */
  protected fightStateChange(_type: number): void {}
  protected updateCion(): void {}
}
