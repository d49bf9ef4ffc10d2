/*
 * Plays the three box windows through a simulated game: taps, server answers and steps of the
 * clock go in, and the requests sent and the labels are compared. Each call of game.sent hands out
 * what was sent since the call before, so the order of the checks matters. A prize must be
 * collected or announced after it was seen, and also when the window is closed early.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import type { DialBoxPop } from './DialBoxPop';
import type { LuckyBoxPop } from './LuckyBoxPop';
import type { RandomBoxPop } from './RandomBoxPop';

const [DIAL, LUCKY, RANDOM] = [681, 688, 798];
const BOX = 20;
/**
 * The items 0 to 8 and the box itself get a row, so that each thing in the tables below has a
 * name.
 */
const items = [...Array(9).keys(), BOX].map((id) => [id, { 1: 3, 19: `item${id}` }]);
const tables = {
  item: Object.fromEntries(items),
  box: { [BOX]: { items: '31-1#32-1' }, 31: { items: '1-1#2-1' }, 32: { items: '2-1#3-1#4-1' } },
};
const inside = [1, 2, 3, 4, 5, 6, 7, 8].map((itemId) => ({ boxId: 31, itemId, count: 1 }));
const opens = (request: number) => [request, expect.any(Long)];

let game: Game;
afterEach(() => game.end());

/**
 * The bag is filled before the window opens, because the default data carries the lid of the first
 * thing in it.
 */
async function open<W>(id: number, boxes: number, data?: object): Promise<W> {
  game = await startGame({ tables });
  fillBag({ itemId: BOX, count: boxes });
  const lid = Object.values(gd.bag.bagDic)[0]?.lid;
  return game.open(id, of(data ?? { id: BOX, lid })) as W;
}

it('a lucky box is open when the window shows, and its prize is collected once it was seen', async () => {
  const box = await open<LuckyBoxPop>(LUCKY, 1);
  // The window asks through clock.after(0), so the clock has to move once before the request is
  // out.
  game.stage.step(20);
  expect(game.sent()).toEqual([opens(207001)]);
  // Before the answer there is nothing to see.
  game.tap(box.btn_go);
  // The tap before this answer neither sent a second request nor started the light; the check
  // below finds nothing sent and the prize still hidden.
  game.receive(207002, { openBoxBean: inside, index: 2 });
  game.stage.step(5000);
  expect([game.sent(), box.btn_go.label]).toEqual([[], '揭晓']);
  game.tap(box.btn_go);
  // With three rounds the light is still running after 2600 ms and has arrived by 2800 ms; the
  // prize is collected in between.
  game.stage.step(2600);
  expect(game.sent()).toEqual([]);
  game.stage.step(200);
  expect(game.sent()).toEqual([[207003]]);
  // The bag is emptied, so the next tap ends in a notice and no request.
  fillBag();
  game.stage.step(400);
  game.tap(box.btn_go);
  expect([game.data.notices, game.sent()]).toEqual([['道具不足'], []]);
});

it('the dial stops when the player says so and the server has answered; whoever leaves gets his prize', async () => {
  const box = await open<DialBoxPop>(DIAL, 2);
  game.tap(box.btn_go);
  game.stage.step(400);
  // This second tap comes before the answer, so the dial just remembers the wish to stop and halts
  // when the answer is in.
  game.tap(box.btn_go);
  expect([game.sent(), box.btn_go.label]).toEqual([[opens(207001)], '停 止']);
  // The second thing in the second box.
  game.receive(207002, {
    openBoxBean: [
      { boxId: 31, itemId: 2, count: 1 },
      { boxId: 32, itemId: 3, count: 1 },
    ],
    index: 1,
  });
  game.stage.step(8000);
  expect([game.sent(), box.btn_go.label]).toEqual([[[207003]], '开启下个宝箱']);
  const middle = box.strip.getBounds().x + box.strip.width / 2;
  // The winning cell is found by where it is drawn: its left edge plus 30 must lie within 8 pixels
  // of the middle of the strip.
  const won = box.strip.children.find((cell) => Math.abs(cell.getBounds().x + 30 - middle) < 8);
  expect((won as unknown as { data: { itemId: number } }).data.itemId).toBe(3);
  game.tap(box.btn_go);
  game.receive(207002, { openBoxBean: inside, index: 1 });
  // The request for this second box is dropped here, so that the last check sees nothing but the
  // collecting.
  game.sent();
  game.uim.hide(DIAL);
  game.stage.step(50);
  expect(game.sent()).toEqual([[207003]]);
});

it('everybody hears of a random prize after the player has seen it, also when he only closes', async () => {
  const beans = inside.map(({ itemId, count }) => ({ itemId, count }));
  // The index counts from 1 here, so 3 means the item with id 3, whereas the other two windows
  // count from 0.
  const result = { beans, index: 3, cfgId: BOX, announceId: 9 };
  const box = await open<RandomBoxPop>(RANDOM, 2, result);
  // Without the effect the tap below shows the prize at once, and no step of the clock is needed
  // before the check.
  gd.bag.bagRandomBoxShowEff = false;
  const told = (itemId: number) => [[expect.any(Number), 9, itemId, BOX], [10046]];
  game.tap(box.btn_open);
  expect([game.sent(), box.item.data?.itemId]).toEqual([told(3), 3]);
  game.stage.step(400);
  game.tap(box.btn_open);
  // The second of two quick taps must not open another box while the first request is unanswered.
  game.tap(box.btn_open);
  expect(game.sent()).toHaveLength(1);
  // With the effect back on, the light is still running when the window is hidden, so the prize
  // has not been told by then.
  gd.bag.bagRandomBoxShowEff = true;
  gd.bag.sendNotif(499, { ...result, index: 5 });
  expect(game.sent()).toEqual([]);
  game.uim.hide(RANDOM);
  game.stage.step(50);
  expect(game.sent()).toEqual(told(5));
});
