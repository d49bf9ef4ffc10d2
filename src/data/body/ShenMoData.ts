/*
 * Answers, per type of `shenmo`, which level and row the player holds and whether a step is worth
 * a hint. The server's list arrives through `setInfo`, and the lookups go through `partOf`, so a
 * type absent from that list falls back to defaults.
 */
import type { RowOf } from '#config/tables';
import { isLikely } from '#logic/items/costs';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { ShenmoModel } from '#net/models/ShenmoModel';
import { cm } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';

type Info = Reply<typeof ShenmoModel, 2>;
type Step = Reply<typeof ShenmoModel, 4>;
type Row = NonNullable<RowOf<'shenmo'>[number]>;

/** God-demon body tempering: levels by part of the body. */
export class ShenMoData extends LevelData<Row> {
  info?: Info;
  /** How the last step ended. */
  upInfo?: Step;

  protected keys = () => Object.keys(cm.shenmo).map(Number);

  override sendLoginReq(): void {
    ShenmoModel.ins().send1();
  }

  setInfo(info: Info): void {
    this.info = info;
    this.sendNotif(660);
  }

  updateInfo(step: Step): void {
    this.upInfo = step;
    this.sendNotif(669);
  }

  private partOf(type: number) {
    return present(this.info?.shenMoDuanTiBeanList).find((part) => part.type === type);
  }

  levelOf(type: number): number {
    return this.partOf(type)?.level ?? 0;
  }

  rowOf(type: number): Row | undefined {
    // An unlisted type starts at row 1000 * type, so type 2 looks up row 2000; if that id has no
    // row, the first in order serves.
    const rows = cm.shenmo[type];
    return rows?.[this.partOf(type)?.configId ?? 1000 * type] ?? inOrder(rows)[0];
  }

  /** A failure takes a level back. */
  hint(type: number): boolean {
    const row = this.rowOf(type);
    // Without the `info` test, the fallback row could raise a hint before any reply.
    return !!this.info && !!row?.nextId && isLikely(row.upgrade) && canStep(row.cost);
  }

  /**
   * Unlike `levelOf`, this gives undefined for a type missing from a reply that has arrived.
   */
  getLevelByType(type: number): number | undefined {
    return this.info ? this.partOf(type)?.level : 0;
  }
}
