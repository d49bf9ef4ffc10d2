/*
 * Plays dialogs through a started game: a test opens a window by its number, taps its buttons, and
 * compares the messages sent, the notices and the texts shown. The small tables below stand for
 * the game's configuration and are shared by the tests, so a changed row can alter the result of
 * several. Reading the sent messages also empties their list, which is why some calls throw the
 * result away before the step that matters. Time moves when the stage is stepped, so waits of half
 * a minute cost none.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { textsOf } from '../../../../tests/harness/texts';
import { quickGetItem } from '#logic/items/quickGet';
import { Long } from '#platform/Long';
import { Subject } from '#platform/Subject';
import { gd } from '#registry';
import type { AlertDialog } from '../alerts/AlertDialog';
import { UIData } from '../UIData';
import type { CreateRolePop } from './CreateRolePop';
import type { TianMoTaskDialog } from './TianMoTaskDialog';
import type { UnionCreateDialog } from './UnionCreateDialog';
import type { UnionPositionDialog } from './UnionPositionDialog';
import type { UnionRedPackDialog } from './UnionRedPackDialog';
import type { UserTipsDialog } from './UserTipsDialog';
import type { YJMLCResultDialog } from './YJMLCResultDialog';
import type { ZWayGetDialog } from './ZWayGetDialog';
import type { ZWayGetOfBuyItemRender } from './ZWayGetOfBuyItemRender';

const COIN = 1;
/**
 * Item 101 leads by its column 15 to way 7 with three offers. Offer 1 sells another item, offer 3
 * has a condition that fails, and so offer 2 is left. Item 102 leads to way 8 with offer 1. Coins
 * have no such column and so no way at all.
 */
const tables = {
  item: {
    [COIN]: { 0: COIN, 1: 1, 2: '金币' },
    2: { 0: 2, 1: 1, 2: '灵符' },
    101: { 0: 101, 1: 3, 2: '止血散', 15: 7 },
    102: { 0: 102, 1: 3, 2: '养气散', 15: 8 },
  },
  wayGeter: {
    7: {
      id: 7,
      name: '药铺',
      storeId: '1#2#3',
      condition: `${HOLDS}#${HOLDS}#${FAILS}`,
      iconLink: '1#509|打首领&2#1001',
    },
    8: { id: 8, name: '杂货铺', storeId: '1' },
  },
  store: {
    1: { id: 1, itemId: '102#1', moneyType: COIN, price: '20', count: 5 },
    2: { id: 2, itemId: '101#1', moneyType: COIN, price: '20', count: 5 },
    3: { id: 3, itemId: '101#1', moneyType: COIN, price: '1', count: 5 },
  },
  global: {
    2: { value: HOLDS },
    3: { value: `${COIN}#100` },
    41724: { value: '500' },
  },
  union: { 1: { member: 30, numberTwo: 1, numberThree: 2, numberFour: 2 } },
  tianmoTask: {
    1: { id: 1, type: 1, rate: 5, next: 2, desc: '一' },
    2: { id: 2, type: 1, rate: 9, next: 2, desc: '二' },
    3: { id: 3, type: 2, rate: 4, next: 3, desc: '三' },
    4: { id: 4, type: 3, rate: 6, next: 4, desc: '四' },
  },
  sjboss: { 2: { reward: '2#50' }, 11: { reward: '101#1' } },
};

let game: Game;
// Stubbed globals such as window or platform would otherwise reach into the next test.
afterEach(() => {
  game.end();
  vi.unstubAllGlobals();
});
const start = async (): Promise<void> => void (game = await startGame({ tables }));
/**
 * Puts a subject with the given fields on gd under a name, so that a window can both read it and
 * listen to it.
 */
const know = (name: string, fields: object): object =>
  Object.assign(gd, { [name]: Object.assign(new Subject(), fields) });

// The stubbed host keeps its callbacks instead of calling them, so the test decides when a name
// has passed. Both globals are stubbed before the game starts.
test('a guild is founded under a name that the host has passed', async () => {
  const passed: (() => void)[] = [];
  const platform = { checkMsg: (_: string, pass: () => void) => void passed.push(pass) };
  vi.stubGlobal('js_gameVars', { isWX: true });
  vi.stubGlobal('platform', platform);
  await start();
  const window = game.open<UnionCreateDialog>(705);
  const found = (name: string): void => {
    window.textinput.text = name;
    game.tap(window.btn_create);
  };
  found('');
  found('请输入行会名称');
  found('点灯*会');
  found('点灯会');
  expect(game.data.notices).toEqual(['名字为空', '请输入行会名称', '行会名称不能为特殊字符"*"', '金币不足']);
  // Founding costs 100 coins by row 3 of the global table, so the same name gets past the check
  // that has just refused it.
  gd.bag.getCount = () => 100;
  found('点灯会');
  found('提灯会');
  // The first name passes after a second one has been tried, so its answer is out of date and
  // sends nothing.
  passed[0]?.();
  expect(game.sent()).toEqual([]);
  // The field changes while the host still checks: the message must carry the name that was
  // checked, and the changed text is still there when the window opens again.
  window.textinput.text = '改了';
  passed[1]?.();
  expect([game.sent(), game.uim.getUI(705)]).toEqual([[[23004, '提灯会', 1, 1, 1]], null]);
  expect(game.open<UnionCreateDialog>(705).textinput.text).toBe('改了');
});

