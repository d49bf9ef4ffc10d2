import type { TextRun } from '#platform/ui/text/format';

type TextRunStyle = NonNullable<TextRun['style']>;

/** Nobody reads on beyond this many characters. */
const LONGEST = 20_000;
// A value without quotes can't begin with one: two ways to read a value would double the work with each of them.
const TAG = /<(\/?)([a-z]+)((?:\s+[\w-]+\s*=\s*(?:"[^"]*"|'[^']*'|[^\s>"'][^\s>]*))*)\s*\/?>/gi;
const ATTRIBUTE = /([\w-]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>"'][^\s>]*))/g;
const ENTITIES: Record<string, string> = {
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&apos;': "'",
  '&amp;': '&',
};

/** Turns marked-up text (font, u, b and a tags) into runs. What is no such tag stays text. */
export function parseMarkup(markup: string): TextRun[] {
  const runs: TextRun[] = [];
  const open: { tag: string; style: TextRunStyle }[] = [];
  const source = markup
    .slice(0, LONGEST)
    .replace(/<br\s*\/?>/gi, '\n')
    .replaceAll('&nbsp;', '');
  let done = 0;
  const take = (end: number) => {
    const text = source
      .slice(done, end)
      .replace(/&(lt|gt|quot|apos|amp);/g, (entity) => ENTITIES[entity] ?? '');
    if (text) runs.push({ text, style: { ...open.at(-1)?.style } });
  };
  for (const match of source.matchAll(TAG)) {
    const [all, closing, name = '', attributes = ''] = match;
    const tag = name.toLowerCase();
    const style = styleOf(tag, attributes);
    if (!style) continue;
    take(match.index);
    done = match.index + all.length;
    if (!closing) open.push({ tag, style: { ...open.at(-1)?.style, ...style } });
    else {
      const start = open.findLastIndex((entry) => entry.tag === tag);
      if (start >= 0) open.length = start;
    }
  }
  take(source.length);
  return runs;
}

/** The runs as far as so many characters, and dots for what is left out. */
export function shorten(runs: readonly TextRun[], most: number): TextRun[] {
  let room = most;
  return runs.flatMap((run) => {
    if (room <= 0) return [];
    const text = run.text.length > room ? `${run.text.slice(0, room - 1)}…` : run.text;
    room -= run.text.length;
    return { ...run, text };
  });
}

function styleOf(tag: string, attributes: string): TextRunStyle | undefined {
  if (tag === 'u') return { underline: true };
  if (tag === 'b') return { bold: true };
  if (tag !== 'font' && tag !== 'a') return undefined;
  const style: TextRunStyle = {};
  for (const [, name = '', ...values] of attributes.matchAll(ATTRIBUTE)) {
    const value = values.find((given) => given !== undefined) ?? '';
    if (name === 'href') style.href = value.replaceAll('&quot;', '"').replaceAll('&amp;', '&');
    else if (name === 'color' || name === 'textcolor') style.textColor = colourOf(value);
    else if (name === 'strokecolor') style.strokeColor = colourOf(value);
    else if (name === 'size' || name === 'stroke') style[name] = Number(value) || 0;
  }
  return style;
}

/** "#FF0000", "0xFF0000" or a plain number. */
export function colourOf(text: string): number {
  return (text.startsWith('#') ? Number.parseInt(text.slice(1), 16) : Number(text)) || 0;
}

/** Makes a text that a player typed harmless in markup. */
export function escapeMarkup(text: string): string {
  return text.replace(/[&<>"]/g, (char) => `&${{ '&': 'amp', '<': 'lt', '>': 'gt', '"': 'quot' }[char]};`);
}

/** What a player wrote for others, with his colours, but without links and large letters. */
export const withoutLinks = (markup: string): TextRun[] =>
  parseMarkup(markup).map(({ text, style }) => ({
    text,
    style: { ...style, href: undefined, size: undefined, underline: undefined },
  }));
