/*
 * Joins the server's record of collected pieces with the stages in `cm.shenzhuangcollect` to tell
 * which collections are complete and whether something waits to be taken. One reply fills the
 * three record fields together, and notification 736 follows. Completeness and red dots both rest
 * on `isReached`, which compares the number of collected pieces with a stage's `sub`.
 */
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { CollectModel } from '#net/models/CollectModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { goalState } from '../shapes/goals';

type Collection = Reply<typeof CollectModel, 2>;
type Stage = (typeof cm.shenzhuangcollect)[number][number];

/** Collections of divine outfits: the pieces collected, the rewards taken and the suit bonuses switched on. */
export class ShenZhuangCollectData extends DataBase {
  collectData: Collection['hallowsInfo'] = [];
  rewardData: number[] = [];
  activeAttrCfgArr: number[] = [];
  /** Whether suit bonuses count for the red dots. Nothing switches it on yet. */
  isShowSuit = false;

  override sendLoginReq(): void {
    CollectModel.ins().send1();
  }

  /**
   * Each list replaces the old one whole, so an id missing from the reply is forgotten. The
   * notification goes last, so that listeners read the new record.
   */
  updateShenZhuangCollectInfo({ hallowsInfo, reward, attr }: Collection): void {
    this.collectData = hallowsInfo;
    this.rewardData = reward;
    this.activeAttrCfgArr = attr;
    this.sendNotif(736);
  }

  getCollectitemSubList(type: number): number[] {
    return present(this.collectData).find((collection) => collection.type === type)?.subType ?? [];
  }

  getCfgSubsByType(type: number): number[] {
    return (cm.shenzhuangcollect[type] ?? []).map(({ sub }) => sub);
  }

  getCfgIdsByType(type: number, style: number): number[] {
    return (cm.shenzhuangcollect[type] ?? []).filter((stage) => stage.style === style).map(({ id }) => id);
  }

  /** Every collection of a style is complete and all its rewards are taken. */
  isCollectAllItemAndGetByStyle(style: number): boolean {
    // A collection belongs to the style of its first stage. A style without collections passes as
    // complete, since `every` is true for an empty list.
    return collections()
      .filter(({ stages }) => stages[0]?.style === style)
      .every(({ type, stages }) => {
        const last = stages.at(-1);
        const taken = this.getCfgIdsByType(type, style).every((id) => this.rewardData.includes(id));
        return last !== undefined && this.isReached(type, last) && taken;
      });
  }

  checkRedHintByStyle(style: number): boolean {
    return this.hasHint((stage) => stage.style === style);
  }

  checkRedHint(): boolean {
    return this.hasHint(() => true);
  }

  private hasHint(counts: (stage: Stage) => boolean): boolean {
    const isReady = (type: number, stage: Stage, done: readonly number[]) =>
      goalState(this.isReached(type, stage), done.includes(stage.id)) === 'ready';
    return collections().some(({ type, stages }) =>
      stages
        .filter(counts)
        .some(
          (stage) =>
            isReady(type, stage, this.rewardData) ||
            (this.isShowSuit && isReady(type, stage, this.activeAttrCfgArr)),
        ),
    );
  }

  /**
   * With three pieces collected, a stage whose `sub` is 3 is reached and one of 4 is not. A type
   * without a record counts as having no pieces.
   */
  private isReached(type: number, stage: Stage): boolean {
    return this.getCollectitemSubList(type).length >= stage.sub;
  }
}

/**
 * Object keys are strings, but the record's `type` is matched with `===`, hence the conversion to
 * a number.
 */
const collections = () =>
  Object.keys(cm.shenzhuangcollect).map((key) => ({
    type: Number(key),
    stages: inOrder(cm.shenzhuangcollect[key]),
  }));
