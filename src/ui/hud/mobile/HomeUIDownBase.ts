import type { Container } from 'pixi.js';
import { withAll } from '#net/backlog';
import { Notif } from '#data/Notif';
import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { BourseModel } from '#net/models/BourseModel';
import { ShobakModel } from '#net/models/ShobakModel';
import { UnionModel } from '#net/models/UnionModel';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { advice } from '../advice';
import { HintTable, lookSoon } from '../units/HintTable';
import { observeAll, unitsIn } from '../units/HudUnit';
import type { UpgradeHints } from '../units/UpgradeHints';
import type { Reminder, ReminderStrip } from '../units/ReminderStrip';
import { warnOfFullMailBox } from '../reminders/fullMailBox';

const BAG = 541;
const BAG_DOT = [46, -30, undefined, false] as const;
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
    const bag = {
      button: this.btn_bag,
      window: BAG,
      lit: () => !!advice.phoneHints.btn_bag?.(),
      place: BAG_DOT,
    };
    this.hints = new HintTable(this, [bag], checkOpenLevelBtn);
    withAll(() => this.remindGro.take(this.reminderRows()));
    this.addAutoEventListener(() => uim.showOrHide(501), this.btn_role);
  }

  /** The reminders from left to right. */
  protected reminderRows(): readonly Reminder[] {
    const r = advice.reminders;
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
    observeAll(this);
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
