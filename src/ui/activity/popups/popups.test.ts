/*
 * Opens the popups by their number in a running game and checks texts, visibility, notices and
 * sent messages. The tests change gd, cm or the clock directly and let the stage settle or step
 * before they look again. Small tables supply the rings, finds and activities that the expected
 * values come from.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { serverNow } from '#logic/time/server';
import { ActivityTimeUtil, cm, emIns, gd } from '#registry';
import type { WelfarePop } from '../hubs/WelfarePop';
import type { FirstDropTip } from './FirstDropTip';
import type { MapTicket } from './MapTicket';
import type { OrePop } from './OrePop';
import type { RedPacketOdds } from './RedPacketOdds';
import type { SquareTip } from './SquareTip';

/**
 * RING must be the id that RedPacketOdds reads; LOGIN and OTHER are free numbers for the welfare
 * test.
 */
const [RING, LOGIN, OTHER] = [461001, 41, 42];
const activity = (id: number, more: object) => ({
  [id]: { id, name: `活动${id}`, group: 2, timeType: 3, description: '', link: '', index: id, ...more },
});
/**
 * Some multipliers have weight 0, such as 90000#0 and 80000#0. They are the largest in their
 * lists, so a wrong result shows at once.
 */
const tables = {
  activitys: { ...activity(LOGIN, { showType: 19824 }), ...activity(OTHER, { showType: 2 }) },
  activitygoals: {
    [LOGIN]: Array.from({ length: 7 }, (_, i) => ({ id: LOGIN, goal: i + 1, type: 1, goalShow: '' })),
  },
  hunhuan_goals: {
    [RING]: {
      1: { id: 1, mulriple: '20000#1&90000#0', probability: 500 },
      2: { id: 2, mulriple: '50000#3', probability: 250 },
    },
  },
  global: { 46244: { value: '1000' }, 46245: { value: '10000#9&80000#0' }, 45522: { value: '5' } },
  zhuangbeishoubao: { 1: { id: 1, equipId: '11#12', reward: '2#50' } },
  item: { 2: { 0: 2, 2: '灵符' }, 12: { 0: 12, 2: '长刀', 3: '长刀' } },
};

let game: Game;
// Tests write into cm and gd, so each starts a new game.
beforeEach(async () => {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityState = () => true;
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
});
afterEach(() => game.end());

it('says how rings make red packets larger, by what can really come up', () => {
  const window = game.open<RedPacketOdds>(771);
  const shown = () => [window.txt_times.text, window.txt_chance.text];
  // No ring is taken: 80000 has no weight, which leaves 10000, or 1倍, and a chance of 1000 / 100.
  expect(shown()).toEqual(['1倍', '10%']);
  gd.ring.updateActivityHunHuanInfo({ activityId: RING, rewardList: [1, 2] });
  game.stage.settle();
  // Ring 2 brings 50000, or 5倍, and the chances add up to 1000 + 500 + 250 = 1750, shown as 17.5%.
  expect(shown()).toEqual(['1-5倍', '17.5%']);
});

it('leads on to the packs before the rings only while they are sold', () => {
  const { btn_more } = game.open<RedPacketOdds>(771);
  expect(btn_more.visible).toBe(false);
  const now = Math.floor(serverNow() / 1000);
  // The span from a second ago to 99 seconds ahead holds the present, so the packs count as open.
  gd.openings.updateConditionActivity([{ activityId: 420001, beginTime: now - 1, endTime: now + 99 }]);
  game.stage.settle();
  expect(btn_more.visible).toBe(true);
});

it('tells when the next red packet comes', () => {
  cm.global[46242] = { value: '600#300' } as never;
  // The last packet was taken 100 seconds ago; of the 600 above 500 remain, about 00:08:20. The
  // pattern leaves the seconds open, as the clock may move on.
  Object.assign(gd.ring, { hongBaoGetTime: Math.floor(serverNow() / 1000) - 100, hongBaoLeftCount: 3 });
  const { txt_next } = game.open<RedPacketOdds>(771);
  expect(txt_next.text).toMatch(/^00:08:\d\d后可领$/);
  // A step of 501 seconds goes just past the remaining 500.
  game.stage.step(501_000);
  expect(txt_next.text).toBe('现在可领');
});

