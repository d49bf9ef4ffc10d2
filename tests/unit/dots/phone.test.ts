/*
 * Runs followBar in the mobile layout, which opens the bar's menu by a tap first, within ten
 * minutes.
 */
import { test } from 'vitest';
import { followBar } from './play';

test(
  'each red dot of the bar leads to something that can be done, which puts it out, on a phone',
  () => followBar('mobile'),
  600_000,
);
