/*
 * Runs four kinds of arts that a hero climbs level by level, each through a Ladder with its own
 * rows, price and attributes. A climb request sends the new state only if the climb succeeded, and
 * a separate request asks for it at any time. The lineages and the mental arts also add a boon for
 * what is reached together, while the souls add one for the buff of each row reached.
 */
import { inOrder, lastReached } from '#logic/rows';
import { LineageModel } from '#net/models/LineageModel';
import { LongHunUpModel } from '#net/models/LongHunUpModel';
import { SectskillModel } from '#net/models/SectskillModel';
import { XinfanewModel } from '#net/models/XinfanewModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { missing } from '../../world/conditions';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';
import { promised } from '../../world/promised';

// ---- sect skills: a level that is reached has the price

const skills = new Ladder({
  rows: (group) => Object.values(content.tables.menpaiskill[group] ?? {}),
  price: ({ need }) => ({ cost: need }),
  gives: (row) => row.att,
  fromBelow: true,
});

const tellSkills = (hero: Hero): void =>
  hero.send(
    SectskillModel,
    2,
    skills.reached(hero).map(([, { id }]) => id),
  );
on(SectskillModel, 1, tellSkills);
on(SectskillModel, 3, (hero, { group }) => {
  if (skills.climb(hero, group)) tellSkills(hero);
});

// ---- dragon souls: everybody has the first level of each

const soulRows = (type: number) => Object.values(content.tables.longhun[type] ?? {});
const souls = new Ladder({
  // The first row is free for everybody, so it is cut from the steps to be paid; tellSouls falls
  // back to it as long as no step is reached.
  rows: (type) => soulRows(type).slice(1),
  price: ({ needItem, condition }) => ({ cost: needItem, condition }),
  gives: (row) => row.attr,
  fromBelow: true,
});
/** A full ring protects. */
boon((hero) =>
  souls.reached(hero).map(([, { buffId }]) => promised(content.tables.buff[buffId]?.txt, hero.career)),
);

const tellSouls = (hero: Hero): void =>
  hero.send(
    LongHunUpModel,
    1,
    [1, 2, 3].map((type) => ({ key: type, value: (souls.rowOf(hero, type) ?? soulRows(type)[0])?.id ?? 0 })),
  );
on(LongHunUpModel, 3, tellSouls);
on(LongHunUpModel, 2, (hero, { type }) => {
  if (souls.climb(hero, type)) tellSouls(hero);
});

// ---- the four lineages

const lineages = new Ladder({
  rows: (type) => Object.values(content.tables.lineage[type] ?? {}),
  price: ({ costItems, condition }) => ({ cost: costItems, condition }),
  gives: (row) => row.attribute,
});

/** The bonus that the lineages lend to a hero. */
const unionOf = (hero: Hero) =>
  inOrder(content.tables.lineageUnionDic)
    .filter((row) => !missing(hero, row.condition))
    .toSorted((a, b) => b.sort - a.sort)[0];
// Of the rows whose condition is met, the one with the highest sort counts. It is worked out anew
// each time, so nothing has to be stored.
boon((hero) => [unionOf(hero)?.attribute]);

function tellLineages(hero: Hero): void {
  hero.send(LineageModel, 3, {
    lineageUnionId: unionOf(hero)?.id ?? 0,
    lineageRoleBeanList: [1, 2, 3, 4].map((type) => ({ type, level: lineages.placeOf(hero, type) })),
  });
}
on(LineageModel, 2, tellLineages);
on(LineageModel, 1, (hero, { type }) => {
  if (lineages.climb(hero, type)) tellLineages(hero);
});

// ---- mental arts: five main ones of type 1, two side arts of type 2

const KIND = 100;
const MAIN = 1;

const arts = new Ladder({
  // The key of an art packs type and group: 203 is type 2, group 3. This holds as long as groups
  // stay below 100, since group 100 of type 1 would read as type 2.
  rows: (art) => content.tables.xinfa2[Math.floor(art / KIND)]?.[art % KIND] ?? [],
  price: ({ cost, condition }) => ({ cost, condition }),
  gives: (row) => row.attribute,
});

const tellArts = (hero: Hero): void =>
  hero.send(
    XinfanewModel,
    3,
    arts
      .reached(hero)
      .map(([art, { level }]) => ({ type: Math.floor(art / KIND), group: art % KIND, level })),
  );
on(XinfanewModel, 1, tellArts);
on(XinfanewModel, 2, (hero, { type, group }) => {
  if (arts.climb(hero, type * KIND + group)) tellArts(hero);
});

/** The levels of the main arts together reach tiers. */
boon((hero) => {
  const main = arts.reached(hero).filter(([art]) => Math.floor(art / KIND) === MAIN);
  // Main arts at levels 3, 4 and 5 make 12, which reaches the last tier whose level is 12 or less.
  const total = main.reduce((sum, [, { level }]) => sum + level, 0);
  return [lastReached(content.tables.xinfa2Suit, (tier) => tier.level <= total)?.attribute];
});
