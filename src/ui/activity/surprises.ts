import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { isRunning } from '#logic/activities/running';
import { follow } from '#logic/links';
import { present } from '#logic/lists';
import { TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd, ncm, uim } from '#registry';

export type Goal = RowOf<'xianshijingxi'>;

/** Goals of weapons are reached with maps or souls, which the page offers. */
const [MAPS, SOULS] = [700_001, 702_001];
/** The map of the first group, and that of the others. */
const mapOf = ({ showgroup }: Goal): number => (showgroup === 1 ? 248 : 249);

interface Way {
  word?: string;
  go(goal: Goal): void;
  /** What the button above the list gets. */
  get?: { caption: string; itemOf(goal: Goal): number };
}

/** What the map shows stands on the main screen: first the treasure of the last map, if that still waits. */
function followMap(itemId: number): void {
  const { treasure: waiting, cbtLeftCount } = gd.cangbaotu;
  if (!waiting && cbtLeftCount <= 0) return ncm.err('今日藏宝图次数已用完');
  if (waiting || gd.bag.getCount(itemId, true) > 0) uim.leave();
  if (waiting) waiting.go();
  else gd.using.sendReqUseItem(1, itemId);
}

const leads: Way = { go: ({ link }) => follow(link) };
export const ways: Readonly<Record<number, Way>> = {
  [MAPS]: {
    word: '前往挖宝',
    go: (goal) => followMap(mapOf(goal)),
    get: { caption: '获取宝图', itemOf: mapOf },
  },
  [SOULS]: {
    word: '前往打造',
    go: leads.go,
    get: { caption: '获取兽魂', itemOf: ({ goal }) => numbers(cm.goals[goal]?.param)[0] ?? 0 },
  },
};

/** A task of a surprise, with its reward. */
export function surpriseClaim(goal: Goal): Claim {
  const { id, activityId, showReward } = goal;
  const { goInfo = '', showCount = 0 } = cm.goals[goal.goal] ?? {};
  const task = gd.feasts.getTaskStatusById(activityId, id);
  const [progress] = present(task?.goalDataList ?? []);
  const way = ways[activityId] ?? leads;
  const whileOpen = (act: () => void): void =>
    activityId === SOULS || isRunning(activityId) ? act() : ncm.err('活动已结束');
  const state =
    task?.state === TaskState.Finish ? 'ready' : task?.state === TaskState.Committed ? 'claimed' : 'ahead';
  return {
    key: `surprise ${id}`,
    reward: showReward,
    title: ways[activityId] ? goal.showAim : goInfo.replace(/\(.*\)/, '') || goal.showAim,
    state,
    now: Math.min(progress?.curCount ?? 0, showCount),
    target: showCount,
    word: state === 'ahead' ? way.word : undefined,
    claim: () => whileOpen(() => ActivityModel.ins().send294(id)),
    go: () => whileOpen(() => way.go(goal)),
  };
}
