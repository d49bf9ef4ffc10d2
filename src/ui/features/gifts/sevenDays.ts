/*
 * Turns the tasks of a seven-day event into claims that a window can list. dayTasks orders the
 * beans of a day and passes each through taskClaim, while dayClaim counts the same beans for the
 * reward of the whole day. Both judge a task by stateOf. Nothing here changes the state: a claim
 * only sends its request through ActivityModel.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { pursue } from '#data/tasks/dailyTasks';
import { present } from '#logic/lists';
import { TaskState } from '#logic/states';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd, uim } from '#registry';

export const SEVEN_DAYS = 610;

type Day = NonNullable<ReturnType<typeof gd.task.getCurQiRiFengShen>>;
type Bean = Day['taskBeanList'][number];

/** A task of the day. It leads to where it is done. */
function taskClaim({ cfgId, taskBean }: NonNullable<Bean>): (Claim & { picture: string }) | undefined {
  const row: RowOf<'qirifengshen_task'> | undefined = cm.qirifengshen_task[cfgId];
  const task = row && cm.task[row.taskId];
  // A bean without a config row, a task or a taskBean yields no claim, and dayTasks then drops it
  // from the list.
  if (!task || !taskBean) return undefined;
  // Progress shows the first goal only; without one, both now and target fall back to 0.
  const [goal] = present(taskBean.goalDataList);
  const { state } = taskBean;
  const leave = (): void => {
    pursue(row.taskId, row.hyperlink);
    uim.hide(SEVEN_DAYS);
  };
  return {
    key: `seven days ${cfgId}`,
    picture: row.pic,
    reward: task.rewards,
    title: task.name,
    state: state === TaskState.Finish ? 'ready' : state === TaskState.Committed ? 'claimed' : 'ahead',
    now: goal?.curCount ?? 0,
    target: cm.goals[goal?.goalId ?? 0]?.count ?? 0,
    claim: () => ActivityModel.ins().send335(cfgId),
    go: leave,
  };
}

const stateOf = (bean: Bean): number => bean?.taskBean?.state ?? 0;

/** The tasks of a day: what is nearest to its end first, what is rewarded last. */
export function dayTasks({ taskBeanList }: Day) {
  // Committed tasks rank -1, below even the 0 that stateOf gives for a missing bean. The rest go
  // by descending state number.
  const rank = (bean: Bean): number => (stateOf(bean) === TaskState.Committed ? -1 : stateOf(bean));
  // toSorted works on a copy, so the list is not reordered in place. flatMap with an empty array
  // leaves out the beans that gave no claim.
  return present(taskBeanList)
    .toSorted((a, b) => rank(b) - rank(a))
    .flatMap((bean) => taskClaim(bean) ?? []);
}

/** What all tasks of a day bring together. A day without tasks brings nothing. */
export function dayClaim(row: RowOf<'qirifengshen'>, day: Day): Claim {
  const beans = present(day.taskBeanList);
  // Only committed tasks count, not those that are merely finished. With two of three committed
  // the claim reads 2 of 3 and stays 'ahead'; the third makes it 'ready', unless the reward is
  // already in rewardList, which wins.
  const done = beans.filter((bean) => stateOf(bean) === TaskState.Committed).length;
  const isClaimed = gd.task.qiriFengShen?.rewardList.includes(row.id);
  return {
    key: `seven days reward ${row.id}`,
    reward: row.reward,
    title: `${row.data}大奖`,
    state: isClaimed ? 'claimed' : beans.length > 0 && done === beans.length ? 'ready' : 'ahead',
    now: done,
    target: beans.length,
    claim: () => ActivityModel.ins().send336(row.id),
    refusal: '任务没有完成，无法领取!',
  };
}
