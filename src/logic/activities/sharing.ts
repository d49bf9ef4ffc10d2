import { cm } from '#registry';
import { checkCondition } from '../conditions/check';
import { inOrder } from '../rows';
import { ELSEWHERE } from './elsewhere';
import { type ActivityRow, isOpen } from './running';

/** Investments say themselves how long they are listed: their days go on when nobody can invest any more. */
export const INVESTMENTS = 1002;
const isOn = (row: ActivityRow): boolean =>
  row.activityType === INVESTMENTS ? checkCondition(row.conditions) : isOpen(row);

/** Whether an activity runs and has a tab in its hub, if anything is left on its page. */
export const mayShow = (row: ActivityRow): boolean =>
  !row.isNotShow && !ELSEWHERE.includes(row.showType) && isOn(row);

/** The activities that stand on one page with this one, by their ids. */
export function sharing({ group, showType }: ActivityRow): ActivityRow[] {
  return inOrder(cm.activitys).filter(
    (row) => row.group === group && row.showType === showType && mayShow(row),
  );
}
