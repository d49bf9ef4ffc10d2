/*
 * Runs two growth tracks that share one network model: a pendant that climbs a ladder for a price,
 * and daily tasks that earn points towards reward boxes. Happenings in the world pass through did
 * to advance, which raises the count of a task, and a finished task adds its points to the state
 * of the day. Boxes open on points and conditions, and isOpen decides this both when the hero asks
 * and at the end of the day.
 */
import type { RowOf } from '#config/tables';
import { OfficialModel } from '#net/models/OfficialModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';
import { sendLeftovers } from '../mail';

const PENDANT = 0;
const pendants = new Ladder({
  rows: () => Object.values(content.tables.yupeiDic),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attr,
});

const tellPendant = (hero: Hero): void => hero.send(OfficialModel, 9, pendants.rowOf(hero, PENDANT)?.id ?? 0);
on(OfficialModel, 8, (hero) => {
  if (pendants.climb(hero, PENDANT)) tellPendant(hero);
});

// ---- the merits of the day

/** What the tasks count, by the number in their rows. */
const Aim = { BOSS: 3, KILL: 2, USE: 6, RECYCLE: 7, GATHER: 10 } as const;

interface Merits {
  points: number;
  done: Map<number, number>;
  boxes: Set<number>;
}
const merits = ofDay((): Merits => ({ points: 0, done: new Map(), boxes: new Set() }), {
  // Boxes that were earned but not drawn go out by mail, judged by the state of the day that
  // ended, so their reward isn't lost.
  end(hero, last) {
    const open = Object.values(content.tables.dailyReward).filter((row) => isOpen(hero, row, last));
    sendLeftovers(hero, '功勋', open.map(({ reward }) => reward).join('&'));
  },
  tell: (hero) => tellMerits(hero),
});

/** The reward has been earned, and waits. */
const isOpen = (hero: Hero, row: RowOf<'dailyReward'>, { points, boxes }: Merits): boolean =>
  !boxes.has(row.id) && points >= row.needPoints && !missing(hero, row.conditions);

function tellMerits(hero: Hero): void {
  const { points, done, boxes } = merits(hero);
  hero.send(OfficialModel, 1, {
    dailyPoint: points,
    dailyTaskInfoList: Object.values(content.tables.dailytask).map(({ id }) => ({
      id,
      hasDrawCount: done.get(id) ?? 0,
    })),
    dailyRewardDrawList: [...boxes],
  });
}
on(OfficialModel, 7, (hero) => {
  tellMerits(hero);
  tellPendant(hero);
});

/** Does a task some more times; done often enough it brings merit and its reward. */
function advance(hero: Hero, taskId: number, times: number): void {
  const row = content.tables.dailytask[taskId];
  const today = merits(hero);
  const before = today.done.get(taskId) ?? 0;
  // A finished task stops here, which is what keeps its points and reward from being given twice.
  if (!row || before >= row.count || missing(hero, row.openConditions)) return;
  // Extra times are cut off: 8 of 10 done and 5 more gives 10, not 13, so the comparison with
  // row.count below can be exact.
  const now = Math.min(row.count, before + times);
  today.done.set(taskId, now);
  if (now === row.count) {
    today.points += row.point;
    hero.inform(`每日功勋完成：${row.showAim}`);
    hero.gainAll(row.reward);
  }
  tellMerits(hero);
}

/**
 * Several tasks may share an aim; each moves forward by the same number of times.
 */
function did(hero: Hero, aim: number, times = 1): void {
  for (const row of Object.values(content.tables.dailytask)) {
    if (row.aim === aim) advance(hero, row.id, times);
  }
}
when('killed', (hero, { isBoss, isPlant }) => {
  // A boss that is no plant counts for both aims.
  if (!isPlant) did(hero, Aim.KILL);
  if (isBoss) did(hero, Aim.BOSS);
});
when('gathered', (hero) => did(hero, Aim.GATHER));
when('used', (hero, _itemId, count) => did(hero, Aim.USE, count));
when('recycled', (hero, pieces) => did(hero, Aim.RECYCLE, pieces));

on(OfficialModel, 5, (hero, { taskId }) => {
  const row = content.tables.dailytask[taskId];
  const isDone = (merits(hero).done.get(taskId) ?? 0) >= (row?.count ?? 0);
  // Buying passes the full count whatever has been done, and advance caps it.
  if (row?.cost && !isDone && hero.pays(row.cost, row.openConditions)) advance(hero, taskId, row.count);
});

on(OfficialModel, 2, (hero, { rewardId }) => {
  const row = content.tables.dailyReward[rewardId];
  const { boxes } = merits(hero);
  if (!row || !isOpen(hero, row, merits(hero))) return;
  // Marked as drawn before the reward is given, so that isOpen refuses the same box from here on.
  boxes.add(rewardId);
  hero.gainAll(row.reward);
  hero.send(OfficialModel, 3, { rewardDrawList: [...boxes] });
});
