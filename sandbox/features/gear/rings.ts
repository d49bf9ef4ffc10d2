import { ItemColumn } from '#config/rows/item';
import { EquipModel } from '#net/models/EquipModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { Ladder } from '../../world/Ladder';

/** The grade from which a special ring can be tempered. */
const READY = 8;
/** What a failure adds to the next chance, in hundredths of a percent. */
const MORE_LUCK = 500;

const tempering = new Ladder({
  rows: (slot) => Object.values(content.tables.tejiecuilian[slot] ?? {}),
  price: ({ needItem: cost, probability: chance }) => ({ cost, chance }),
  gives: (row) => row.attr,
});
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
