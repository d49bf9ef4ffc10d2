import { DuplicateModel } from '#net/models/DuplicateModel';
import { uim } from '#registry';

const COLUMN = 216;

/** Leaves the instance; the column at the edge of the world chooses its panel afresh. */
export function leaveInstance(): void {
  DuplicateModel.ins().send3();
  const column = uim.getUI(COLUMN);
  if (column) Object.assign(column, { preType: -1, type: -1 });
}
