/*
 * Casts worn gear slot by slot, with a chance that grows by failing. Each slot keeps its own luck,
 * which goes into the climb on top of the starting chance and into the rate that the client sees.
 */
import { ZhuangbeishenzhuModel } from '#net/models/ZhuangbeishenzhuModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Ladder } from '../../world/Ladder';

/** The chance at first, and what every failure adds to it, in hundredths of a percent. */
const Luck = { START: 5000, MORE: 1000, MOST: 10_000 } as const;

const casting = new Ladder({
  rows: (slot) => Object.values(content.tables.zhuangbeishenzhu[slot] ?? {}),
  price: ({ item: cost, condition }) => ({ cost, condition, chance: Luck.START }),
  gives: (row) => row.att_score,
});
/** What failures have added, by slot. */
const luck = ofHero(() => new Map<number, number>());
const luckOf = (hero: Hero, slot: number): number => luck(hero).get(slot) ?? 0;

function tell(hero: Hero): void {
  const slots = Object.keys(content.tables.zhuangbeishenzhu).map((key) => {
    const slot = Number(key);
    // Three failures make 5000 + 3000 = 8000; from the fifth on the rate shown stays at 10000,
    // though the stored luck may grow further.
    const rate = Math.min(Luck.MOST, Luck.START + luckOf(hero, slot));
    return { stdMode: slot, cfgId: casting.rowOf(hero, slot)!.id, rate };
  });
  hero.send(ZhuangbeishenzhuModel, 2, slots);
}
on(ZhuangbeishenzhuModel, 1, tell);

on(ZhuangbeishenzhuModel, 3, (hero, { equipType: slot }) => {
  if (!hero.worn.has(slot)) return hero.warn('请先穿戴装备');
  const isDone = casting.climb(hero, slot, { luck: luckOf(hero, slot) });
  // Undefined is neither success nor failure, so the luck stays as it was.
  if (isDone === undefined) return;
  // Success starts the slot afresh at 0.
  luck(hero).set(slot, isDone ? 0 : luckOf(hero, slot) + Luck.MORE);
  tell(hero);
});
