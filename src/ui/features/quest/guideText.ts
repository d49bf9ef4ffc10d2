/*
 * Turns guide text into a view. Text without item marks becomes one label; otherwise a column of
 * rows is built in which words and item cells stand side by side. The helper rowAt keeps the row
 * being filled, and its callers decide when a new one starts.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { Group } from '#platform/ui/Group';
import { ColumnLayout, RowLayout } from '#platform/ui/layout/LinearLayout';
import { Label } from '#platform/ui/Label';
import { View } from '#platform/ui/View';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';

/**
 * The capturing group makes split keep the ids, so they land at the odd places and words at the
 * even ones.
 */
const MARK = /itemId:(\d+)/;
const GAP = 6;
/** An empty line after another one. */
const SPACE = 20;
const LINE = 60;

const wordsOf = (markup: string): Label => {
  const words = new Label('', { size: 16, textColor: 0xe8d9b8 });
  words.lineSpacing = 8;
  words.textFlow = Html.toEle(markup);
  return words;
};

/** Words of the guide, with cells where they name items. `follow` gets the links in them. */
export function guideText(text: string, range: number, follow: (link: string) => void): View {
  const parts = text.split(MARK);
  if (parts.length === 1) {
    const words = wordsOf(text);
    words.onLink((link) => follow(link));
    return words;
  }
  const all = new Group(new ColumnLayout({ gap: range }));
  let row: Group | undefined;
  const rowAt = (isNew: boolean): Group => {
    if (isNew || !row) row = all.addChild(new Group(new RowLayout({ gap: GAP, align: 'center' })));
    return row;
  };
  parts.forEach((part, place) => {
    // Words and item ids take turns.
    if (place % 2 === 1) {
      const cell = rowAt(false).addChild(new BagEquipRender());
      cell.data = GridFactory.createItemGridVo(Number(part), null, 1);
      return;
    }
    part.split('<br>').forEach((line, i, lines) => {
      if (line) {
        // The first line after a cell continues that cell's row; a line after a break starts its
        // own.
        const words = rowAt(place === 0 || i > 0).addChild(wordsOf(line));
        words.height = LINE;
        words.verticalAlign = 'middle';
      } else if (i > 0 && lines[i - 1] === '' && i < lines.length - 1) {
        // Two breaks in a row add no space, three add one. Clearing the row makes whatever follows
        // start below the gap.
        all.addChild(new View()).height = SPACE;
        row = undefined;
      }
    });
  });
  return all;
}
