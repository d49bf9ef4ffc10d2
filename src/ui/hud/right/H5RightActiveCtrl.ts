import type { TaskInfo } from '#data/tasks/TaskData';
import { closeWorkplace } from '#data/tasks/taskTravel';
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { JOINED_CASTLE } from '#logic/maps/joinedCastle';
import { iskuafumap } from '#logic/maps/sharedMaps';
import { fields } from '#logic/text/joined';
import { withAll } from '#net/backlog';
import { CrossShabakeModel } from '#net/models/CrossShabakeModel';
import { Tween } from '#platform/services/Tween';
import type { Button } from '#platform/ui/Button';
import type { Group } from '#platform/ui/Group';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import type { UIBase } from '#ui/framework/UIBase';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIEffect } from '#ui/framework/UIEffect';
import { advice } from '../advice';
import { followBuffs, toggleBuffList } from '../units/heroBuffs';
import { type HudUnit, observeAll } from '../units/HudUnit';
import { leftEdge, topEdge } from '../units/leftEdge';
import { showHeroBehind } from '../units/showHeroBehind';
import { clickExit, hasExit } from './exits';
import { ownersChanged, ringChanged } from './flagCapture';
import { getInstanceType } from './getInstanceType';
import { HomeRightActiveType as Kind, NO_KIND } from '#logic/maps/HomeRightActiveType';
import { helpTexts, ruleTexts } from './sidePanels';
import { leadsToPrivileges } from './taskLines';

const HELPERS = 224;
const RULES = 749;
const SPECIAL_OFFER = 316;
const CROSS_SERVER_NOTICE = 344;
const PRIVILEGES = 244;
const FREE_PRIVILEGE = 1;
const WEAPON_CITY = 121379;
const ESCORTS: readonly number[] = [Kind.yabiao, Kind.ysValley];
const SLIDE = { away: -239, time: 80 };

/** The column at the edge of the world: tasks, team, who is near, and the panel and the exit of special maps. */
export class H5RightActiveCtrl extends skinned(PopUpBase, 'H5RightActiveCtrlSkin') {
  /** The kind of the current map. Windows that lead out of it reset both. */
  type: number = NO_KIND;
  preType: number = NO_KIND;
  /** The column is out. */
  isShow = true;
  private instance = 0;
  private readonly units: readonly HudUnit[] = [this.coins, this.btn_clock, this.btn_kh, this.btn_hb];

  private readonly heard: Readonly<Record<number, (data?: unknown) => void>> = {
    27: () => this.changeShowOrHide(!gd.player.main_show),
    228: () => this.enteredMap(),
    330: () => this.checkKind(),
    331: () => ESCORTS.includes(this.type) && this.checkKind(),
    362: () => this.checkKind(),
    769: () => gd.running.cfgId !== this.instance && this.checkShowUI(),
    343: () => tellOfCrossServer(),
    579: ownersChanged,
    580: ringChanged,
    578: () => this.showHints(),
    447: () => this.showHints(),
    683: () => this.showHints(),
    817: () => this.showHints(),
    231: () => goToTreasureKeeper(),
    323: () => this.followStory(),
    320: (task) => offerPrivilege(task as TaskInfo | undefined),
  };

  /** The panel of the current map. */
  get ui() {
    return this.pages.ui;
  }

  protected override myCreated(): void {
    this.touchThrough = true;
    this.btn_shrink.origin.set(this.btn_shrink.width / 2, 0);
    this.addAutoEventListener(() => this.changeShowOrHide(this.isShow), this.btn_shrink);
    this.addAutoEventListener(() => clickExit(this.type, () => this.forget()), this.btn_exit);
    this.addAutoEventListener(() => this.explain(), this.btn_help, this.btn_rule);
    this.addAutoEventListener(toggleBuffList, this.btn_state);
    this.addAutoEventListener(() => uim.showOrHide(SPECIAL_OFFER), this.btn_tehui);
    for (const event of [this.btn_kh, this.btn_hb]) this.updateUIEff(event, UIEffect.BUTTON_EFF_RED);
    this.addScaleActionListener(this.btn_kh, this.btn_hb);
    this.pages.turned = () => this.showHints();
    const { btn_state, btn_exit, btn_clock, btn_kh, btn_hb, btn_tehui } = this;
    showHeroBehind([btn_state, btn_exit, btn_clock, btn_kh, btn_hb, btn_tehui], this);
  }

  override refr(): void {
    observeAll(this);
    for (const unit of this.units) unit.refr();
    const [kind] = this.opd.args;
    if (kind !== undefined) this.type = Number(kind);
    this.preType = this.type;
    this.checkShowUI();
    // It may have come with the login, when nothing stood here yet.
    tellOfCrossServer();
  }