it('keeps a ticket in sight on the way, but not on the map that it is for, and ends with it', () => {
  const calls: unknown[] = [];
  const end = Math.floor(serverNow() / 1000) + 60;
  const ticket = game.open<MapTicket>(
    197,
    of(
      null,
      (key: unknown) => calls.push(key),
      end,
      7,
      () => calls.push('ended'),
    ),
  );
  const goTo = (map: number) => {
    gd.map.curMapId = map;
    // Setting the map alone changes nothing; the ticket checks it again when the notice arrives.
    gd.arpgInst.sendNotif(228);
    return ticket.visible;
  };
  expect([goTo(1001), goTo(1002), goTo(177001), goTo(1001)]).toEqual([true, true, false, true]);
  game.tap(ticket.btn);
  // Key 8 ends a minute later than key 7. The ticket takes over both its key and its end, so the
  // next tap passes 8.
  gd.times.updateYincangdituquanOverTime([
    { key: 7, value: end },
    { key: 8, value: end + 60 },
  ]);
  game.tap(ticket.btn);
  // The first end has gone by, but the countdown now runs to the later one, so 'ended' must not be
  // there yet.
  game.stage.step(61_000);
  expect(calls).toEqual([7, 8]);
  // This step passes the second end: the callback runs once and the window is gone.
  game.stage.step(61_000);
  expect([calls, game.uim.getUI(197)]).toEqual([[7, 8, 'ended'], null]);
});

it.each([
  [0, 0, [], ['无可提交矿石，请前往开采']],
  [973, 5, [], ['奖励次数不足，无法提交']],
  [973, 4, [[67088]], []],
  [976, 5, [[67088]], []],
])('takes ore %i after %i rewards, and the crystal always', (ore, submitCount, sent, notices) => {
  // A bare object will do as hero, because the window reads only kuangmai from it.
  Object.assign(emIns, { firstPlayer: { playerObject: { kuangmai: ore } } });
  Object.assign(gd.inst, { kuangmaiInfo: { submitCount } });
  const window = game.open<OrePop>(3581);
  // Clears what the opening sent, so that only the tap is measured.
  game.sent();
  game.tap(window.btn_submit);
  expect([game.sent(), game.data.notices]).toEqual([sent, notices]);
});

it('asks whether to go on telling of first finds, unless that was answered for good', () => {
  const tip = game.open<FirstDropTip>(2002, of(cm.item[12]));
  expect(tip.txt_reward.text).toBe('捡到可得50灵符');
  game.tap(tip.closeBtn);
  // With an answer already stored, the second closing must stay silent, which is why just one
  // message is expected.
  gd.drops.zhuangBeiShouBaoTips = 1;
  game.tap(game.open<FirstDropTip>(2002, of(cm.item[12])).closeBtn);
  expect(game.sent()).toEqual([[4303, 0]]);
});

it('tells of a first find until it is picked up or left behind', () => {
  const find = { cfgId: 1, serverCount: 0, personalCount: 0, personalRewardCount: 0 };
  const isTold = () => game.uim.getUI(2002) !== null;
  Object.assign(cm.zhuangbeishoubao[1]!, { count: 5, personalCount: 1 });
  game.open<FirstDropTip>(2002, of(cm.item[12]));
  // Nothing has been rewarded yet, so the prompt stays; a personalRewardCount of 1 uses up the
  // single reward allowed and closes it.
  gd.drops.updateZhuangBeiShouBaoData([find]);
  expect(isTold()).toBe(true);
  gd.drops.updateZhuangBeiShouBaoData([{ ...find, personalRewardCount: 1 }]);
  expect(isTold()).toBe(false);
  game.open<FirstDropTip>(2002, of(cm.item[12]));
  gd.player.sendNotif(95);
  expect(isTold()).toBe(false);
});

it('lets cards that come to the same place wait for each other', () => {
  const find = game.open<FirstDropTip>(2002, of(cm.item[12]));
  const square = game.open<SquareTip>(2003);
  // The prompt opened last holds the place and the earlier one is hidden, not closed, so it comes
  // back below.
  expect([find.visible, square.visible]).toEqual([false, true]);
  game.tap(square.closeBtn);
  expect(find.visible).toBe(true);
});

it('shows collections in the hall of welfare until they are complete, and logins for a week', () => {
  // Only style 1 counts as complete, and the tab with value 1 is missing from the hall.
  gd.shenzhuangcollect.isCollectAllItemAndGetByStyle = (style: number) => style === 1;
  const hall = game.open<WelfarePop>(390, of(null, 2));
  const tabs = () => hall.radioList?.children.map((tab) => (tab as { radio: { value: number } }).radio.value);
  const shown = () => (hall.page as { tabs?: { chosen?: number } }).tabs?.chosen;
  expect([tabs(), shown()]).toEqual([[0, 2], LOGIN]);
  const goalBean = Array.from({ length: 7 }, (_, i) => ({
    goal: i + 1,
    goalType: 1,
    now: 7,
    total: 7,
    leftCount: 0,
    rewardState: 2,
    rewardState2: 0,
  }));
  // All seven logins are claimed, so the page moves from LOGIN to OTHER.
  gd.activity.updateActivity({ groupId: 2, activityList: [{ activityId: LOGIN, goalBean }] });
  game.stage.settle();
  expect(shown()).toBe(OTHER);
});
