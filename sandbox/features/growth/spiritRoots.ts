/*
 * Three systems around the spirit roots, each with its own state, handlers and boon. Destiny
 * activates cards and gives a title for a complete area; sublimation feeds cards to positions,
 * with a cap on levels that grows with the complete areas; washing rolls lines that take effect
 * once they are accepted. The first two are linked, as sublimation reads the destiny cards for its
 * cap and for the worth of a card. Handlers change the state first and then refresh the hero, so
 * that the boons are worked out from the new values.
 */
import { ItemColumn } from '#config/rows/item';
import { Global } from '#logic/globals';
import { inOrder, lastReached, rowsWith, withLevel } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { entries, numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { LinggenshenghuaModel } from '#net/models/LinggenshenghuaModel';
import { LinggentianmingModel } from '#net/models/LinggentianmingModel';
import { LinggenxilianModel } from '#net/models/LinggenxilianModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { fillLevels } from '../../world/fillLevels';

// ---- destiny: cards that are activated, and a title for each continent

const destiny = ofHero(() => ({ cards: new Set<number>(), titles: new Set<number>() }));
const cardsOf = (area: number) => content.tables.linggentianming[area] ?? [];
const allCards = () => Object.values(content.tables.linggentianming).flat();
/**
 * The length is checked because every is true for an empty list, which would make an area without
 * cards complete.
 */
const isComplete = (hero: Hero, area: number): boolean =>
  cardsOf(area).length > 0 && cardsOf(area).every(({ id }) => destiny(hero).cards.has(id));

on(LinggentianmingModel, 1, (hero) =>
  hero.send(LinggentianmingModel, 11, {
    LingGenTianMingCidList: [...destiny(hero).cards],
    goalsCidList: [...destiny(hero).titles],
  }),
);

on(LinggentianmingModel, 2, (hero, { cellId }) => {
  const card = allCards().find(({ id }) => id === cellId);
  if (!card || destiny(hero).cards.has(cellId)) return;
  // Either the card itself or its itemid may pay, and the card is tried first. With neither in the
  // bag the price names the card, and pays has to refuse it. The condition comes from the card in
  // both cases.
  const held = [card.id, card.itemid].find((itemId) => itemId && hero.bag.count(itemId) > 0);
  if (!hero.pays(`${held ?? card.id}#1`, itemRow(card.id)?.[ItemColumn.condition])) return;
  destiny(hero).cards.add(cellId);
  hero.refresh();
  hero.send(LinggentianmingModel, 12, cellId);
});

on(LinggentianmingModel, 3, (hero, { area }) => {
  if (!isComplete(hero, area) || destiny(hero).titles.has(area)) return hero.warn('还有天命没有激活');
  // Noted before the reward is given, so a title pays out once.
  destiny(hero).titles.add(area);
  hero.refresh();
  hero.gainAll(content.tables.linggentianmingGoal[area]?.reward ?? '');
  hero.send(LinggentianmingModel, 13, area);
});

boon((hero) => [
  ...[...destiny(hero).cards].map((id) => itemRow(id)?.[ItemColumn.attributes]),
  ...[...destiny(hero).titles].map((area) => content.tables.linggentianmingGoal[area]?.attribute),
]);

// ---- sublimation: twelve positions that are fed with cards

const LEVELS_PER_CONTINENT = 10;
/**
 * Counts requests and not cards: a request that feeds twenty cards uses up one.
 */
const DAILY = 100;
/** The row of `global` with the experience of a card, by its continent. */
const EXPERIENCE = 42979;

const positions = ofHero(() => ({ levels: new Map<number, { level: number; exp: number }>() }));
const today = ofDay(() => ({ used: 0 }), { tell: (hero) => tellPositions(hero) });
/**
 * A position that was never fed has no entry; this default isn't stored until the handler sets it.
 */
const positionOf = (hero: Hero, type: number) => positions(hero).levels.get(type) ?? { level: 0, exp: 0 };

const tellPositions = (hero: Hero): void =>
  hero.send(LinggenshenghuaModel, 2, {
    level: [...positions(hero).levels].map(([type, position]) => ({ type, ...position })),
    useCount: today(hero).used,
  });
when('entered', tellPositions);
on(LinggenshenghuaModel, 1, tellPositions);

function experienceOf(itemId: number): number {
  // An item that belongs to no card is worth as much as one of the first area.
  const area = allCards().find((card) => card.id === itemId || card.itemid === itemId)?.area ?? 1;
  return numberAt(setting(EXPERIENCE), area - 1);
}

on(LinggenshenghuaModel, 3, (hero, { itemIds, position: type }) => {
  const rows = content.tables.linggenshenghua[type];
  // Ids that the bag doesn't know fall out, and the Set holds a stack once even if it is found
  // twice.
  const cards = new Set(itemIds.flatMap((lid) => hero.bag.find(lid) ?? []));
  const areas = Object.keys(content.tables.linggentianming).filter((area) => isComplete(hero, Number(area)));
  // No complete area still allows 10 levels, as one does; three allow 30.
  const highest = LEVELS_PER_CONTINENT * Math.max(1, areas.length);
  // A copy, so the stored position stays as it was until the set below.
  const state = { ...positionOf(hero, type) };
  if (!rows || !withLevel(rows, state.level + 1) || state.level >= highest) return hero.warn('已经到头了');
  // One item of another kind turns down the whole request before anything is taken.
  if ([...cards].some(({ itemId }) => itemRow(itemId)?.[ItemColumn.secondKind] !== 1)) return;
  if (cards.size === 0 || today(hero).used >= DAILY) return hero.warn('今天不能再升华了');
  // Gives the experience for the next level, or undefined at the cap or the end of the table. With
  // a cap of 10, level 9 still has a need and level 10 has none, which ends the feeding.
  const needed = (level: number): number | undefined =>
    level < highest && withLevel(rows, level + 1) ? withLevel(rows, level)?.exp : undefined;
  // What the last level doesn't need stays in the bag.
  for (const card of cards) {
    // Asked anew for each single card, because fillLevels may have raised the level. A stack of 50
    // can thus be used in part.
    while (card.count > 0 && needed(state.level)) {
      state.exp += experienceOf(card.itemId);
      hero.bag.takeFrom(card, 1);
      fillLevels(state, needed);
    }
  }
  positions(hero).levels.set(type, state);
  today(hero).used++;
  hero.refresh();
  tellPositions(hero);
});

boon((hero) => {
  const levels = [...positions(hero).levels];
  // Levels of 10, 8 and 4 make 22, and the suit row is the last one that asks for no more than
  // that.
  const total = levels.reduce((sum, [, { level }]) => sum + level, 0);
  return [
    ...levels.map(([type, { level }]) => withLevel(content.tables.linggenshenghua[type], level)?.attribute),
    lastReached(content.tables.linggensuitDic, ({ allLevel }) => allLevel <= total)?.attribute,
  ];
});

// ---- washing: four lines a position, some of them locked

type Wash = Reply<typeof LinggenxilianModel, 3>;

const LINES = [1, 2, 3, 4];
/** The row of `global` that says what locks add to the price. */
const LOCKS = 42871;
const FINE = 2;

/**
 * For each position the old lines are those in effect, the new ones an offer that waits to be
 * accepted.
 */
const washes = ofHero(() => new Map<number, Wash>());

on(LinggenxilianModel, 4, (hero) => hero.send(LinggenxilianModel, 5, [...washes(hero).values()]));

on(LinggenxilianModel, 1, (hero, { index, mode, locked }) => {
  const before = washes(hero).get(index)?.oldLingGenXiLianBean ?? [];
  const wash = entries(setting(Global.SOUL_WASHING))[mode - 1];
  // One lock takes the first entry. Without locks the index is -1, which finds nothing and adds
  // nothing to the price.
  const locks = entries(setting(LOCKS))[locked.length - 1];
  // An unknown mode has no price and ends here; so does locking all four lines, since nothing
  // would be left to roll.
  if (!itemCount(wash) || locked.length >= LINES.length) return;
  if (!hero.pays([wash, locks].filter(Boolean).join('&'))) return;
  const lines = LINES.map((type) => {
    // A lock holds a line that is in effect. If there is none of that type yet, the line is rolled
    // after all.
    const kept = locked.includes(type) && before.find((line) => line?.type === type);
    if (kept) return kept;
    const choice = inOrder(rowsWith(content.tables.lingGenXiLian2, 'type', type));
    // A fine wash leaves the worst out.
    return { type, cfgId: hero.world.pick(choice.slice(mode === FINE ? 1 : 0)).id };
  });
  // The lines in effect stay, so no refresh is needed; an earlier offer that wasn't accepted is
  // replaced.
  const result = { index, oldLingGenXiLianBean: before, newLingGenXiLianBean: lines };
  washes(hero).set(index, result);
  hero.send(LinggenxilianModel, 3, result);
});

on(LinggenxilianModel, 2, (hero, { index }) => {
  const wash = washes(hero).get(index);
  if (!wash?.newLingGenXiLianBean.length) return;
  // The offer takes effect and is emptied, so accepting a second time finds nothing to do.
  const result = { index, oldLingGenXiLianBean: wash.newLingGenXiLianBean, newLingGenXiLianBean: [] };
  washes(hero).set(index, result);
  hero.refresh();
  hero.send(LinggenxilianModel, 3, result);
});

boon((hero) => {
  const lines = [...washes(hero).values()].flatMap((wash) => wash.oldLingGenXiLianBean);
  const rows = lines.flatMap((line) => content.tables.lingGenXiLian2[line?.cfgId ?? 0] ?? []);
  // The scores of all positions are added up: lines of 30, 45 and 25 make 100, and the last tier
  // asking for 100 or less gives its param on top.
  const score = rows.reduce((sum, { pingfen }) => sum + pingfen, 0);
  const tier = lastReached(content.tables.lingGenPingFen, ({ pingfen }) => pingfen <= score);
  return [...rows.map((row) => row.attribute), tier?.param];
});
