/*
 * Checks the conversions of equipment data: slot numbers to places and back, then plain records
 * and side-by-side extras lists to grid objects, against a tiny item table set by the test itself.
 */
import { expect, test } from 'vitest';
import { Long } from '#platform/Long';
import { cm } from '#registry';
import { GridFactory } from './GridFactory';
import { EquipGridData } from './EquipGridData';

test('translates between server slots and places', () => {
  expect([1, 12, 20, 21, 190].map(EquipGridData.getClientIndexByServerIndex)).toEqual([0, 6, 5, 21, 190]);
  expect(EquipGridData.getServerIndexByClientIndex(6, 2)).toBe(12);
  expect(EquipGridData.getServerIndexByClientIndex(6, 3)).toBe(0);
  expect(EquipGridData.getServerIndexByClientIndex(10, 1)).toBe(0);
});

test('fills what an owned item does not tell, and reads the extras of equipment', () => {
  cm.item = { 7: { 0: 7, 1: 2 }, 8: { 0: 8, 1: 3 } } as unknown as typeof cm.item;
  // The lists pair up by position: key 5 stands second, so mohun reads 12, while key 6 is missing
  // and shenbingBox falls to 0.
  const extras = { extraType: [7, 5], extraValue: [30, 12] };
  const sword = GridFactory.createEquipGridVoBag(7, Long.Zero, extras);
  expect(sword).toMatchObject({
    count: 0,
    bind: 0,
    goals: null,
    identifyBean: [],
    mohun: 12,
    shenbingBox: 0,
  });
  // The same extras leave mohun unset here: row 8 has 3 in column 1 where row 7 has 2.
  expect(GridFactory.createEquipGridVoBag(8, Long.Zero, extras).mohun).toBeUndefined();
  expect(GridFactory.getEquipGrid(null, 0)).toBeNull();
  expect(GridFactory.getEquipGrid({ itemId: 7, lid: Long.Zero, count: 3, index: 9 }, 2)).toMatchObject({
    count: 3,
    from: 2,
    index: 0,
  });
});
