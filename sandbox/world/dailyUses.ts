/** Items that can be used only so often a day. Their tooltips tell how often that still is. */
import { ItemColumn } from '#config/rows/item';
import { CountModel } from '#net/models/CountModel';
import { content } from '../content';
import { ofDay } from './days';
import { when } from './happenings';
import type { Hero } from './Hero';
import type { ItemRow } from './items';

/** They lead to places, and are counted together. */
const TREASURE_MAP = 15;

const used = ofDay(() => ({ counts: new Map<number, number>() }), { tell });

const isCounted = (row: ItemRow): boolean =>
  row[ItemColumn.dailyUses] > 0 && row[ItemColumn.useKind] !== TREASURE_MAP;

export function usesLeft(hero: Hero, row: ItemRow): number {
  if (!isCounted(row)) return Number.POSITIVE_INFINITY;
  return row[ItemColumn.dailyUses] - (used(hero).counts.get(row[ItemColumn.id]) ?? 0);
}

function tell(hero: Hero): void {
  const rows = Object.values(content.tables.item).filter(isCounted);
  const left = rows.map((row) => ({ itemId: row[ItemColumn.id], count: usesLeft(hero, row) }));
  hero.send(CountModel, 4, left);
}
when('entered', tell);

export function countUses(hero: Hero, row: ItemRow, times: number): void {
  if (!isCounted(row)) return;
  const { counts } = used(hero);
  counts.set(row[ItemColumn.id], (counts.get(row[ItemColumn.id]) ?? 0) + times);
  tell(hero);
}
