import { ItemColumn } from '#config/rows/item';
import { BuffModel } from '#net/models/BuffModel';
import { EquipModel } from '#net/models/EquipModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon, charm } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { promised } from '../../world/promised';
import { Ladder } from '../../world/Ladder';
import { reveal } from '../../world/views';

/** The grade from which a special ring can be tempered. */
const READY = 8;
/** What a failure adds to the next chance, in hundredths of a percent. */
const MORE_LUCK = 500;

const tempering = new Ladder({
  rows: (slot) => Object.values(content.tables.tejiecuilian[slot] ?? {}),
  price: ({ needItem: cost, probability: chance }) => ({ cost, chance }),
  gives: (row) => row.attr,
});
/** What single rings do, as their texts say. Every level of tempering adds a hundredth. */
const Slot = { GUARD: 41, BREACH: 42, REVIVAL: 43 } as const;
const powers: Readonly<Record<number, number>> = {
  14041: 0.1,
  14045: 0.15,
  40220003: 0.15,
  40041076: 0.15,
  14042: 0.2,
  14046: 0.3,
  14043: 0.1,
};
const powerIn = (hero: Hero, slot: number): number => {
  const ring = hero.worn.get(slot);
  return ring ? (powers[ring.itemId] ?? 0) + tempering.placeOf(hero, slot) / 100 : 0;
};

/** Others make their bearer stronger, as their texts say. */
boon((hero) =>
  Object.keys(content.tables.tejiecuilian).map((slot) =>
    promised(itemRow(hero.worn.get(Number(slot))?.itemId ?? 0)?.[ItemColumn.elementText], hero.career),
  ),
);

charm({
  // Inner power bears a part of every blow, as long as there is some.
  softens(hero, hurt) {
    const borne = Math.min(hero.inner, Math.round(hurt * powerIn(hero, Slot.GUARD)));
    if (borne > 0) hero.spendInner(borne);
    return hurt - borne;
  },
  pierces: (hero) => powerIn(hero, Slot.BREACH),
});

/** Below this share of his health a hero gets his breath back, once in so many milliseconds. */
const LOW = 0.2;
const BREATH = 60_000;
const breaths = ofHero(() => ({ readyAt: 0 }));
when('hurt', (hero) => {
  const { clock } = hero.world;
  const share = powerIn(hero, Slot.REVIVAL);
  const isReady = clock.now >= breaths(hero).readyAt;
  if (share === 0 || hero.isDead || hero.hp >= hero.maxHp * LOW || !isReady) return;
  breaths(hero).readyAt = clock.now + BREATH;
  hero.heal(hero.maxHp * share);
  hero.tellHealth();
  tellBreath(hero);
});

reveal((hero) => ({
  refinementInfoList: tempering.reached(hero).map(([subType]) => {
    return { subType, level: tempering.placeOf(hero, subType) };
  }),
}));

/** From which second on it works; -1 without such a ring. */
function tellBreath(hero: Hero): void {
  const { readyAt } = breaths(hero);
  const isWorn = powerIn(hero, Slot.REVIVAL) > 0;
  hero.send(BuffModel, 9, isWorn ? hero.world.seconds(readyAt) : -1);
}
when('entered', tellBreath);
when('dressed', tellBreath);

const luck = ofHero(() => new Map<number, number>());

const tell = (hero: Hero, tried = 0, isDone = false): void =>
  hero.send(
    EquipModel,
    76,
    Object.keys(content.tables.tejiecuilian).map((key) => {
      const subType = Number(key);
      const level = tempering.placeOf(hero, subType);
      const result = Number(subType === tried && isDone);
      return { subType, level, rate: luck(hero).get(subType) ?? 0, result };
    }),
  );
on(EquipModel, 77, (hero) => tell(hero));

on(EquipModel, 75, (hero, { subType }) => {
  const ring = hero.worn.get(subType);
  const grade = ring ? (itemRow(ring.itemId)?.[ItemColumn.grade] ?? 0) : 0;
  if (grade < READY) return hero.warn('没有可以淬炼的特戒');
  const extra = luck(hero).get(subType) ?? 0;
  const isDone = tempering.climb(hero, subType, { luck: extra });
  if (isDone === undefined) return;
  luck(hero).set(subType, isDone ? 0 : extra + MORE_LUCK);
  tell(hero, subType, isDone);
});
