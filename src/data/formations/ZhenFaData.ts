/*
 * Keeps the latest server reply about the formation, the footprints and the formation souls, and
 * derives levels, stages, hints and claimable rewards from it. A reply is stored whole and
 * announced; everything else is worked out on demand by joining it with the rows of `cm`, so no
 * derived value here can go stale. Until the first reply, levels read as 0, and several checks
 * test for the reply itself, because level 0 alone does not show whether anything has arrived.
 */
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel, checkShowPageBtn } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { MagiccircleModel } from '#net/models/MagiccircleModel';
import { cm, gd } from '#registry';
import { Notif } from '../Notif';
import { goalState } from '../shapes/goals';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';

export type Circles = Reply<typeof MagiccircleModel, 3>;
/**
 * Entries of the reply's list can be null, so the type strips that here and `circles` does so for
 * the values.
 */
type Circle = NonNullable<Circles['magicCircleBeanList'][number]>;
/**
 * One level of one line, found as `cm.zhenfa[type][level]`.
 */
type Row = NonNullable<(typeof cm.zhenfa)[number][number]>;

/** The pages of the formation window. */
export const ZhenFaPopRadio = {
  zhenFa: 0,
  zuJi: 1,
  zhenhun: 2,
  shenbing: 3,
  jueji: 4,
  jianghun: 5,
  fuxi: 6,
} as const;

/** The lines by type; formation souls have the types from 4 on. */
const FORMATION = 1;
const FOOTPRINTS = 3;
const FIRST_SOUL = 4;
/** The levels of a stage, with its level 0. */
const STAGE = 11;

/** The formation, the footprints and the formation souls: levels by line. */
export class ZhenFaData extends LevelData<Row> {
  /**
   * Undefined means that no reply has come yet, which differs from a reply with an empty list.
   */
  zhenFaData?: Circles;

  /** The souls held. */
  protected keys = () =>
    this.circles()
      .map(({ type }) => type)
      .filter((type) => type >= FIRST_SOUL);

  override sendLoginReq(): void {
    MagiccircleModel.ins().send1();
  }

  /**
   * The reply must be stored first, since `getZHenFaLevel` reads it, and the player's copy of the
   * level must be set before listeners are told.
   */
  updateCMDResMagicCircleInfoMessage(circles: Circles): void {
    this.zhenFaData = circles;
    gd.player.zhenFaLV = this.getZHenFaLevel();
    this.sendNotif(Notif.FORMATION);
  }

  get suitLevel(): number {
    return this.zhenFaData?.circleSuitConfigId ?? 0;
  }

  /**
   * A line that is not held and one held at level 0 both give 0; `getTotalNumByType` checks
   * separately where the difference counts.
   */
  levelOf(type: number): number {
    return this.circles().find((circle) => circle.type === type)?.level ?? 0;
  }

  rowOf(type: number): Row | undefined {
    return cm.zhenfa[type]?.[this.levelOf(type)];
  }

  /** Whether a soul can be raised to its next stage. */
  hint(type: number): boolean {
    const row = this.rowOf(type);
    return !!row && hasStage(type, row.showlevel + 1) && this.checkZhenHunItemHint(row);
  }

  /**
   * Goes by place, not by type, and reads the raw list: `circles` drops null entries, which would
   * move a later line to the front. A null first entry gives 0.
   */
  getZHenFaLevel(): number {
    return this.zhenFaData?.magicCircleBeanList[0]?.level ?? 0;
  }

  /**
   * The footprints are the third entry of the raw list. Without one, a blank line of level 0 is
   * returned, so callers need no null check.
   */
  getZuJiData(): Circle {
    const none = { zhuFuTime: 0, baoJi: 0, progress: 0, level: 0, type: FOOTPRINTS, rewardList: [] };
    return this.zhenFaData?.magicCircleBeanList[2] ?? none;
  }

  getZuJiLevel(): number {
    return this.getZuJiData().level;
  }

  /** The stage of a line; 0 while it is not held. */
  getTotalNumByType(type: number): number {
    // Without this check a line that is not held would be counted with the stage of its level 0
    // row.
    const isHeld = this.circles().some((circle) => circle.type === type);
    return isHeld ? (this.rowOf(type)?.showlevel ?? 0) : 0;
  }

