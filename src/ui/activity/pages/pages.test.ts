/*
 * Opens activity pages inside their hub and checks what they show and send. The open helper starts
 * the game, delivers the goals in the wished states and returns the page, so it has to run before
 * a test touches the game. Most tests then tap a button, compare the message sent, and some feed
 * the server's answer back in to see the page follow. Ids and tables are shared, with one activity
 * or tier per case.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { fillBag } from '../../../../tests/harness/bag';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import type { RecyclePage } from '#ui/activity/pages/events/RecyclePage';
import { textsOf } from '../../../../tests/harness/texts';
import type { ClaimView } from '#ui/units/claims/ClaimView';
import type { StepRow } from '#ui/units/claims/StepRow';
import type { ActivityPop } from '../hubs/ActivityPop';
import type { BountyPage } from '#ui/activity/pages/goals/BountyPage';
import type { DayRechargePage } from '#ui/activity/pages/recharges/DayRechargePage';
import type { LuckyHuntPage } from '#ui/activity/pages/goals/HuntCountPage';
import type { RacePage } from '#ui/activity/pages/races/RacePage';

const [HUB, GROUP, STONE] = [536, 1, 61];
const [RACE, LOW, HIGH, BOUNTY, COUNTS, RECYCLE, HUNT] = [11, 12, 13, 14, 15, 16, 30012];
const BLADE = 62;
const [AHEAD, READY, CLAIMED] = [0, 1, 2];

const plain = { type: 1, goalShow: '目标{s}', showReward: `${STONE}#1`, count: 0, link: '' };
/**
 * What is given in more comes last and wins over the plain values, as with type 2 for a final
 * reward.
 */
const goal = (id: number, number: number, more: object = {}) => ({ ...plain, id, goal: number, ...more });
const tables = {
  item: { [STONE]: { 0: STONE, 1: 3, 19: 'stone' }, [BLADE]: { 0: BLADE, 1: 2, 2: '刀', 23: 1 } },
  huishouQuanFu: { 1: { id: 1, activityId: RECYCLE, equipId: BLADE, reward: `${STONE}#1` } },
  recharge: { 314: { id: 314, rmb: 30 } },
  global: { 43151: { value: '314' } },
  goals: { 21: { id: 21, showCount: 5 } },
  activitys: {
    [RACE]: { id: RACE, showType: 2, activityType: 113, link: '2#1', index: 1 },
    [LOW]: { id: LOW, showType: 220, activityType: 220, param: '600', index: 2 },
    [HIGH]: { id: HIGH, showType: 220, activityType: 220, param: '680', index: 2 },
    [BOUNTY]: { id: BOUNTY, showType: 511, activityType: 511, index: 3 },
    [COUNTS]: { id: COUNTS, showType: 253, activityType: 253, param: `${HUNT}`, index: 4 },
    [RECYCLE]: { id: RECYCLE, showType: 418, activityType: 418, index: 4 },
    [HUNT]: { id: HUNT, showType: 103704, activityType: 103704, index: 5 },
  },
  activitygoals: {
    [RACE]: Array.from({ length: 17 }, (_, i) => goal(RACE, i + 1)),
    [LOW]: [goal(LOW, 1), goal(LOW, 1, { type: 2 })],
    [HIGH]: [goal(HIGH, 1), goal(HIGH, 2), goal(HIGH, 2, { type: 2 })],
    [BOUNTY]: [goal(BOUNTY, 21, { extraReward: `${STONE}#2` })],
  },
  countTreasure: {
    1: { id: 1, activityId: HUNT, index: 2, count: 30, reward: `${STONE}#3` },
    2: { id: 2, activityId: HUNT, index: 1, count: 10, reward: `${STONE}#1` },
  },
};
// The hub is opened by group and activity, so every row needs the same group as the one that open
// asks for.
for (const row of Object.values(tables.activitys))
  Object.assign(row, { group: GROUP, name: `活动${row.id}` });

let game: Game;
afterEach(() => game.end());

/** Opens the page of an activity, whose goals stand as told, in their order. */
async function open<Page>(id: number, states: readonly number[] = [], now = 0): Promise<Page> {
  game = await startGame({ tables });
  const goals: { goal: number; type: number }[] = tables.activitygoals[id as typeof RACE] ?? [];
  const goalBean = goals.map(({ goal: number, type }, i) => {
    // States go by the place of a goal in its table, and goals beyond the list stay ahead. Both
    // rewards of a goal get the same state.
    const state = { rewardState: states[i] ?? AHEAD, rewardState2: states[i] ?? AHEAD };
    return { goal: number, goalType: type, now, total: 0, leftCount: 0, ...state };
  });
  // The goals arrive before the hub opens, so the page has them from its first drawing.
  game.receive(4004, { groupId: GROUP, activityList: [{ activityId: id, goalBean }] });
  const hub = game.open<ActivityPop>(HUB, of(null, GROUP, id));
  // Drops the messages of the opening, so that a test sees only what follows.
  game.sent();
  return hub.board.page as Page;
}

