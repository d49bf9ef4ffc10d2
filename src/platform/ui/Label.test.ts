/*
 * Checks line breaking, measuring, links and text filtering of labels. Most cases use size 20,
 * where a Chinese character is 20 wide, so expected widths can be counted by hand. Line breaks are
 * tested on breakLines directly, without a label.
 */
import { expect, it } from 'vitest';
import { Label } from './Label';
import { textFilter } from './text/filter';
import { sharedStyle } from './text/format';
import { breakLines } from './text/lines';

const linesOf = (text: string, width: number): string[] =>
  breakLines([{ text, look: { size: 20 }, style: sharedStyle({ size: 20 }), index: 0 }], width, 20).map(
    (line) => line.pieces.map((piece) => piece.text).join(''),
  );

it('knows its height at once, a font size a line', () => {
  const label = new Label('提升宠物等级', { size: 20 });
  expect([label.width, label.height]).toEqual([120, 20]);
  label.lineSpacing = 5;
  // Three characters fit a line, so two lines and one spacing give 20 + 5 + 20 = 45. Shrinking
  // then stops at size 10, where all six fit in 60.
  label.width = 60;
  expect(label.height).toBe(45);
  label.shrinks = true;
  expect(label.height).toBe(10);
  // An empty text still has the height of one line, at the full size again.
  label.text = '';
  expect(label.height).toBe(20);
});

it.each([
  ['keeps a closing mark with its word', '攻击力，防御', 62, ['攻击', '力，防', '御']],
  ['keeps words and numbers whole', '等级100级 OK了', 62, ['等级', '100级 ', 'OK了']],
  ['breaks a word that is wider than a line', 'aaaaaaaaaaaaaaaa', 60, ['aaaaa', 'aaaaa', 'aaaaa', 'a']],
])('%s', (_, text, width, lines) => {
  expect(linesOf(text, width)).toEqual(lines);
});

it('finds the link at a place, and the place of a run', () => {
  const label = new Label('', { size: 20 });
  label.textFlow = [{ text: '恭喜' }, { text: '屠龙刀', style: { href: 'event:item|5|77' } }];
  // The first run covers x from 0 to 40, so 50 falls in the link and 30 does not.
  expect(label.linkAt({ x: 50, y: 10 })).toBe('item|5|77');
  expect(label.linkAt({ x: 30, y: 10 })).toBeUndefined();
  expect(label.placeOf(1)).toMatchObject({ x: 40, y: 0 });
});

it('passes plain and rich texts through the filter', () => {
  const { pass } = textFilter;
  textFilter.pass = (text) => text.replaceAll('充值', '');
  const label = new Label('首充值礼包');
  const rich = new Label();
  rich.textFlow = [{ text: '充值返利', style: { bold: true } }];
  // Put back before the expectations, so that a failing one can't leave the replacement to other
  // tests. The labels filtered their texts when they were set.
  textFilter.pass = pass;
  expect([label.text, rich.text]).toEqual(['首礼包', '返利']);
});
