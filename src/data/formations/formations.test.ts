/*
 * Checks the hints and rewards of the formation lines and the divine-weapon lines against small
 * tables. Each test builds its own game data, plays message 3 with a made-up list of lines and
 * reads the result from `gd`. Items are given through `game.held`, and later replies replace
 * earlier ones, so the steps of a test depend on their order.
 */
import { expect, test } from 'vitest';
import { Magiccircle2Model } from '#net/models/Magiccircle2Model';
import { MagiccircleModel } from '#net/models/MagiccircleModel';
import { cm, gd } from '#registry';
import { FAILS, HOLDS, TestGameData } from '../../../tests/harness/gameData';

const circle = (type: number, level: number, rewardList: number[] = []) => {
  return { zhuFuTime: 0, baoJi: 0, progress: 0, level, type, rewardList };
};
/**
 * Null entries are allowed, as in real replies. The outer `rewardList` holds rewards for several
 * souls, apart from the list each circle carries.
 */
const circles = (...magicCircleBeanList: (ReturnType<typeof circle> | null)[]) => {
  return { circleSuitConfigId: 0, magicCircleBeanList, rewardList: [] as number[] };
};

test('the last level of a stage needs a next stage, the levels before it only their price', () => {
  const level = (showlevel: number, costitem = '60#1') => ({ type: 1, showlevel, costitem, levelup: 1 });
  // Levels 9 and 10 are both of stage 1, and no row has stage 2.
  const game = new TestGameData({ zhenfa: { 1: { 9: level(1), 10: level(1) } } });
  game.held[60] = 1;
  const hint = (reached: number) => {
    game.receive(MagiccircleModel, 3, circles(circle(1, reached)));
    return gd.zhenfa.getZhenFaLevelUpHint();
  };
  expect(gd.zhenfa.getZuJiData()).toMatchObject({ level: 0, type: 3 });
  // Level 9 is inside its stage and needs only the price. Level 10 ends the stage and finds no
  // stage 2, and level 11 has no row and so no price to meet.
  expect([hint(9), hint(10), hint(11)]).toEqual([true, false, false]);
  // Swapping the table in place adds a level 11 of stage 2, so the same level 10 can now go on.
  Object.assign(cm.zhenfa, { 1: { 10: level(1), 11: level(2) } });
  expect(hint(10)).toBe(true);
  expect(gd.player.zhenFaLV).toBe(10);
});

test('a soul reward can be claimed once its condition holds, until it is taken', () => {
  const game = new TestGameData({
    zhenfa: { 4: { 3: { type: 4, showlevel: 2 } }, 5: { 3: { type: 5, showlevel: 1 } } },
    zhenhunReward: { 1: { id: 1, type: 4, condition: HOLDS }, 2: { id: 2, type: 5, condition: FAILS } },
    zhenhunReward2: { 9: { id: 9, typeCount: '4#5', total: 3 } },
  });
  // The condition of reward 1 already holds, but without a reply nothing can be claimed, and the
  // stages add up to 0 of 3.
  expect(gd.zhenfa.checkZhenHunRewardHint()).toBe(false);
  game.receive(MagiccircleModel, 3, circles(null, circle(4, 3)));
  expect([4, 5].map((type) => gd.zhenfa.checkZhenHunTypeReward({ type }))).toEqual([true, false]);
  // Reward 1 is taken and soul 5 fails its condition, so the remaining hint comes from row 9
  // alone: stages 2 and 1 reach its total of 3.
  const taken = circles(circle(4, 3, [1]), circle(5, 3));
  game.receive(MagiccircleModel, 3, taken);
  expect([gd.zhenfa.checkZhenHunTypeReward({ type: 4 }), gd.zhenfa.checkZhenHunRewardHint()]).toEqual([
    false,
    true,
  ]);
  game.receive(MagiccircleModel, 3, { ...taken, rewardList: [9] });
  expect(gd.zhenfa.checkZhenHunRewardHint()).toBe(false);
});

test('a divine-weapon line that is not held yet can start at any level that is paid for', () => {
  // Level 2 is the last row and has no price.
  const line = (type: number) => ({
    0: { type, costitem: '60#1' },
    1: { type, costitem: '61#1' },
    2: { type },
  });
  const game = new TestGameData({ wxsb: { 1: line(11), 2: line(12) } });
  // Only the price of level 1 is held, which is enough while a line has not been started.
  game.held[61] = 1;
  expect(gd.zhenfa2.checkShenBingAllHint()).toBe(true);
  game.receive(Magiccircle2Model, 3, circles(circle(11, 0), circle(12, 2)));
  expect(gd.zhenfa2.checkShenBingAllHint()).toBe(false);
  game.receive(Magiccircle2Model, 3, circles(circle(11, 1), circle(12, 2)));
  // Lines are addressed by their place, 0 and 1, together with their types, 11 and 12.
  expect([0, 1].map((index) => gd.zhenfa2.checkShenBingHint(index, 11 + index))).toEqual([true, false]);
});
