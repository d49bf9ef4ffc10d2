import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { FuxiModel } from '#net/models/FuxiModel';
import { cm, gd } from '#registry';
import { LevelData } from '../shapes/LevelData';

type Row = NonNullable<(typeof cm.fuxi)[number][number]>[number];

/** The Fuxi set: levels by type of piece. */
export class FuXiData extends LevelData<Row> {
  fuxiData: Record<number, number> = {};

  protected keys = () => Object.keys(cm.fuxi).map(Number);

  override sendLoginReq(): void {
    FuxiModel.ins().send1();
  }

  /** Types that a message leaves out keep their levels. */
  updateFuxiData(levels: Reply<typeof FuxiModel, 3>): void {
    for (const { type, level } of present(levels)) this.fuxiData[type] = level;
    this.sendNotif(795);
  }

  levelOf(type: number): number {
    return this.fuxiData[type] ?? 0;
  }

  rowOf(type: number): Row | undefined {
    return inOrder(cm.fuxi[type])
      .map(([row]) => row)
      .find((row) => row?.level === this.levelOf(type));
  }

  /** One of the items of the price is enough. */
  hint(type: number): boolean {
    const row = this.rowOf(type);
    return (
      !!row?.nextId && itemCounts(row.cost).some(({ itemId, count }) => gd.bag.getCount(itemId) >= count)
    );
  }

  getFuxiDataByType(type: number): Row | null {
    return this.rowOf(type) ?? null;
  }

  isCanJihuo(type: number): boolean {
    return this.hint(type);
  }

  checkHint(): boolean {
    return this.anyHint();
  }

  /** Each type's row, and whether the player has the piece. */
  getFuxiEquipsData(): { data: Row | undefined; isHave: boolean }[] {
    return this.keys().map((type) => ({ data: this.rowOf(type), isHave: this.levelOf(type) > 0 }));
  }

  /** The level that so many pieces reach, from 1 to 10. */
  getMinLv(pieces: number): number {
    const owned = this.keys().map((type) => this.levelOf(type));
    const reached = owned.filter((level) => level > 0).sort((a, b) => b - a)[pieces - 1] ?? 1;
    return Math.min(10, reached);
  }
}
