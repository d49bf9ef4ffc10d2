/*
 * Rewards heroes for the tower floors they have climbed, with a free and a paid reward for each
 * row of `linglongtouzi`. A row's task leads through its goal to the floor it needs, and its round
 * tells which purchase opens the paid side. Claims, purchases and new floors are all followed by a
 * fresh `tellTower` message, built from the counts that `floors` and `rounds` keep.
 */
import { rowsBy, rowsWith } from '#logic/rows';
import { TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { TaskModel } from '#net/models/TaskModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { past } from '../../world/past';
import { Offers, sells } from '../activities/shapes';
import { floorOf as beatenIn } from '../instances/towers';

/** A floor has a reward for everybody, and one for who has bought its round. */
interface Step {
  id: number;
  isPaid: boolean;
}
const keyOf = ({ id, isPaid }: Step): string => `${id} ${isPaid}`;

/** What buys the rounds, by their numbers from 1. */
const ROUNDS = 43237;
const prices = (): number[] => numbers(setting(ROUNDS));
const rounds = new Offers<number>(
  (round) => round,
  () => ({ reward: '' }),
);
const isBought = (hero: Hero, round: number): boolean => rounds.count(hero, round) > 0;

/** Veterans are given the first floors for climbed. */
const FLOOR = 10;
/**
 * The higher value wins, it is no sum: a veteran who has beaten 7 floors counts as 10, one who has
 * beaten 12 as 12.
 */
const climbed = (hero: Hero, type: number): number => Math.max(past(hero, FLOOR), beatenIn(hero, type));

/**
 * Only the first goal of a task counts: goals of "51&52" give the `count` of goal 51. A task or
 * goal that is not in the tables gives floor 0.
 */
const floorOf = (taskId: number): number => {
  const [goal = 0] = numbers(content.tables.task[taskId]?.goals, '&');
  return content.tables.goals[goal]?.count ?? 0;
};
const floors = new Offers<Step>(
  keyOf,
  ({ id, isPaid }, hero) => {
    const row = content.tables.linglongtouzi[id]!;
    const isOpen = !isPaid || isBought(hero, row.rounds);
    return {
      reward: isPaid ? row.zhanlingReward : row.reward,
      isReached: isOpen && floorOf(row.task) <= climbed(hero, row.type),
    };
  },
  ({ id, isPaid }) => !isPaid && floorOf(content.tables.linglongtouzi[id]!.task) * 2 <= FLOOR,
);

function tellTower(hero: Hero, activityId: number): void {
  const rows = rowsWith(content.tables.linglongtouzi, 'activityId', activityId);
  const had = (isPaid: boolean) =>
    rows.filter(({ id }) => floors.count(hero, { id, isPaid }) > 0).map(({ id }) => id);
  // One tower type is read from the first row for the whole message, so the rows of an activity
  // must share their `type`.
  const reached = climbed(hero, rows[0]?.type ?? 0);
  const [free, paid] = [had(false), had(true)];
  const all = [...new Set(rows.map((row) => row.rounds))];
  // The round shown is that of the first row whose free reward is still to be had, so the order of
  // the rows matters. When all are had it is one past the number of rounds: after 3 rounds it is
  // 4.
  const round = rows.find(({ id }) => !free.includes(id))?.rounds ?? all.length + 1;
  hero.send(TaskModel, 29, {
    activityId,
    senior: isBought(hero, round),
    hide: false,
    round,
    seniorList: all.map((key) => ({ key, value: Number(isBought(hero, key)) })),
    freeRewardList: free,
    rewardList: paid,
    taskBean: rows.map(({ task }) => ({
      taskId: task,
      state: floorOf(task) <= reached ? TaskState.Finish : TaskState.Accepted,
      goalDataList: numbers(content.tables.task[task]?.goals, '&').map((goalId) => ({
        goalId,
        curCount: reached,
      })),
      subTaskInfo: undefined,
    })),
  });
}
const tellTowers = (hero: Hero): void => {
  for (const id of rowsBy(content.tables.linglongtouzi, 'activityId').keys()) tellTower(hero, id);
};
when('climbed', tellTowers);
on(ActivityModel, 277, tellTowers);
// As on the roads, `row!` is only reached if `take` refuses undefined for an unknown `configId`.
on(ActivityModel, 278, (hero, { configId, paid }) => {
  const row = content.tables.linglongtouzi[configId];
  if (floors.take(hero, row && { id: configId, isPaid: paid === 1 })) tellTower(hero, row!.activityId);
});
// The position in the price list is the round. `round || []` turns position 0 into an empty list,
// which `flatMap` drops, so a setting of four numbers sells rounds 1 to 3.
sells(
  rounds,
  () => prices().flatMap((_, round) => round || []),
  (round) => prices()[round] ?? 0,
  tellTowers,
);
