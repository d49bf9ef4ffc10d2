/*
 * Presses through the windows at desktop size, with half an hour as the limit.
 */
import { it } from 'vitest';
import { pressAll } from './pressAll';

/** It grows with the windows. */
const PATIENCE = 1_800_000;

it(
  'every lit button of every window does something on a desktop',
  () => pressAll({ mobile: false, width: 1280, height: 720 }),
  PATIENCE,
);
