/*
 * Shows the next floor of a climbing tower with its rewards, a ladder of three floors, and either
 * the start button or the reason why it can't be fought for. The abstract page holds the whole
 * flow, while its two subclasses supply the number of the tower, the ids of its windows and, for
 * the second, other wording. `refr` sends a request for the tower, and `draw` builds everything
 * from the shared `gd` stores. The page keeps no state of its own, so what it shows follows from
 * those stores and the tables.
 */
import type { RowOf } from '#config/tables';
import { nextFloor, TOWERS } from '#data/towers/towers';
import { globalNumber } from '#logic/globals';
import { BoxUtil } from '#logic/items/BoxUtil';
import { checkCondition } from '#logic/conditions/check';
import { GridFactory } from '#logic/items/GridFactory';
import { leave, travel } from '#logic/links';
import { SectionToChinese } from '#logic/text/texts';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { Long } from '#platform/Long';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { rules } from '#ui/units/common/rules';
import { TowerStep } from './TowerStep';

type Floor = RowOf<'tongtian'>;

const RULES = 2187;
const RANKING = 529;
const MILESTONES = 704;
/** The setting with the title that the first place earns. */
const TITLE = 46044;
/** Milliseconds for a turn of the light behind the box. */
const TURN = 12_000;
/** Milestones are those of the first tower. */
const FIRST = 1;
/** What the dialog of rewards lists. */
const Rewards = { FLOORS: 0, DAILY: 1 } as const;

/** The ranking of those who climb it, by tower. */
const RANKINGS: Readonly<Record<number, number>> = { 1: 16, 2: 17 };

/** A climbing tower: the floor that comes next, what it gives, and what the floors below give every day. */
export abstract class TowerPage extends skinned(UIBase, 'TongTianLuSkin') {
  /**
   * Key into `TOWERS`, `RANKINGS` and the milestones. Subclasses set it as a field, which happens
   * only after the base constructor has run, so code in that constructor can't read it.
   */
  protected abstract readonly tower: number;
  /** The windows of its rewards and of its daily ones. */
  protected abstract readonly windows: { rewards: number; daily: number };
  protected override subjects = () => [
    gd.kept,
    gd.tongtianroad,
    gd.angler,
    gd.zhenfamijing,
    gd.player,
    gd.linglongtouziData,
  ];

  protected override myCreated(): void {
    // Returns a handler that makes a fresh `UIData` for each tap. The id and the data themselves
    // are fixed when the handler is registered, so `tower` and `windows` must be set by then.
    const open = (id: number, data?: unknown) => () => uim.show(id, new UIData(data));
    const { rewards, daily } = this.windows;
    this.steps.itemRenderer = TowerStep;
    rules(this.btn_gz, RULES);
    this.addAutoEventListener(() => this.start(), this.btn_start);
    for (const link of [this.label_ranking, this.labclick]) {
      this.addAutoEventListener(open(RANKING, RANKINGS[this.tower]), link);
    }
    this.addAutoEventListener(open(rewards, { openType: Rewards.FLOORS }), this.group_boss);
    this.addAutoEventListener(open(rewards, { openType: Rewards.DAILY }), this.group_day);
    this.addAutoEventListener(open(TOWERS[this.tower]?.plan ?? 0, 0), this.btn_reward);
    this.addAutoEventListener(open(daily), this.btn_dailyReward);
    this.addAutoEventListener(open(MILESTONES, this.tower), this.btn_huikui);
    this.addAutoEventListener(() => this.seekGate(), this.txt_tiaozhan);
    // Puts the pivot in the middle; otherwise the picture would swing round its corner instead of
    // turning on the spot.
    this.light.origin.set(this.light.width / 2, this.light.height / 2);
    Tween.get(this.light, { loop: true }).to({ angle: 360 }, TURN);
  }

  /** To where the floor is fought for. */
  private seekGate(): void {
    // A missing floor and a floor without a place to go both end up as 0, and then the tap does
    // nothing.
    const { deliverid = 0 } = nextFloor(this.tower).floor ?? {};
    if (deliverid) travel(deliverid);
  }

  /** What a floor is called. */
  protected nameOf(num: number): string {
    return `第${num}层`;
  }

  /** What stands below its name. */
  protected noteOf({ atk }: Floor): string {
    return atk ? `推荐攻击力 ${atk}` : '';
  }

  override refr(): void {
    TongtianroadModel.ins().send1(this.tower);
  }

  /**
   * The challenge is sent before the page is left.
   */
  private start(): void {
    gd.tongtianroad.challenge(this.tower);
    leave();
  }

