import type { TextFormat, TextRun } from './format';

/** "#00ff00", "0x00FF00" or a plain number. */
export function parseColor(text: string): number | undefined {
  const value = Number(text.startsWith('#') ? `0x${text.slice(1)}` : text);
  return text.trim() === '' || Number.isNaN(value) ? undefined : value;
}

const tag = /<(\/?)(font|u|b|i|a|br)((?:\s+[\w-]+\s*=\s*(?:'[^']*'|"[^"]*"|[^\s>'"]+))*)\s*\/?>/gi;
const attribute = /([\w-]+)\s*=\s*(?:'([^']*)'|"([^"]*)"|([^\s>'"]+))/g;
const entities: Record<string, string> = {
  '&lt;': '<',
  '&gt;': '>',
  '&amp;': '&',
  '&quot;': '"',
  '&nbsp;': '',
};

type Look = TextFormat & { link?: string | undefined };

function lookOf(name: string, attributes: string): Look {
  if (name === 'u') return { underline: true };
  if (name === 'b') return { bold: true };
  if (name === 'i') return { italic: true };
  const look: Look = {};
  for (const [, rawKey = '', single, double, bare] of attributes.matchAll(attribute)) {
    const key = rawKey.toLowerCase();
    const value = single ?? double ?? bare ?? '';
    if (key === 'color' || key === 'textcolor') look.textColor = parseColor(value);
    else if (key === 'size') look.size = Number(value) || undefined;
    else if (key === 'stroke') look.stroke = Number(value) || undefined;
    else if (key === 'strokecolor') look.strokeColor = parseColor(value);
    else if (key === 'href') look.link = value.replace(/^event:/, '');
  }
  // A missing value must not hide that of the tag around it.
  for (const key of Object.keys(look) as (keyof Look)[]) if (look[key] === undefined) delete look[key];
  return look;
}

/**
 * Runs from marked-up text: `<font color size stroke strokecolor>`, `<b>`, `<i>`, `<u>`, `<a href="event:...">` and
 * `<br>`. Anything else in angle brackets is text; a tag that is never closed holds to the end.
 */
export function parseMarkup(text: string): TextRun[] {
  const runs: TextRun[] = [];
  const open: { name: string; look: Look }[] = [];
  let look: Look = {};
  const add = (part: string): void => {
    const plain = part.replace(/&(?:lt|gt|amp|quot|nbsp);/g, (entity) => entities[entity] ?? entity);
    if (plain) runs.push({ ...look, text: plain });
  };
  let end = 0;
  for (const match of text.matchAll(tag)) {
    const [all, slash, rawName = '', attributes = ''] = match;
    const name = rawName.toLowerCase();
    add(text.slice(end, match.index));
    end = match.index + all.length;
    if (name === 'br') add('\n');
    else if (!slash) open.push({ name, look: lookOf(name, attributes) });
    else {
      const i = open.findLastIndex((other) => other.name === name);
      if (i >= 0) open.splice(i, 1);
    }
    look = Object.assign({}, ...open.map((other) => other.look)) as Look;
  }
  add(text.slice(end));
  return runs;
}
