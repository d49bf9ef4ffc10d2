/*
 * Shows the goals of an activity as claims, with those that are ready in front. `SurprisePart`
 * asks the server for its goals on refresh, then draws them group by group, each goal turned into
 * a claim by `surpriseClaim`. The table `ways` gives some activities their own wording, their own
 * way to a goal and a button for getting the item needed; the others simply follow the goal's
 * link. `GoalsPart` is the plain list without groups.
 */
import type { RowOf } from '#config/tables';
import { goalClaims } from '#data/activity/goalClaims';
import { type Claim, readyFirst } from '#data/shapes/claims';
import { CommonUtils } from '#logic/CommonUtils';
import { isRunning } from '#logic/activities/running';
import { follow } from '#logic/links';
import { present } from '#logic/lists';
import { TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { ActivityPage } from '../ActivityPage';

type Goal = RowOf<'xianshijingxi'>;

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

const leads: Way = { go: ({ link }) => follow(link) };
const ways: Readonly<Record<number, Way>> = {
  [MAPS]: {
    word: '前往挖宝',
    // Uses one map from the bag: 248 for a goal of group 1, 249 for a goal of another group.
    go: (goal) => gd.bag.sendReqUseItem(1, mapOf(goal)),
    get: { caption: '获取宝图', itemOf: mapOf },
  },
  [SOULS]: {
    word: '前往打造',
    go: leads.go,
    get: { caption: '获取兽魂', itemOf: ({ goal }) => numbers(cm.goals[goal]?.param)[0] ?? 0 },
  },
};

function surpriseClaim(goal: Goal): Claim {
  const { id, activityId, showReward } = goal;
  const { goInfo = '', showCount = 0 } = cm.goals[goal.goal] ?? {};
  const task = gd.activity.getTaskStatusById(activityId, id);
  // Just the first entry of the task's goal data counts for the progress.
  const [progress] = present(task?.goalDataList ?? []);
  const way = ways[activityId] ?? leads;
  // A task that is not known yet counts as ahead, like one that is still under way.
  const state =
    task?.state === TaskState.Finish ? 'ready' : task?.state === TaskState.Committed ? 'claimed' : 'ahead';
  // Activities in `ways` take `showAim` as title. The others take `goInfo` without its bracketed
  // part, so 'Win (0/3)' becomes 'Win ', and fall back on `showAim` when nothing is left. Progress
  // is capped: 12 of 10 is shown as 10 of 10.
  return {
    key: `surprise ${id}`,
    reward: showReward,
    title: ways[activityId] ? goal.showAim : goInfo.replace(/\(.*\)/, '') || goal.showAim,
    state,
    now: Math.min(progress?.curCount ?? 0, showCount),
    target: showCount,
    word: state === 'ahead' ? way.word : undefined,
    claim: () => ActivityModel.ins().send294(id),
    // Whether the activity runs is checked at the tap, as it may have ended since the list was
    // drawn.
    go: () => (isRunning(activityId) ? way.go(goal) : ncm.err('活动已结束')),
  };
}

/** Goals by their groups, each with a reward. */
export class SurprisePart extends skinned(ActivityPage, 'SurprisePartSkin') {
  private get goals(): Goal[] {
    return Object.values(gd.activity.getXianShiJingXiCfgs(this.row.id) ?? {}).flat();
  }

  protected override myCreated(): void {
    super.myCreated();
    // The goal is looked up at the tap, so the button serves the group chosen then. The first goal
    // of that group decides the item; without a goal or an entry in `ways` the tap does nothing.
    onTap(this.btn_get, () => {
      const goal = this.goals.find(({ showgroup }) => showgroup === this.groups.chosen);
      const get = ways[this.row.id]?.get;
      if (goal && get) CommonUtils.quickGetItem(get.itemOf(goal));
    });
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send293(this.row.id);
    const get = ways[this.row.id]?.get;
    this.btn_get.visible = !!get;
    this.btn_get.label = get?.caption ?? '';
  }

  protected override draw(): void {
    // `Object.entries` gives the groups as strings. The key is made a number again because the
    // button compares the chosen key with `showgroup` by strict equality.
    const groups = Object.entries(gd.activity.getXianShiJingXiCfgs(this.row.id) ?? {});
    this.groups.show(
      groups.map(([group, goals]) => ({
        key: Number(group),
        name: goals[0]?.groupName || `第${group}组`,
        claims: readyFirst(goals.map(surpriseClaim)),
      })),
    );
  }
}

/** The goals of an activity, below the tabs of activities that share a page. */
export class GoalsPart extends skinned(ActivityPage, 'GoalsPartSkin') {
  protected override subjects = () => [gd.activity, gd.angler];

  protected override draw(): void {
    this.list.show(readyFirst(goalClaims(this.row.id)));
  }
}
