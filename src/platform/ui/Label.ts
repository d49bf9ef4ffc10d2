import { type FederatedPointerEvent, type PointData, Sprite, Text, Texture } from 'pixi.js';
import { textFilter } from './text/filter';
import { type TextFormat, type TextRun, sharedStyle, textStyleOf } from './text/format';
import { type Line, type Piece, ascent, breakLines } from './text/lines';
import { onTap } from './touch';
import { defineValues } from './values';
import { View } from './View';

/** Where the letters stand in a line, as a share of its height. */
const baseline = 0.88;
/** Nobody reads smaller letters. */
const smallest = 10;
/** Nobody reads a longer text in a label, and measuring one would take seconds. */
const longest = 10_000;

/**
 * Text in one look (`text`) or in runs of their own looks (`textFlow`), with tappable links. It wraps at the width it
 * is given, else at `maxWidth`. A line is as high as its largest letters, and `lineSpacing` from the next.
 */
export class Label extends View {
  declare size: number;
  declare textColor: number;
  declare bold: boolean;
  declare italic: boolean;
  declare underline: boolean;
  /** Width of the outline. */
  declare stroke: number;
  declare strokeColor: number;
  declare fontFamily: string | undefined;
  declare lineSpacing: number;
  declare maxWidth: number;
  declare textAlign: 'left' | 'center' | 'right';
  declare verticalAlign: 'top' | 'middle' | 'bottom';
  /** Where it would wrap its letters are smaller instead. */
  declare shrinks: boolean;

  private content: string | readonly TextRun[] = '';
  private styleName = '';
  private broken: Line[] | undefined;
  private brokenAt = 0;
  private readonly drawn: Text[] = [];
  private readonly rules: Sprite[] = [];

  constructor(text: string | number = '', format: TextFormat = {}) {
    super();
    Object.assign(this, format);
    this.text = text;
  }

  get text(): string {
    return typeof this.content === 'string' ? this.content : this.content.map((run) => run.text).join('');
  }

  set text(text: string | number | null | undefined) {
    const plain = textFilter.pass(String(text ?? ''));
    if (plain === this.content) return;
    this.content = plain;
    this.redraw();
  }

  get textFlow(): readonly TextRun[] {
    return typeof this.content === 'string' ? [{ text: this.content }] : this.content;
  }

  set textFlow(runs: readonly TextRun[]) {
    this.content = runs.map((run) => ({ ...run, text: textFilter.pass(run.text) }));
    this.redraw();
  }

  /** A look by name or text style id. Values set afterwards change it. */
  get textStyle(): string {
    return this.styleName;
  }

  set textStyle(name: string | number) {
    this.styleName = String(name);
    Object.assign(this, textStyleOf(this.styleName));
  }

  /** Calls the handler with the link of a tapped run, without its "event:". */
  onLink(handler: (link: string, event: FederatedPointerEvent) => void): () => void {
    this.cursor = 'pointer';
    return onTap(this, (event) => {
      const link = this.linkAt(event.getLocalPosition(this));
      if (link !== undefined) handler(link, event);
    });
  }

  linkAt(point: PointData): string | undefined {
    for (const { piece, x, y, line } of this.pieces()) {
      const inside = point.x >= x && point.x < x + piece.width && point.y >= y && point.y < y + line.height;
      if (inside) return piece.run.look.href?.replace(/^event:/, '');
    }
    return undefined;
  }

  /** Where a run of `textFlow` begins, and its baseline: for pictures that are placed in a text. */
  placeOf(run: number): (PointData & { base: number }) | undefined {
    for (const { piece, x, y, line } of this.pieces()) {
      if (piece.run.index === run)
        return { x: Math.round(x), y, base: Math.round(y + line.height * baseline) };
    }
    return undefined;
  }

