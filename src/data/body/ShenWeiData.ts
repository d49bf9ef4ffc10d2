/*
 * Turns the server's list of levels by type into rows of `shenweiCfg` and tells whether the next
 * breakthrough can be paid for. `updateData` stores the reply, `levelOf` searches it, and `rowOf`
 * picks the row of that level, on which `getRedState` tests condition and cost.
 */
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { present } from '#logic/lists';
import { withLevel } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { ShenweitupoModel } from '#net/models/ShenweitupoModel';
import { cm, gd, ncm } from '#registry';
import { LevelData } from '../shapes/LevelData';

type Might = Reply<typeof ShenweitupoModel, 1>;
type Row = (typeof cm.shenweiCfg)[number][number];

/** Divine might: breakthrough levels by type. */
export class ShenWeiData extends LevelData<Row> {
  yaZhiLevel = 0;
  desc = '';
  beans: Might['beans'] = [];

  protected keys = () => [2, 3, 4, 5, 6, 7, 8];

  override sendLoginReq(): void {
    ShenweitupoModel.ins().send3();
  }

  updateData({ yaZhiLevel, desc, beans }: Might): void {
    Object.assign(this, { yaZhiLevel, desc, beans });
    // Has to follow the assignment, since `levelOf` reads the new `beans`. Type 1 goes to the
    // player only; `keys` starts at 2.
    gd.player.shenWeiLV = this.levelOf(1);
  }

  levelOf(type: number): number {
    return present(this.beans).find((bean) => bean.type === type)?.level ?? 0;
  }

  rowOf(type: number): Row | undefined {
    return this.getShenWeiCfgByLv(type);
  }

  hint(type: number): boolean {
    return this.getRedState(type);
  }

  getShenWeiLvByType(type: number): number {
    return this.levelOf(type);
  }

  /** The row of a level, or of the level held. */
  getShenWeiCfgByLv(type: number, level = 0): Row | undefined {
    // Level 0 counts as not given: with level 4 held, asking for 0 returns the row of level 4.
    return withLevel(cm.shenweiCfg[type], level || this.levelOf(type));
  }

  /** Whether the next breakthrough is in reach; with `showTip` the player is told what is missing. */
  getRedState(type: number, showTip = false): boolean {
    const row = this.rowOf(type);
    const cost = itemCount(row?.cost);
    if (!row || !cost) return false;
    if (!checkCondition(row.conditions)) {
      if (showTip) ncm.err(getDiscontentCondition(row.conditions));
      return false;
    }
    // A cost such as "0#0" ends here without a notice, even with `showTip`.
    if (cost.itemId === 0) return false;
    const enough = gd.bag.getCount(cost.itemId, true) >= cost.count;
    if (!enough && showTip) ncm.err('所需材料不足！');
    return enough;
  }

  checkRed(): boolean {
    return this.anyHint();
  }
}