  protected override draw(): void {
    const { floor, isTop } = nextFloor(this.tower);
    // Without a floor the method ends here, so the daily part and the title are not redrawn
    // either.
    if (!floor) return;
    const { num } = floor;
    const above = cm.tongtian[floor.nextId];
    this.label_ceng.text = this.nameOf(num);
    this.label_attack.text = this.noteOf(floor);
    this.label_level.text = cm.tongtian[floor.nextId]
      ? `挑战成功后可解锁第${num + 1}层`
      : '挑战层数为最后一层';
    this.list_reward.show(BoxUtil.getItem(floor.rewards));
    // Empty means that the floor can be fought for. At the top a floor is still returned, so
    // `isTop` has to be asked first, or the start button would offer it again. The button and the
    // text exclude each other.
    const gate = isTop ? '已经达到最高层' : this.gate(floor);
    this.btn_start.visible = !gate;
    this.txt_tiaozhan.visible = !!gate;
    this.txt_tiaozhan.label = gate ?? '';
    // Only where the land is missing a way leads there.
    this.txt_tiaozhan.enabled = !isTop && !checkCondition(floor.mapConditions);
    // The bottom of the three floors shown. Floor 5 with one above it gives 4, so the ladder reads
    // 6, 5, 4. The last floor, say 50, gives 48, so that no floor beyond the end is listed. Floor
    // 1 would give 0 and is lifted to 1.
    const lowest = Math.max(1, above ? num - 1 : num - 2);
    // Listed from the highest down. A floor below the next one is open, and at the top all three
    // are, with none marked as next.
    this.steps.show(
      [lowest + 2, lowest + 1, lowest].map((shown) => ({
        name: this.nameOf(shown),
        isOpen: isTop || shown < num,
        isNext: shown === num && !isTop,
      })),
    );
    this.drawDaily();
    this.title.data = GridFactory.createItemGridVo(globalNumber(TITLE), Long.Zero, 0);
  }

  /** Why the floor can't be fought for yet. */
  private gate(floor: Floor): string | undefined {
    // The floor's own condition comes first and brings its text from the table, with a general one
    // if that is empty. Only when it is met does the missing land become the reason.
    if (floor.condition && !checkCondition(String(floor.condition)))
      return cm.conditions[floor.condition]?.txt || '尚未开放';
    return checkCondition(floor.mapConditions) ? undefined : `请前往第 ${floor.land} 大陆挑战`;
  }

  private drawDaily(): void {
    const milestones = gd.milestones.fmtHuiKuiConfig[this.tower] ?? [];
    // The second tower has no such button even if rows are configured under its number.
    this.btn_huikui.visible = this.tower === FIRST && milestones.length > 0;
    this.updateHint(this.btn_huikui, gd.milestones.checkHintByType1());
    // Without a stored climb both fall back to 0, which reads as nothing taken.
    const { receive = 0, configId = 0 } = gd.tongtianroad.climbOf(this.tower) ?? {};
    const waits = gd.tongtianroad.getlltzisReceive(this.tower);
    const isTaken = configId > 0 && receive === 1;
    // The box stands open both when a reward waits and when it has been taken. The word marks only
    // the taken one, the light only the waiting one.
    this.image_bx.source = waits || isTaken ? 'tower_box_open' : 'tower_box';
    this.image_word.visible = isTaken;
    this.light.visible = waits;
    this.updateHint(this.btn_dailyReward, waits);
    const plan = gd.linglongtouziData.getTouZiCfg(this.tower);
    // A tower without a plan looks up 0, and if that finds no activity the button is hidden.
    const activity = cm.activitys[plan?.activityId ?? 0];
    this.btn_reward.visible = !!activity && gd.linglongtouziData.checkCloseReward(activity);
    const { linglongtouziData: plans } = gd;
    this.updateMark(this.btn_reward, plans.getRedPoint(this.tower), plans.isUnseen);
  }
}

export class TongTianLuUI extends TowerPage {
  protected readonly tower = 1;
  protected readonly windows = { rewards: 890, daily: 358 };
}

export class YiHuoTa extends TowerPage {
  protected override myCreated(): void {
    super.myCreated();
    this.label_ranking.label = '查看异火塔排行榜';
  }

  /**
   * These two are fields holding arrow functions, so they cover the base methods on the instance.
   * A further subclass must override them as fields too, because a method would be hidden by them.
   */
  protected override nameOf = (num: number): string => `${SectionToChinese(num)}层`;
  protected override noteOf = ({ num }: Floor): string => `当前挑战到${num}层`;
  protected readonly tower = 2;
  protected readonly windows = { rewards: 897, daily: 367 };
}
