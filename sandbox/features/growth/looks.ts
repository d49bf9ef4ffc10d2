import { ItemColumn } from '#config/rows/item';
import { forEachCareer } from '#config/shapes';
import { Global } from '#logic/globals';
import { title_type as Look } from '#logic/states';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import { TitleModel } from '#net/models/TitleModel';
import { content, setting } from '../../content';
import { missing } from '../../world/conditions';
import { on } from '../../server/messages';
import { count, counted } from '../../world/counters';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { onUse } from '../../world/useItem';
import { boon } from '../../world/boons';
import { paysStep } from '../../world/paysStep';
import { reveal } from '../../world/views';

/** Items of this kind give the look that they name. */
const LOOK_ITEM = 4;
const FATE: ItemCount = { itemId: 5652, count: 30 };

/** The looks that a hero owns, rows of `title`, with their levels as parts of a suit. */
const owned = ofHero(() => new Map<number, number>());

/** How far he has raised each look by itself. */
const raised = ofHero(() => new Map<number, number>());
const raisedTo = (hero: Hero, titleId: number): number => raised(hero).get(titleId) ?? 1;

/** What he had reached of a suit with looks that have gone back: it counts again when he has them. */
const kept = ofHero(() => new Map<number, number>());

/** When those that are only lent go back, in server seconds. */
const lent = ofHero(() => new Map<number, number>());

const rowOf = (titleId: number) => content.tables.title[titleId];
const beanOf =
  (hero: Hero) =>
  ([titleId, level]: [number, number]) => ({ titleId, level, timeout: lent(hero).get(titleId) ?? 0 });

when('entered', (hero) => {
  hero.send(TitleModel, 1, { titles: [...owned(hero)].map(beanOf(hero)), worn: [...hero.shown.values()] });
});

/** His best clothes tell how well dressed he is. */
reveal((hero) => {
  const clothes = [...owned(hero).keys()].filter((titleId) => rowOf(titleId)?.type === Look.cloth);
  const worth = (titleId: number): number => rowOf(titleId)?.nbvalue ?? 0;
  return { fashionNbValueMaxId: clothes.sort((a, b) => worth(b) - worth(a))[0] ?? 0 };
});

const tellLevels = (hero: Hero): void => {
  const levelled = [...owned(hero).keys()].filter((titleId) => content.tables.titlelevel[titleId]);
  hero.send(
    TitleModel,
    23,
    levelled.map((titleId) => `${titleId}#${raisedTo(hero, titleId)}`),
  );
};
on(TitleModel, 21, tellLevels);

export const hasLook = (hero: Hero, titleId: number): boolean => owned(hero).has(titleId);
export const isLent = (hero: Hero, titleId: number): boolean => lent(hero).has(titleId);

/** Gives a look, or a further level of it in its suit. */
export function giveLook(hero: Hero, titleId: number): void {
  const level = kept(hero).get(titleId) ?? (owned(hero).get(titleId) ?? 0) + 1;
  kept(hero).delete(titleId);
  owned(hero).set(titleId, level);
  hero.refresh();
  hero.send(TitleModel, 2, beanOf(hero)([titleId, level]));
  tellLevels(hero);
}

/** What all levels of a look take; of one that doesn't grow, as much as a title takes. */
function materialOf(titleId: number): ItemCount {
  const levels = content.tables.titlelevel[titleId] ?? [];
  const costs = levels.flatMap(({ cost }) => itemCounts(cost));
  const count = costs.reduce((sum, one) => sum + one.count, 0);
  return costs[0] ? { ...costs[0], count } : FATE;
}

/** An item names its look, and the seconds for which it lends it. */
onUse(LOOK_ITEM, (hero, row) => {
  const [titleId = 0, seconds = 0] = numbers(row[ItemColumn.useParam]);
  const isOwned = owned(hero).has(titleId);
  if (isOwned && (seconds > 0 || !lent(hero).has(titleId))) {
    if (seconds > 0) {
      hero.warn(`已经拥有${rowOf(titleId)?.name}`);
      return 0;
    }
    // A second one is worth what raises the look.
    const { itemId, count } = materialOf(titleId);
    hero.inform(`已经有${rowOf(titleId)?.name}了，换成${itemRow(itemId)?.[ItemColumn.name] ?? ''}`);
    hero.gain(itemId, count);
    return 1;
  }
  if (seconds > 0) {
    lent(hero).set(titleId, hero.world.seconds() + seconds);
    hero.world.clock.after(seconds * 1000, () => takeBack(hero));
  } else lent(hero).delete(titleId);
  if (isOwned) hero.send(TitleModel, 2, beanOf(hero)([titleId, owned(hero).get(titleId)!]));
  else giveLook(hero, titleId);
  // Who has nothing of its kind on wants to see it at once.
  const type = rowOf(titleId)?.type;
  if (type !== undefined && type !== Look.zuoqi && !hero.shown.has(type)) showLook(hero, titleId);
  return 1;
});

/** Looks whose time is over are gone. */
function takeBack(hero: Hero): void {
  for (const [titleId, end] of lent(hero)) {
    if (end > hero.world.seconds()) continue;
    lent(hero).delete(titleId);
    kept(hero).set(titleId, owned(hero).get(titleId) ?? 1);
    owned(hero).delete(titleId);
    hideLook(hero, titleId);
    hero.refresh();
    hero.send(TitleModel, 3, titleId);
    tellLevels(hero);
  }
}
when('dawned', takeBack);