it('races show what can be claimed and ten goals ahead, which lead where they are reached', async () => {
  const { list, txt_mine } = await open<RacePage>(RACE, [CLAIMED, READY, READY]);
  const { source = [] } = list.dataProvider ?? {};
  // Of the 17 goals, 1 is claimed, 2 are ready and 14 are ahead. Ten of those 14 are shown, which
  // makes 13 rows, with the claimed one last.
  expect(source.map(({ state }) => state)).toEqual([
    'ready',
    'ready',
    ...Array.from({ length: 10 }, () => 'ahead'),
    'claimed',
  ]);
  expect([txt_mine.text, source[2]?.go]).toEqual(['当前等级：50', expect.any(Function)]);
  game.tap((list.rowOf(0) as ClaimView).btn!);
  // The top row is goal 2, since goal 1 was claimed and moved to the end. The request names the
  // type, 1, before the goal.
  expect(game.sent()).toEqual([[4001, RACE, 1, 2, 1]]);
});

it('days of recharges stand in tiers with a final reward each', async () => {
  const page = await open<DayRechargePage>(LOW, [CLAIMED, READY]);
  // The params count in hundredths: 600 reads as 6 and 680 as 6.8.
  expect(textsOf(page.tabs)).toEqual(['累充6元', '累充6.8元']);
  // The goal of type 2 is the final reward and stands outside the list, so this tier lists one
  // day. The other tier has two, and no state was delivered for it, hence 0 days.
  expect([page.txt_days.text, page.list.dataProvider?.length]).toEqual(['已累充1天', 1]);
  game.tap(page.final.btn!);
  expect(game.sent()).toEqual([[4001, LOW, 2, 1, 1]]);
  game.tap(page.tabs.rowOf(1)!);
  expect([page.txt_days.text, page.list.dataProvider?.length]).toEqual(['已累充0天', 2]);
});

it('the second reward of a bounty is claimed by itself, and unlocked once', async () => {
  const page = await open<BountyPage>(BOUNTY, [READY], 5);
  const row = page.list.rowOf(0) as StepRow;
  // The 5 comes from showCount of goal 21, the 30 from recharge 314, which the global setting
  // names.
  expect([row.txt_title.text, row.txt_count.text, page.btn_unlock.label]).toEqual([
    '目标5',
    '5/5',
    '30元解锁',
  ]);
  game.tap(row.paid.btn!);
  expect(game.sent()).toEqual([[4232, BOUNTY, 1, 21, 1]]);
  game.receive(4238, { result: true });
  expect([page.btn_unlock.label, page.btn_unlock.enabled]).toEqual(['已解锁', false]);
});

it('rewards for hunts follow their number and what was claimed', async () => {
  const page = await open<LuckyHuntPage>(COUNTS);
  const states = () => page.track.list.dataProvider?.source.map(({ target, state }) => [target, state]);
  const hunts = { treasure: '', count: 12 };
  game.receive(11032, { activityId: HUNT, specialPersonList: [hunts, hunts] });
  // The rows follow index, not id, so the one for 10 hunts leads. Two entries of 12 hunts count as
  // 12, not 24, which leaves 18 to the next reward at 30.
  expect(states()).toEqual([
    [10, 'ready'],
    [30, 'ahead'],
  ]);
  expect([page.txt_count.text, page.txt_next.text]).toEqual(['已抽奖12次', '再抽奖18次可得']);
  game.tap(page.track.list.rowOf(0)!);
  // The request carries the row's id, 2, though its index is 1.
  expect(game.sent()).toEqual([[4209, HUNT, 2]]);
  game.receive(4210, { activityId: HUNT, rewardList: [2] });
  expect(states()?.[0]).toEqual([10, 'claimed']);
});

it('takes the plainest piece in, and one that was worked on only after a question that says so', async () => {
  const { list } = await open<RecyclePage>(RECYCLE);
  const button = () => (list.rowOf(0) as unknown as { btn: Parameters<Game['tap']>[0] }).btn;
  gd.hubs.recycleShowAlert = false;
  fillBag({ itemId: BLADE, jingLianLevel: 12 }, BLADE);
  game.stage.settle();
  game.tap(button());
  // The bag holds a refined blade and a plain one. With the alert switched off, the second goes at
  // once.
  expect(game.sent()).toEqual([[4063, 1, Long.fromNumber(2)]]);
  fillBag({ itemId: BLADE, jingLianLevel: 12 });
  game.stage.step(1000);
  game.tap(button());
  // Now there is just the refined blade, and the question comes although the alert is still off.
  expect([game.sent(), game.question]).toEqual([[], '选中的刀（精炼12级）花过心血，确定一起回收吗？']);
});
