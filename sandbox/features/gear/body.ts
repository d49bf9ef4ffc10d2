/*
 * Climbs the parts of `shenmo` one at a time, at a chance that each row sets. The level of the
 * lowest part decides on the suit, which adds its own boon. A climb settles the new place first,
 * then reports the outcome and the whole state.
 */
import { lastReached } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { ShenmoModel } from '#net/models/ShenmoModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';

/** The suit that stands for none. */
const NO_SUIT = 100;
const parts = (): number[] => Object.keys(content.tables.shenmo).map(Number);

const body = new Ladder({
  rows: (part) => Object.values(content.tables.shenmo[part] ?? {}),
  price: ({ cost, upgrade: chance }) => ({ cost, chance }),
  gives: (row) => row.attribute,
});

function suitOf(hero: Hero) {
  // One low part holds the suit down: levels 5, 5 and 2 count as 2.
  const lowest = Math.min(...parts().map((part) => body.rowOf(hero, part)!.level));
  return lastReached(content.tables.shenmosuit, ({ fazhenSuit }) => numberAt(fazhenSuit, 0) <= lowest);
}
boon((hero) => [suitOf(hero)?.attribute]);

function tell(hero: Hero): void {
  const rows = parts().flatMap((part) => body.rowOf(hero, part) ?? []);
  hero.send(ShenmoModel, 2, {
    shenMoSuitConfigId: suitOf(hero)?.id ?? NO_SUIT,
    shenMoDuanTiBeanList: rows.map(({ id, type, level }) => ({ configId: id, type, level })),
  });
}
on(ShenmoModel, 1, tell);

/** A failure throws a part back, unless the hero has paid for its protection. */
on(ShenmoModel, 3, (hero, { type, keepTier }) => {
  // Read before the climb, because success moves the part to another row.
  const protection = keepTier ? body.rowOf(hero, type)?.extCost : '';
  const isDone = body.climb(hero, type, { cost: protection });
  if (isDone === undefined) return;
  // Place 4 falls to 3, and 0 stays 0. A row without `extCost` protects nothing, even if
  // `keepTier` is set.
  if (!isDone && !protection) body.put(hero, type, Math.max(0, body.placeOf(hero, type) - 1));
  hero.send(ShenmoModel, 4, { configId: body.rowOf(hero, type)!.id, flag: isDone });
  tell(hero);
});
