/*
 * Checks the two calendar pages inside the windows that hold them, with small tables of their own.
 * The event page is tried both in the first week of a server and later, the growth page with one
 * open and one closed way.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { buttonsIn } from '../../../../tests/harness/player';
import { textsOf } from '../../../../tests/harness/texts';
import { gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { BossChallengePop } from '../boss/BossChallengePop';
import type { EveryDayTargetPop } from '../gifts/EveryDayTargetPop';
import type { GuidePop } from '../quest/GuidePop';
import type { DailyActivity } from './DailyActivity';
import type { DailyStronger } from './DailyStronger';

/**
 * The same days are given as days of the server and as weekdays, so one expected list fits both
 * runs.
 */
const event = (id: number, days: string, startTime: number, overTime: number) => {
  const week = { serviceStart: 1, serviceFinish: 99, serviceTime: days, weekday: days, mergeTime: '0' };
  return { id, startTime, overTime, ...week };
};
const tables = {
  dailyActivityTime: {
    2: event(2, '3#5', 0, 60),
    3: event(3, '3', 600, 1439),
    4: event(4, '3', 1400, 1439),
    5: event(5, '5', 0, 9),
  },
  dailyActivityShow: Object.fromEntries(
    [2, 3, 4, 5].map((id) => [id, { activityId: id, sequence: id, descShow: `事${id}` }]),
  ),
};

let game: Game;
afterEach(() => game.end());

// Day 3 lies in the first week and goes by the days of the server; day 40 goes by the weekday,
// which is fixed at 3 as well.
it.each([3, 40])(
  'lists the events of a day of the week on day %i: what is over stands last',
  async (openDay) => {
    game = await startGame({ tables });
    Object.assign(gd.serv, { openDay });
    Object.defineProperty(gd.serv, 'curWeekDay', { value: 3 });
    // Midnight is put 700 minutes back. Event 3, from 600, therefore runs, event 4, from 1400, is
    // ahead, and event 2, which ended at 60, is over.
    Object.defineProperty(gd.serv, 'curZeroTime', { value: gd.serv.servertime - 700 * 60_000 });
    const page = game.open<BossChallengePop>(549, new UIData(null, 6)).page as DailyActivity;
    // Hours and other texts are left out; descriptions, the button and the stamps remain.
    const shown = () => textsOf(page.list).filter((text) => /^(事|前往|stamp)/.test(text));
    expect(shown()).toEqual(['事3', '前往', '事4', 'stamp_ahead', '事2', 'stamp_over']);
    // Rows count from 0, so this is the fifth day, two days ahead. Its events are both still to
    // come, although their hours have passed today.
    game.tap(page.days.rowOf(4)!);
    expect(shown()).toEqual(['事2', 'stamp_ahead', '事5', 'stamp_ahead']);
  },
);

it('offers only kinds of growth with an open way, which leads to the very page that it names', async () => {
  const way = { desc: '', star: 1, link: '1|598|0', condition: '' };
  const stronger = {
    1: { ...way, id: 1, type: 2, name: '功勋' },
    2: { ...way, id: 2, type: 1, name: '太早', condition: '1' },
  };
  game = await startGame({
    tables: { stronger, conditions: { 1: { conditionType: 1, conditionParam: '99' } } },
  });
  // At level 1 the condition with 99 is not met, so the way of type 1 stays closed and its tab is
  // missing.
  gd.player.level = 1;
  const guide = game.open<GuidePop>(604, new UIData(null, 1));
  const page = guide.page as DailyStronger;
  expect(textsOf(page.tabs)).toEqual(['经验']);
  gd.rewardDots.checkZnHint = () => true;
  game.tap(buttonsIn(page.list)[0]!);
  // The link names page 0, which would be lost if go took 0 for a missing page.
  expect((game.uim.getUI(598) as EveryDayTargetPop).currSelectRadioIndex).toBe(0);
});
