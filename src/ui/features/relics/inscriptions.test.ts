/*
 * Drives the inscription page through the game harness. Worn gear and a bag of inscriptions are
 * planted first, the server's socket list then arrives as message 182002, and taps on the page
 * must lead to the right requests or notices. Each test gets a fresh game built on the small
 * tables below.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { know } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { MingWenPanel } from './MingWenPanel';
import type { MingWenPop } from './MingWenPop';
import { RelicPages, type ShengQiPop } from './ShengQiPop';

const [SWORD, ROCK, JOY] = [11, 21, 22];
const inscription = (itemId: number, group: number) => ({ itemId, group, level: 1, attribute: '', bag: 1 });
const tables = {
  item: { [SWORD]: { 1: 2, 2: '剑' }, [ROCK]: { 1: 11, 2: '坚石' }, [JOY]: { 1: 11, 2: '快意' } },
  juexing: Object.fromEntries([1, 2, 3, 4].map((slot) => [slot, { 1: { level: 1, sort: 9 - slot } }])),
  mingwenByItemId: { [ROCK]: inscription(ROCK, 1), [JOY]: inscription(JOY, 2) },
  global: { 36704: { value: '|9#1|9#2' } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

it('sets inscriptions into open sockets, three of a group at most', () => {
  gd.worn.setEquipInfo(items(SWORD, SWORD).map((piece, i) => ({ ...piece, index: i + 3 })));
  know('bag', {
    mingwenList: [ROCK, JOY].map((configId, i) => ({ configId, uniqueId: Long.fromNumber(i), count: 1 })),
  });
  const page = game.open<ShengQiPop>(245, new UIData(null, RelicPages.INSCRIPTIONS)).page as MingWenPanel;
  const socket = (subType: number, index: number, id: number, unlock = 1) => ({ subType, index, id, unlock });
  // Slot 1 holds ROCK twice and slot 2 holds it once, so its group already stands at the limit of
  // three before anything is tapped.
  const full = [1, 2].flatMap((slot) => [socket(slot, 0, ROCK), socket(slot, 1, slot === 1 ? ROCK : 0)]);
  // Slot 4 has one open, empty socket at index 0 and a locked one at index 1.
  game.receive(182002, [...full, socket(4, 0, 0), socket(4, 1, 0, 0)]);
  // Reading the requests also clears them, so the last check sees only what the taps below cause.
  game.sent();
  // The piece that awakens first is looked at, and what fits into it.
  expect(page.txt_title.text).toBe('快意');
  // Both kinds are tried on the open socket: JOY goes in, while ROCK would be the fourth of its
  // group and only brings the notice.
  for (const row of [0, 1]) {
    game.tap(page.runes.rowOf(row)!);
    game.tap(page.deal.btn);
  }
  // The second socket is the locked one, so the same button now asks to unlock it: 182003 with
  // slot 4 and index 1.
  game.tap(page.ring.children[1]!);
  game.stage.step(400);
  game.tap(page.deal.btn);
  expect(game.data.notices).toEqual(['同前缀铭文最多镶嵌3个']);
  expect(game.sent()).toEqual([
    [182004, 4, 0, JOY],
    [182003, 4, 1],
  ]);
});

it('shows the inscriptions to whoever asks for the dig while it rests', () => {
  expect(game.open<MingWenPop>(590, new UIData(null, 1)).page).toBeInstanceOf(MingWenPanel);
});
