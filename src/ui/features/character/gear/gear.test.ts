/*
 * Opens the gear pop-ups in a running game and checks where they stand, whose pieces they show,
 * what taps send and when a better treasure is pointed out. wear and fillBag set the hero's pieces
 * first, and the window is opened on that state. Two further tests cover the texts of the profile.
 * Every test starts its own game, and the hook below ends it.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag, items } from '../../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { textsOf } from '../../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import type { PopUpBase } from '#ui/framework/PopUpBase';
import type { OtherRolePop } from '../OtherRolePop';
import { ownProfile } from '../profile';
import type { RoleMiJiPop, RoleYiHuoPop } from './pops';
import type { RoleLingBaoPop } from './RoleLingBaoPop';

const [FIRE, TREASURE, BETTER, BOOK] = [11, 12, 13, 14];
/**
 * The first four belong to the hero, the last three to the player he looks at; 894 is the window
 * that the rankings open.
 */
const [CHARACTER, FIRES, TREASURES, WEAPONS, OTHER, RANKED, HIS_WEAPONS] = [
  501, 613, 636, 635, 609, 894, 715,
];
const BOOKS = 540;
/**
 * Column 4 holds the grade: TREASURE has 3 and BETTER 4, both for slot 801.
 */
const tables = {
  item: {
    [FIRE]: { 1: 2, 23: 750 },
    [TREASURE]: { 1: 2, 4: 3, 23: 801 },
    [BETTER]: { 1: 2, 4: 4, 23: 801 },
  },
};

let game: Game;
afterEach(() => game.end());

/**
 * Takes slot to item: { 750: FIRE } puts the fire in slot 750.
 */
const wear = (worn: Record<number, number>) => {
  const pieces = items(...Object.values(worn));
  // Keys and values of one object come in the same order, so the i-th key is the slot of the i-th
  // piece.
  gd.worn.setEquipInfo(pieces.map((piece, i) => ({ ...piece, index: Number(Object.keys(worn)[i]) })));
};

it('opens beside the character, on the side where there is room', async () => {
  game = await startGame({ tables });
  const x = (id: number) => game.open<PopUpBase>(id).x;
  const own = x(CHARACTER);
  // 344 is the width of a window, so the two touch.
  expect(x(WEAPONS)).toBe(own + 344);
  const ranked = x(RANKED);
  // 609 isn't open here; the place has to come from the rankings' window.
  expect(x(HIS_WEAPONS)).toBe(ranked + 344);
  // To have room on its right, the character would have to stand at 308 or less, as 308 + 2 × 344
  // = 996. It stands further right, so the pop-up goes to its left.
  game.resize(996, 560);
  expect(x(WEAPONS)).toBeLessThan(x(CHARACTER));
});

it('takes off a strange fire that is tapped twice, and nothing of another player', async () => {
  game = await startGame({ tables });
  wear({ 750: FIRE });
  const fires = game.open<RoleYiHuoPop>(FIRES);
  // Opening may have sent something; from here on just the taps count.
  game.sent();
  for (let tap = 0; tap < 2; tap++) game.tap(fires.list_equip2.rowOf(0)!);
  // Two taps make one request, for the slot and not for the item.
  expect(game.sent()).toEqual([[13003, 1, expect.any(Long), 750]]);

  gd.viewed.otherPlayerEquip = gd.worn.equipInfo;
  const his = game.open<RoleYiHuoPop>(HIS_WEAPONS);
  for (let tap = 0; tap < 2; tap++) game.tap(his.list_equip.rowOf(0)!);
  expect(game.sent()).toEqual([]);
});

it('shows the books of the hero, or with 0 those of the player whom he looks at', async () => {
  game = await startGame({ tables: { ...tables, item: { ...tables.item, [BOOK]: { 1: 2, 23: 159 } } } });
  wear({ 159: BOOK });
  // Any data but 0 means the hero; 7 is just such a value.
  const books = game.open<RoleMiJiPop>(BOOKS, { data: 7, args: [] });
  expect(books.list_equip.rowOf(0)?.data).toMatchObject({ itemId: BOOK });
  game.uim.hide(BOOKS);
  // Nobody is being viewed, so the first slot is empty, although the hero still wears his book.
  expect(game.open<RoleMiJiPop>(BOOKS, { data: 0, args: [] }).list_equip.rowOf(0)?.data?.itemId).toBeFalsy();
});

// In turn: nothing to wear, an empty slot with a treasure at hand, the same grade as the one worn,
// and a higher one.
it.each([
  [{}, [], false],
  [{}, [TREASURE], true],
  [{ 801: TREASURE }, [TREASURE], false],
  [{ 801: TREASURE }, [BETTER], true],
])('wearing %o with %o in the bag asks for a better treasure: %s', async (worn, held, asks) => {
  game = await startGame({ tables });
  wear(worn);
  fillBag(...held);
  const treasures = game.open<RoleLingBaoPop>(TREASURES);
  // Slot 801 is in the first tier, so its tab is the one to light up.
  expect(treasures.isLit(treasures.radioList!.tabOf(0)!)).toBe(asks);
});

// The unit changes after 100: that is still 转, while 101 starts again as the first 阶.
it.each([
  [0, '0转'],
  [100, '100转'],
  [101, '1阶'],
])('rebirth %i is written as %s', async (lv, expected) => {
  game = await startGame({ tables });
  Object.defineProperty(gd.zhuansheng, 'lv', { value: lv });
  expect(ownProfile().map(({ value }) => value)).toContain(expected);
});

// The window isn't closed between the two players, so the second round fails if it keeps the first
// one's name or level. With so little known of them, some fact has to read 无.
it('tells whose the viewed character is, also when it is somebody else’s while it is open', async () => {
  game = await startGame({ tables });
  for (const [name, level] of [
    ['甲', 3],
    ['乙', 4],
  ] as const) {
    gd.viewed.otherPlayer = { name, killGodList: [], moChongBeanList: [], level } as never;
    expect(textsOf(game.open<OtherRolePop>(OTHER, { data: null, args: [2] }))).toEqual(
      expect.arrayContaining([name, `${level}级`, '无']),
    );
  }
});
