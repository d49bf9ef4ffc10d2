/*
 * Checks how insets move between bag and gear on the pages for attaching and splitting souls. The
 * tests dress the hero and fill the bag, choose a piece and then a thing from the same list, and
 * compare messages and the names still listed. `game.sent()` empties what it returns, so a bare
 * call clears the way for the next check.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';

import { ItemColumn } from '#config/rows/item';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import type { PopCommon } from '#ui/framework/PopCommon';
import type { GearRow } from '#ui/units/gear/GearRow';
import type { InsetPage } from '#ui/units/gear/InsetPage';

const [SOULS, SPLIT] = [3431, 3432];
const [SWORD, RELIC_SWORD, SOUL, HOLY_SOUL, COIN] = [11, 12, 21, 22, 1];
const piece = (name: string, craft: number) => ({ 1: 2, 2: name, 23: 1, 69: craft });
/**
 * Column 69 decides what goes together: a piece of 1 takes a soul of 2, a piece of 3 one of 4. The
 * first soul has no slot and so fits any; the holy one is bound to slot 1.
 */
const tables = {
  item: {
    [COIN]: { 1: 3, 2: '铜钱' },
    [SWORD]: piece('剑', 1),
    [RELIC_SWORD]: piece('古剑', 3),
    [SOUL]: { 0: SOUL, 1: 3, 2: '器魂', 69: 2, [ItemColumn.wayGet]: 1 },
    [HOLY_SOUL]: piece('圣魂', 4),
  },
  global: { 39505: { value: `${COIN}#5` }, 39506: { value: `${COIN}#3` } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

/**
 * Slots are numbered from 1 in the order of the arguments.
 */
const wear = (...pieces: { itemId: number; gemId?: number; lid?: Long }[]): void => {
  gd.worn.setEquipInfo(items(...pieces).map((one, i) => ({ ...one, index: i + 1 })));
  game.stage.settle();
};
const open = (id: number) => game.open<PopCommon>(id).page as InsetPage;
const names = (page: InsetPage) => (page.list.children as GearRow[]).map(({ txt_name }) => txt_name.text);

it('attaches the soul that fits, and forgets the choice when another piece is put on', () => {
  // The third piece holds a soul already, so the list of free pieces leaves it out.
  wear({ itemId: SWORD }, { itemId: RELIC_SWORD }, { itemId: SWORD, gemId: SOUL });
  fillBag(SOUL, HOLY_SOUL, { itemId: COIN, count: 9 });
  const page = open(SOULS);
  expect(names(page)).toEqual(['剑', '古剑']);
  game.tap(page.list.rowOf(0)!);
  expect(names(page)).toEqual(['器魂']);
  game.tap(page.list.rowOf(0)!);
  game.sent();

  // In its slot lies another sword now.
  wear({ itemId: SWORD, lid: Long.fromNumber(99) }, { itemId: RELIC_SWORD });
  game.tap(page.deal.btn);
  expect([game.sent(), names(page)]).toEqual([[], ['剑', '古剑']]);

  game.tap(page.list.rowOf(1)!);
  expect(names(page)).toEqual(['圣魂']);
  game.tap(page.list.rowOf(0)!);
  game.tap(page.deal.btn);
  expect(game.sent()).toEqual([[13042, 2, HOLY_SOUL]]);
  // Once the server confirms the soul, the old sword is no longer free and drops off the list.
  game.receive(13043, { type: 0, lid: Long.fromNumber(2), gemId: HOLY_SOUL });
  expect(names(page)).toEqual(['剑']);
});

it('takes souls out of what lies in the bag, too', () => {
  wear({ itemId: SWORD });
  fillBag(SWORD, { itemId: SWORD, gemId: SOUL });
  const page = open(SPLIT);
  // The worn sword holds no soul, so the first tab is empty and the tap can only give a notice.
  game.tap(page.deal.btn);
  expect([names(page), game.data.notices]).toEqual([[], ['请选择要拆分的装备']]);
  game.tap(page.tabs.rowOf(1)!);
  game.tap(page.list.rowOf(0)!);
  game.sent();
  game.tap(page.deal.btn);
  // The second item of the bag has lid 2; source 1 stands for the bag, where a piece has slot 0.
  expect(game.sent()).toEqual([[13044, Long.fromNumber(2), 1, 0]]);
});

it('leads to what a piece takes when the bag holds none of it', () => {
  wear({ itemId: SWORD });
  fillBag();
  const page = open(SOULS);
  game.tap(page.list.rowOf(0)!);
  game.sent();
  game.tap(page.deal.btn);
  expect([game.sent(), !!uim.getUI(808)]).toEqual([[], true]);
});
