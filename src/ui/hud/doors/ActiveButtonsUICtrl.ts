import type { PointData } from 'pixi.js';
import { Notif } from '#data/Notif';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { withAll } from '#net/backlog';
import { type ButtonRow, checkShow } from '#logic/activities/buttonRules';
import { checkCondition } from '#logic/conditions/check';
import { ButtonEvent } from '#logic/states';
import { isMiniGame } from '#logic/windows';
import { ActivityModel } from '#net/models/ActivityModel';
import { RoleModel } from '#net/models/RoleModel';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { Tween } from '#platform/services/Tween';
import type { Button } from '#platform/ui/Button';
import { pictures } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { launchSettings } from '#platform/Vars';
import { ActivityRemindManager, cm, gd, mum, uim } from '#registry';
import { isPlayed } from '#scene/mapChange';
import { keepLateTaps } from '#ui/framework/lateTaps';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';
import { FirstChargeDialog2 } from '#ui/framework/windows/FirstChargeDialog2';
import { advice, waitsBehind } from '../advice';
import { observeAll } from '../units/HudUnit';
import { leftEdge } from '../units/leftEdge';
import { Standing } from '../units/Standing';
import { ActiveButton } from './ActiveButton';
import { EventButton } from './EventButton';
import { openDoors } from './openDoors';

/** The blocks of the column, as the table numbers them. */
const Block = { RIGHT: 0, LEFT: 1, BEHIND: 2, NONE: 3 } as const;

const STEP = { x: 76, y: 80 };
/** Beside the picture of a button: so much of it two may share. */
const MARGIN = 14;
const ROWS = 2;
const MOST_COLUMNS = 8;
/** Where the room begins that tasks and currencies leave, and what the map takes on the other side. */
const TASKS = 412;
const MAP = 168;
const SLIDE = 200;
const AWAY = 150;
const TURN = 100;
/** So long after the last target the fight is over; who hunts by himself may be on his way to the next one. */
const [CALM, NEXT_PREY] = [3000, 10_000];
/** A burst of news costs one look. */
const BURST = 100;
const TOGGLE_DOT = [0, 2] as const;
const MORE_DOT = [4, 0] as const;
/** The button of the gifts for the first recharge, the setting that remembers its first show, and its bubble. */
const FIRST_CHARGE = 17;
const FIRST_CHARGE_SHOWN = 1;
const BUBBLE = { x: 160, y: 70 };
/** The button of the announced event. */
const ANNOUNCEMENT = 1002;
/** Groups whose offers change with what was recharged today. */
const DAILY_OFFERS = [25, 40];

/** After these something may show that did not, or call for the player. */
const NEWS = new Set([
  4, 20, 36, 61, 62, 63, 86, 87, 93, 118, 135, 136, 137, 143, 144, 145, 146, 151, 155, 164, 167, 179, 180,
  199, 277, 320, 406, 435, 436, 437, 454, 472, 474, 475, 476, 560, 562, 607, 609, 617, 625, 639, 717, 734,
  752, 762, 765, 772, 773, 777, 779, 783, 784, 785, 793, 794, 800, 803, 818, 821, 829, 831,
]);

const inOrder = (a: ButtonRow, b: ButtonRow): number => a.index - b.index || a.id - b.id;

/**
 * The activity column: the doors to events and features, at the top of the screen between the tasks and the map. What
 * finds no room there opens behind "more". Folded, it leaves the room to the bars of targets.
 */
export class ActiveButtonsUICtrl extends skinned(UIBase, 'ActiveButtonsUICtrlSkin') {
  /** Unfolded. */
  isShow = true;
  private readonly buttons = new Map<number, ActiveButton>();
  private rest: ButtonRow[] = [];
  /** The icons of buttons that have folded: after a fight they are there at once. */
  private readonly kept = new Set<string>();
  private readonly standing = new Standing();
  private places = new Map<string, Button>();
  /** Shows others in the panel of the rest, if it is open. */
  private fillPanel: ReturnType<typeof openDoors> | undefined;
  /** Where it begins, from its right end, how many buttons stand side by side, and how many more have room left of them. */
  private room = { left: 0, columns: MOST_COLUMNS, spare: 0 };
  private pending: (() => void) | undefined;
  /** It has folded for the bar of a target. */
  private madeWay = false;
  /** Targets follow each other. */
  private isFighting = false;
  /** The player wants it in the middle of a fight: then the bars wait. */
  private isKept = false;
  private comingBack: (() => void) | undefined;
  private bubble: FirstChargeDialog2 | undefined;

