import { Notif } from '#data/Notif';
import { bagPlace } from '#ui/units/common/flyToBag';
import { isMiniGame } from '#logic/windows';
import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { Tween } from '#platform/services/Tween';
import type { Group } from '#platform/ui/Group';
import { skinned } from '#platform/ui/skin/skinned';
import { onTouch, Touch } from '#platform/ui/touch';
import { Vars } from '#platform/Vars';
import { ActivityRemindManager, gd, ncm, uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { offered } from '#ui/framework/notices/offered';
import { insetsOf } from '#ui/framework/stage';
import { advice } from '../advice';
import { HomeUIDownBase } from './HomeUIDownBase';
import { placeOffers, showOffers } from '../offers/OfferPop';
import { belowTasks } from '../units/belowTasks';
import { hearOfBorrowedSkills } from '../units/borrowedSkills';
import { ExpBurst } from '../units/ExpBurst';
import { showExperience } from '../units/experienceTip';
import { HintTable } from '../units/HintTable';
import { leftEdge } from '../units/leftEdge';
import { levelSigns } from '../units/levelText';
import { besideTasks, onPlace, wouldCoverHero } from '../units/onePlace';
import { showHeroBehind } from '../units/showHeroBehind';
import { FightBegins } from './FightBegins';
import { BossNews } from './bossNews';
import { QuickGuide } from './QuickGuide';
import { SystemFace } from './SystemFace';
import { OpenedWindows } from '../units/OpenedWindows';
import { systemButtonNames, systemButtons } from './systemButtons';

const BAG = 541;
const RANKS = 529;
const CONSOLE = 901;
const CHAT = 212;
/** What stands beside the hero, where the system buttons open: lent skills and the way to a treasure. */
const BESIDE_HERO = [855, 857, 3202];
/** Pixels of the middle part of the strip, and how far it stands right of the stage's middle. */
const MIDDLE = { width: 316, shift: 19 };
const SLIDE = { time: 200, away: -300, systems: 16 };
const TURN = 100;
/** Phones look less often where the hero can grow. */
const LOOK_FOR_GROWTH = 700;
const ABOVE_ITEMS = 74;
/** The buttons for the fight, from the right edge. */
const FIGHT = 470;
/** The room above them, from the end of the first row of reminders: two more rows, which the system buttons leave less of. */
const ABOVE_FIGHT = { x: 10, rows: [-78, -128], room: 158, besideSystems: 46 };
const FOLD_DOT = [25, -24] as const;
/** The attribute that a career's blows go by. */
const ATTACK: Readonly<Record<number, number>> = { 1: 5, 2: 93, 3: 95 };
const LEVELS = [18, 20, 607, 608, 767];
const OPENINGS = [20, 607, 608, 767];

/** The bottom bar of phones: skills and fight controls under the thumb, or the windows in their place. */
export class H5HomeUIDownCtrl extends skinned(HomeUIDownBase, 'H5HomeUIDownCtrlSkin') {
  private readonly opened = new OpenedWindows();
  /** The fight controls show; else the system buttons do. */
  toggleFlag = true;
  private readonly burst = new ExpBurst();
  private readonly fights = new FightBegins();
  private readonly news = new BossNews(this.remindGro);
  private readonly guide = new QuickGuide(this.grp_handItems);
  private face!: SystemFace;
  private systems!: HintTable;

  private readonly heard: Readonly<Record<number, (data?: unknown) => void>> = {
    3: () => this.updateAttack(),
    21: () => this.playExpMpvie(),
    [Notif.SYSTEM_FACE]: (systems) => (systems ? this.fold(false) : this.foldAway()),
    // Whoever comes to another place may have to fight at once.
    [Notif.MAP]: () => this.foldAway(),
    [Notif.HEALTH]: () => this.fights.look() && this.foldAway(),
    112: () => void (this.btn_gm.visible = true),
    541: placeOffers,
    457: () => gd.gifts.reqDailyPurchase(),
    608: () => ActivityRemindManager?.instance.settime(),
  };

  protected override myCreated(): void {
    super.myCreated();
    this.touchThrough = true;
    this.btn_gm.visible = !!Vars.debug;
    this.grp_sysBtns.visible = false;
    this.grp_up.delay = LOOK_FOR_GROWTH;
    this.attackers.turned = () => this.placeReminders();
    this.modes.turned = this.grp_up.turned = (open) => (this.grp_company.visible = !open);
    // Above stands whom the hero fights.
    this.grp_up.isBelow = true;
    this.grp_bag2.turned = () => this.placeBagTip();
    onPlace(() => this.placeBagTip());
    this.btn_toggle.origin.set(this.btn_toggle.width / 2, this.btn_toggle.height / 2);
    this.face = new SystemFace(this);
    this.own(onTouch(uim.layers.mainLayer, Touch.Down, () => this.foldAway()));
    this.systems = new HintTable(
      this,
      systemButtonNames().map((name) => ({
        button: this[name],
        window: systemButtons[name],
        lit: () => !!advice.phoneHints[name]?.(),
      })),
      checkOpenLevelBtn,
    );
    const { ring, grp_up, modes, auto_group, grp_company, grp_right } = this;
    // The list of attack modes stays clear: the player chooses there.
    showHeroBehind([ring, grp_up, modes.btn_ms, auto_group, grp_company, grp_right], this);
    const { btn_toggle, btn_bag, btn_rank, btn_gm, exp } = this;
    this.addAutoEventListener(() => gd.honourbattle.isWzzbMap || this.fold(!this.toggleFlag), btn_toggle);
    this.addAutoEventListener(() => uim.showOrHide(BAG), btn_bag);
    this.addAutoEventListener(() => uim.show(RANKS), btn_rank);
    this.addAutoEventListener(() => uim.show(CONSOLE), btn_gm);
    this.addAutoEventListener(({ global }) => showExperience(global.x, global.y), exp);
  }

  override refr(): void {
    super.refr();
    this.updateLv();
    this.opened.look();
    this.updateAttack();
  }

  override update(id: number, data?: unknown): void {
    super.update(id, data);
    this.heard[id]?.(data);
    this.news.update(id, data);
    this.guide.update(id, data);
    hearOfBorrowedSkills(id);
    if (LEVELS.includes(id)) this.updateLv();
    if (OPENINGS.includes(id)) {
      this.reveal();
      this.opened.look();
    }
  }

  override updaRedHint(): void {
    super.updaRedHint();
    this.systems.draw();
    this.showFoldDot();
  }

  private showFoldDot(): void {
    this.updateHint(this.btn_toggle, this.toggleFlag && this.allHintFlag, ...FOLD_DOT, undefined, false);
  }

  private updateLv(): void {
    this.txt_lv.text = levelSigns(gd.zhuansheng.lv, gd.player.level);
  }

  private updateAttack(): void {
    const attack = ATTACK[gd.player.career];
    if (attack) this.txt_atk.text = `${'攻魔道'[gd.player.career - 1]} ${gd.player.attribute[attack] ?? 0}`;
  }

  private playExpMpvie(): void {
    if (this.burst.playing) return;
    const { exp, width, height } = this;
    const goal = this.toLocal(exp.toGlobal({ x: exp.width / 2, y: exp.height / 2 }));
    this.burst.play(this, { x: width / 2, y: height / 2 }, goal);
  }

  /** Windows open to the player with his level; their buttons come when the face is looked at. */
  private reveal(): void {
    if (this.toggleFlag) return;
    this.face.reveal();
    this.btn_rank.visible = checkOpenLevelBtn(RANKS);
    this.updaRedHint();
  }

  /** The player is back in the world: the fight controls take their place again. */
  private foldAway(): void {
    if (!this.toggleFlag) this.fold(true);
  }

  /** Changes between the fight controls and the system buttons. */
  private fold(controls: boolean): void {
    this.toggleFlag = controls;
    this.reveal();
    Tween.get<{ angle: number }>(this.btn_toggle, { replace: true }).to({ angle: controls ? 0 : 90 }, TURN);
    const { right } = insetsOf(this);
    slide(this.grp_control, controls, right);
    slide(this.grp_sysBtns, !controls, SLIDE.systems + right);
    this.attackers.allowed = controls;
    for (const id of BESIDE_HERO) {
      const window = uim.getUI(id);
      if (window) window.visible = controls;
    }
    offered.systems = !controls;
    showOffers();
    this.placeReminders();
    this.showFoldDot();
  }

  /** Somebody stands near who has something to say. */
  showNpcBtnTips(npc: Entity): void {
    this.btn_npcTips.show(npc);
  }

  /** It stands beside an item that is offered, unless something else needs the room there. */
  private placeBagTip(): void {
    const { grp_corner, grp_bag2, height } = this;
    const { x, y } = offered.item ? besideTasks(grp_bag2) : belowTasks(this);
    grp_bag2.position.set(x - leftEdge(this), y - (height - grp_corner.height));
    const hasNoRoom = offered.card || gd.arpgInst.tongTianTeQuanUIPos || wouldCoverHero(grp_bag2);
    grp_bag2.allowed = !offered.talk && !offered.covered && !(offered.item && hasNoRoom);
    offered.bag = offered.item && grp_bag2.visible;
    ncm.placeLines();
  }

  /** Reminders end at the buttons for the fight; many go on above those, unless something else shows there. */
  private placeReminders(): void {
    const { remindGro, gro_bottom, grp_bottom_c, attackers, toggleFlag } = this;
    const room = this.width - insetsOf(this).right - FIGHT - (gro_bottom.x + grp_bottom_c.x + remindGro.x);
    const first = { x: 0, y: 0, room };
    const roomAbove = toggleFlag ? ABOVE_FIGHT.room : ABOVE_FIGHT.besideSystems;
    const above = ABOVE_FIGHT.rows.map((y) => ({ x: room + ABOVE_FIGHT.x, y, room: roomAbove }));
    remindGro.room = [first, ...(attackers.visible ? [] : above)];
  }

  override onResize(width: number, height: number): void {
    const { right, bottom } = insetsOf(this);
    this.setSize(width, height - bottom);
    const left = leftEdge(this);
    const start = isMiniGame() ? left : 0;
    const room = width - start;
    this.gro_bottom.x = start;
    this.gro_bottom.width = room;
    const middle = Math.floor(room / 2) - MIDDLE.width / 2 + MIDDLE.shift;
    this.grp_bottom_c.x = this.grp_bottom_l.width = middle;
    this.grp_bottom_r.x = middle + MIDDLE.width;
    this.grp_bottom_r.width = room - middle - MIDDLE.width;
    this.placeReminders();
    this.grp_corner.left = left;
    this.placeBagTip();
    this.grp_right.right = right;
    this.grp_control.right = this.toggleFlag ? right : SLIDE.away;
    // The phone's own bar lies in the middle: the keys beside it need the height.
    this.grp_control.bottom = -bottom;
    this.auto_group.bottom = ABOVE_ITEMS + bottom;
    this.grp_sysBtns.right = this.toggleFlag ? SLIDE.away : SLIDE.systems + right;
    const { btn_bag } = this;
    bagPlace.at = btn_bag.toGlobal({ x: btn_bag.width / 2, y: btn_bag.height / 2 });
    this.guide.follow();
    uim.getUI(CHAT)?.onResize(width, height);
  }
}

/** Lets a group come in from the right edge, or go there and vanish. */
function slide(group: Group, comes: boolean, place: number): void {
  if (comes && !group.visible) {
    group.right = SLIDE.away;
    group.visible = true;
  }
  Tween.get<Group>(group, { replace: true })
    .to({ right: comes ? place : SLIDE.away, alpha: comes ? 1 : 0 }, SLIDE.time)
    .set({ visible: comes });
}
