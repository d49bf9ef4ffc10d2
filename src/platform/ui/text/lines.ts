import { CanvasTextMetrics, DOMAdapter, type ICanvasRenderingContext2D, type TextStyle } from 'pixi.js';
import { sharedStyle, type TextFormat } from './format';

/** A run with its whole look, the label's included. */
export interface StyledRun {
  text: string;
  look: TextFormat & { href?: string | undefined };
  style: TextStyle;
  /** Its place among the runs. */
  index: number;
}

/** A run's share of one line. */
export interface Piece {
  run: StyledRun;
  text: string;
  x: number;
  width: number;
}

export interface Line {
  pieces: Piece[];
  width: number;
  /** That of its largest character: the font size. */
  height: number;
}

// Closing marks stay with what they follow, opening ones with what comes next; words and numbers stay whole.
const closing = '，。！？；：、）》」』】”’…,.!?;:)\\]}%';
const token = new RegExp(
  `\\s|[（《「『【“‘([{]*(?:[\\w\\u00c0-\\u024f]+(?:[.,:'/+-][\\w\\u00c0-\\u024f]+)*|[^\\s])[${closing}]*`,
  'gu',
);

let context: ICanvasRenderingContext2D | undefined;
const widths = new Map<string, number>();
const cacheLimit = 20_000;

/** The width of a text in a look. */
export const measure = (text: string, look: TextFormat): number => widthOf(text, sharedStyle(look));

function widthOf(text: string, style: TextStyle): number {
  const font = style._fontString;
  const key = font + text;
  let width = widths.get(key);
  if (width === undefined) {
    context ??= DOMAdapter.get().createCanvas(1, 1).getContext('2d') as ICanvasRenderingContext2D;
    context.font = font;
    width = context.measureText(text).width;
    if (widths.size > cacheLimit) widths.clear();
    widths.set(key, width);
  }
  return width;
}

/** From the top of a text's letters to its baseline, as pixi draws them. */
export function ascent(style: TextStyle): number {
  return CanvasTextMetrics.measureFont(style._fontString).ascent;
}

/** A line is drawn as one picture, which has to fit into every machine's memory for pictures. */
const widestLine = 4096;
/** Longer paragraphs don't fit into a line, so there is no need to measure them whole. */
const longestLine = 1000;

/** Breaks runs into lines that are at most this wide. A word that is wider than a line is broken too. */
export function breakLines(runs: readonly StyledRun[], width: number, size: number): Line[] {
  const maxWidth = Math.min(width, widestLine);
  const lines: Line[] = [];
  let line: Line = { pieces: [], width: 0, height: size };

  const add = (run: StyledRun, text: string): void => {
    const last = line.pieces[line.pieces.length - 1];
    if (last?.run === run) {
      last.text += text;
      last.width = widthOf(last.text, run.style);
      line.width = last.x + last.width;
    } else {
      const width = widthOf(text, run.style);
      line.pieces.push({ run, text, x: line.width, width });
      line.width += width;
    }
    line.height = Math.max(line.height, run.look.size ?? size);
  };
  const end = (): void => {
    lines.push(line);
    line = { pieces: [], width: 0, height: size };
  };

  const wrap = (run: StyledRun, text: string): void => {
    // Collected and added at once: measuring a growing line word by word costs far more.
    let held = '';
    let width = line.width;
    const flush = (): void => {
      if (held) add(run, held);
      held = '';
    };
    for (const [word] of text.matchAll(token)) {
      for (const part of widthOf(word, run.style) > maxWidth ? word : [word]) {
        const wide = widthOf(part, run.style);
        if (width + wide > maxWidth + 0.01 && width > 0) {
          flush();
          end();
          width = 0;
          if (part === ' ') continue;
        }
        held += part;
        width += wide;
      }
    }
    flush();
  };

  for (const run of runs) {
    const paragraphs = run.text.split(/\r\n|\r|\n/);
    paragraphs.forEach((text, i) => {
      if (i > 0) end();
      if (text === '') return;
      const fits = text.length <= longestLine && line.width + widthOf(text, run.style) <= maxWidth + 0.01;
      if (fits) add(run, text);
      else wrap(run, text);
    });
  }
  end();
  return lines;
}
