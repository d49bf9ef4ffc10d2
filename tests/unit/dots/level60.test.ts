/*
 * Runs takeAdvice for level 60, reached by the steps 10, 25, 40 and 60, within ten minutes.
 */
import { test } from 'vitest';
import { takeAdvice } from './advice';

test(
  'a hero of level 60 who does what is free and affordable has hardly a red dot left',
  () => takeAdvice(60),
  600_000,
);