  /** The stages of several souls together. */
  getZhenHunTotalNum({ typeCount }: (typeof cm.zhenhunReward2)[number]): number {
    // For '4#5' with soul 4 at stage 2 and soul 5 at stage 1 the sum is 3; a soul not held adds 0.
    return numbers(typeCount).reduce((sum, type) => sum + this.getTotalNumByType(type), 0);
  }

  checkZhenHunItemHint(row: Row): boolean {
    // Rows of type 5 or lower with a `levelup` above 1 give no hint, whatever the player holds.
    const isBought = row.type > 5 || row.levelup <= 1;
    return isBought && canStep(row.costitem, row.condition);
  }

  checkZhenHunTypeHint(type: number): boolean {
    // Before the reply each soul would read as level 0 and could hint from that row's price.
    return this.zhenFaData !== undefined && this.hint(type);
  }

  getZhenFaLevelUpHint(): boolean {
    if (!this.zhenFaData || !checkOpenLevel(241, ZhenFaPopRadio.zhenFa)) return false;
    const level = this.getZHenFaLevel();
    const row = cm.zhenfa[FORMATION]?.[level];
    // Only the last level of a stage can be the top. Level 10 gives 11 % 11 = 0, so without a next
    // stage it stops there; level 9 gives 10 and is judged by price and condition alone.
    const atTop = !hasStage(FORMATION, (row?.showlevel ?? 0) + 1) && (level + 1) % STAGE === 0;
    return !atTop && canStep(row?.costitem, row?.condition);
  }

  getZuJiLevelUpHint(): boolean {
    if (!this.zhenFaData || !checkOpenLevel(241, ZhenFaPopRadio.zuJi)) return false;
    const level = this.getZuJiLevel();
    const rows = cm.zhenfa[FOOTPRINTS];
    // Unlike the formation, the footprints look for the row of the very next level, not for any
    // row of the next stage.
    const atTop = !rows?.[level + 1] && (level + 1) % STAGE === 0;
    return !atTop && canStep(rows?.[level]?.costitem, rows?.[level]?.condition);
  }

  checkZhenHunUpgradeHint(): boolean {
    return checkShowPageBtn(241, ZhenFaPopRadio.zhenhun) && this.anyHint();
  }

  /** A soul's task reward can be claimed. */
  checkZhenHunReward({ id, type, condition }: (typeof cm.zhenhunReward)[number]): boolean {
    // Each soul carries its own list of taken rewards. A soul that is not held has none, so the
    // condition alone decides once a reply is there.
    const taken = this.circles().find((circle) => circle.type === type)?.rewardList ?? [];
    return this.zhenFaData !== undefined && isReady(checkCondition(condition), taken.includes(id));
  }

  /** A reward for several souls together can be claimed. */
  checkZhenHunReward2(row: (typeof cm.zhenhunReward2)[number]): boolean {
    // Rewards for several souls are recorded on the reply itself, not on a soul. Before the reply
    // the sum is 0, so a row with a positive `total` is not ready.
    const taken = this.zhenFaData?.rewardList ?? [];
    return isReady(this.getZhenHunTotalNum(row) >= row.total, taken.includes(row.id));
  }

  checkZhenHunTypeReward({ type }: { type: number }): boolean {
    return inOrder(cm.zhenhunReward).some((row) => row.type === type && this.checkZhenHunReward(row));
  }

  checkZhenHunRewardHint(): boolean {
    return (
      inOrder(cm.zhenhunReward).some((row) => this.checkZhenHunReward(row)) ||
      inOrder(cm.zhenhunReward2).some((row) => this.checkZhenHunReward2(row))
    );
  }

  private circles(): Circle[] {
    return present(this.zhenFaData?.magicCircleBeanList);
  }
}

/**
 * Asks for exactly this stage: a table that jumps from stage 1 to 3 has no stage 2.
 */
const hasStage = (type: number, stage: number): boolean =>
  inOrder(cm.zhenfa[type]).some(({ showlevel }) => showlevel === stage);

/**
 * Ready means reached and not yet claimed.
 */
const isReady = (reached: boolean, claimed: boolean) => goalState(reached, claimed) === 'ready';
