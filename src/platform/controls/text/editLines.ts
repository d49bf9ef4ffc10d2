import type { TextFormat } from '#platform/ui/text/format';
import { measure } from '#platform/ui/text/lines';

/** A line of a text that is being edited. */
export interface EditLine {
  /** Offset of its first character in the whole text. */
  start: number;
  text: string;
}

/** Breaks a text so that every character keeps its offset: the caret must find it again. */
export function editLines(text: string, width: number, look: TextFormat): EditLine[] {
  const lines: EditLine[] = [];
  let start = 0;
  for (const paragraph of text.split('\n')) {
    let rest = paragraph;
    while (measure(rest, look) > width && rest.length > 1) {
      let cut = Math.max(1, fitting(rest, width, look));
      const space = rest.lastIndexOf(' ', cut - 1) + 1;
      // A word moves to the next line whole; both halves of a character stay together.
      if (space > 0 && /\w/.test(rest[cut] ?? '')) cut = space;
      else if (cut > 1 && /[\udc00-\udfff]/.test(rest[cut] ?? '')) cut--;
      lines.push({ start, text: rest.slice(0, cut) });
      start += cut;
      rest = rest.slice(cut);
    }
    lines.push({ start, text: rest });
    start += rest.length + 1;
  }
  return lines;
}

/** How many characters fit. */
function fitting(text: string, width: number, look: TextFormat): number {
  let [least, most] = [0, text.length];
  while (least < most) {
    const middle = Math.ceil((least + most) / 2);
    if (measure(text.slice(0, middle), look) <= width) least = middle;
    else most = middle - 1;
  }
  return least;
}

/** The line that holds an offset, and how far into it. An offset between two lines belongs to the later one. */
export function caretPlace(
  lines: readonly EditLine[],
  offset: number,
  look: TextFormat,
): { line: number; x: number } {
  const after = lines.findIndex(({ start }) => start > offset);
  const line = (after < 0 ? lines.length : after) - 1;
  const { start = 0, text = '' } = lines[line] ?? {};
  return { line, x: measure(text.slice(0, offset - start), look) };
}

/** The offset in the whole text next to a place on a line. */
export function offsetAt({ start, text }: EditLine, x: number, look: TextFormat): number {
  const before = fitting(text, x, look);
  if (before === text.length) return start + before;
  const [left, right] = [before, before + 1].map((end) => measure(text.slice(0, end), look)) as [
    number,
    number,
  ];
  return start + (x - left > right - x ? before + 1 : before);
}
