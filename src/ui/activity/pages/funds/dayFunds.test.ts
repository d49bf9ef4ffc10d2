/*
 * Drives the growth fund page through two rounds by feeding it server states and reading the list
 * back. The cases build on one another, so their order matters.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { ClaimView } from '#ui/units/claims/ClaimView';
import { GrowthFundPage } from './dayFunds';

const FUND = 2003;
/**
 * Ids run on across rounds while day starts again at 1 in each; the row of group -1 only marks the
 * end.
 */
const day = (id: number, group: number, dayOfRound: number) => ({ id, group, day: dayOfRound, reward: '' });
const tables = {
  activitys: { [FUND]: { id: FUND, name: '成长基金', showType: 173, timeType: 3, description: '' } },
  activityCZJiJin: { [FUND]: [day(1, 1, 1), day(2, 1, 2), day(3, 2, 1), day(4, -1, 0)] },
};

let game: Game;
afterEach(() => game.end());

it('gives the days of a growth fund one after another, and goes on with the next round on another day', async () => {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
  const page = game.stage.add(new GrowthFundPage());
  page.show(new UIData(cm.activitys[FUND]!));
  const tell = (cfgId: number, rewardList: number[], roundDay: number) => {
    const more = { rechargeTime: 0, rechargeCount: 6, lastTime: 0 };
    gd.funds.updateCZJiJinData({ activityId: FUND, cfgId, rewardList, roundDay, ...more } as never);
    game.stage.settle();
    // Gives the word of a row if it has one, else its state.
    return page.list.dataProvider!.source.map(({ state, word }) => word ?? state);
  };
  expect(tell(0, [], 0)).toEqual(['未激活', '未激活']);
  // Both days are reached, but only day 1 may be taken, so tapping day 2 below brings a notice and
  // sends nothing.
  expect(tell(1, [], 2)).toEqual(['ready', '领取']);
  game.tap((page.list.rowOf(1) as ClaimView).btn!);
  game.tap((page.list.rowOf(0) as ClaimView).btn!);
  expect([game.data.notices, game.sent()]).toEqual([['请按顺序领取'], [[4188, FUND, 1]]]);
  game.stage.step(2000);
  expect(tell(1, [1], 1)).toEqual(['明天可领取', 'claimed']);
  expect(tell(2, [1, 2], 2)).toEqual(['claimed', 'claimed']);
  // roundDay 1 differs from day 2 just claimed, so the list moves on to id 3, the only day of
  // round two.
  expect(tell(2, [1, 2], 1)).toEqual(['明天可领取']);
  // Id 4 is the end marker, so the page falls back to id 3 as claimed.
  expect(tell(4, [1, 2, 3], 5)).toEqual(['claimed']);
});
