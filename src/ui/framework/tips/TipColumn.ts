import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { GridFactory } from '#logic/items/GridFactory';
import { getCol } from '#logic/text/colour';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ColumnLayout, RowLayout } from '#platform/ui/layout/LinearLayout';
import { Picture } from '#platform/ui/Picture';
import type { View } from '#platform/ui/View';
import { BagEquipRender } from '../cells/BagEquipRender';
import { AttrComponent } from '../widgets/AttrComponent';
import { followLinks, linked } from './links';

const WIDTH = 236;
const SMALL = 26;
const CELL = 60;
const SIZE = 16;
const SPACING = 5;

/** Text styles that sections of tooltips share. */
export const TipStyle = { title: 4056, name: 4063, good: 4013, bad: 4012, plain: 4053, quiet: 4007 } as const;

/** A text in a colour of the text-style table. */
export const inStyle = (text: string | number, style: number): string => Html.str(text, getCol(style));

/**
 * Tells things one below the other, in sections with a rule between them. A section begins with `section()`; one that
 * adds nothing leaves no trace.
 */
export class TipColumn extends Group {
  /** Whether its links can be pressed. */
  hasLinks = false;
  private ruleDue = false;

  constructor(private readonly room = WIDTH) {
    super(new ColumnLayout({ gap: 6 }));
    this.width = room;
  }

  section(): void {
    this.ruleDue = this.children.length > 0;
  }

  /** A heading in the colour of titles, or another. */
  title(text: string, style: number = TipStyle.title): void {
    this.text(inStyle(text, style), { size: 16, bold: true });
  }

  /** Marked-up text; nothing for an empty one. */
  text(markup: string, look: { size?: number; bold?: boolean } = {}): void {
    if (markup) this.put(this.written(markup, look));
  }

  /** Attributes, one a line, with their names lined up. */
  attributes(lines: string): void {
    if (!lines) return;
    const block = new AttrComponent({ size: SIZE, maxWidth: this.room, lineSpacing: SPACING });
    block.setInfo(lines);
    this.put(block);
  }

  /** A heading with a text below it, or with attributes. Without them there is no heading either. */
  titled(title: string, text: string, style?: number): void {
    if (text) this.title(title, style);
    this.text(text);
  }

  listed(title: string, lines: string, style?: number): void {
    if (lines) this.title(title, style);
    this.attributes(lines);
  }

  /** A small cell with the item's name. */
  item(itemId: number, nameStyle: number = TipStyle.quiet, name = nameOf(itemId)): void {
    const cell = new BagEquipRender({ size: SMALL, scale: SMALL / CELL, count: false });
    cell.data = GridFactory.createItemGridVo(itemId, null, 0);
    cell.eventMode = 'none';
    this.beside(cell, inStyle(name, nameStyle));
  }

  /** A small picture with a text beside it. */
  picture(source: string, markup: string): void {
    const picture = new Picture(source);
    picture.setSize(SMALL, SMALL);
    this.beside(picture, markup);
  }

  private beside(view: View, markup: string): void {
    const row = new Group(new RowLayout({ gap: 8, align: 'center' }));
    const label = this.written(markup, { size: 16 });
    label.maxWidth = this.room - SMALL - 8;
    row.addChild(view, label);
    this.put(row);
  }

  private put(view: View): void {
    if (this.ruleDue) {
      this.ruleDue = false;
      const rule = new Group();
      rule.setSize(this.room, 6);
      const line = rule.addChild(new Picture('line'));
      line.width = this.room;
      line.y = 2;
      this.addChild(rule);
    }
    this.addChild(view);
  }

  clear(): void {
    for (const child of this.children.slice()) (child as View).dispose();
    this.ruleDue = false;
  }

  private written(markup: string, { size = SIZE, bold = false }: { size?: number; bold?: boolean }): Label {
    const label = new Label('', { size, bold, textColor: getCol(TipStyle.plain) });
    label.lineSpacing = SPACING;
    label.maxWidth = this.room;
    label.textFlow = linked(markup, this.hasLinks);
    if (this.hasLinks && markup.includes('<a ')) followLinks(label);
    return label;
  }
}
