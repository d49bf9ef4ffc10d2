/*
 * Plays the mixing page by taps in a started game with two invented recipes, and checks what goes
 * to the server and which notices appear. A test fills the bag, puts materials into places through
 * the picker and taps the deal button. `game.sent()` also empties the record of messages, so a
 * bare call drops what was sent before.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { UIData } from '#ui/framework/UIData';
import type { PopCommon } from '#ui/framework/PopCommon';
import type { MixPage } from '#ui/units/recipes/MixPage';

const [FIRES, ARTEFACTS] = [3434, 386];
const [SPARK, EMBER, STONE] = [11, 12, 13];
const choices = `${SPARK}#1|${EMBER}#1`;
const row = (id: number, more: object) => {
  return {
    id,
    name: `方${id}`,
    itemid: '1#5',
    itemCareer: choices,
    itemCareer2: choices,
    product: '',
    show: '',
    ...more,
  };
};
/**
 * Recipe 1 has two places with the same two choices; recipe 3 has one such place and also needs
 * two stones.
 */
const tables = {
  item: Object.fromEntries([SPARK, EMBER, STONE].map((id) => [id, { 1: 3, 2: `物${id}` }])),
  yihuohecheng: {
    1: row(1, { type: 1 }),
    3: row(3, { type: 3, itemid: `${STONE}#2`, itemCareer2: '' }),
  },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

/**
 * The place must be tapped first, since that tap brings up the picker whose lines are then counted
 * from 0.
 */
const put = (page: MixPage, place: number, line: number): void => {
  game.tap(page.panel.needs.rowOf(place)!);
  game.tap(page.picker.list.rowOf(line)!);
  game.tap(page.picker.btn_put);
};

it('counts what lies in the other place as taken, and gives back what was replaced', () => {
  fillBag(SPARK, EMBER);
  const page = game.open<PopCommon>(FIRES, new UIData(null, 0)).page as MixPage;
  game.sent();
  put(page, 0, 0);
  game.tap(page.panel.deal.btn);
  // The spark lies in the first place: only the ember is left, until it replaces the spark.
  game.tap(page.panel.needs.rowOf(1)!);
  expect(page.picker.list.dataProvider!.length).toBe(1);
  page.picker.close();
  put(page, 0, 1);
  put(page, 1, 0);
  game.tap(page.panel.deal.btn);
  game.tap(page.panel.deal.btn);
  // Three taps on the button make one message: with a place empty nothing is sent, and two taps in
  // a row send the pair once.
  expect([game.sent(), game.data.notices]).toEqual([[[271003, 1, EMBER, SPARK]], ['请先选择万字诀']]);
  game.receive(271004, { configId: 1, rewardId: 0 });
  game.tap(page.panel.deal.btn);
  expect(game.sent()).toEqual([]);
});

it('tells which material of an artefact is lacking', () => {
  fillBag(SPARK, STONE);
  const page = game.open<PopCommon>(ARTEFACTS, new UIData(null, 1)).page as MixPage;
  put(page, 0, 0);
  game.tap(page.panel.deal.btn);
  fillBag(SPARK, { itemId: STONE, count: 2 });
  game.stage.settle();
  game.sent();
  game.tap(page.panel.deal.btn);
  // One stone where two are needed gives the notice; with two the message goes out, with 0 for the
  // place that this recipe lacks.
  expect([game.sent(), game.data.notices]).toEqual([[[271003, 3, SPARK, 0]], [`物${STONE}不足`]]);
});
