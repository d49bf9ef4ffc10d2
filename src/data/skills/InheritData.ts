import { checkCondition } from '#logic/conditions/check';
import { isCurrentPlatform } from '#logic/host/platform';
import { present } from '#logic/lists';
import { inOrder, withLevel } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { LineageModel } from '#net/models/LineageModel';
import { cm } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';

type Row = NonNullable<(typeof cm.lineage)[number][number]>;

/** The inheritances of the guild lineage: levels by type, and the guild's bonus. */
export class InheritData extends LevelData<Row> {
  inheritLvArr: Record<number, number> = {};
  lineageUnionId = 0;

  protected keys = () => Object.keys(this.inheritLvArr).map(Number);

  /** Types that a message leaves out keep their levels. */
  updateInheritInfo({ lineageUnionId, lineageRoleBeanList }: Reply<typeof LineageModel, 3>): void {
    this.lineageUnionId = lineageUnionId;
    for (const { type, level } of present(lineageRoleBeanList)) this.inheritLvArr[type] = level;
    this.sendNotif(623);
  }

  /** Whether levels are held. They are asked for once, the first time that someone wants them. */
  checkData(): boolean {
    this.askOnce('levels', () => LineageModel.ins().send2());
    return this.keys().length > 0;
  }

  levelOf(type: number): number {
    return this.inheritLvArr[type] ?? 0;
  }

  rowOf(type: number): Row | undefined {
    return type in this.inheritLvArr ? withLevel(cm.lineage[type], this.levelOf(type)) : undefined;
  }

  hint(type: number): boolean {
    const row = this.rowOf(type);
    const cost = isCurrentPlatform(row?.pingtai) ? row?.pingtaicostItems : row?.costItems;
    return canStep(cost, row?.condition, false);
  }

  getLvByType(type: number): number {
    return this.levelOf(type);
  }

  getNewCfgByType(type: number): Row | undefined {
    return this.rowOf(type);
  }

  checkRed(): boolean {
    return this.checkData() && this.anyHint();
  }

  /** The bonus that works: the highest of those whose condition holds. */
  getUseBuffCfgId(): number {
    let best: { id: number; sort: number } | undefined;
    for (const row of inOrder(cm.lineageUnionDic)) {
      if (checkCondition(row.condition) && (!best || row.sort > best.sort)) best = row;
    }
    return best?.id ?? 1;
  }
}
