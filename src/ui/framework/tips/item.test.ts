/*
 * Checks the texts of item and buff tooltips in a started game with small tables. The item test
 * goes through TipsManager and reads the open tooltip, while the buff test opens window 856
 * directly. Each test gets a new game, which is ended afterwards.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS } from '../../../../tests/harness/gameData';
import { textsOf } from '../../../../tests/harness/texts';
import { serverNow } from '#logic/time/server';
import { gd, TipsManager } from '#registry';
import { UIData } from '../UIData';

/**
 * Keys inside a row are column numbers: 2 holds the name, 42 the description and 29 the uses a
 * day.
 */
const item = {
  101: { 0: 101, 1: 3, 2: '止血散', 9: 10, 42: '撒上去有点疼', 29: 5 },
  248: { 0: 248, 21: 15, 1: 3, 2: '藏宝图', 9: 40, 42: '今日已寻{d}', 29: 5 },
  301: { 0: 301, 1: 10, 2: '项圈', 9: 20, 42: '战|法|道' },
  302: { 0: 302, 1: 3, 2: '口粮', 9: 20, 21: 1003, 42: '香<br>获得途径：商店', 40: '1#5' },
  303: { 0: 303, 1: 3, 2: '《破军斩》', 9: 40, 42: '秘籍', 54: 1, 65: FAILS },
  6: { 0: 6, 1: 1, 2: '绑定灵符', 9: 10 },
};
const buff = {
  5: { buffName: '点灯', txt: '眼前一亮', txt1: '满堂皆亮' },
  1008: { buffName: '护符', txt: '挡一下' },
};

let game: Game;
// Career 2 is what makes the second of the texts joined by "|" appear, so item 301 reads "法".
beforeEach(async () => {
  const textstyle = { 4013: { textColor: '4be04b' } };
  game = await startGame({ tables: { item, buff, textstyle }, data: { player: { career: 2 } } });
});
afterEach(() => game.end());

test('an item tells what it is, what it takes and what is left', () => {
  // These counters feed the expected texts: 3 hunts left, no uses left of item 101, and both
  // currencies.
  Object.assign(gd, { cangbaotu: { cbtLeftCount: 3 } });
  Object.assign(gd.using, { itemSurplusNum: { 101: 0 } });
  Object.assign(gd.bag, { money: 7, binding_money: 9 });
  const show = (itemId: number, more = {}): string[] => {
    TipsManager.Instance.showTips(1, { itemId, ...more }, 3);
    return textsOf(TipsManager.Instance.current!);
  };
  // A remainder of 0 still gets its line; items without an entry get none.
  expect(show(101)).toEqual(['止血散', '撒上去有点疼', '今日剩余使用次数: 0/5']);
  expect(show(248)[1]).toBe('今日已寻3/5');
  expect(show(301)[1]).toBe('法');
  // The line that says where to get the food is dropped.
  expect(show(302)).toEqual(['口粮', '香']);
  expect(show(303)).toEqual(['《破军斩》', '秘籍', '需要职业：战士', '等级不足']);
  expect(show(6)).toEqual(['绑定灵符', '拥有灵符：7\n拥有绑定灵符：9']);
  const goals = [1, 2].map((current) => ({ current, target: 9 }));
  expect(show(101, { goals })[1]).toBe('撒上去有点疼\n目标进度 : 1/9\n目标进度 : 2/9');
  // Item 9 has no row, so nothing opens and the tooltip before it is gone too.
  TipsManager.Instance.showTips(1, { itemId: 9 });
  expect(TipsManager.Instance.current).toBeUndefined();
});

test('a buff tells its time, its uses, or only its name', () => {
  // 65 seconds ahead, which reads 00:01:05 and, after a step of 1100 ms, 00:01:04.
  const end = Math.floor(serverNow() / 1000) + 65;
  const open = (info: object): string[] => textsOf(game.open(856, new UIData({ pox: 1270, poy: 715, info })));
  expect(open({ buffId: 5, endTime: end })).toEqual(['点灯', '眼前一亮', '剩余时间：00:01:05']);
  game.stage.step(1100);
  const tip = game.uim.getUI(856)!;
  expect(textsOf(tip)[2]).toBe('剩余时间：00:01:04');
  // Asked for at 1270, 715, the tooltip is moved back until its far corner is at 1260, 700.
  expect([tip.x + tip.width, tip.y + tip.height].map((edge) => Math.round(edge))).toEqual([1260, 700]);
  expect(open({ buffId: 5, endTime: -1, from: 1 })).toEqual(['点灯', '满堂皆亮']);
  // For this buff the uses in param take the place of the time, though an end is given.
  expect(open({ buffId: 1008, endTime: end, param: '3' })[2]).toBe('剩余次数：3');
  expect(open({ param: '祝福' })).toEqual(['祝福']);
  game.tap(tip);
  expect(game.uim.getUI(856)).toBeNull();
});
