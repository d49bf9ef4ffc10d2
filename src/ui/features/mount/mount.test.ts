/*
 * Runs the mount page against a small table of three rows, whose `nextId` leads from 1 to 2 to 3.
 * Each test starts its own game, feeds it the mount's state as message 224002 and opens window
 * 596. It then taps buttons and compares captions, visibility and sent messages.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import type { ZuoQiPop } from './ZuoQiPop';
import type { ZuoQiUpPanel } from './ZuoQiUpPanel';

const [WINDOW, HAY] = [596, 61];
const look = { fashion: 5, scale: 100, position: '0#0', cost: `${HAY}#1` };
/**
 * Row 3 ends the way: it has no `nextId`, and its empty `cost` stands after `...look`, so it
 * replaces the shared price.
 */
const tables = {
  item: { [HAY]: { 1: 3, 19: 'hay' } },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1 } },
  title: { 5: { name: '枣红马', model: '7101' } },
  zuoqi: {
    1: { id: 1, level: 1, star: 0, nextId: 2, ...look },
    2: { id: 2, level: 1, star: 1, nextId: 3, attr: '1#1', ...look },
    3: { id: 3, level: 2, star: 1, attr: '1#2', ...look, cost: '' },
  },
};

let game: Game;
afterEach(() => game.end());

const ride = (cfgId: number) =>
  game.receive(224002, { cfgId, titleId: 5, exp: 0, suitLevel: 0, rechargeList: [] });

it('is activated, then raised star by star until its way ends', async () => {
  game = await startGame({ tables });
  fillBag({ itemId: HAY, count: 9 });
  ride(1);
  const page = game.open<ZuoQiPop>(WINDOW, { data: null, args: [0] }).page as ZuoQiUpPanel;
  const { deal } = page.step;
  expect([deal.btn.label, deal.btn_auto.visible, page.txt_stage.text]).toEqual([
    '激活',
    false,
    '一阶（未激活）',
  ]);
  ride(2);
  game.stage.settle();
  expect([deal.btn.label, deal.btn_auto.label]).toEqual(['升星', '自动升星']);
  // Reading the messages also empties the record, so the next check sees only what the automatic
  // raising sends.
  game.sent();
  game.tap(deal.btn_auto);
  game.stage.step(600);
  expect(game.sent()).toEqual([[expect.any(Number), 1]]);
  ride(3);
  // Two seconds pass without another message, which shows that the repeating stopped by itself at
  // the last row.
  game.stage.step(2000);
  expect([game.sent(), deal.visible, deal.repeats]).toEqual([[], false, false]);
});

it('shows the next level to who looks ahead, without a price', async () => {
  game = await startGame({ tables });
  ride(2);
  const page = game.open<ZuoQiPop>(WINDOW, { data: null, args: [0] }).page as ZuoQiUpPanel;
  game.tap(page.btn_r);
  expect([page.txt_stage.text, page.step.deal.visible, page.btn_l.visible]).toEqual(['二阶', false, true]);
  game.tap(page.btn_l);
  expect([page.txt_stage.text, page.step.deal.visible]).toEqual(['一阶', true]);
});