  private readonly heard: Readonly<Record<number, (data?: unknown) => void>> = {
    [Notif.AUTO_FIGHT]: () => this.comingBack && this.makeWay(false),
    // Elsewhere it is another fight.
    [Notif.MAP]: () => void (this.isKept = false),
    95: () => this.look(),
    20: () => this.showFirstCharge(),
    59: () => this.tellOfFirstCharge(),
    177: lookForRevivedBosses,
    813: lookForRevivedBosses,
    154: () => {
      for (const group of DAILY_OFFERS) ActivityModel.ins().send3(group);
    },
    189: (show) => gd.map.checkInSpecialMap() || this.changeShowOrHide(!!show),
    740: (show) => this.changeShowOrHideInHongHuangMap(!!show),
  };

  protected override myCreated(): void {
    this.touchThrough = true;
    if (ActivityRemindManager) ActivityRemindManager.instance.alert = new EventButton();
    this.btn_hideUp.origin.set(this.btn_hideUp.width / 2, this.btn_hideUp.height / 2);
    // Who comes back to a map that is played finds the column as he left it.
    if (isPlayed(gd.map.curMapId)) {
      this.isShow = false;
      this.btn_hideUp.angle = 180;
    }
    gd.boss.actBtnState = this.isShow;
    this.addAutoEventListener(() => this.toggle(), this.btn_hideUp);
    this.addAutoEventListener(() => {
      if (this.standing.isMeant(this.btn_more)) this.fillPanel = openDoors(this.rest);
    }, this.btn_more);
    for (const event of Object.values(ButtonEvent)) GameEventCenter.Instance.addListener(event, this);
  }

  override refr(): void {
    observeAll(this);
    mum.resiger(this);
    this.look();
  }

  rollon(): void {}

  override update(id: number, data?: unknown): void {
    this.heard[id]?.(data);
    if (NEWS.has(id)) this.pending ??= clock.after(BURST, () => this.look(), this);
  }

  override centerEventHandler(id: number, data?: unknown): void {
    super.centerEventHandler(id, data);
    if (id === ButtonEvent.Remove) this.removeButton(Number(data));
    else if (id === ButtonEvent.Add || id === ButtonEvent.Refresh) this.look();
  }

  /** Decides anew which buttons show, and their red dots. On the maps of the wilds only the player's hand does. */
  private look(force = false, folding = false): void {
    this.pending?.();
    this.pending = undefined;
    if (!force && gd.map.checkInHongHuangMap()) return;
    const rows = Object.values(cm.activebuttons);
    this.keep(rows.filter((row) => this.belongs(row, folding) && checkShow(row)));
    const folded = !this.isShow && rows.some((row) => !this.belongs(row) && waits(row));
    this.updateHint(this.btn_hideUp, folded, ...TOGGLE_DOT);
  }

  /** Whether a row has a place in the column as it is folded now. */
  private belongs({ group, minimize, hideCondition }: ButtonRow, folding = false): boolean {
    if (group === Block.NONE) return false;
    if (this.isShow) return true;
    // There the board of a boss needs the room, or nothing can be pressed.
    if (gd.map.checkInSpecialMap()) return false;
    if (group === Block.LEFT) return true;
    return !minimize && !(folding && hideCondition && checkCondition(hideCondition));
  }

  private keep(rows: readonly ButtonRow[]): void {
    const ids = new Set(rows.map(({ id }) => id));
    for (const id of this.buttons.keys()) if (!ids.has(id)) this.slideOut(id);
    for (const row of rows) {
      const button = this.buttons.get(row.id) ?? this.add(row);
      waitsBehind(row, button);
      button.updateText();
    }
    this.layOut();
  }

  private add(row: ButtonRow): ActiveButton {
    const button = this.grp_buttons.addChild(new ActiveButton(row));
    // It has no place yet.
    button.visible = false;
    this.buttons.set(row.id, button);
    onTap(button, () => this.standing.isMeant(button) && button.press());
    if (row.id === ANNOUNCEMENT) {
      ActivityRemindManager?.instance.activeDatingBtn(button);
      ActivityRemindManager?.instance.reShowBtn();
    }
    return button;
  }

