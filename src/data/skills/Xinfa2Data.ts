import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { callsForPay, checkCostItems } from '#logic/items/costs';
import { present } from '#logic/lists';
import { withLevel } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { XinfanewModel } from '#net/models/XinfanewModel';
import { cm, ncm } from '#registry';
import { DataBase } from '../DataBase';

type Arts = Reply<typeof XinfanewModel, 3>;
type Row = NonNullable<(typeof cm.xinfa2)[number][number]>[number];

/** All arts as type and group: five main arts and two side arts. */
const ARTS = [
  [1, 1],
  [1, 2],
  [1, 3],
  [1, 4],
  [1, 5],
  [2, 1],
  [2, 2],
] as const;

/** The second mental arts: levels by type and group. */
export class Xinfa2Data extends DataBase {
  beans: Arts = [];

  override sendLoginReq(): void {
    XinfanewModel.ins().send1();
  }

  updateData(arts: Arts): void {
    this.beans = arts;
  }

  /** The levels of the main arts together. */
  get totalLv(): number {
    return present(this.beans).reduce((sum, { type, level }) => (type === 1 ? sum + level : sum), 0);
  }

  getXinFa2LvByType(type: number, group: number): number {
    return present(this.beans).find((art) => art.type === type && art.group === group)?.level ?? 0;
  }

  /** The row of a level, or of the level held. */
  getXinFa2CfgByLv(type: number, group: number, level = 0): Row | null {
    return withLevel(cm.xinfa2[type]?.[group], level || this.getXinFa2LvByType(type, group)) ?? null;
  }

  /** Whether a red dot asks for an art to be raised; with `showTip` whether it can be, and the player is told what is missing. */
  getXinFa2RedState(type: number, group: number, showTip = false): boolean {
    const row = this.getXinFa2CfgByLv(type, group);
    if (!row?.nextId || !row.cost) return false;
    if (!checkCondition(row.condition)) {
      if (showTip) ncm.err(getDiscontentCondition(row.condition));
      return false;
    }
    return showTip ? checkCostItems(row.cost, true, true) : callsForPay(row.cost);
  }

  checkRed(): boolean {
    return ARTS.some(([type, group]) => this.getXinFa2RedState(type, group));
  }
}
