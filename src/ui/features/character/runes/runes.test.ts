/*
 * Checks the rune page, the replacement window and the suit text against small tables made up
 * here. Each test starts its own game, puts on runes through `wear`, and reads labels, selection
 * or sent messages. The game is ended after each test.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag, items } from '../../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { textsOf } from '../../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import type { SmeltPop } from '../../gear/SmeltPop';
import type { RuneEquipPanel } from './RunePage';
import type { RuneEquipReplace } from './RuneEquipReplace';
import { runeSuitText } from './runeSuit';

const [SMELTING, PAGE, REPLACEMENT] = [589, 5, 456];
/** Runes of nine slots and two levels: 1710 is the first of slot 171. */
const runes = Object.fromEntries(
  Array.from({ length: 9 }, (_, i) => 171 + i).flatMap((slot) =>
    [1, 2].map((grade) => [
      slot * 10 + grade,
      { 1: 2, 2: `符文${slot}`, 4: grade, 22: `${grade}`, 23: slot },
    ]),
  ),
);
/**
 * Ids are slot times ten plus level, so level 2 gives 1712, 1722 and so on up to 1792.
 */
const ofLevel = (level: number) => Array.from({ length: 9 }, (_, i) => (171 + i) * 10 + level);
const suit = (level: number, param: number) => ({
  name: `套${level}`,
  equipid: ofLevel(level).join('#'),
  rank: level,
  param,
  desc: `奖${level}`,
});
/**
 * Suit 1 works from three pieces on, suit 2 only from eight.
 */
const tables = { item: runes, runeSuit: { 1: suit(1, 3), 2: suit(2, 8) } };

let game: Game;
afterEach(() => game.end());

/**
 * The slot is recovered from the id: 1721 / 10 rounded down is 172.
 */
const wear = (...worn: number[]) =>
  gd.worn.setEquipInfo(items(...worn).map((piece) => ({ ...piece, index: Math.floor(piece.itemId / 10) })));

it('begins with the rune that can be improved, but never with the ninth', async () => {
  game = await startGame({ tables });
  wear(1721, 1741);
  // The window is hidden before it is opened again, so that the second call makes a fresh first
  // choice.
  const open = (...held: number[]) => {
    fillBag(...held);
    game.uim.hide(SMELTING);
    const page = game.open<SmeltPop>(SMELTING, { data: null, args: [PAGE] }).page as RuneEquipPanel;
    return 171 + page.list.selectedIndex;
  };
  // With only 1791 held, nothing but the ninth slot could gain, so the first worn slot, 172, is
  // chosen. With 1742 held, slot 174 can be improved and goes before the worn 172.
  expect([open(1791), open(1742, 1721)]).toEqual([172, 174]);
});

it('offers the best rune first, and the worn one to be taken off', async () => {
  game = await startGame({ tables });
  wear(1711);
  fillBag(1711, 1712);
  const window = game.open<RuneEquipReplace>(REPLACEMENT, { data: 171, args: [] });
  const button = (row: number) => (window.list.rowOf(row) as unknown as { btn: { label: string } }).btn;
  // The rows are 1712 and 1711 from the bag, then the worn 1711. The held copy has the worn one's
  // id and so gets the same label.
  expect([0, 1, 2].map((row) => button(row).label)).toEqual(['替换', '卸下', '卸下']);
  // What was sent up to here is fetched and dropped, so that the expectation below covers the two
  // taps alone.
  game.sent();
  for (const row of [0, 2]) game.tap(button(row) as never);
  expect(game.sent()).toEqual([
    [13017, 1, gd.player.uid, 171, Long.fromNumber(2)],
    [13003, 1, gd.player.uid, 171],
  ]);
  expect(textsOf(window)).toContain('LV.2');
});

// Two pieces of three leave suit 1 idle, and no next suit is told. A third piece makes it work and
// brings in suit 2. With all nine at level 2 that suit works, and there is no row for a third to
// tell of.
it.each([
  [[1711, 1721], ['套1未激活']],
  [
    [1711, 1721, 1731],
    ['套1已激活', '套2未激活'],
  ],
  [ofLevel(2), ['套2已激活']],
])('with %o tells of the suits %o', async (worn, expected) => {
  game = await startGame({ tables });
  wear(...worn);
  // Without tags and blanks the suit's name and its state stand side by side, as the pattern
  // needs.
  const plain = runeSuitText().replaceAll(/<[^>]+>|\s/g, '');
  expect(plain.match(/套\d[未已]激活/g)).toEqual(expected);
});