  private keepIcon({ icon }: Button): void {
    if (!icon || this.kept.has(icon)) return;
    this.kept.add(icon);
    this.own(pictures.source.use(icon, () => {}));
  }

  /** Takes a button away at once; the others close up. */
  removeButton(id: number): void {
    if (!this.buttons.has(id)) return;
    this.slideOut(id);
    this.layOut();
  }

  /** The button is gone; only its picture still slides out. */
  private slideOut(id: number): void {
    const button = this.buttons.get(id);
    this.buttons.delete(id);
    if (!button) return;
    if (id === ANNOUNCEMENT) ActivityRemindManager?.instance.setCloseStatue();
    if (button.visible) this.keepIcon(button);
    button.eventMode = 'none';
    Tween.get<Button>(button, { replace: true })
      .to({ x: button.x + STEP.x, alpha: 0 }, AWAY)
      .call(() => button.dispose());
  }

  /** The right block runs from the map to the left, row by row; the left one begins at the other end of the last row. */
  private layOut(time = SLIDE): void {
    const all = Array.from(this.buttons.values(), ({ row }) => row).sort(inOrder);
    const left = all.filter(({ group }) => group === Block.LEFT).slice(0, this.room.columns);
    const right = [Block.RIGHT, Block.BEHIND].flatMap((group) => all.filter((row) => row.group === group));
    // An event that begins finds its place free: no other button moves for it.
    const mayCome = Object.values(cm.activebuttons).some(({ group }) => group === Block.LEFT);
    const kept = Math.max(left.length, Number(mayCome));
    const places = ROWS * this.room.columns - Math.max(0, kept - this.room.spare);
    const shown = right.length > places ? right.slice(0, places - 1) : right;
    const rest = right.slice(shown.length);
    const isSame = rest.length === this.rest.length && rest.every((row, i) => row === this.rest[i]);
    this.rest = rest;
    // Who looks through the panel keeps it when the column folds.
    if (!isSame && this.isShow) this.fillPanel?.(rest);
    for (const { id } of this.rest) this.buttons.get(id)!.visible = false;
    this.places = new Map();
    left.forEach(({ id }, i) => {
      this.put(this.buttons.get(id), { x: this.room.left + STEP.x * i, y: STEP.y * (ROWS - 1) }, time);
    });
    shown.forEach(({ id }, place) => this.put(this.buttons.get(id), this.placeOf(place), time));
    this.btn_more.visible = this.rest.length > 0;
    this.put(this.btn_more, this.placeOf(shown.length), time);
    this.standing.change(this.places);
    this.updateHint(this.btn_more, this.rest.some(waits), ...MORE_DOT);
    this.placeBubble(shown.findIndex(({ id }) => id === FIRST_CHARGE));
  }

  /** It goes with its button. */
  private placeBubble(place: number): void {
    const { bubble, room } = this;
    if (!bubble || bubble.disposed) return;
    if (place < 0) return bubble.preDis();
    const { x, y } = this.placeOf(place);
    // Beyond the last column others have their buttons.
    bubble.position.set(Math.max(x - BUBBLE.x, room.left), y + BUBBLE.y);
  }

  private placeOf(place: number): PointData {
    const { columns } = this.room;
    return { x: -STEP.x * ((place % columns) + 1), y: STEP.y * Math.floor(place / columns) };
  }

  /** Lets a button slide to its place, from the side when it is new there. */
  private put(button: Button | undefined, { x, y }: PointData, time: number): void {
    if (!button) return;
    if (button !== this.btn_more || button.visible) this.places.set(`${x} ${y}`, button);
    const isNew = !button.visible || button.y !== y;
    if (button !== this.btn_more) button.visible = true;
    if (isNew) button.position.set(x + STEP.x, y);
    Tween.get<Button>(button, { replace: true }).to({ x }, time);
  }

  /** The gifts for the first recharge call for attention once in the life of a character. */
  private showFirstCharge(): void {
    const isNew = gd.kept.getClientSet(FIRST_CHARGE_SHOWN) === -1;
    if (!isNew || !checkShow(cm.activebuttons[FIRST_CHARGE])) return;
    withAll(({ rewardDots }) => void (rewardDots.is_first_charge_first_show = true));
    RoleModel.ins().send77(FIRST_CHARGE_SHOWN, 1);
    gd.player.sendNotif(189, true);
    // By then the button has come to its place.
    clock.after(2 * SLIDE, () => this.tellOfFirstCharge(), this);
  }

