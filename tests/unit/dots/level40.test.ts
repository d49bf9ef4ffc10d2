/*
 * Runs takeAdvice for level 40, reached by the steps 10, 25 and 40, within ten minutes.
 */
import { test } from 'vitest';
import { takeAdvice } from './advice';

test(
  'a hero of level 40 who does what is free and affordable has hardly a red dot left',
  () => takeAdvice(40),
  600_000,
);
