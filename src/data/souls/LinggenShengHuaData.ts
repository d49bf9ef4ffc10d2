import { present } from '#logic/lists';
import { inOrder, lastReached, withLevel } from '#logic/rows';
import { addAttributes, parseAttributes, writeAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import { numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { LinggenshenghuaModel } from '#net/models/LinggenshenghuaModel';
import { cm, gd } from '#registry';
import { LevelData } from '../shapes/LevelData';

type State = Reply<typeof LinggenshenghuaModel, 2>;
type Row = (typeof cm.linggenshenghua)[number][number];

/** Sublimations that the server allows. */
const MAX_USES = 100;

/** Sublimation of the twelve zodiac positions. */
export class LinggenShengHuaData extends LevelData<Row> {
  readonly SHENGXIAO_POS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12];
  /** Levels that each complete continent opens. */
  readonly TaiJie = 10;
  /** Sublimations done, as the server counts them. */
  maxUseCount = 0;
  /** The boxes of the quick selection that the player ticked. */
  landSelects: number[] = [];
  svrData: State['level'] = [];

  protected keys = () => this.SHENGXIAO_POS;

  resolverData({ level, useCount }: State): void {
    this.svrData = level;
    this.maxUseCount = useCount;
    this.sendNotif(621);
  }

  levelOf(position: number): number {
    return this.positionOf(position)?.level ?? 0;
  }

  rowOf(position: number): Row | undefined {
    return withLevel(this.getListByType(position), this.levelOf(position));
  }

  hint(position: number): boolean {
    return this.checkUpOne(position) === 3;
  }

  getLvByPos(position: number): number {
    return this.levelOf(position);
  }

  getExpByPos(position: number): number {
    return this.positionOf(position)?.exp ?? 0;
  }

  /** The rows of a position. */
  getListByType(position: number): readonly Row[] {
    return cm.linggenshenghua[position] ?? [];
  }

  /** The row of the level held, or of the next one. */
  getChoseCfg(position: number, next = false): Row | null {
    return withLevel(this.getListByType(position), this.levelOf(position) + (next ? 1 : 0)) ?? null;
  }

  /** Some position can be sublimated with what the bag holds. */
  checkRed(): boolean {
    return this.SHENGXIAO_POS.some((position) => this.canSublimate(position));
  }

  canSublimate(position: number): boolean {
    return (
      gd.linggentianmingData.canOpenShenghua() &&
      this.maxUseCount < MAX_USES &&
      this.checkUpOne(position) === 3 &&
      gd.bag.getListByType2(1).some(({ itemId }) => gd.linggentianmingData.isSpare(itemId))
    );
  }

  /** 3 can be raised, 2 at the highest level, 1 waits for another continent. */
  checkUpOne(position: number): 1 | 2 | 3 {
    const level = this.levelOf(position);
    if (level === 0) return 3;
    if (!this.getChoseCfg(position, true)) return 2;
    return level < this.TaiJie * gd.linggentianmingData.getOpenArea() ? 3 : 1;
  }

  checkMax(position: number): boolean {
    return this.checkUpOne(position) === 2;
  }

  /** The continents whose cards can be picked at once. */
  getQuickList(): number[] {
    return Object.keys(cm.linggentianming).map(Number);
  }

  /** The experience that a card gives, by its continent. */
  getPointByItemid(itemId: number): number {
    const card = inOrder(cm.linggentianming)
      .flat()
      .find(({ id, itemid }) => id === itemId || itemid === itemId);
    return numberAt(cm.global[42979]?.value, (card?.area ?? 1) - 1);
  }

  getAllAttr(): string {
    const rows = this.SHENGXIAO_POS.map((position) => this.rowOf(position)?.attribute);
    return writeAttributes(addAttributes(...rows.map((row) => parseAttributes(careerPart(row)))));
  }

  getAllLevel(): number {
    return this.SHENGXIAO_POS.reduce((sum, position) => sum + this.levelOf(position), 0);
  }

  getAllSuitLvCfg() {
    const level = this.getAllLevel();
    return lastReached(cm.linggensuitDic, (tier) => tier.allLevel <= level);
  }

  private positionOf(position: number) {
    return present(this.svrData).find(({ type }) => type === position);
  }
}
