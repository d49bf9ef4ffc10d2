/*
 * Turns the row ids sent by the server into one level per group and tells whether the next level
 * is within reach. The level then serves as the index into the table, both for the row held and
 * for the one above it. The level-up check and the red dot rest on the same hint.
 */
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { SectskillModel } from '#net/models/SectskillModel';
import { cm } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';

type Row = NonNullable<(typeof cm.menpaiskill)[number][number]>;

/** Sect skills: levels by group. */
export class SectSkillData extends LevelData<Row> {
  private levels: Record<number, number> = {};

  protected keys = () => Object.keys(cm.menpaiskill).map(Number);

  override sendLoginReq(): void {
    SectskillModel.ins().send1();
  }

  /** The ids of all rows held. One that the table lacks is told and passed over. */
  updateData(ids: readonly number[]): void {
    // Starts afresh, so a group missing from the new list falls back to level 0.
    this.levels = {};
    for (const id of ids) {
      const row = this.getCfgById(id);
      if (row) this.levels[row.group] = row.level;
      else console.error(`找不到SectConfig ${id}`);
    }
    this.sendNotif(654);
  }

  levelOf(group: number): number {
    return this.levels[group] ?? 0;
  }

  rowOf(group: number): Row | undefined {
    return cm.menpaiskill[group]?.[this.levelOf(group)];
  }

  hint(group: number): boolean {
    // The price stands on the row to reach: at level 1 the row of level 2 is read. At the top
    // level that row is missing, so the answer is false.
    return canStep(cm.menpaiskill[group]?.[this.levelOf(group) + 1]?.need);
  }

  getCfgById(id: number): Row | undefined {
    return inOrder(cm.menpaiskill)
      .flatMap((group) => inOrder(group))
      .find((row) => row.id === id);
  }

  getCfg(group: number, level: number): Row | null {
    return cm.menpaiskill[group]?.[level] ?? null;
  }

  getLevel(group: number): number {
    return this.levelOf(group);
  }

  canLevelUp(group: number): boolean {
    return this.hint(group);
  }

  checkRedHint(): boolean {
    return checkCondition(cm.open_level[454]?.[0]?.openCondition) && this.anyHint();
  }
}