  /** The boxes of its lines: for grounds behind them. */
  lineBoxes(): { y: number; width: number; height: number }[] {
    let y = 0;
    return this.linesIn(this.width).map(({ width, height }) => {
      const box = { y, width, height };
      y += height + this.lineSpacing;
      return box;
    });
  }

  /** The words or their look changed. */
  redraw(): void {
    this.broken = undefined;
    this.invalidate();
  }

  protected override naturalWidth(): number {
    return Math.ceil(widest(this.linesIn(this.maxWidth)));
  }

  protected override heightFor(width: number): number {
    const lines = this.linesIn(width);
    return lines.reduce((sum, line) => sum + line.height, this.lineSpacing * (lines.length - 1));
  }

  protected override arrange(): void {
    let drawn = 0;
    let ruled = 0;
    for (const { piece, x, y, line } of this.pieces()) {
      const { look, style } = piece.run;
      const bottom = y + line.height * baseline;
      const text = this.drawn[drawn];
      if (text) {
        text.style = style;
        text.text = piece.text;
      }
      const shown = text ?? this.addChild(new Text({ text: piece.text, style }));
      this.drawn[drawn++] = shown;
      const stroke = look.stroke ?? 0;
      shown.position.set(Math.round(x - stroke), Math.round(bottom - ascent(style) - stroke));
      if (!look.underline) continue;
      const rule = this.rules[ruled] ?? this.addChild(new Sprite(Texture.WHITE));
      this.rules[ruled++] = rule;
      rule.tint = look.textColor ?? this.textColor;
      rule.position.set(Math.round(x), Math.round(bottom) + 1);
      rule.setSize(Math.round(piece.width), 1);
    }
    for (const text of this.drawn.splice(drawn)) text.destroy();
    for (const rule of this.rules.splice(ruled)) rule.destroy();
  }

  /** Every piece of text with its place in the label. */
  private *pieces(): Generator<{ piece: Piece; x: number; y: number; line: Line }> {
    const { width, height } = this;
    const lines = this.linesIn(width);
    const spare = height - this.heightFor(width);
    let y = this.verticalAlign === 'top' ? 0 : this.verticalAlign === 'middle' ? spare / 2 : spare;
    for (const line of lines) {
      const room = width - line.width;
      const start = this.textAlign === 'left' ? 0 : this.textAlign === 'center' ? room / 2 : room;
      for (const piece of line.pieces) yield { piece, x: start + piece.x, y, line };
      y += line.height + this.lineSpacing;
    }
  }

  /** Broken again only when a line would no longer fit, or could hold more. */
  private linesIn(width: number): Line[] {
    if (this.broken && widest(this.broken) <= width && width <= this.brokenAt) return this.broken;
    let { size } = this;
    let lines = this.break(width, size);
    while (this.shrinks && lines.length > 1 && size > smallest) lines = this.break(width, --size);
    this.brokenAt = width;
    this.broken = lines;
    return lines;
  }

  private break(width: number, size: number): Line[] {
    const { textColor, bold, italic, underline, stroke, strokeColor, fontFamily } = this;
    const base = { size, textColor, bold, italic, underline, stroke, strokeColor, fontFamily };
    let room = longest;
    const styled = this.textFlow.map(({ text, style }, index) => {
      const look = style ? { ...base, ...style } : base;
      const shown = text.slice(0, room);
      room -= shown.length;
      return { text: shown, look, style: sharedStyle(look), index };
    });
    return breakLines(styled, width, size);
  }
}

const widest = (lines: readonly Line[]): number =>
  lines.reduce((most, line) => Math.max(most, line.width), 0);

defineValues(
  Label,
  {
    size: 16,
    textColor: 0xffffff,
    bold: false,
    italic: false,
    underline: false,
    stroke: 0,
    strokeColor: 0x111111,
    fontFamily: undefined,
    lineSpacing: 0,
    maxWidth: Infinity,
    textAlign: 'left',
    verticalAlign: 'top',
    shrinks: false,
  },
  (label) => label.redraw(),
);
