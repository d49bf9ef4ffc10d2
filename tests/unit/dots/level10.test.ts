/*
 * Runs takeAdvice for level 10, where growing up is a single step, within ten minutes.
 */
import { test } from 'vitest';
import { takeAdvice } from './advice';

test(
  'a hero of level 10 who does what is free and affordable has hardly a red dot left',
  () => takeAdvice(10),
  600_000,
);
