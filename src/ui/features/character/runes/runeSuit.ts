import { ItemColumn } from '#config/rows/item';
import { Html } from '#logic/Html';
import { gradeOf, nameOf, slotOf } from '#logic/items';
import { entries, numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';

export const FIRST_RUNE = 171;
/** The ninth rune counts for no suit. */
const SUIT_SLOTS = 8;
const [REACHED, NAME, LIT] = [4013, 4063, 4047];
const GREY = 0xa6a6a6;
/** From this level on a line has room for two pieces. */
const LONG = 10;

/** The lowest suit level of the runes; 1 while a slot is empty. */
function runeSuitLevel(): number {
  const levels = Array.from({ length: SUIT_SLOTS }, (_, i) => {
    const worn = gd.worn.equipInfo[FIRST_RUNE + i];
    return worn ? Number(cm.item[worn.itemId]?.[ItemColumn.useParam] ?? 0) : 1;
  });
  return Math.max(1, Math.min(...levels));
}

interface Told {
  text: string;
  active: boolean;
}

/** A suit with its pieces, and what it gives once enough of them are worn. */
function tell(level: number): Told {
  const row = cm.runeSuit[level];
  if (!row) return { text: '', active: false };
  const [perLine, gap] = level < LONG ? [3, ' '] : [2, '  '];
  const pieces = numbers(row.equipid).map((itemId) => {
    const worn = gd.worn.equipInfo[slotOf(itemId)];
    const counts = !!worn && gradeOf(worn.itemId) >= row.rank;
    const text = `${nameOf(itemId).slice(-2).replace('·', '')}(${level}级)`;
    return { counts, text: counts ? Html.str1(text, REACHED) : Html.str(text, GREY) };
  });
  const active = pieces.filter(({ counts }) => counts).length >= row.param;
  const state = active ? Html.str1('已激活', LIT) : Html.str('未激活', GREY);
  const lines = pieces.map(({ text }, i) => text + ((i + 1) % perLine === 0 ? '\n' : gap)).join('');
  const [bonus = ''] = entries(row.desc, '|');
  return {
    text: `${Html.str1(row.name, NAME)}  ${state}\n${lines.trimEnd()}\n${active ? Html.str1(bonus, REACHED) : Html.str(bonus, GREY)}`,
    active,
  };
}

/** The suit that the runes make, and the next one once it works. */
export function runeSuitText(level = runeSuitLevel()): string {
  const now = tell(level);
  const next = now.active ? tell(level + 1).text : '';
  return [now.text, next].filter(Boolean).join('\n');
}
