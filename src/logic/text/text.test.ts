/*
 * Pins how joined texts are read: fields keep their places, entries drop the empty ones, and item
 * sums, attribute sums and the choice of a career's part build on that.
 */
import { expect, test } from 'vitest';
import { addAttributes, attributesAtRate, parseAttributes, writeAttributes } from './attributes';
import { careerPart } from './career';
import { itemCounts, sumCounts } from './items';
import { entries, fields, lists, numbers } from './joined';

test('keeps fields in their places and drops empty entries', () => {
  expect(fields('1##3')).toEqual(['1', '', '3']);
  expect(fields('')).toEqual([]);
  expect(numbers('1##x#4')).toEqual([1, 0, 0, 4]);
  expect(entries('&5&&6')).toEqual(['5', '6']);
  // Whole parts are compared, so 1 is not found inside 10 or 101.
  expect(lists('10#101', 1)).toBe(false);
  expect(lists(101, 101)).toBe(true);
});

test('reads item lists and adds up an item that is listed twice', () => {
  const list = itemCounts('6#10&&7#1&6#5');
  expect(list).toHaveLength(3);
  expect([...sumCounts(list)]).toEqual([
    [6, 15],
    [7, 1],
  ]);
});

test('adds attributes and scales them in whole numbers', () => {
  const sum = addAttributes(parseAttributes('4#100|5#7'), parseAttributes('5#3|9#1'));
  expect(writeAttributes(sum)).toBe('4#100|5#10|9#1');
  // 10 at 11500 is 11.5, cut to 11; 1 becomes 1.15 and stays 1.
  expect(writeAttributes(attributesAtRate(sum, 11500))).toBe('4#115|5#11|9#1');
});

// An empty part counts as none: in "a&&c" career 2 falls back to the first.
test.each([
  ['a&b&c', 'orFirst', 2, 'b'],
  ['a&b', 'orFirst', 3, 'a'],
  ['a&&c', 'orFirst', 2, 'a'],
  ['a&b', 'strict', 2, 'a'],
  ['a&b&c', 'strict', 3, 'c'],
  ['a&b', 'orWhole', 2, 'a&b'],
  ['', 'orWhole', 1, ''],
  [undefined, 'strict', 1, ''],
] as const)('picks from %j by %s for career %i', (text, rule, career, part) => {
  expect(careerPart(text, '&', rule, career)).toBe(part);
});
