/*
 * Drives the activity hub in a started game with a small made-up table, and checks which tabs it
 * lists, which one it opens on and what it does when activities end. Tests alter rows or model
 * state, open the window through `open`, then step the stage or send a notification and read the
 * tabs again. The rows are built anew before each test, so a test may change them freely.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type Game, startGame } from '../../../tests/harness/game';
import { of } from '../../../tests/harness/opening';
import { textsOf } from '../../../tests/harness/texts';
import { Notif } from '#data/Notif';
import { ActivityTimeUtil } from '#logic/activities/ActivityTimeUtil';
import { listed } from '#logic/activities/listed';
import { sharing } from '#logic/activities/sharing';
import { clock } from '#platform/services/Clock';
import { cm, gd, install } from '#registry';
import type { ActivityPop } from './hubs/ActivityPop';
import { RacePage } from '#ui/activity/pages/races/RacePage';

const HUB = 536;
/**
 * Seconds from now until a row ends. Rows with SOON are over once a test steps 13 seconds on,
 * while those with LATER outlast the steps taken here.
 */
const [SOON, LATER] = [10, 99_999];
const [RACE, TIERS] = [2, 220];

let game: Game;
beforeEach(async () => {
  // The clock counts milliseconds and the table seconds.
  const now = Math.floor(clock.now / 1000);
  const always = { group: 1, showType: RACE, timeType: 3, remind: 1, fixStartTime: now - 10 };
  // `more` is spread last, so it can replace the shared group, page type or end time.
  const activity = (id: number, index: number, more: object = {}) => ({
    [id]: { id, index, name: `活动${id}`, ...always, fixOverTime: now + LATER, ...more },
  });
  // Rows 14, 16 and 17 must not get a tab: 14 has the page type of 13, 15 names 16 in its
  // showGroup, and 17 is marked isNotShow.
  const activitys = {
    ...activity(11, 3),
    ...activity(12, 2, { fixOverTime: now + SOON }),
    ...activity(13, 1, { showType: TIERS }),
    ...activity(14, 1, { showType: TIERS }),
    ...activity(15, 1, { showGroup: '16' }),
    ...activity(16, 1),
    ...activity(17, 1, { isNotShow: 1 }),
    ...activity(21, 1, { group: 2, fixOverTime: now + SOON }),
  };
  game = await startGame({ tables: { activitys, activitygoals: {} } });
  install({ ActivityTimeUtil });
});
afterEach(() => game.end());

/**
 * The numbers are a group, then an activity, then an activityType to fall back on.
 */
const open = (...args: number[]) => game.open<ActivityPop>(HUB, of(null, ...args));
const tabs = ({ board }: ActivityPop) => board.tabs.dataProvider?.source.map(({ key }) => key);

it('lists what runs, one tab for activities that share a page', () => {
  // The order follows `index`, not the id: 13 and 15 have 1, 12 has 2 and 11 has 3.
  expect(listed(1).map(({ id }) => id)).toEqual([13, 15, 12, 11]);
  expect(sharing(cm.activitys[13]!).map(({ id }) => id)).toEqual([13, 14]);
});

it('gifts for time online go when all are taken, but stay in the hall of welfare', () => {
  // Both rows get the same type, so only the group can make the difference.
  cm.activitys[11]!.showType = cm.activitys[21]!.showType = 10_003;
  expect([1, 2].map((group) => listed(group).map(({ id }) => id))).toEqual([[13, 15, 12], [21]]);
});

it('who takes the last thing on a page sees that it was the last', () => {
  cm.activitys[11]!.showType = 172;
  const isLeft = vi.spyOn(gd.activity, 'checkLeichongActNew').mockReturnValue(true as never);
  const hub = open(1, 11);
  // Nothing is left from here on, yet the tab must outlast the next notification because it is the
  // chosen one. It may go only after 12 is chosen and a second notification comes.
  isLeft.mockReturnValue(false as never);
  gd.activity.sendNotif(136);
  game.stage.settle();
  expect(tabs(hub)).toContain(11);
  hub.board.tabs.chosen = 12;
  gd.activity.sendNotif(136);
  game.stage.settle();
  expect(tabs(hub)).not.toContain(11);
});

it('opens on the activity asked for, and keeps it while others end', () => {
  const hub = open(1, 11);
  const { page } = hub.board;
  expect([tabs(hub), hub.board.tabs.chosen, page]).toEqual([[13, 15, 12, 11], 11, expect.any(RacePage)]);
  game.stage.step((SOON + 3) * 1000);
  expect([tabs(hub), hub.board.page]).toEqual([[13, 15, 11], page]);
});

it('opens on the first activity with a red dot where none is asked for', () => {
  // Both 12 and 11 have a dot, and 12 wins because its tab comes first.
  gd.activityDots.activity_groups = { 1: { 12: 1, 11: 1 } };
  expect(open(1).board.tabs.chosen).toBe(12);
  gd.activityDots.activity_groups = {};
  expect(open(1).board.tabs.chosen).toBe(13);
});

it('turns to the first activity when the one shown ends, and frees the tabs of its draw', () => {
  const hub = open(1, 12);
  // With this value set, a tap on another tab is refused with a notice. It must be back at 0 once
  // activity 12 has ended.
  gd.hubs.curRadioSelectedValue = 12;
  game.tap(hub.board.tabs.rowOf(0)!);
  expect([hub.board.tabs.chosen, game.data.notices]).toEqual([12, ['请等待抽奖完毕']]);
  game.stage.step((SOON + 3) * 1000);
  expect([hub.board.tabs.chosen, gd.hubs.curRadioSelectedValue]).toEqual([13, 0]);
});

it('opens on the last activity of a kind, and closes with the last activity', () => {
  cm.activitys[11]!.activityType = cm.activitys[12]!.activityType = 113;
  // No row has the id 999, so the kind decides: of 11 and 12, row 11 has the higher index and is
  // the last.
  const { tabs } = open(1, 999, 113).board;
  expect(tabs.chosen).toBe(11);
  gd.activity.sendNotif(134, { actid: 12 });
  expect(tabs.chosen).toBe(12);
  gd.activity.sendNotif(134, { acttype: 113 });
  expect(tabs.chosen).toBe(11);
  const hub = open(2);
  expect(textsOf(hub.board.tabs)).toEqual(['活动21']);
  game.stage.step((SOON + 3) * 1000);
  expect(game.uim.getUI(HUB)).toBeNull();
});

it('who looks at an offer at midnight has seen it that day, too', () => {
  open(1, 11);
  gd.hubs.anotherDayAcitivityDeal();
  gd.serv.sendNotif(Notif.NEW_DAY);
  expect(gd.hubs.isFirstOpenLim).toEqual({ 11: true });
});