async function openPosts(unionNum: number, position: number): Promise<UnionPositionDialog> {
  await start();
  // With 9 members, the master and one deputy leave 7 ordinary ones. Of 30 places, 24 remain after
  // the master and the 1, 2 and 2 posts.
  const unionPosition = { master: 1, master2: 1, numberTree: 0, numberFour: 0 };
  Object.assign(gd.union, { unionLevel: 1, unionInfo: { unionNum }, unionPosition });
  const member = { id: Long.fromNumber(7), memberName: '<b>小灯', position };
  return game.open<UnionPositionDialog>(706, new UIData(member));
}

test('a member gets a post that is free', async () => {
  const window = await openPosts(9, 1);
  expect(textsOf(window)).toEqual(expect.arrayContaining(['调整<b>小灯的职位', '副会长(1/1)', '成员(7/24)']));
  // The deputy's post is full at 1/1, so tapping it first must leave no trace in the message,
  // which carries post 3.
  game.tap(window.btn_fbz);
  game.tap(window.btn_zl);
  game.tap(window.btn_ok);
  expect(game.sent()).toEqual([[23022, Long.fromNumber(7), 3]]);
});

test('a deputy can lose his post, also where the guild is full', async () => {
  const window = await openPosts(30, 4);
  // 30 members less the master and one deputy make 28, more than the 24 ordinary places, and still
  // the way back to member has to be open.
  expect(textsOf(window)).toContain('成员(28/28)');
  game.tap(window.btn_cy);
  game.tap(window.btn_ok);
  expect(game.sent()).toEqual([[23022, Long.fromNumber(7), 1]]);
});

test('a red packet holds whole notes, as many as are there and allowed', async () => {
  await start();
  gd.bag.money = 400;
  const lack = vi.spyOn(gd.using, 'showLack').mockReturnValue();
  const window = game.open<UnionRedPackDialog>(3101);
  const send = (money: string, num: string): string | undefined => {
    // The texts are set without leaving the fields, so the numbers reach the checks uncorrected.
    // Each call takes the notices out of the list and returns the last.
    Object.assign(window.txt_money, { text: money });
    Object.assign(window.txt_num, { text: num });
    game.tap(window.btn_send);
    return game.data.notices.splice(0).at(-1);
  };
  expect(send('', '5')).toBe('请设置红包金额');
  expect(send('100', '0')).toBe('请设置红包数量');
  expect(send('401', '5')).toBe('灵符不足');
  expect(lack).toHaveBeenCalledOnce();
  expect(send('5', '10')).toBe('灵符不能小于红包数量');
  // 450 of the 500 allowed are spent: 60 is too much, and 50 uses up the rest exactly.
  gd.guildPackets.todaySendMoney = 450;
  expect(send('60', '5')).toBe('超过今日红包金额上限');
  send('50', '5');
  expect(game.sent()).toContainEqual([23036, 1, 50, '恭喜发财，大吉大利！', 5]);
  expect(game.open<UnionRedPackDialog>(3101).txt_money.text).toBe('50');
});

test('what is missing can be bought where its conditions hold, and nothing else', async () => {
  await start();
  const window = game.open<ZWayGetDialog>(808, new UIData(null, 101));
  const offer = (): ZWayGetOfBuyItemRender => window.list_buy.rowOf(0) as unknown as ZWayGetOfBuyItemRender;
  // The first link brings its own text, while the second has none and shows the name of the way's
  // row. 100 is the cost of 5 pieces at 20.
  expect(textsOf(window)).toEqual(expect.arrayContaining(['止血散', '100', '打首领', '药铺']));
  expect(window.list_buy.dataProvider?.length).toBe(1);
  // Empties the list of what opening the window has sent, so that the purchase stands alone below.
  game.sent();
  game.tap(offer().btn_buy);
  expect(game.data.notices).toEqual(['金币不足']);
  gd.bag.coins[COIN] = 100;
  game.tap(offer().btn_buy);
  expect(game.sent()).toEqual([[16001, 2, 5, Long.Zero]]);
  // The same window is given another item while open, and has to replace its offers.
  game.open(808, new UIData(null, 102));
  expect(textsOf(offer())).toContain('养气散');
  game.uim.hide(808);
  quickGetItem(COIN);
  expect([game.data.notices.at(-1), game.uim.getUI(808)]).toEqual(['道具不足', null]);
  // Who lacks the money for it there reads where money comes from.
  quickGetItem(101);
  quickGetItem(102);
  expect(textsOf(game.uim.getUI(808)!)).toContain('养气散');
  // Asking again for the item that is already shown closes the window.
  quickGetItem(102);
  expect(game.uim.getUI(808)).toBeNull();
});

