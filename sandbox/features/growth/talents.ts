/*
 * Moves talents between a hero's bag and the numbered lattices of his mount, locks lattices and
 * raises the level of what is worn. The handlers share one record per hero: a map from lattice to
 * talent and a set of locked lattices. A lock only keeps a talent from being taken off. The boon
 * at the end reads that map, so the handlers that alter it or a talent in it refresh the hero
 * before they tell the client.
 */
import { ItemColumn } from '#config/rows/item';
import { withLevel } from '#logic/rows';
import { attributesAtRate, parseAttributes, writeAttributes } from '#logic/text/attributes';
import { entries, fields, numbers } from '#logic/text/joined';
import { ShoujueModel } from '#net/models/ShoujueModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import type { Special } from '../../world/Bag';
import { talentGains } from '../../world/balance';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { wearsApart } from '../equipment';
import { mountStar } from './mount';
import { paysStep } from '../../world/paysStep';

/** Rows of `global`: the star of the mount that opens each lattice, and what each lock costs. */
const Setting = { LATTICES: 42985, LOCKS: 42987 } as const;
/** A lock has the number of its lattice plus this. */
const LOCK = 1011;
const MOST_LOCKS = 4;
const REFUSED = -1;
const Order = { LOCK: 1, UNLOCK: 2 } as const;

const parts = (id: number): string[] => entries(setting(id), '|');

/** The talents of the mount by their lattices, and the lattices that are locked. */
const mounts = ofHero(() => ({ worn: new Map<number, Special>(), locked: new Set<number>() }));

const bean = ({ uniqueId, itemId, count, level }: Special, index: number) => ({
  uniqueId,
  itemId,
  count,
  level,
  index,
});
const nothing = { uniqueId: Long.Zero, itemId: 0, count: 0, level: 0 };
/**
 * Lattice 2 goes out as 1013; the lock request subtracts the same number again.
 */
const locksOf = (hero: Hero): number[] => [...mounts(hero).locked].map((lattice) => lattice + LOCK);

function tell(hero: Hero): void {
  const worn = [...mounts(hero).worn];
  hero.send(ShoujueModel, 9, {
    equips: worn.map(([lattice, talent]) => bean(talent, lattice)),
    latticeIndexMap: worn.map(([key, { itemId }]) => ({ key, value: itemId })),
  });
}
function tellAll(hero: Hero): void {
  tell(hero);
  hero.send(ShoujueModel, 6, { locked: locksOf(hero), totalCount: MOST_LOCKS, unlockKongWei: [] });
}
when('entered', tellAll);
on(ShoujueModel, 5, tellAll);

const kindOf = (itemId: number) => itemRow(itemId)?.[ItemColumn.slot];

on(ShoujueModel, 1, (hero, { uniqueId, lattice }) => {
  const { worn } = mounts(hero);
  const talent = hero.bag.specials.get(uniqueId.toString());
  // Lattices count from 1, the entries from 0. Where no star can be read, or it is zero, Infinity
  // keeps the lattice shut whatever the mount has.
  const star = Number(fields(parts(Setting.LATTICES)[lattice - 1], '&')[1]) || Infinity;
  if (!talent || !content.tables.qianghuashoujue[talent.itemId]) return;
  if (mountStar(hero) < star || worn.has(lattice)) return hero.warn('这个位置放不下天赋');
  // Talents whose items share a slot value exclude each other, in whichever lattices they are.
  if ([...worn.values()].some(({ itemId }) => kindOf(itemId) === kindOf(talent.itemId))) {
    return hero.warn('已存在同类型坐骑天赋，请先卸下再装备');
  }
  hero.bag.removeSpecial(talent);
  worn.set(lattice, talent);
  hero.refresh();
  tell(hero);
});

wearsApart({
  takeOff(hero, lattice, roleId) {
    const { worn } = mounts(hero);
    const talent = worn.get(lattice);
    // The hero's own gear has the same numbers, and comes with his id.
    if (!talent || !roleId.isZero()) return false;
    // Answers true although nothing comes off: the request did mean a talent, and the hero has
    // heard why.
    if (mounts(hero).locked.has(lattice)) {
      hero.warn('这个天赋锁着，先解锁');
      return true;
    }
    worn.delete(lattice);
    hero.bag.putSpecial(talent);
    hero.refresh();
    hero.send(ShoujueModel, 8, { success: true, pos: lattice, info: { ...nothing, index: lattice } });
    tell(hero);
    return true;
  },
});

on(ShoujueModel, 3, (hero, { state, lockId }) => {
  const { locked } = mounts(hero);
  const lattice = lockId - LOCK;
  const costs = parts(Setting.LOCKS).map((entry) => numbers(entry));
  // Costs add up. If the rows for one and two locks ask 5 and 10, the second lock takes 15, all in
  // the item of the last row that is due.
  const due = costs.filter(([count = 0]) => count <= locked.size + 1);
  const sum = due.reduce((all, [, , count = 0]) => all + count, 0);
  // With three locked, 3 + 1 reaches MOST_LOCKS, so the fourth lock is free whatever the sum.
  const isFree = locked.size + 1 >= MOST_LOCKS || sum === 0;
  const mayLock = state === Order.LOCK && !locked.has(lattice) && locked.size < MOST_LOCKS;
  // Unlocking costs nothing and succeeds even if the lattice wasn't locked. A lock that isn't
  // allowed or can't be paid leaves the set as it was.
  if (state === Order.UNLOCK) locked.delete(lattice);
  else if (mayLock && hero.pays(isFree ? '' : `${due.at(-1)?.[1]}#${sum}`)) locked.add(lattice);
  else return hero.send(ShoujueModel, 4, { ret: REFUSED, locked: [], unlockKongWei: [] });
  hero.send(ShoujueModel, 4, { ret: 0, locked: locksOf(hero), unlockKongWei: [] });
});

const rowOf = ({ itemId, level }: Special) => withLevel(content.tables.qianghuashoujue[itemId], level);

on(ShoujueModel, 7, (hero, { uniqueId }) => {
  // Finds worn talents only; for another id both names are undefined and the request ends without
  // an answer.
  const [lattice, talent] = [...mounts(hero).worn].find(([, one]) => one.uniqueId.equals(uniqueId)) ?? [];
  const row = talent && rowOf(talent);
  if (!lattice || !row || !paysStep(hero, row.nextId, { cost: row.needItem })) return;
  // Changes the very object that the map holds, so the boon finds the new level there.
  talent.level++;
  hero.refresh();
  hero.send(ShoujueModel, 8, { success: true, pos: lattice, info: bean(talent, lattice) });
});

// The rate grows by 10,000 a level: level 3 is reckoned at 30,000, level 0 at 0.
boon((hero) =>
  [...mounts(hero).worn.values()].flatMap((talent) => [
    itemRow(talent.itemId)?.[ItemColumn.attributes],
    rowOf(talent)?.attr2,
    writeAttributes(attributesAtRate(parseAttributes(talentGains[talent.itemId]), talent.level * 10_000)),
  ]),
);
