/*
 * Keeps the latest reply about dragon souls and finds their rows in `cm.longhun`, from which
 * levels and red hints follow. Login asks for the reply; until it comes each level is 0.
 */
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { LongHunUpModel } from '#net/models/LongHunUpModel';
import { cm } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';

type Souls = Reply<typeof LongHunUpModel, 1>;
type Row = NonNullable<(typeof cm.longhun)[number][number]>;

/** Dragon souls: a row by type. */
export class LongHunData extends LevelData<Row> {
  /** The type as `key`, its row as `value`. */
  data?: Souls;

  protected keys = () => [1, 2, 3];

  override sendLoginReq(): void {
    LongHunUpModel.ins().send3();
  }

  updateLongHunData(souls: Souls): void {
    this.data = souls;
    this.sendNotif(822);
  }

  levelOf(type: number): number {
    return this.rowOf(type)?.level ?? 0;
  }

  /**
   * `value` is the key of a row, not a level.
   */
  rowOf(type: number): Row | undefined {
    const held = present(this.data).find(({ key }) => key === type);
    return held && cm.longhun[type]?.[held.value];
  }

  /**
   * The price stands in the row that `next` names, not in the one held; without either, row 0 is
   * tried.
   */
  hint(type: number): boolean {
    const next = cm.longhun[type]?.[this.rowOf(type)?.next ?? 0];
    return canStep(next?.needItem, next?.condition);
  }

  checkRedHint(type: number): boolean {
    return this.hint(type);
  }

  longHunRedHint(): boolean {
    return checkOpenLevel(300, 3) && this.anyHint();
  }
}
