/*
 * Tests the escort windows in a simulated game with four carts: choosing and setting out, the
 * result, and the panel for a cart under way. Message 105002 brings the state of the escorts and
 * 105003 the end of one; the tests change single fields of a common state to reach the case they
 * need. By default no cart is in sight and rewards are not doubled. Reading game.sent() empties
 * it, so an expectation covers what was sent since the last reading.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import type { ItemGridData } from '#logic/items/GridData';
import { Long } from '#platform/Long';
import { emIns, gd, uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { H5YaBiaoCtrl } from './H5YaBiaoCtrl';
import type { YaBiao } from './YaBiao';
import type { YaBiaoResult } from './YaBiaoResult';

/**
 * 9001 is a number made up for the test, under which the panel is registered at the start.
 */
const [WINDOW, RESULT, PANEL] = [548, 665, 9001];
const [TOWN, SHARED] = [1, 2];
const [COINS, PILL] = [11, 12];

/**
 * The level follows from the group, 20 for group 1 and 40 for group 2; whatever is in more
 * replaces the defaults.
 */
const cart = (name: string, group: number, more: object = {}) => ({
  name,
  group,
  type: 0,
  level: group * 20,
  reinlv: 0,
  biaolv: 2,
  reward: `${COINS}#100&${PILL}#1`,
  failreward: `${COINS}#10`,
  ...more,
});
/**
 * The ids follow the order here, from 1 to 4, and the tests refer to them as localCfgId and
 * crossCfgId.
 */
const rows = [
  cart('小车', 1, { biaolv: 1, reward: `${COINS}#50` }),
  cart('本服车', 1, { type: 1 }),
  cart('跨服车', 1, { type: 2 }),
  cart('大车', 2),
];
const tables = {
  biaoche: Object.fromEntries(rows.map((row, i) => [i + 1, { id: i + 1, ...row }])),
  map: { [TOWN]: { id: TOWN }, [SHARED]: { id: SHARED, cls: 43 } },
  item: { [COINS]: { 2: '钱' }, [PILL]: { 2: '丹' } },
  global: { 46022: { value: '4#1' } },
  tipsBox: Object.fromEntries([63, 65, 139, 140].map((id) => [id, { text: `${id}?`, buttons: '否#是' }])),
  textstyle: { 4012: {}, 4013: {} },
  deliver: { 20002: { toMapId: 9 } },
};
/**
 * No escort is running, as lid is zero. On the own server 3 - 1 = 2 escorts are left, between
 * servers 2 - 2 = 0.
 */
const state = {
  countLimit: 3,
  count: 1,
  insure: 0,
  localCfgId: 0,
  lid: Long.Zero,
  endTime: 0,
  auto: 0,
  type: 1,
  crossCountLimit: 2,
  crossCount: 2,
  crossCfgId: 0,
};

let game: Game;
/**
 * Stands in for the double hours, so the tests don't depend on the time of day.
 */
const isDouble = vi.fn(() => false);
/**
 * The newest child of the layer for questions, or undefined when none is open.
 */
const alert = () => uim.layer(2001).children.at(-1) as AlertDialog | undefined;
/**
 * Gives the names in the order of the rows, whatever their order on screen.
 */
const names = ({ list }: YaBiao) =>
  rows.map(({ name }) => name).filter((name) => textsOf(list).includes(name));

/** Opens the window for a hero of a level on a map. */
function open(level: number, map = TOWN): YaBiao {
  gd.player.level = level;
  gd.map.enter(map);
  return game.open<YaBiao>(WINDOW);
}

beforeEach(async () => {
  game = await startGame({ tables, windows: { [PANEL]: H5YaBiaoCtrl } });
  emIns.getEntity = () => undefined;
  isDouble.mockReturnValue(false);
  gd.yabiao.isDoubleEms = isDouble;
  game.receive(105002, state);
  // Of 4 robberies allowed, 1 is used on the own server and 3 between servers, so 3 and 1 are
  // left.
  gd.countData.countMap = { 185: { countNum: 1 }, 199: { countNum: 3 } } as never;
});
afterEach(() => game.end());

it('shows the carts of the hero, here and between servers', () => {
  // Level 39 is one short of the 40 that 大车 needs, so that cart must be missing from both lists.
  const window = open(39);
  const told = () => [names(window), window.txt_num.text, window.txt_rob.text, window.btn_yb.label];
  expect(told()).toEqual([['小车', '本服车'], '剩余押镖次数：2', '剩余劫镖次数：3', '开始押镖']);
  uim.hide(WINDOW);
  const other = open(39, SHARED);
  expect([names(other), other.txt_num.text, other.txt_rob.text, other.btn_yb.label]).toEqual([
    ['小车', '跨服车'],
    '剩余押镖次数：0',
    '剩余劫镖次数：1',
    '开始护送',
  ]);
  // No escort between servers is left, so the tap ends in a notice and neither asks nor sends.
  game.tap(other.btn_yb);
  expect([game.sent(), game.data.notices]).toEqual([[], ['剩余次数不足']]);
});

it('has nothing for those who are too young', () => {
  // One level below the 20 of the first group: the list is empty and the tap has no cart to start
  // with.
  const window = open(19);
  game.tap(window.btn_yb);
  expect([names(window), window.txt_none.text, game.sent(), alert()]).toEqual([
    [],
    '达到20级才能押镖',
    [],
    undefined,
  ]);
});

