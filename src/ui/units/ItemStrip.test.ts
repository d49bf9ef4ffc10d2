/*
 * Checks the strip's placing and arrows on a running stage, and how reward strings become cells
 * once boxes are opened. Each test starts a game with just the tables it needs and ends it
 * afterwards.
 */
import { expect, it } from 'vitest';
import { startGame } from '../../../tests/harness/game';
import { gd } from '#registry';
import { ItemStrip } from './ItemStrip';
import { rewardCells } from './rewardCells';

it('stands in the middle while it fits, and has arrows where there is more', async () => {
  const item = Object.fromEntries(Array.from({ length: 9 }, (_, i) => [i + 1, { 0: i + 1, 1: 3 }]));
  const game = await startGame({ tables: { item } });
  const strip = game.stage.add(new ItemStrip());
  const arrows = () => [strip.btn_prev.visible, strip.btn_next.visible];
  strip.show(rewardCells('1#5&2#1', { getShow: true }));
  // Equal room on both sides means that the first cell's left equals the width less the second
  // cell's right edge; with cells 60 wide, both lefts plus 60 give the width.
  const [first, second] = [0, 1].map((i) => strip.list.rowOf(i)!.toGlobal({ x: 0, y: 0 }).x);
  expect([first! + second! + 60, arrows()]).toEqual([strip.width, [false, false]]);
  strip.show(
    rewardCells(
      Object.keys(item)
        .map((id) => `${id}#1`)
        .join('&'),
    ),
  );
  expect(arrows()).toEqual([false, true]);
  for (let i = 0; i < 2; i++) {
    game.tap(strip.btn_next);
    game.stage.step(400);
    // After the first tap there is more on both sides; the second reaches the end, so the next
    // arrow goes.
    expect(arrows()).toEqual([true, i === 0]);
  }
  game.end();
});

it('tells of several boxes how much all of them hold', async () => {
  const item = { 1: { 0: 1, 1: 3, 21: 2 }, 2: { 0: 2, 1: 3 }, 3: { 0: 3, 1: 3, 21: 2 } };
  const box = { 1: { items: '2-500#2-300' }, 3: { items: '2-1', openBox: 1 } };
  const game = await startGame({ tables: { item, box } });
  const cells = rewardCells('1#3&3#2').map(({ itemId, count }) => [itemId, count]);
  // Three boxes of 500 and 300 give 1500 and 900. Item 3 has `openBox` set and stays a box, with
  // its count of 2.
  expect(cells).toEqual([
    [2, 1500],
    [2, 900],
    [3, 2],
  ]);
  game.end();
});

it('shows of a box what suits the level', async () => {
  const item = { 1: { 0: 1, 1: 3, 21: 2 }, 2: { 0: 2, 1: 3 }, 3: { 0: 3, 1: 3 }, 4: { 0: 4, 1: 3 } };
  const below = (id: number, level: number) => ({ id, conditionType: 2, conditionParam: `${level}` });
  const conditions = {
    55: { id: 55, conditionType: 1, conditionParam: '55' },
    70: { id: 70, conditionType: 1, conditionParam: '70' },
    955: below(955, 55),
    970: below(970, 70),
  };
  // Fills the six fields between the count and the condition ids.
  const open = '-0-0-0-0-0-0';
  const box = { 1: { items: `2-1${open}-55#3-1${open}-955-70#4-1${open}-970` } };
  const game = await startGame({ tables: { item, box, conditions } });
  const found = [54, 55, 69, 70].map((level) => {
    gd.player.level = level;
    return rewardCells('1#1').map(({ itemId }) => itemId);
  });
  // Type 1 holds under its number, type 2 from it on: at 55 condition 55 fails and 955 passes, so
  // item 3 replaces item 2.
  expect(found).toEqual([[2], [3], [3], [4]]);
  game.end();
});
