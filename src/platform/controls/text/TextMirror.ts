/*
 * Shows an edited text as one label a line, with bars for the selection and the caret. A changed
 * value asks for a new layout, and arrange() then breaks the text, finds the origin that keeps the
 * caret in view, draws the bars and places the labels, in that order. offsetOf() goes the other
 * way, from a point to an offset, using the lines and origin of the last layout. A subclass
 * supplies the selection; without one there are no bars and the text rests at its start.
 */
import { Graphics, type PointData } from 'pixi.js';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { TextFormat } from '#platform/ui/text/format';
import { measure } from '#platform/ui/text/lines';
import { defineValues } from '#platform/ui/values';
import { caretPlace, type EditLine, editLines, offsetAt } from './editLines';

const selectionColour = { color: 0x4f7fd0, alpha: 0.6 };

/** Draws a text that is being edited: its lines, what is selected of it, and the caret, which stays in view. */
export class TextMirror extends Group {
  declare text: string;
  declare size: number;
  declare textColor: number;
  declare textAlign: 'left' | 'center' | 'right';
  declare multiline: boolean;
  declare password: boolean;

  /**
   * Added before the caret and the labels, so the selection lies behind the letters.
   */
  readonly #marked = this.addChild(new Graphics());
  protected readonly caret = this.addChild(new Graphics());
  readonly #drawn: Label[] = [];
  /**
   * One empty line until the first layout, so that an early offsetOf() gives 0.
   */
  #lines: EditLine[] = [{ start: 0, text: '' }];
  /** Where the first line stands. */
  #origin: PointData = { x: 0, y: 0 };

  constructor() {
    super();
    this.clip = true;
  }

  /** What is selected; nothing while the text is not being edited. */
  protected selection(): { selectionStart: number; selectionEnd: number } | undefined {
    return undefined;
  }

  /** Runs when the text has changed, whoever changed it. */
  textSet(): void {
    this.emit('shown');
    this.invalidate();
  }

  /** The offset in the text next to a point of the stage. */
  protected offsetOf(point: PointData): number {
    const { x, y } = this.toLocal(point);
    const at = Math.floor((y - this.#origin.y) / this.#lineHeight);
    const line = this.#lines[Math.max(0, Math.min(at, this.#lines.length - 1))];
    return line ? offsetAt(line, x - this.#startOf(line), this.#look) : 0;
  }

  get #look(): TextFormat {
    return { size: this.size, textColor: this.textColor };
  }

  get #lineHeight(): number {
    return this.size + (this.multiline ? 6 : 0);
  }

  #break(width: number): EditLine[] {
    // One dot for each UTF-16 unit, so offsets in the dots are offsets in the real text.
    const shown = this.password ? '•'.repeat(this.text.length) : this.text;
    // The 2 pixels leave room for the caret at the end of a full line; naturalWidth() adds them
    // again.
    return this.multiline ? editLines(shown, width - 2, this.#look) : [{ start: 0, text: shown }];
  }

  protected override naturalWidth(): number {
    return Math.ceil(measure(this.#break(Infinity)[0]?.text ?? '', this.#look)) + 2;
  }

  protected override heightFor(width: number): number {
    // At size 16, three lines of a multiline text need 3 * 22 + 4 = 70, a single-line text 16 + 4
    // = 20.
    return this.#break(width).length * this.#lineHeight + 4;
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    this.#lines = this.#break(width);
    // Needs the new lines and sets the origin that the labels below are placed by.
    this.#showSelection(width, height);
    this.#lines.forEach((line, i) => {
      const label = this.#drawn[i] ?? this.addChild(new Label());
      this.#drawn[i] = label;
      // The labels are placed by hand here and must not take part in the layout of the group.
      label.includeInLayout = false;
      Object.assign(label, this.#look, { text: line.text });
      label.position.set(this.#startOf(line), this.#origin.y + i * this.#lineHeight);
    });
    // Labels left over from a longer text: with five drawn and three lines, the last two go.
    for (const label of this.#drawn.splice(this.#lines.length)) label.dispose();
  }

  /** Where a line starts, in this view. */
  #startOf({ text }: EditLine): number {
    const room = this.width - 2 - measure(text, this.#look);
    // A line too long for its room ignores the alignment and follows the scrolled origin. With a
    // width of 100, a text of 40 leaves 58: centred it starts at 29, right-aligned at 58.
    if (room <= 0 || this.textAlign === 'left') return this.#origin.x;
    return Math.round(this.textAlign === 'center' ? room / 2 : room);
  }

  #showSelection(width: number, height: number): void {
    const selection = this.selection();
    this.#marked.clear();
    this.caret.clear();
    const end = caretPlace(this.#lines, selection?.selectionEnd ?? 0, this.#look);
    this.#origin = this.#originFor(selection && end, width, height);
    if (!selection) return;
    this.#lines.forEach((line, i) => {
      // Offsets outside the line are cut to its ends. For a selection from 4 to 15, a line that
      // starts at 10 is marked from 0 to 5; lines that it does not touch get two equal widths and
      // no bar.
      const width = (offset: number): number =>
        measure(line.text.slice(0, Math.max(0, offset - line.start)), this.#look);
      const [from, to] = [width(selection.selectionStart), width(selection.selectionEnd)];
      if (to > from) this.#bar(this.#marked, i, from, to - from).fill(selectionColour);
    });
    this.#bar(this.caret, end.line, end.x, 1.5).fill(this.textColor);
  }

  #bar(shape: Graphics, line: number, x: number, width: number): Graphics {
    const text = this.#lines[line];
    const left = text ? this.#startOf(text) + x : x;
    return shape.rect(left, this.#origin.y + line * this.#lineHeight - 1, width, this.size + 3);
  }

  /** Moves the text no more than it takes to keep the caret in view. */
  #originFor(caret: { line: number; x: number } | undefined, width: number, height: number): PointData {
    const free = Math.round((height - this.#lineHeight) / 2);
    if (!caret) return { x: 0, y: this.multiline ? 0 : free };
    if (this.multiline) {
      const top = caret.line * this.#lineHeight;
      const lowest = Math.min(this.#origin.y, height - top - this.#lineHeight, 0);
      return { x: 0, y: Math.max(-top, lowest) };
    }
    const hidden = Math.max(0, measure(this.#lines[0]?.text ?? '', this.#look) - width + 2);
    // In a width of 100 with the caret at 150, the origin moves from 0 to 98 - 150 = -52, which
    // puts the caret at 98.
    const x = Math.max(-caret.x, Math.min(this.#origin.x, width - 2 - caret.x));
    // Stops at the end of the text, so that no gap stays on the right after characters are
    // deleted.
    return { x: Math.max(-hidden, Math.min(0, x)), y: free };
  }
}

// Apart from the other values, because a new text must also be told to listeners, while a new look
// only needs a layout.
defineValues(TextMirror, { text: '' }, (mirror) => mirror.textSet());
defineValues(
  TextMirror,
  { size: 16, textColor: 0xffffff, textAlign: 'left', multiline: false, password: false },
  (mirror) => mirror.invalidate(),
);
