import { Notif } from '#data/Notif';
import { serverNow } from '#logic/time/server';
import { checkCondition } from '#logic/conditions/check';
import type { Long } from '#platform/Long';
import { Label } from '#platform/ui/Label';
import { ActivityRemindManager, cm, gd, ncm, uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { UIBase } from '#ui/framework/UIBase';
import { AttributeRune } from '../attributes/AttributeRune';
import { belowHero } from '../units/belowHero';
import { DIGGING } from '../units/DigButton';
import { observeAll } from '../units/HudUnit';
import { CaiJiProgressCtrl, type Progress } from './CaiJiProgressCtrl';
import { FightBadge } from './FightBadge';
import { GatherButton } from './GatherButton';
import { LimitedOffer, type Offer } from './LimitedOffer';
import { openUnderBar } from './openUnderBar';
import { RedScreen } from './RedScreen';
import { targetBar } from './TargetBar';
import { showTaskComplete } from './taskComplete';
import { WildBoss } from './WildBoss';

const ATTRIBUTES = 211;
const ATTRIBUTES_CONDITION = 42976;
const ACTIVITY_NOTICE = 221;
const HEAVEN = 209;
const ICON_COLUMN = 217;
const TREASURE_MAPS = [550, 551];
const ABOVE_BOTTOM = 310;
/** Where progress shows: above the bottom bar, or beside the hero, below his name, when there is no room below him. */
const BELOW_BADGE = 220;
const BESIDE_HERO = { away: 96, y: 210 };
/** What stands beside the tasks there, and half of the ring. */
const OFFERS = 434;
/** A button is wider than the ring: on narrow phones it stands lower, and ends where the hero begins. */
const BUTTON_BESIDE = { away: 98, y: 252 };
const LOW = 700;

/**
 * The main screen: it opens the windows of its layout once, and has in its own hands what floats over the middle of the
 * world.
 */
export class MainUICtrlBase extends UIBase {
  /** The windows of the layout, in the order of their opening. */
  protected readonly windows: readonly number[] = [];
  private readonly badge = this.addChild(new FightBadge());
  private readonly boss = new WildBoss();
  private readonly offer = new LimitedOffer(this);
  private readonly redImg = this.addChildAt(new RedScreen(), 0);
  private caijiPro: CaiJiProgressCtrl | undefined;
  private gathering: GatherButton | undefined;
  private wzzbstate: Label | undefined;
  /** The map for which it was set up. */
  private mapId = 0;
  private target: Entity | undefined;

  private readonly heard: Readonly<Record<number, (data?: unknown) => void>> = {
    3: () => AttributeRune.ins().attributesChanged(),
    95: () => this.takeMap(),
    208: (type) => this.badge.changeState(Number(type)),
    [Notif.TASK]: () => this.badge.changeState(gd.arpgInst.autoFightType),
    [Notif.CHAT_TURNED]: () => this.badge.place(uim.stageWidth, uim.stageHeight),
    221: (entity) => this.selected(entity as Entity),
    225: () => this.selected(),
    27: () => this.foldColumn(gd.player.main_show),
    190: () => this.foldColumn(false),
    191: () => this.foldColumn(true),
    395: (uid) => this.offerGathering(uid as Long),
    396: () => this.gathering?.offer(),
    397: (progress) => this.startProgress(progress as Progress),
    398: () => this.resetProgress(),
    236: () => this.resetProgress(),
    322: () => showTaskComplete(this),
    172: () => this.redImg.showRedEff(),
    202: () => this.redImg.showRedEff(),
    431: () => this.fightTimeOut(),
    282: () => this.tellSafe(true),
    283: () => this.tellSafe(false),
    504: (offer) => this.offer.show(offer as Offer),
    559: (shown) => this.showOrhideAttr(!!shown),
    58: () => this.showOrhideAttr(true),
    20: () => this.showOrhideAttr(true),
    682: () => this.checkYuanBaoTianTang(),
    739: (data) => this.showBoss(data as { isShow: boolean; bossInfo?: never }),
    794: (data) => this.showBoss(data as { isShow: boolean }),
    687: () => Number(gd.yabiao.lid) > 0 && gd.yabiao.showAutoMark(gd.yabiao.isAuto),
  };

  protected override myCreated(): void {
    this.left = this.right = this.top = this.bottom = 0;
    this.openWindows();
  }

  private openWindows(): void {
    const open = this.windows.map((id) => uim.show(id));
    // Some make room for others, which were not there yet.
    for (const window of open) window?.onResize(uim.stageWidth, uim.stageHeight);
  }

  override refr(): void {
    gd.hubs.checkReqActivityData();
    ActivityRemindManager?.instance.settime();
    observeAll(this);
    this.badge.changeState(gd.arpgInst.autoFightType);
    AttributeRune.ins().start();
    this.showOrhideAttr(true);
  }

  override update(id: number, data?: unknown): void {
    this.heard[id]?.(data);
  }

  override onResize(width: number, height: number): void {
    this.badge.place(width, height);
    this.redImg.setSize(width, height);
    if (this.caijiPro) Object.assign(this.caijiPro, placeOfRing());
    if (this.gathering) Object.assign(this.gathering, placeOfButton());
    if (this.wzzbstate) this.wzzbstate.y = belowHero(height, ABOVE_BOTTOM);
    targetBar.place(this.boss.height);
  }

  /** The hero has come to a map, or the screen is laid out anew on the same one. */
  private takeMap(): void {
    this.showOrhideAttr(true);
    const { curMapId } = gd.map;
    if (curMapId === this.mapId) return;
    this.mapId = curMapId;
    this.showBoss({ isShow: false });
    // Where the kings fight no event is announced.
    ActivityRemindManager?.instance.settime();
    if (!gd.map.checkInSpecialMap()) return;
    gd.player.sendNotif(740, false);
    if (!gd.honourbattle.isWzzbMap) return;
    uim.hide(ACTIVITY_NOTICE);
  }

  private selected(entity?: Entity): void {
    this.target = entity;
    // The bar comes together with the boards that may stand above it.
    if (entity && !targetBar.isHere)
      return uim.later?.after(() => this.target === entity && this.selected(entity));
    if (entity) this.boss.pick(entity);
    targetBar.show(entity);
    targetBar.place(this.boss.height);
  }

  private showBoss({ isShow, bossInfo }: { isShow: boolean; bossInfo?: never }): void {
    this.boss.show(isShow, bossInfo);
    targetBar.place(this.boss.height);
  }

  private foldColumn(shown: boolean): void {
    const column = uim.getUI(ICON_COLUMN) as { changeShowOrHide?(shown: boolean): void } | null;
    column?.changeShowOrHide?.(shown);
  }

  /** The list of the hero's attributes: some maps have no place for it. */
  showOrhideAttr(wanted: boolean): void {
    const condition = cm.global[ATTRIBUTES_CONDITION]?.value;
    const shown = wanted && !gd.map.checkShowOrHideMainAttr() && checkCondition(condition);
    if (!shown) uim.hide(ATTRIBUTES);
    else if (!uim.getUI(ATTRIBUTES)) openUnderBar(ATTRIBUTES);
  }

  private startProgress(progress: Progress): void {
    if (TREASURE_MAPS.includes(gd.map.curMapId) && !gd.cangbaotu.checkCost()) return ncm.err('道具不足');
    this.caijiPro ??= this.addChild(new CaiJiProgressCtrl());
    Object.assign(this.caijiPro, placeOfRing()).showProgress(progress);
  }

  private offerGathering(uid: Long): void {
    this.gathering ??= this.addChild(new GatherButton());
    Object.assign(this.gathering, placeOfButton()).offer(uid);
  }

  private resetProgress(): void {
    const dug = this.caijiPro?.running === DIGGING;
    this.caijiPro?.resetState();
    if (dug) gd.arpgInst.sendNotif(411);
  }

  private fightTimeOut(): void {
    ncm.showAnnounce3('挑战时间到');
  }

  /** The hero waits in safety for the end of a battle. */
  private tellSafe(safe: boolean): void {
    this.wzzbstate?.dispose();
    this.wzzbstate = undefined;
    if (!safe) return;
    const label = this.addChild(new Label('你已进入安全区，请等待战斗结束'));
    label.textStyle = '46';
    label.horizontalCenter = 0;
    label.y = belowHero(uim.stageHeight, ABOVE_BOTTOM);
    this.wzzbstate = label;
  }

  private checkYuanBaoTianTang(): void {
    const { mapCreateTime, cid } = gd.halls;
    const life = cm.heaven[cid]?.mapExist;
    const left = life ? Math.ceil(mapCreateTime + life - serverNow() / 1000) : 0;
    if (left > 0) uim.show(HEAVEN);
    else uim.hide(HEAVEN);
  }
}

function placeOfRing(): { horizontalCenter: number; y: number } {
  const { stageWidth, stageHeight } = uim;
  const away = Math.min(BESIDE_HERO.away, stageWidth / 2 - OFFERS);
  return stageHeight < LOW
    ? { horizontalCenter: -away, y: BESIDE_HERO.y }
    : { horizontalCenter: 0, y: stageHeight - BELOW_BADGE };
}

function placeOfButton(): { horizontalCenter: number; y: number } {
  const place = placeOfRing();
  const isNarrow = uim.stageHeight < LOW && -place.horizontalCenter < BESIDE_HERO.away;
  return isNarrow ? { horizontalCenter: -BUTTON_BESIDE.away, y: BUTTON_BESIDE.y } : place;
}
