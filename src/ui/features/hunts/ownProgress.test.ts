/*
 * Pins `ownProgress` at a step's start, middle and end, and without targets, to three decimals.
 */
import { expect, it } from 'vitest';
import { ownProgress } from './pages/HuntNotices';

it.each([
  [5000, [4888, 9888], 0],
  [7444, [9888], 2 / 3],
  [9888, [9888], 1],
  [0, [], 1],
])('after %i hunts of %j the bar of the own great find shows %f', (hunts, targets, part) => {
  expect(ownProgress(hunts, targets)).toBeCloseTo(part, 3);
});
