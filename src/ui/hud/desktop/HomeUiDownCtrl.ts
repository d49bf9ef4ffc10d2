import { Notif } from '#data/Notif';
import { withAll } from '#net/backlog';
import { AlertDialog, effects, gd, guim, mum, TipsManager, uim } from '#registry';
import { CallBack3 } from '#logic/CallBack';
import { bagPlace } from '#ui/units/common/flyToBag';
import { checkOpenLevel, checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { ShobakModel } from '#net/models/ShobakModel';
import { reloadGame } from '#platform/host/reload';
import { skinned } from '#platform/ui/skin/skinned';
import type { Entity } from '#scene/entity/Entity';
import { closesFirst } from '#ui/framework/manager/escapeKey';
import { normalTips, tipOn } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { advice } from '../advice';
import { hearOfBorrowedSkills } from '../units/borrowedSkills';
import { ExpBurst } from '../units/ExpBurst';
import { showExperience } from '../units/experienceTip';
import { HintTable, lookSoon } from '../units/HintTable';
import { observeAll, unitsIn } from '../units/HudUnit';
import { levelText } from '../units/levelText';
import { OpenedWindows } from '../units/OpenedWindows';
import type { Reminder } from '../units/ReminderStrip';
import { warnOfFullMailBox } from '../reminders/fullMailBox';
import { checkPlayerHp } from './lowHealth';
import { type SystemButton, systemButtons, tipOfButton } from './systemButtons';

const CHAT = 204;
const RED_DOTS = [93, 324, 623, 642];
const LEVEL_CHANGED = [20, 607];
const EXPERIENCE_GAINED = 21;
const DRAGON = 267;
const FIRST_HEALING = 206;
const HEALING_GUIDE = 45;
const CHANGE_CHARACTER = 181;

/** From the usual place of a red dot to that on a system button. */
const DOT = [14, 0] as const;
/** The bar on a wide stage, and how far the orbs may stand out of it. */
const WIDEST = 1152;
const ORBS = -22;
/** The windows and what stands above them, from the right end. */
const WINDOWS = 534;
/** Where a second row of reminders stands. */
const ABOVE = -48;
/** How far above the bar they begin. */
const REMINDERS = 12;
/** With less room between orbs and windows they stand above the orbs, in two rows. */
const NARROW = { room: 180, x: 8, y: -42, width: 196, above: -96 };
/** Where they stand on the tall chat, right of the hero's state. */
const ON_CHAT = { x: 56, y: -50 };
/** How far the reminder of a full bag stands above what it stands on. */
const BAG_TIP = -110;
/** Where experience gathers, above the bar. */
const BURST = { x: 576, y: -300 };

const buttons = Object.entries(systemButtons) as [keyof typeof systemButtons, SystemButton][];

/** The bottom bar of the desktop: both orbs, level and experience, the windows, quick slots, and what waits. */
export class HomeUiDownCtrl extends skinned(UIBase, 'HomeUiDownCtrlSkin') {
  private readonly units = unitsIn(this);
  private readonly burst = new ExpBurst();
  private forgetEscape = (): void => {};
  private readonly opened = new OpenedWindows();
  private readonly hints = new HintTable(
    this,
    buttons.map(([name]) => ({
      button: this[name],
      lit: () => !!advice.desktopHints[name]?.(),
      place: DOT,
    })),
  );

  private readonly lookSoon = lookSoon(this, () => {
    this.hints.draw();
    this.grp_up.refr();
  });

  protected override myCreated(): void {
    withAll(() => this.remindGro.take(this.reminderRows()));
    for (const [name, { window, args = [] }] of buttons) {
      this.addAutoEventListener(
        () => uim.showOrHide(window, args.length > 0 ? { data: null, args: [...args] } : null),
        this[name],
      );
    }
    this.addAutoEventListener(() => this.askToLeave(), this.btn_out);
    this.addAutoEventListener(() => this.turnChat(), this.btn_chat);
    normalTips(this.btn_out, '换角(ALT+X)');
    normalTips(this.btn_chat, '聊天');
    for (const orb of [this.hpGro, this.mpGro]) {
      tipOn(orb, ({ xx, yy, x }) => TipsManager.Instance.showTips(0, { text: orb.told, xx, yy }, 3, x));
    }
    tipOn(this.exp, ({ xx, yy }) => showExperience(xx, yy));
  }

  private reminderRows(): readonly Reminder[] {
    const r = advice.reminders;
    // Mail waits for the window that shows it.
    const email = { ...r.email, shown: () => checkOpenLevel(526) && r.email.shown() };
    return [
      email,
      r.invite,
      r.apply,
      r.deal,
      r.friend,
      r.fcm,
      r.cart,
      r.huangbang,
      r.baodi,
      r.deal0,
      r.asuram,
      r.alliance,
      r.unionRedbag,
      r.shabakeRedbag,
      r.firstget,
      r.maiyao,
      r.spboss,
      r.tianguan,
      r.bossZhaohuan,
      r.fenpei,
      r.huoLingLongEnd,
      r.siegeCall,
    ];
  }

  override refr(): void {
    observeAll(this);
    for (const unit of this.units) unit.refr();
    this.hints.draw();
    this.updateLv();
    this.updateNormalTips();
    mum.resiger(this);
    ShobakModel.ins().send19();
  }

  /** The pointer over the bar: its buttons speak for themselves. */
  rollon(): void {}

  override update(id: number, data?: unknown): void {
    for (const unit of this.units) unit.update(id, data);
    hearOfBorrowedSkills(id);
    this.lookSoon();
    if (RED_DOTS.includes(id)) this.hints.draw();
    else if (id === Notif.BAG) this.hints.draw(this.btn_bag);
    else if (LEVEL_CHANGED.includes(id)) this.updateLv();
    else if (id === EXPERIENCE_GAINED) this.playExpMpvie();
    else if (id === Notif.HEALTH) checkPlayerHp();
    else if (id === Notif.MAILS) warnOfFullMailBox();
    else if (id === Notif.SETTINGS) this.updateNormalTips();
    else if (id === FIRST_HEALING) withAll(() => guim?.active(HEALING_GUIDE));
    else if (id === DRAGON)
      effects.playOnce('resource/assets/eff/gameui/shenlongEff', this, { x: 255, y: -360 });
  }

  /** With the level come further windows: their buttons join the others. */
  private updateLv(): void {
    this.lab_lv.text = levelText(gd.zhuansheng.lv, gd.player.level);
    for (const [name, { window }] of buttons) this[name].visible = checkOpenLevelBtn(window);
    this.opened.look();
  }

  private updateNormalTips(): void {
    for (const [name, button] of buttons) normalTips(this[name], tipOfButton(button));
  }

  private playExpMpvie(): void {
    const { exp } = this;
    this.burst.play(this, BURST, { x: exp.x + exp.width / 2, y: exp.y + exp.height / 2 });
  }

  /** Somebody stands near who has something to say; nobody any more without an entity. */
  showNpcBtnTips(npc?: Entity | null): void {
    this.btn_npcTips.show(npc);
  }

  /** Makes the chat tall, or low again, as the escape key does. */
  private turnChat(): void {
    const chat = uim.getUI(CHAT) as { changeHeight?(): void } | null;
    if (chat?.changeHeight) chat.changeHeight();
    else uim.show(CHAT);
    this.forgetEscape();
    if (gd.chat.chatHeighterBool) this.forgetEscape = closesFirst(() => this.turnChat());
    this.placeReminders();
    this.placeBagTip();
  }

  /** Leaves the hero for another one. */
  askToLeave(): void {
    const leave = new CallBack3((answer) => answer === AlertDialog.AGREE && reloadGame());
    AlertDialog.showAlertById(CHANGE_CHARACTER, leave);
  }

  override onResize(width: number, height: number): void {
    this.width = Math.min(width, WIDEST);
    this.position.set(Math.floor((width - this.width) / 2), height - this.height);
    this.placeOrbs();
    const { btn_bag } = this;
    bagPlace.at = btn_bag.toGlobal({ x: btn_bag.width / 2, y: btn_bag.height / 2 });
    mum.ressize();
    uim.getUI(CHAT)?.onResize(width, height);
    this.placeReminders();
    this.placeBagTip();
  }

  /** On the narrowest stages they are smaller: the windows would cover them. */
  private placeOrbs(): void {
    const { grp_orbs: orbs, height } = this;
    const x = Math.max(ORBS, -this.x);
    const scale = Math.min(1, (this.width - WINDOWS - x) / orbs.width);
    orbs.scale.set(scale);
    orbs.position.set(x, Math.round(height * (1 - scale)));
  }

  /** Above the bar. On narrow stages the chat stands there: then above that, if there is room. */
  private placeBagTip(): void {
    const { bagTip } = this;
    const chat = uim.getUI(CHAT);
    const left = this.x + this.width - Number(bagTip.right) - bagTip.width;
    const above = chat && chat.x + chat.width > left ? chat.y - this.y + BAG_TIP : BAG_TIP;
    bagTip.y = this.y + above > 0 ? above : BAG_TIP;
  }

  /** Above the bar, or above the chat when that covers the place. */
  private placeReminders(): void {
    const { remindGro } = this;
    const chat = uim.getUI(CHAT);
    const row = { x: 0, y: 0, room: this.width - WINDOWS - remindGro.x };
    if (chat && chat.y < this.y - REMINDERS && chat.y + chat.height > this.y) {
      row.x = chat.x + ON_CHAT.x - this.x - remindGro.x;
      row.y = chat.y + ON_CHAT.y - this.y - remindGro.y;
      row.room = chat.width - ON_CHAT.x;
      remindGro.room = [row];
    } else if (row.room < NARROW.room) {
      const first = { x: NARROW.x - remindGro.x, y: NARROW.y, room: NARROW.width };
      remindGro.room = [first, { ...first, y: NARROW.above }];
    } else remindGro.room = [row, { ...row, y: ABOVE }];
  }
}