  private tellOfFirstCharge(): void {
    // Who has recharged already knows of them.
    const isKnown = !this.buttons.has(FIRST_CHARGE) || gd.recharge.firstChargeBol;
    if (isKnown || (this.bubble && !this.bubble.disposed)) return;
    this.bubble = this.grp_buttons.addChild(new FirstChargeDialog2());
    // Buttons that come later don't cover it.
    this.bubble.zIndex = 1;
    this.bubble.show();
    this.layOut();
  }

  /** The bar of a target needs the room while it shows. It comes back when no other target follows. */
  makeWay(needed: boolean): void {
    this.comingBack?.();
    this.comingBack = undefined;
    if (needed) this.isFighting = true;
    else if (this.isFighting) {
      const isHunting = gd.arpgInst.autoFightType === AutoFight.FIGHT;
      this.comingBack = clock.after(isHunting ? NEXT_PREY : CALM, () => this.calmDown(), this);
    }
    if (!needed || this.madeWay || this.isKept || !this.isShow) return;
    this.keepLateTaps();
    this.changeShowOrHide(false);
    this.madeWay = true;
  }

  /** A tap that was meant for one of its buttons leads nobody away from the fight. */
  private keepLateTaps(): void {
    const { x, y } = this.grp_buttons;
    const place = {
      x: x + this.room.left,
      y,
      width: -this.room.left,
      height: ROWS * STEP.y,
      scale: this.scale,
    };
    // The bar of the target, for which they make way, can be pressed at once.
    const { hudLayer } = uim.layers;
    hudLayer.addChildAt(keepLateTaps(place, hudLayer), 0);
  }

  private calmDown(): void {
    this.isFighting = this.isKept = false;
    if (this.madeWay) this.changeShowOrHide(true);
  }

  private toggle(): void {
    if (gd.honourbattle.isWzzbMap) return;
    const show = !this.isShow;
    this.isKept = show && this.isFighting;
    if (!isPlayed(gd.map.curMapId)) gd.boss.oldActBtnState = show;
    const board = gd.map.checkInHongHuangMap() ? 739 : gd.map.checkInXianLingMap() ? 794 : 0;
    if (!board) return this.changeShowOrHide(show);
    this.changeShowOrHideInHongHuangMap(show);
    gd.player.sendNotif(board, { isShow: !show });
  }

  changeShowOrHide(show: boolean): void {
    if (gd.map.checkInHongHuangMap()) return this.changeShowOrHideInHongHuangMap(show);
    this.turn(show);
    this.look(false, !show);
  }

  /** The maps of the wilds need all the room: folded, nothing stays. */
  changeShowOrHideInHongHuangMap(show: boolean): void {
    this.turn(show);
    if (show) this.look(true);
    else this.keep([]);
  }

  private turn(show: boolean): void {
    this.madeWay = false;
    this.isShow = gd.boss.actBtnState = show;
    Tween.get<{ angle: number }>(this.btn_hideUp, { replace: true }).to({ angle: show ? 0 : 180 }, TURN);
    gd.arpgInst.sendNotif(770, { isShow: show });
  }

  override onResize(width: number): void {
    const corner = Math.max(insetsOf(this).right + MAP, hostMenu());
    const end = width - corner - this.btn_hideUp.width;
    this.btn_hideUp.x = end;
    this.grp_buttons.x = end;
    const left = leftEdge(this) + TASKS - end;
    const fitting = Math.max(1, Math.floor(-left / STEP.x));
    const columns = Math.min(fitting, MOST_COLUMNS);
    this.room = { left, columns, spare: Math.floor((MARGIN - left) / STEP.x) - columns };
    this.layOut(0);
    mum.ressize();
  }
}

const lookForRevivedBosses = (): void => withAll(() => advice.tellOfRevivedBosses());

/** Hosts of mini-games have a menu of their own in the corner. */
const hostMenu = (): number => (isMiniGame() ? Number(launchSettings().adaptationMenuBtn) || 0 : 0);

const waits = (row: ButtonRow): boolean => row.group !== Block.NONE && checkShow(row) && waitsBehind(row);