test('of each chain of demon tasks the next one shows', async () => {
  await start();
  // Tasks 1 and 2 form one chain and both are claimed, so its last task shows as done. Task 3 has
  // 5 of the 4 it needs and can be claimed. Task 4 has no entry and counts as 0. A task whose next
  // is itself ends its chain.
  const taskInfo = [{ key: 3, value: 5 }];
  know('tianmo', { tianMoTaskInfo: { taskInfo, reward: [1, 2] } });
  const window = game.open<TianMoTaskDialog>(449);
  const rows = [0, 1, 2].map((i) => textsOf(window.list_render.rowOf(i)!));
  expect(rows).toEqual([
    ['二', '9/9', '已领取'],
    ['三', '5/4', '领取'],
    ['四', '0/6', '未达成'],
  ]);
  // All three buttons are tapped, but a claim goes out for task 3 alone.
  for (const i of [0, 1, 2])
    game.tap((window.list_render.rowOf(i) as unknown as { btn_state: never }).btn_state);
  expect(game.sent()).toEqual([[251003, 3], [251001]]);
});

test('who withdraws his consent leaves the game', async () => {
  await start();
  const reload = vi.fn();
  vi.stubGlobal('window', { location: { reload } });
  const policy = game.open<UserTipsDialog>(708, new UIData(0, '条款', '用户隐私政策', true));
  game.tap(policy.btn_cancel);
  // Looked up anew at each call, because the second tap on the button opens another question.
  const question = (): AlertDialog => game.uim.layer(2001).children.at(-1) as AlertDialog;
  game.tap(question().btn_cancel);
  expect(reload).not.toHaveBeenCalled();
  game.tap(policy.btn_cancel);
  game.tap(question().btn_agree);
  expect(reload).toHaveBeenCalledOnce();
  // Without the fourth argument there is no consent to withdraw, and the reopened window has to
  // hide the button it showed before.
  game.open(708, new UIData(0, '条款', '用户注册协议'));
  expect(policy.btn_cancel.visible).toBe(false);
});

test('the result of the world boss stays 29 seconds, or until the map changes', async () => {
  await start();
  const own = { rank: 2, rId: gd.player.uid, roleName: '我', totalHurt: Long.fromNumber(50) };
  Object.assign(gd.bossMaps, { worldBossResultHurtRank: { playerRankList: [own] } });
  const window = game.open<YJMLCResultDialog>(3102);
  expect(textsOf(window)).toEqual(expect.arrayContaining(['我的排行：2', '(29)秒']));
  game.stage.step(28_000);
  expect(game.sent()).toEqual([]);
  // 28 and 1.1 seconds together pass the 29, so the window leaves by itself and sends its message.
  game.stage.step(1100);
  expect([game.sent(), game.uim.getUI(3102)]).toEqual([[[71003]], null]);
  game.open(3102);
  // The map's notification closes the window. The 40 seconds after it would bring the leaving
  // message if the countdown still ran.
  gd.arpgInst.sendNotif(228);
  game.stage.step(40_000);
  expect(game.sent()).toEqual([]);
});

test('a role is made by itself when the player waits, and only while he makes one', async () => {
  const uid2 = Long.fromNumber(8);
  const createRoleMsg = { roleName2: '老灯', uid2, lastLoginUid: uid2 };
  vi.stubGlobal('js_gameVars', { createRoleMsg });
  await start();
  const window = game.open<CreateRolePop>(3103);
  game.tap(window.btn_start);
  expect(game.sent()).toEqual([[1028, uid2]]);
  game.tap(window.btn_create);
  game.receive(1005, '新*灯');
  game.tap(window.btn_tj);
  expect([game.data.notices, game.sent()]).toEqual([['角色名不能为特殊字符"*"'], [[1004, 1]]]);
  // 25 seconds pass before this tap and 29 after the later ones without a role being made, so the
  // wait of about 30 seconds begins again with the player's taps.
  game.stage.step(25_000);
  game.tap(window.btn_sex2);
  expect(game.sent()).toEqual([[1004, 2]]);
  game.receive(1005, '新灯');
  // A name the player typed himself is kept: choosing another sex afterwards asks for no new one,
  // and the role is made under his name.
  window.txt_input.text = '自己起的';
  game.tap(window.btn_sex1);
  game.tap(window.btn_carrer3);
  game.stage.step(29_000);
  expect(game.sent()).toEqual([]);
  game.stage.step(1100);
  expect(game.sent()).toEqual([[1003, '自己起的', 1, 3]]);
  game.tap(window.btn_create);
  // Going back ends the wait, so 40 more seconds make no role.
  game.tap(window.btn_close);
  game.sent();
  game.stage.step(40_000);
  expect(game.sent()).toEqual([]);
});
