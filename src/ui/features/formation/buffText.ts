/*
 * Finds the buff row that applies at a stage and the one that follows it, and has both put into
 * words.
 */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { cm } from '#registry';
import { type Tier, tierText } from '#ui/units/growth/tierText';

type Row = NonNullable<RowOf<'zhenhunBuff'>[number]>;

const tierOf = (row: Row | undefined): Tier | undefined =>
  row && { name: `${row.buffname}Lv.${row.bufflevel}`, text: row.buffdesc, need: row.desc };

/** What the stages of a formation line lend: now, and with the next tier. */
export function buffText(type: number, stage: number): string {
  const rows = inOrder(cm.zhenhunBuff[type]).toSorted((a, b) => a.needlevel - b.needlevel);
  // An entry keyed by the stage wins; otherwise the highest needlevel reached applies, which
  // relies on the ascending sort. With tiers at 1 and 5, stage 3 gets the first; stage 0 gets
  // none.
  const now = cm.zhenhunBuff[type]?.[stage] ?? rows.findLast(({ needlevel }) => needlevel <= stage);
  const next = now ? rows.find(({ id }) => id === now.nextid) : rows[0];
  return tierText(tierOf(now), tierOf(next));
}
