/*
 * Tests three pages that sell for money or coins: packs that outlast their activity, gifts on the
 * tabs of a host, and the purchase of what is missing on a track. They share one set of tables,
 * and each starts a game of its own. Time checks are replaced on ActivityTimeUtil, so the outcome
 * does not hang on real dates.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { Global } from '#logic/globals';
import type { List } from '#platform/controls/List';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { Offer } from '#ui/units/offers/Offer';
import { GiftsPage } from './GiftsPage';
import { PackTrackPage } from './PackTrackPage';
import { HostPage } from '#ui/activity/pages/HostPage';
import { LongPacksPage } from './PacksPage';

const [PACKS, ASCENT, BY_LEVEL, FOR_COINS, TRACK] = [900, 600001, 620001, 630001, 901];
const COIN = 2;
const [FROM_1, BELOW_1] = [31, 41];

const activity = { timeType: 1, startTime: 1, overTime: 1, description: '' };
/**
 * The two conditions part the heroes at level 1, so exactly one of the BY_LEVEL gifts fits at a
 * time. On the track, the last prize needs 25 purchases.
 */
const tables = {
  activitys: {
    [PACKS]: { ...activity, id: PACKS, name: '直购', showType: 588, showtime: 3 * 86_400 },
    [ASCENT]: { ...activity, id: ASCENT, name: '飞升', showType: 60001 },
    [BY_LEVEL]: { ...activity, id: BY_LEVEL, name: '转生直购' },
    [FOR_COINS]: { ...activity, id: FOR_COINS, name: '灵符好礼' },
    [TRACK]: { ...activity, id: TRACK, name: '直购有礼', showType: 100 },
  },
  global: { [Global.PURCHASE_STAGES]: { value: '5#302&25#306' } },
  item: { [COIN]: { 0: COIN, 1: 1, 2: '灵符' }, 302: { 0: 302, 1: 3 }, 306: { 0: 306, 1: 3 } },
  m_spbox: { [TRACK]: { 1: { id: 1, buy: 0 }, 2: { id: 2, buy: 12 }, 3: { id: 3, buy: 6 } } },
  purchase: { [PACKS]: { 1: { id: 1, time: 1, desc: '小匣', rmb: 6 } } },
  conditions: {
    [FROM_1]: { id: FROM_1, conditionType: 3, conditionParam: '1' },
    [BELOW_1]: { id: BELOW_1, conditionType: 4, conditionParam: '1' },
  },
  tongyong: {
    1: { id: 1, activityid: BY_LEVEL, type: 2, time: 1, desc: '新人', show: `${BELOW_1}` },
    2: { id: 2, activityid: BY_LEVEL, type: 2, time: 1, desc: '老手', show: `${FROM_1}` },
    3: { id: 3, activityid: FOR_COINS, type: 1, time: 1, desc: '云梯' },
  },
};

let game: Game;
afterEach(() => game.end());
const titles = ({ dataProvider }: List<Offer>) => dataProvider?.source.map(({ title }) => title);

it('sells packs for longer than the activity runs, where it says so', async () => {
  game = await startGame({ tables });
  const { showtime } = cm.activitys[PACKS]!;
  // The plain row has an overTime of 1 and fails this check, while one lengthened by its showtime
  // of three days passes. The purchase below thus goes through without a notice because the page
  // hands on the lengthened row.
  ActivityTimeUtil.checkActivityState = ({ overTime }) => overTime > 2;
  const now = gd.serv.servertime / 1000;
  ActivityTimeUtil.checkActivityLastTime = ({ overTime }) =>
    ({ endtime: now + overTime * 86_400 }) as ReturnType<typeof ActivityTimeUtil.checkActivityLastTime>;
  const page = game.stage.add(new LongPacksPage());
  page.show(new UIData(cm.activitys[PACKS]!));
  game.stage.settle();
  const time = page.txt_time.text;
  // A notice makes the page tell its time again. The text must stay as it was, for a page that
  // fell back to the plain row would tell an earlier end.
  gd.openings.sendNotif(1);
  game.stage.settle();
  expect([time, page.txt_time.text]).toEqual([expect.stringContaining('3天'), time]);
  const buy = () => game.tap(page.list.rowOf(0)!);
  expect([showtime, titles(page.list)]).toEqual([3 * 86_400, ['小匣']]);
  buy();
  expect(game.data.notices).toEqual([]);
});

it('shows each activity of a host on a tab, and its gifts by the level that the hero had today', async () => {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
  gd.serv.openDay = 7;
  const host = game.stage.add(new HostPage());
  host.show(new UIData(cm.activitys[ASCENT]!));
  game.stage.settle();
  // Finds a tab by the id of its activity, so the test does not depend on the order of the tabs.
  const tabOf = (id: number) => host.tabs.dataProvider!.source.findIndex(({ key }) => key === id);
  game.tap(host.tabs.rowOf(tabOf(BY_LEVEL))!);
  const gifts = () => titles((host.page as GiftsPage).list);
  expect(gifts()).toEqual(['新人']);
  // The host notes the open day, 7, under key 8 and the hero's level, 0, under key 9. Level 0 is
  // below 1, hence the gift for newcomers above.
  expect(game.sent()).toEqual([
    [273006, BY_LEVEL],
    [8077, 8, 7],
    [8077, 9, 0],
  ]);
  // The noted day is still 7, so the noted level counts: 2 is no longer below 1, and the other
  // gift takes its place.
  game.receive(8079, [
    { key: 8, value: 7 },
    { key: 9, value: 2 },
  ]);
  expect(gifts()).toEqual(['老手']);
  game.tap(host.tabs.rowOf(tabOf(FOR_COINS))!);
  expect([host.page instanceof GiftsPage, gifts()]).toEqual([true, ['云梯']]);
});

it('goes the rest of the way to the last prize at once, for who has the coins', async () => {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
  const page = game.stage.add(new PackTrackPage());
  page.show(new UIData(cm.activitys[TRACK]!));
  const buy = (coins: number) => {
    fillBag({ itemId: COIN, count: coins });
    game.tap(page.btn_rest);
    // It stands over the question here.
    page.visible = false;
    game.agree();
    page.visible = true;
    game.stage.step(400);
    return game.sent().filter(([id]) => id === 4167);
  };
  gd.offers.buyCountInfo[TRACK] = 20;
  // With 20 of 25 bought, 5 are missing, and they cost 300 coins. One coin less sends no purchase,
  // the exact sum sends one request for all 5.
  expect([buy(299), buy(300)]).toEqual([[], [[4167, TRACK, 5]]]);
  gd.offers.buyCountInfo[TRACK] = 25;
  // The count was written by hand, so its notice has to be sent by hand too before the page draws
  // again.
  gd.offers.sendNotif(72, TRACK);
  game.stage.settle();
  expect(page.btn_rest.visible).toBe(false);
});
