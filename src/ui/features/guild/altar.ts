import type { RowOf } from '#config/tables';
import { cm, gd } from '#registry';

/** The guild's level and how far the next one is. */
export interface Altar {
  row?: RowOf<'union'> | undefined;
  next?: RowOf<'union'> | undefined;
  /** The level as players count it. */
  level: number;
  /** "120/2000", or that there is no further level. */
  text: string;
  /** Of the way to the next level, from 0 to 1. */
  share: number;
}

/** A guild's level as players count it: the first row of the table is that of guilds without one. */
export const shownLevel = (unionLevel: number): number => Math.max(0, unionLevel - 1);

export function altar(): Altar {
  const { unionLevel, unionJuYiExp } = gd.union;
  const row = cm.union[unionLevel];
  const next = cm.union[unionLevel + 1];
  const level = shownLevel(unionLevel);
  const needed = row?.needGodl ?? 0;
  if (!needed) return { row, next, level, text: '已满级', share: 1 };
  const exp = Math.min(unionJuYiExp, needed);
  return { row, next, level, text: `${exp}/${needed}`, share: exp / needed };
}