it('sets out with the chosen cart; without double rewards it asks first', () => {
  const window = open(39);
  game.tap(window.list.rowOf(1)!);
  // The state arrives again after the choice and causes a redraw; cart 2 must still be the chosen
  // one.
  game.receive(105002, state);
  game.tap(window.btn_yb);
  expect([game.sent(), alert()?.txt_text.text]).toEqual([[], '65?']);
  game.tap(alert()!.btn_cancel);
  game.tap(window.btn_yb);
  game.tap(alert()!.btn_agree);
  // Cancelling sent nothing and agreeing sent the first start. Now the rewards are doubled, and
  // the second start goes out without a question.
  isDouble.mockReturnValue(true);
  game.tap(window.btn_yb);
  expect(game.sent()).toEqual([
    [105001, 2],
    [105001, 2],
  ]);
  // A lid other than zero means that the escort has begun, which closes the window.
  game.receive(105002, { ...state, lid: Long.fromNumber(7), localCfgId: 2 });
  // The cart stands on its road, and not in town.
  expect([uim.getUI(WINDOW), game.sent()]).toEqual([null, [[105007, 1]]]);
});

it('tells what the escort has brought, and offers the next', () => {
  gd.player.level = 39;
  gd.map.enter(TOWN);
  // Reports the end of an escort with the given cart and returns the pairs of item and number on
  // show.
  const end = (isSuccess: boolean, isDouble: boolean, localCfgId: number) => {
    game.receive(105002, { ...state, localCfgId });
    game.receive(105003, { isSuccess, isDouble });
    const cells = (uim.getUI(RESULT) as YaBiaoResult).reward_list.list.dataProvider?.source ?? [];
    return (cells as ItemGridData[]).map(({ itemId, count }) => [itemId, count]);
  };
  expect(end(true, false, 2)).toEqual([
    [COINS, 100],
    [PILL, 1],
  ]);
  // The reward for failing is 10 coins, doubled to 20.
  expect(end(false, true, 2)).toEqual([[COINS, 20]]);
  // Cart 0 doesn't exist, so the plainest cart of the group, 小车 with 50 coins, takes its place.
  expect(end(true, false, 0)).toEqual([[COINS, 50]]);
  game.sent();
  game.tap((uim.getUI(RESULT) as YaBiaoResult).btn0);
  expect([game.sent(), uim.getUI(RESULT), alert()?.txt_text.text]).toEqual([[[105011, 0]], null, '63?']);
  // Agreeing leads to npc 20002, the one for escorts on the own server.
  game.tap(alert()!.btn_agree);
  expect(game.sent()).toEqual([[72001, 20002]]);

  // All 3 escorts are used up, so closing the result must not offer another.
  game.receive(105002, { ...state, count: 3 });
  game.receive(105003, { isSuccess: true, isDouble: false });
  game.tap((uim.getUI(RESULT) as YaBiaoResult).btn0);
  expect(alert()).toBeUndefined();
});

it('shows the cart under way beside the world, follows it, and gives it up', () => {
  const fighterObject = { delayhp: 50, maxHp: 200 };
  let inSight = true;
  // Stands in for the world: the cart with uid 7 is there as long as inSight holds, and no other
  // entity exists.
  emIns.getEntity = (uid) => (uid === '7' && inSight ? ({ fighterObject } as never) : undefined);
  emIns.changeAI = () => {};
  gd.map.curMapId = 121003;
  // The column brings the panel when it hears of the cart.
  gd.yabiao.addObserver({
    update(id: number) {
      if (id === 330) game.open(PANEL);
    },
  });
  game.receive(105002, { ...state, lid: Long.fromNumber(7), localCfgId: 2, auto: 1 });
  // The state came with auto 1, so the escort is followed from the start, which shows as fight
  // type 4.
  expect(gd.arpgInst.autoFightType).toBe(4);
  // Takes the player off the escort, so that the tap on the button below has to ask for the way
  // again.
  gd.arpgInst.setAutoFight(3);
  const panel = uim.getUI(PANEL) as H5YaBiaoCtrl;
  // Movement 1 means the cart is under way. Health 50 of 200 scales the bar to 0.25.
  gd.yabiao.updateEmsState(1);
  const { stateLabel, hpLabel, jdImg, numLabel } = panel;
  expect([stateLabel.text, hpLabel.text, jdImg.scale.x, numLabel.text]).toEqual([
    '镖车状态：移动中...',
    '50/200',
    0.25,
    '今日押镖次数：1/3',
  ]);
  inSight = false;
  // Two taps, one request: the first turns the fight type to 4, and the second sees that and
  // doesn't send.
  game.tap(panel.autoBtn);
  game.tap(panel.autoBtn);
  expect([game.sent(), gd.arpgInst.autoFightType]).toEqual([[[105007, 1]], 4]);
  game.tap(panel.fqBtn);
  game.tap(alert()!.btn_agree);
  expect(game.sent()).toEqual([[105006, 1]]);

  game.receive(105002, { ...state, type: 2, lid: Long.fromNumber(8), crossCfgId: 3 });
  game.tap(panel.autoBtn);
  expect([game.sent(), game.data.notices]).toEqual([[], ['当前灵鲲不在视野范围内，请先传到灵鲲位置!']]);
});
