/*
 * Checks that a label resolves a numbered style through the table, and that payment words go only
 * under the host's flags.
 */
import { expect, test } from 'vitest';
import { TestGameData } from '../../../tests/harness/gameData';
import { Label } from '#platform/ui/Label';
import { textFilter } from '#platform/ui/text/filter';
import { connectTexts } from './kitTexts';

test('labels take the styles of the table, and lose payment words where the host forbids them', () => {
  new TestGameData({ textstyle: { 4013: { textColor: '01f801', size: 0, stroke: 1, strokeColor: '' } } });
  // Read before connectTexts replaces the shared filter, so that the last line can put it back.
  const { pass } = textFilter;
  const host = globalThis as { js_gameVars?: object };
  connectTexts();
  const label = new Label('首充礼包');
  label.textStyle = 4013;
  // A size of 0 in the row falls back to 16.
  expect(label).toMatchObject({ textColor: 0x01f801, size: 16, stroke: 1, strokeColor: 0, text: '首充礼包' });
  host.js_gameVars = { WXGS: 1, isIOS: 1 };
  expect(new Label('首充礼包').text).toBe('礼包');
  delete host.js_gameVars;
  textFilter.pass = pass;
});