  override update(id: number, data?: unknown): void {
    for (const unit of this.units) unit.update(id, data);
    this.heard[id]?.(data);
    followBuffs(id);
  }

  override onResize(width: number, height: number): void {
    this.position.set(leftEdge(this), topEdge());
    this.ui?.onResize(width, height);
  }

  /** The panel of the map. */
  override get guest(): UIBase | null {
    return this.pages.ui;
  }

  private enteredMap(): void {
    if (JOINED_CASTLE.includes(gd.map.curMapId)) CrossShabakeModel.ins().send5();
    if (gd.honourbattle.isWzzbMap) this.pages.chooseFirstTab();
    this.checkShowUI();
    tellOfCrossServer();
  }

  /** Something may have made another kind of the map. While it hasn't, the pages stay as they were turned. */
  private checkKind(): void {
    if (!this.pages.suit(getInstanceType(gd.map.curMapId))) this.checkShowUI();
  }

  /** The story leads on whatever the player looks at here, but not out of what a map's panel tells of. */
  private followStory(): void {
    const { onPanel, ui } = this.pages;
    if (!onPanel && !ui) gd.questing.goOn();
  }

  /** Guides find the tasks wherever the player has turned to. */
  tabBefore(): Button | undefined {
    return this.isShow ? this.pages.wayToTasks : this.btn_shrink;
  }

  private forget(): void {
    this.type = this.preType = NO_KIND;
  }

  /** Finds out what the map is, and sets the pages up for it. */
  private checkShowUI(): void {
    this.instance = gd.running.cfgId;
    const isKnown = !!cm.map[gd.map.curMapId];
    if (isKnown) this.type = getInstanceType(gd.map.curMapId);
    this.showButtons();
    this.btn_help.visible = this.isShow && !!helpTexts[this.type];
    this.pages.open(isKnown ? this.type : NO_KIND);
  }

  private showButtons(): void {
    const { isShow, type } = this;
    this.btn_exit.visible = isShow && hasExit(type);
    this.btn_rule.visible = isShow && !!ruleTexts[type];
  }

  private explain(): void {
    uim.showOrHide(RULES, { data: helpTexts[this.type] ?? ruleTexts[this.type], args: [] });
  }

  private showHints(): void {
    this.btn_tehui.visible = gd.map.curMapId === WEAPON_CITY;
    withAll(({ shenBingCheng }) => {
      this.updateMark(this.btn_tehui, shenBingCheng.isReceiveReward(), shenBingCheng.isUnseen);
      this.updateHint(this.pages.btn_1, this.pages.onPanel && advice.isOwnRewardWaiting(this.type));
    });
  }

  /** Slides the column aside, all but its edge, or back. The map's panel shows only at rest. */
  changeShowOrHide(away: boolean): void {
    this.isShow = !away;
    this.btn_shrink.scale.x = away ? -1 : 1;
    if (away) {
      if (this.ui) this.ui.visible = false;
      uim.hide(HELPERS);
    } else this.showButtons();
    Tween.get<Group>(this.grp_main, { replace: true })
      .to({ x: away ? SLIDE.away : 0 }, SLIDE.time)
      .call(() => {
        this.showButtons();
        if (this.ui && !away) this.ui.visible = true;
      });
    gd.arpgInst.updateTequanPos();
  }
}

/** Servers play together from some day on: that is told once, and where no fight waits behind the window. */
function tellOfCrossServer(): void {
  // Whoever was there knows of it.
  gd.kuafu.isTipSeen ||= iskuafumap(gd.map.curMapId);
  if (uim.getUI(CROSS_SERVER_NOTICE) || !gd.kuafu.kuafuTips || !gd.map.config.safe) return;
  gd.kuafu.kuafuTips = false;
  const [, condition] = fields(cm.global[Global.CROSS_SERVER_DAYS]?.value, '|');
  if (gd.kuafu.isTipSeen || !gd.kuafu.iskuafu || !checkCondition(condition)) return;
  gd.kuafu.isTipSeen = true;
  uim.show(CROSS_SERVER_NOTICE);
}

function goToTreasureKeeper(): void {
  const { gotoNpcPoint } = gd.cangbaotu;
  if (gotoNpcPoint?.mapId === gd.map.curMapId)
    gd.map.gotoStagePoint(gotoNpcPoint.x, gotoNpcPoint.y, gotoNpcPoint.mapId);
  gd.cangbaotu.resetGotoNpcPoint();
}

/** The task that hands out a privilege for trial leads to the free ones. */
function offerPrivilege(task: TaskInfo | undefined): void {
  if (!leadsToPrivileges(task)) return;
  closeWorkplace();
  uim.show(PRIVILEGES, { data: null, args: [FREE_PRIVILEGE] });
}
