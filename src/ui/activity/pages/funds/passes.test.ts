/*
 * Checks the road, the day pass and the crit packs as pages standing on the stage by themselves,
 * without the hub. Server state is set directly on the gd models, and the time checks of
 * activities are replaced so that the tables need no dates.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { textsOf } from '../../../../../tests/harness/texts';
import { ActivityTimeUtil, cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { ActivityBaoJiHaoLiResult } from '#ui/features/packs/ActivityBaoJiHaoLiResult';
import { CritPacksPage } from '#ui/activity/pages/offers/CritPacksPage';
import { DayPassPage } from './passes';
import { RoadPage } from './RoadPage';

const [ROAD, PACKS, PASS, RESULT] = [1804, 480001, 704001, 895];
const GEM = 61;
const activity = { timeType: 3, name: '', description: '' };
/**
 * The index equals the id, so the steps keep the order of their goals 10, 20 and 30.
 */
const step = (id: number, goalsCount: number) => ({ id, activityId: ROAD, index: id, goalsCount });
const tables = {
  item: { [GEM]: { 0: GEM, 1: 3, 2: '玉' } },
  recharge: { 1: { id: 1, rmb: 12 } },
  activitys: {
    [ROAD]: { ...activity, id: ROAD, showType: 52001 },
    [PACKS]: { ...activity, id: PACKS, showType: 480001 },
    [PASS]: { ...activity, id: PASS, showType: 70401 },
  },
  zhanlingReward: { [PASS]: [{ id: 5, activityId: PASS, limit: 1, group: 3, reward: `${GEM}#2&${GEM}#7` }] },
  xiuxingroad: { 1: step(1, 10), 2: step(2, 20), 3: step(3, 30) },
  xiuxingroadcard: { 1: { id: 1, activityId: ROAD, rechargeId: 1 } },
  baojihaoli: {
    7: { id: 7, activityId: PACKS, createDay: '1#30', buyLimit: 5, rechargeId: 1, showReward: `${GEM}#2` },
  },
};

let game: Game;
afterEach(() => game.end());

async function start(): Promise<void> {
  game = await startGame({ tables });
  // Replaced after the start, since each test begins a new game.
  ActivityTimeUtil.checkActivityState = () => true;
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
}

it('takes all rewards of a road one by one, without those that are ahead or have to be bought', async () => {
  await start();
  // This road isn't one by age, so the page uses its own row and needs no road from here.
  gd.newTouziData.getNewXiuXingZhiLiDay = () => null;
  // Reports draws at a fixed value of 20, which reaches steps 1 and 2 but not 3, and gives the
  // claims sent in reply.
  const tell = (touzi: boolean, free: number[], paid: number[]) => {
    const beanList = [
      { key: 1, valueList: free },
      { key: 2, valueList: paid },
    ];
    gd.newTouziData.refreshXiuXingZhiLuData({ activityId: ROAD, count: 20, touzi, beanList });
    game.stage.settle();
    return game.sent().filter(([id]) => id === 4296);
  };
  const page = game.stage.add(new RoadPage());
  page.show(new UIData(cm.activitys[ROAD]!));
  gd.bag.emptyItemGridCount = 1;
  tell(false, [], []);
  game.tap(page.btn_all);
  expect(game.sent()).toEqual([[4296, 1, false]]);
  // The queue sends one claim at a time and goes on only when the state shows the last one as
  // drawn.
  expect(tell(false, [1], [])).toEqual([[4296, 2, false]]);
  expect(tell(false, [1, 2], [])).toEqual([]);
  // Buying the card makes paid rewards ready, but the queue had run out, so it takes another tap
  // to start it.
  expect(tell(true, [1, 2], [])).toEqual([]);
  game.tap(page.btn_all);
  expect(game.sent()).toEqual([[4296, 1, true]]);
  // With no free place in the bag, the queue stops with a notice instead of sending the paid claim
  // of step 2.
  gd.bag.emptyItemGridCount = 0;
  expect(tell(true, [1, 2], [1])).toEqual([]);
  expect(game.data.notices).toEqual(['背包已满，请清理背包']);
});

it('shows all that a day of a pass gives', async () => {
  await start();
  const page = game.stage.add(new DayPassPage());
  page.show(new UIData(cm.activitys[PASS]!));
  game.stage.settle();
  // Both parts of the reward must appear, the 2 and the 7.
  expect(textsOf(page.list)).toEqual(expect.arrayContaining(['第1天', '2', '7']));
});

it('tells what a pack has become, also to who turns away while the wheel spins', async () => {
  await start();
  // Day 3 falls within the pack's range of 1 to 30.
  gd.serv.createDay = 3;
  const page = game.stage.add(new CritPacksPage());
  page.show(new UIData(cm.activitys[PACKS]!));
  gd.draws.updateBaoJiHaoLiRes({ rate: 4 });
  // The result waits for the wheel, and hiding the page brings it up at once.
  expect(uim.getUI(RESULT)).toBeNull();
  page.hide();
  const result = uim.getUI(RESULT) as ActivityBaoJiHaoLiResult;
  game.stage.settle();
  // The pack shows 2 gems, and a rate of 4 makes them 8.
  expect(textsOf(result)).toEqual(expect.arrayContaining(['4倍', '8']));
});
