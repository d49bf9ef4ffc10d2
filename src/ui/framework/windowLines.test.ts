/*
 * Checks that joining window tables fails on an id listed twice, and that the message names both
 * places in order.
 */
import { expect, test } from 'vitest';
import { joinWindows } from './windowLines';

test('two features that claim the same window are told', () => {
  const lists = {
    './features/bag/windows.ts': { 541: class {} },
    './features/shop/windows.ts': { 541: class {} },
  };
  expect(() => joinWindows(lists as never)).toThrow(
    'window 541 stands in ./features/bag/windows.ts and in ./features/shop/windows.ts',
  );
});
