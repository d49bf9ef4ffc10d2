/*
 * Checks the bytes or the complaint that rawMessage gives for typed fields.
 */
import { expect, it } from 'vitest';
import { rawMessage } from './rawMessage';

// An int 5 is written as 10; strings and lists begin with their length.
it.each([
  ['', []],
  ['5', [10]],
  ['int#5|boolean#true|string#ab', [10, 1, 2, 97, 98]],
  ['shorts#1_2', [0, 2, 0, 1, 0, 2]],
  ['word#5', '输入错误数据类型 word'],
  ['int#', '数据格式错误'],
  ['int#x', '数据格式错误'],
])('writes the fields "%s" of a raw message, or says what is wrong', (fields, written) => {
  const body = rawMessage(fields);
  expect(typeof body === 'string' ? body : [...body]).toEqual(written);
});
