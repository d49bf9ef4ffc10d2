/*
 * Runs takeAdvice for level 25, reached by the steps 10 and 25, within ten minutes.
 */
import { test } from 'vitest';
import { takeAdvice } from './advice';

test(
  'a hero of level 25 who does what is free and affordable has hardly a red dot left',
  () => takeAdvice(25),
  600_000,
);
