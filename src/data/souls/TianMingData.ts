/*
 * Keeps the latest reply about the fates and turns it into levels, their sum and red hints. Login
 * asks for the reply, and `updateInfo` stores it before it notifies, so that listeners read the
 * new levels. Rows and the sum go through `levelOf`, where a fate that the reply doesn't name
 * counts as level 0.
 */
import type { RowOf } from '#config/tables';
import { present } from '#logic/lists';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { rowsWith } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { FateModel } from '#net/models/FateModel';
import { cm } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';

const WINDOW = 319;
const TYPES = [1, 2, 3, 4, 5, 6];

/** The six fates: a level each, and the tier that all levels together reach. */
export class TianMingData extends LevelData<RowOf<'fate'>> {
  cfgData?: Reply<typeof FateModel, 8>;

  protected keys = () => TYPES;

  override sendLoginReq(): void {
    FateModel.ins().send5();
  }

  updateInfo(info: Reply<typeof FateModel, 8>): void {
    this.cfgData = info;
    this.sendNotif(628);
  }

  levelOf(type: number): number {
    return present(this.cfgData?.fateBeanList).find((fate) => fate.type === type)?.level ?? 0;
  }

  /**
   * Without a level this looks for the row with `lv` 0, which the first price needs.
   */
  rowOf(type: number): RowOf<'fate'> | undefined {
    const level = this.levelOf(type);
    return rowsWith(cm.fate, 'type', type).find(({ lv }) => lv === level);
  }

  /**
   * The price of the next level stands in the row of the present one.
   */
  hint(type: number): boolean {
    return canStep(this.rowOf(type)?.cost);
  }

  getCurSerInfo(type: number): number {
    return this.levelOf(type);
  }

  sumLv(): number {
    return TYPES.reduce((sum, type) => sum + this.levelOf(type), 0);
  }

  updateHin(): boolean {
    return this.anyHint();
  }

  /** The same for the main screen, which knows nothing of closed windows. */
  h5updateHin(): boolean {
    return checkOpenLevel(WINDOW) && this.anyHint();
  }
}