type Wearer = (hero: Hero) => void;
const wearers = new Map<number, Wearer>();
/** Looks of a kind are worn by somebody else than the hero: he hears of every change. */
export const wornBy = (kind: number, wearer: Wearer): void => void wearers.set(kind, wearer);

function tellLooks(hero: Hero, kind: number): void {
  hero.place?.tell(hero, MapModel, 27, { lid: hero.lid, ...hero.looks });
  wearers.get(kind)?.(hero);
}

export function showLook(hero: Hero, titleId: number): void {
  const row = rowOf(titleId);
  if (!row || !owned(hero).has(titleId)) return;
  hero.shown.set(row.type, titleId);
  tellLooks(hero, row.type);
  hero.send(TitleModel, 7, titleId);
}

export function hideLook(hero: Hero, titleId: number): void {
  const type = rowOf(titleId)?.type;
  if (type === undefined || hero.shown.get(type) !== titleId) return;
  hero.shown.delete(type);
  tellLooks(hero, type);
  hero.send(TitleModel, 9, titleId);
}

on(TitleModel, 6, (hero, { titleId }) => {
  if (hero.isDead) return;
  showLook(hero, titleId);
});
on(TitleModel, 8, (hero, { titleId }) => hideLook(hero, titleId));

/** Nobody falls in the saddle. */
when('died', (hero) => hideLook(hero, hero.shown.get(Look.zuoqi) ?? 0));

/** The next level of a look, and what it asks for. */
function stepOf(hero: Hero, titleId: number) {
  const next = content.tables.titlelevel[titleId]?.[raisedTo(hero, titleId)];
  const condition = [next?.condition, next?.condition2].filter(Boolean).join('&');
  return { next, cost: next?.cost ?? '', condition };
}

function raise(hero: Hero, titleId: number): void {
  raised(hero).set(titleId, raisedTo(hero, titleId) + 1);
  hero.refresh();
  tellLevels(hero);
}

on(TitleModel, 22, (hero, { titleId }) => {
  const { next, ...price } = stepOf(hero, titleId);
  if (owned(hero).has(titleId) && paysStep(hero, next, price)) raise(hero, titleId);
});

/** Raises a hero's titles as far as he can pay. */
export function raiseTitles(hero: Hero): void {
  for (const titleId of owned(hero).keys()) {
    if (rowOf(titleId)?.type !== Look.title) continue;
    let { next, cost, condition } = stepOf(hero, titleId);
    while (next && !missing(hero, condition) && hero.bag.pay(cost)) {
      raise(hero, titleId);
      ({ next, cost, condition } = stepOf(hero, titleId));
    }
  }
}

/** The row of a part of a suit, at the level that the hero has or at the next one. */
const suitRow = (hero: Hero, titleId: number, more = 0) => {
  const level = (owned(hero).get(titleId) ?? 0) + more;
  return Object.values(content.tables.fashionSuit).find((parts) => parts[titleId])?.[titleId]?.[level];
};

on(TitleModel, 11, (hero, { titleId }) => {
  const cost = suitRow(hero, titleId)?.need ?? '';
  if (owned(hero).has(titleId) && paysStep(hero, suitRow(hero, titleId, 1), { cost }))
    giveLook(hero, titleId);
});

/** The best first; of equal ones the older. */
const byWorth = (a: { id: number; nbvalue: number }, b: typeof a): number =>
  b.nbvalue - a.nbvalue || a.id - b.id;

/** Of looks that are ranked only the best of its type counts; levels always do. */
boon((hero) => {
  const rows = [...owned(hero).keys()].flatMap((id) => rowOf(id) ?? []);
  const best = (row: (typeof rows)[number]) =>
    !row.nbvalue || rows.filter(({ type }) => type === row.type).toSorted(byWorth)[0] === row;
  const levels = [...owned(hero).keys()].flatMap((id) => [
    content.tables.titlelevel[id]?.[raisedTo(hero, id) - 1]?.attribute,
    suitRow(hero, id)?.attribute,
  ]);
  return [...rows.filter(best).map((row) => row.describe || row.attribute), ...levels];
});

/** One weapon grows with every boss that its owner brings down, up to a number. */
const BOSSES = 254;
const PER_BOSS = 10;
const growsFor = (hero: Hero): boolean => owned(hero).has(Number(setting(Global.BOSS_WEAPON)));
when('killed', (hero, { isBoss }) => {
  const isFull = counted(hero, BOSSES) >= Number(setting(Global.BOSS_WEAPON_KILLS));
  if (!isBoss || isFull || !growsFor(hero)) return;
  count(hero, BOSSES);
  hero.refresh();
});
boon((hero) => (growsFor(hero) ? [forEachCareer(`5#${PER_BOSS * counted(hero, BOSSES)}`)] : []));

/** The parts of a suit that a hero owns reach its tiers. */
boon((hero) =>
  Object.values(content.tables.fashionSuit).flatMap((parts) => {
    const count = Object.keys(parts).filter((titleId) => owned(hero).has(Number(titleId))).length;
    const group = Object.values(Object.values(parts)[0] ?? {})[0]?.suitId;
    const tiers = Object.values(content.tables.equipsuit).filter((tier) => tier.group === group);
    return tiers.filter(({ num }) => num <= count).map((tier) => tier.attribute);
  }),
);
