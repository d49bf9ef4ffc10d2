import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { content } from '../../content';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

type Goal = RowOf<'activitygoals'>[number];

const Reward = { NOT_REACHED: 0, CLAIMABLE: 1, CLAIMED: 2 } as const;

/** The goals that a hero has been rewarded for. */
const claimed = ofHero(() => new Set<Goal>());

const goalsOf = (activityId: number): Goal[] => content.tables.activitygoals[activityId] ?? [];

/** Every hero has come half-way in everything, so that pages show goals of all kinds. */
function goalBean(hero: Hero, goals: Goal[], goal: Goal) {
  const reached = goals[(goals.length - 1) >> 1]?.goal ?? 0;
  const isReached = goal.goal <= reached;
  const state = claimed(hero).has(goal) ? Reward.CLAIMED : isReached ? Reward.CLAIMABLE : Reward.NOT_REACHED;
  return {
    goal: goal.goal,
    goalType: goal.type,
    now: Math.min(goal.goal, reached),
    total: goal.goal,
    leftCount: goal.count,
    rewardState: state,
    rewardState2: Reward.NOT_REACHED,
  };
}

on(ActivityModel, 3, (hero, { group }) => {
  const rows = Object.values(content.tables.activitys).filter((row) => row.group === group);
  const activityList = rows.map(({ id }) => {
    const goals = goalsOf(id);
    return { activityId: id, goalBean: goals.map((goal) => goalBean(hero, goals, goal)) };
  });
  hero.send(ActivityModel, 4, { groupId: group, activityList });
});

/** Gifts of an activity: none is bought yet. */
on(ZhuanshengModel, 6, (hero, { activityId }) =>
  hero.send(ZhuanshengModel, 7, { ...blankReply(ZhuanshengModel, 7), activityId }),
);

/** Claims the reward of a goal. */
on(ActivityModel, 1, (hero, { activityId, goalType, goal }) => {
  const goals = goalsOf(activityId);
  const row = goals.find((one) => one.goal === goal && one.type === goalType);
  if (!row || goalBean(hero, goals, row).rewardState !== Reward.CLAIMABLE) return;
  claimed(hero).add(row);
  hero.gainAll(row.showReward);
  hero.send(ActivityModel, 2, {
    group: content.tables.activitys[activityId]?.group ?? 0,
    activityId,
    goal,
    type: goalType,
    state: Reward.CLAIMED,
    state2: Reward.NOT_REACHED,
    leftCount: row.count,
  });
});
