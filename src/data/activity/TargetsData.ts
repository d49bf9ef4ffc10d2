import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import { fields, numberAt, numbers } from '#logic/text/joined';
import { cm } from '#registry';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

type Target = RowOf<'activitylandopen'>;
type Progress = NonNullable<Sent<131>[number]>;

/** A part of a target: the item that stands for it, and how much of it is there. */
export interface TargetPoint {
  itemId: number;
  text: string;
  held: number;
  need: number;
  /** What it brings by itself was taken. */
  isClaimed: boolean;
  /** What it asks for, where the item is a mere sign. */
  hint?: string;
}

/** The parts of a target's text that are no tasks. */
const TITLES = 2;

const partsOf = ({ targetShow, show }: Target): string[] => fields(targetShow || show, '&');
const tasksOf = (row: Target): string[] => partsOf(row).slice(TITLES);

/** Targets that are reached by growing. */
export class TargetsData extends EventData {
  fengyunwinData?: Sent<131>;
  /** How many characters have done a target. */
  fengyunwinTargetData: Record<number, number> = {};
  /** States of points: by target, then by place. */
  fengyunWinPoint: Record<number, Record<number, number> | undefined> = {};
  equipCollectProgress?: Sent<128>;

  updateFengyunwinData(progress: Sent<131>): void {
    this.fengyunwinData = progress;
    this.sendNotif(554, progress);
  }

  updateCMDResFengYunBiShengTargetTypeCountMessage(counts: Sent<147>): void {
    for (const { id, count } of present(counts)) this.fengyunwinTargetData[id] = count;
    this.sendNotif(554, counts);
  }

  updateFengyunWinPoint(points: Sent<164>): void {
    for (const { pointKey, state } of present(points)) {
      const [target = 0, place = 0] = numbers(pointKey);
      (this.fengyunWinPoint[target] ??= {})[place] = state;
    }
    this.sendNotif(554, points);
  }

  updateXianshiData = (progress: Sent<128>): void => this.keep('equipCollectProgress', progress, 553);

  getFengyunTargetByID(id: number): number {
    return this.fengyunwinTargetData[id] ?? 0;
  }

  getFengyunDataByID(cfgId: number): Progress | null {
    return present(this.fengyunwinData).findLast((entry) => entry.cfgId === cfgId) ?? null;
  }

  /** All that a target asks for is done, and it is not claimed yet. */
  checkFengyunIsCanRecvByID(row: Target): boolean {
    const progress = this.getFengyunDataByID(row.id);
    const tasks = tasksOf(row);
    const isReached =
      checkCondition(row.targetCondition) &&
      this.getFengyunTargetByID(row.id) >= row.TTnumble &&
      tasks.every((_, place) => progress?.taskData[place]?.complete) &&
      !progress?.complete;
    if (!isReached || row.last !== 0) return isReached;
    const others = rowsWith(cm.activitylandopen, 'activityId', row.activityId);
    return others.some((other) => other.last !== 0 && this.checkFengyunIsCanRecvByID(other));
  }

  checkFengyunIsCanRecv(activityId: number): boolean {
    return rowsWith(cm.activitylandopen, 'activityId', activityId).some((row) =>
      this.checkFengyunIsCanRecvByID(row),
    );
  }

  /** The parts of a target, with how far each has come. */
  pointsOf(row: Target): TargetPoint[] {
    const progress = this.getFengyunDataByID(row.id);
    const claimed = this.fengyunWinPoint[row.id];
    const parts = partsOf(row).map((part) => fields(part, '|'));
    const aim = parts[0]?.[1] ?? '';
    return parts.map(([item = '', text = ''], place) => {
      const need = numberAt(item, 1);
      const held = progress ? this.amountOf(row, progress, place, need) : 0;
      const hint = [aim, `需全服有 ${need} 人${aim}，现有 ${held} 人`][place];
      return { itemId: numberAt(item, 0), text, held, need, isClaimed: !!claimed?.[place + 1], hint };
    });
  }

  /** A single point of the activity's first target is reached and not claimed. */
  checkFengyunSingleHint(activityId: number): boolean {
    const row = rowsWith(cm.activitylandopen, 'activityId', activityId)[0];
    if (!row || !this.getFengyunDataByID(row.id)) return false;
    return this.pointsOf(row).some(({ held, need, isClaimed }) => need > 0 && held >= need && !isClaimed);
  }

  /** How much is there for a part of a target: its condition, the characters that did it, then its tasks. */
  private amountOf(row: Target, progress: Progress, place: number, need: number): number {
    if (row.targetShow && place === 0) return checkCondition(row.targetCondition) ? need : 0;
    if (row.targetShow && place === 1) return this.getFengyunTargetByID(row.id);
    const task = progress.taskData[place - TITLES];
    return task?.complete ? need : (task?.count ?? 0);
  }
}
