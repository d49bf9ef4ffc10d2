/*
 * Tests the forging page with two kinds of things: a worn piece, opened by its slot, and clothes,
 * opened by key 0 and known from the hero's titles. Each test gets a fresh game with the same
 * tables and two gems in the bag, so what one wears or forges doesn't reach the other.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { know } from '../../../../tests/harness/opening';
import { gd } from '#registry';
import type { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import type { EquipDuanzaoPanel } from './EquipDuanzaoPanel';

const [WINDOW, SHIELD, GEM] = [378, 402, 31];
/**
 * The defaults suit worn gear. What is passed in is spread last, so the rows for clothes can
 * override type2.
 */
const row = (id: number, more: object) => {
  return { id, name: `件${id}`, type2: 2, subType: SHIELD, selectableCost: '', landId: 0, ...more };
};
/**
 * Piece 11 can be forged for nine gems or for one, and the bag can pay only the second price.
 * Piece 19 is an item without a forging row.
 */
const tables = {
  item: {
    ...Object.fromEntries([11, 12, 19].map((id) => [id, { 1: 2, 2: `件${id}`, 40: `1#${id}` }])),
    [GEM]: { 1: 3, 2: '石' },
  },
  equipDuanzao: {
    [SHIELD]: [row(11, { nextLv: 12, selectableCost: `${GEM}#9|${GEM}#1` }), row(12, {})],
    0: [row(51, { type2: 1, nextLv: 52, selectableCost2: `${GEM}#1` }), row(52, { type2: 1 })],
  },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  fillBag({ itemId: GEM, count: 2 });
});
afterEach(() => game.end());

/**
 * The index has to be the slot that the page is opened with, or the piece isn't found there.
 */
const wear = (itemId: number): void => {
  gd.worn.setEquipInfo(items(itemId).map((piece) => ({ ...piece, index: SHIELD })));
  game.stage.settle();
};
const open = (key: number) => game.open<PopCommon>(WINDOW, new UIData(null, key)).page as EquipDuanzaoPanel;

it('forges a worn piece for either price, and nothing when another one is put on', () => {
  wear(11);
  const page = open(SHIELD);
  game.sent();
  game.tap(page.btn_up1.btn);
  game.tap(page.btn_up2.btn);
  // The first button ends in a notice for lack of gems; the second sends the piece with 2, the
  // number of the price.
  expect([game.sent(), game.data.notices]).toEqual([[[31019, 11, 2]], ['道具不足']]);
  // Row 12 names no next piece, so it counts as the top level and the button goes.
  wear(12);
  expect([page.txt_name.text, page.btn_up2.visible, page.step.txt_next.text]).toEqual([
    '件12',
    false,
    '已满级',
  ]);
  // With no row for the piece, the page empties its name and says that nothing can be forged.
  wear(19);
  expect([page.txt_name.text, page.btn_up1.visible, page.step.txt_extra.text]).toEqual([
    '',
    false,
    '没有可升级的装备',
  ]);
});

it('forges the clothes that the hero has into those that he lacks', () => {
  // Clothes are owned by being a key in titleDic; no gear is worn in this test.
  know('fame', { titleDic: { 51: {} } });
  const page = open(0);
  game.sent();
  game.tap(page.btn_up1.btn);
  expect(game.sent()).toEqual([[31019, 51, 1]]);
  // The hero now has 52 in place of 51. The notification makes the page look again, and it should
  // move on to the new clothes.
  gd.fame.titleDic = { 52: {} } as unknown as typeof gd.fame.titleDic;
  gd.fame.sendNotif(120);
  game.stage.settle();
  expect([page.txt_name.text, page.step.txt_next.text]).toEqual(['件52', '已满级']);
});
