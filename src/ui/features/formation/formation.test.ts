/*
 * Drives the formation window inside a simulated game. A small config is loaded, the bag is
 * filled, a server message sets the levels, and the window opens on one tab; the tests then read
 * the page, tap its buttons and compare requests and notices. They cover the edges of the ladder,
 * a missing material, the automatic advance and the suit text of two weapons. The game variable is
 * shared, so each test starts its own game and afterEach ends it.
 */
import { afterEach, expect, it } from 'vitest';
import { FAILS } from '../../../../tests/harness/gameData';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { suitText } from './ShenBingPanel';
import type { FormationPage } from './StarPage';
import type { ZhenFaPop } from './ZhenFaPop';

const WINDOW = 241;
const [FORMATION, FOOTPRINTS] = [1, 3];
const FLAG = 61;

/** Two stages of ten stars: what it takes stands on the row held. */
const ladder = Object.fromEntries(
  Array.from({ length: 22 }, (_, level) => {
    // Levels 0 to 10 make stage 0 and 11 to 21 stage 1. That is eleven rows each, since a stage
    // runs from no star to ten: level 10 is a full row and 11 begins the next stage with none.
    const showlevel = Math.floor(level / 11);
    const isLast = level === 21;
    // Only level 12 has a condition that fails, so a line can reach it from 11 but not leave it.
    const row = { level, showlevel, type: 1, levelup: 1, condition: level === 12 ? FAILS : '' };
    return [level, { ...row, costitem: isLast ? '' : `${FLAG}#2`, attribute: level ? `1#${level}` : '' }];
  }),
);
const tables = {
  item: { [FLAG]: { 1: 3, 19: 'flag' } },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1 } },
  zhenfa: { [FORMATION]: ladder, [FOOTPRINTS]: ladder },
  zhenhunBuff: {
    [FORMATION]: {
      1: { id: 11, needlevel: 1, buffname: '阵势', bufflevel: 1, buffdesc: '减伤', desc: '1阶' },
    },
  },
};

let game: Game;
afterEach(() => game.end());

/**
 * Bag and levels are set before the window opens, so its first draw already finds both.
 */
async function open(level: number, flags: number, page = 0) {
  game = await startGame({ tables });
  fillBag({ itemId: FLAG, count: flags });
  reach(level);
  return game.open<ZhenFaPop>(WINDOW, { data: null, args: [page] });
}

/**
 * Gives types 1 to 3 the same level in one message, which covers both the formation and the
 * footprint line.
 */
function reach(level: number): void {
  const magicCircleBeanList = [1, 2, 3].map((type) => {
    return { type, level, zhuFuTime: 0, baoJi: 0, progress: 0, rewardList: [] };
  });
  game.receive(245003, { circleSuitConfigId: 0, magicCircleBeanList, rewardList: [] });
}

const shown = (window: ZhenFaPop) => {
  // The button field holds the label while the deal is visible and the closing text otherwise, so
  // one value tells what can be done. Gains keep only texts that begin with a digit.
  const { step, txt_stage } = window.page as FormationPage;
  return {
    stage: txt_stage.text,
    button: step.deal.visible ? step.deal.btn.label : step.txt_closed.text,
    gains: textsOf(step.list).filter((text) => /^\d/.test(text)),
  };
};

// The levels are the edges of the ladder: the bottom, a full row before the breakthrough, the row
// with the failing condition, and the last row, which has no next value to show.
it.each([
  [0, { stage: '零阶', button: '升星', gains: ['0', '1'] }],
  [10, { stage: '零阶', button: '突破', gains: ['10', '11'] }],
  [12, { stage: '一阶', button: '等级不足', gains: ['12', '13'] }],
  [21, { stage: '一阶', button: '已满级', gains: ['21'] }],
])('shows level %i with its stage, its gains and what can be done', async (level, expected) => {
  expect(shown(await open(level, 9))).toEqual(expected);
});

it('asks for a star of its own line, and says what is missing', async () => {
  const window = await open(3, 2, 1);
  // Reading the sent requests also empties the record, so the next read holds only what the tap
  // caused.
  game.sent();
  game.tap((window.page as FormationPage).step.deal.btn);
  expect(game.sent()).toEqual([[245002, FOOTPRINTS]]);
  // One flag where the row asks for two: the tap must send nothing and give a notice instead.
  fillBag({ itemId: FLAG, count: 1 });
  reach(4);
  const { btn, btn_auto } = (window.page as FormationPage).step.deal;
  game.tap(btn);
  expect([game.sent(), game.data.notices]).toEqual([[], ['消耗材料不足']]);
  game.tap(btn_auto);
  expect(btn_auto.label).toBe('自动升星');
});

it('goes on by itself until the way ends, and says why it stops', async () => {
  // Level 11 is one below the blocked row. The first step of the clock sends one request; once the
  // reply brings level 12, the next step sends nothing and gives the reason.
  const window = await open(11, 99);
  const { deal } = (window.page as FormationPage).step;
  game.sent();
  game.tap(deal.btn_auto);
  game.stage.step(450);
  expect(game.sent()).toEqual([[245002, FORMATION]]);
  reach(12);
  game.stage.step(450);
  expect([game.sent(), game.data.notices]).toEqual([[], ['等级不足']]);
});

it.each([
  [[1, 1], '未激活'],
  [[3, 2], '双绝'],
  [[5, 5], '已满级'],
])('the suit of two weapons at %j is the last whose levels are reached: %s', async ([sword, blade], told) => {
  const condition = (level: number) => ({ conditionType: 0, conditionParam: `0#${level}` });
  const weapon = (type: number) =>
    Object.fromEntries(Array.from({ length: 6 }, (_, level) => [level, { type, level, showlevel: level }]));
  // The first suit wants level 2 of both weapons and the second level 4. So 1 and 1 reach neither,
  // 3 and 2 reach the first, and 5 and 5 reach the second, which has none after it.
  game = await startGame({
    tables: {
      ...tables,
      wxsb: { 1007: weapon(1007), 1008: weapon(1008) },
      wxsbSuit: {
        1: { id: 1, name: '双绝', condition: '71&71', desc: '' },
        2: { id: 2, name: '绝响', condition: '72&72', desc: '' },
      },
      conditions: { 71: condition(2), 72: condition(4) },
    },
  });
  const beans = [sword, blade].map((level, i) => {
    return { type: 1007 + i, level, zhuFuTime: 0, baoJi: 0, progress: 0, rewardList: [] };
  });
  game.receive(291003, { circleSuitConfigId: 0, magicCircleBeanList: beans, rewardList: [] });
  // Only the part before the next tier is checked. At 1 and 1 the text after it may name the first
  // suit, though it isn't held.
  expect(suitText().split('下一等级')[0]).toContain(told);
});
