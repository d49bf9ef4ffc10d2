/*
 * Three separate ways for a hero to gain standing: a medal, a prestige rank with daily pay, and a
 * codex of monster cards. Each sets up a Ladder over content tables, and its message handler
 * reports the new state once a climb succeeds. Prestige also remembers which ranks were paid
 * today, and claiming and climbing share one payment function. The codex adds a bonus for the
 * total card level of a land, and an extra chance that a monster leaves its card.
 */
import { itemCount } from '#logic/text/items';
import { MapModel } from '#net/models/MapModel';
import { MonstercardModel } from '#net/models/MonstercardModel';
import { WeiwangModel } from '#net/models/WeiwangModel';
import { XunzhangModel } from '#net/models/XunzhangModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { ofDay } from '../../world/days';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';
import { sendLeftovers } from '../mail';
import { boxOf, leavesMore } from '../../world/loot';
import type { Monster } from '../../world/Monster';

// ---- the battlefield medal

const MEDAL = 0;
const medals = new Ladder({
  rows: () => Object.values(content.tables.xiuluoxunzhang),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});

const tellMedal = (hero: Hero): void => hero.send(XunzhangModel, 2, medals.rowOf(hero, MEDAL)?.id ?? 0);
on(XunzhangModel, 1, tellMedal);
on(XunzhangModel, 3, (hero) => {
  if (medals.climb(hero, MEDAL)) tellMedal(hero);
});

// ---- prestige: a rank that all see, and its pay once a day

const RANK = 0;
const ranks = new Ladder({
  rows: () => Object.values(content.tables.weiWangRank).slice(1),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
  fromBelow: true,
});
/**
 * The added 1 makes up for the row that slice(1) drops: place 0 is rank 1, and rank 0 stands for a
 * place of -1.
 */
const rankOf = (hero: Hero): number => ranks.placeOf(hero, RANK) + 1;
/** The first rank is that of everybody in a camp. */
const hasRank = (hero: Hero): boolean => rankOf(hero) > 0 || !!hero.guild?.camp;
/** The ranks whose pay a hero has had today. */
const paid = ofDay(() => ({ ranks: new Set<number>() }), {
  end(hero, { ranks }) {
    // Only the rank held at this moment is looked at, because a climb has already settled the
    // ranks below.
    const rank = rankOf(hero);
    const left = content.tables.weiWangRank[rank]?.reward ?? '';
    if (hasRank(hero) && !ranks.has(rank)) sendLeftovers(hero, '境界俸禄', left);
  },
  tell: (hero) => tellRank(hero),
});

/**
 * Pay is tracked by rank, so one day can pay several: a hero who climbs from 2 to 3 unpaid gets
 * the pay of 2 at once and can still claim that of 3. A second claim for the same rank does
 * nothing.
 */
function pay(hero: Hero, rank: number): void {
  if (!hasRank(hero) || paid(hero).ranks.has(rank)) return;
  paid(hero).ranks.add(rank);
  hero.gainAll(content.tables.weiWangRank[rank]?.reward ?? '');
}

/**
 * Here isRequired is true once today's pay for the current rank has been taken.
 */
const tellRank = (hero: Hero, isLevelUp = false): void =>
  hero.send(WeiwangModel, 2, {
    level: rankOf(hero),
    isRequired: paid(hero).ranks.has(rankOf(hero)),
    isLevelUp,
  });
on(WeiwangModel, 1, (hero) => tellRank(hero));

/** Whoever climbs takes the pay of the rank that he leaves along. */
on(WeiwangModel, 3, (hero) => {
  // Must be read before the climb, which changes what rankOf returns.
  const before = rankOf(hero);
  if (!ranks.climb(hero, RANK)) return;
  pay(hero, before);
  hero.marks.weiWangLevel = rankOf(hero);
  hero.place?.tell(hero, MapModel, 82, { lid: hero.lid, weiWangLevel: rankOf(hero) });
  tellRank(hero, true);
});

on(WeiwangModel, 4, (hero) => {
  pay(hero, rankOf(hero));
  tellRank(hero);
});

// ---- the codex of monster cards

const cardRows = (order: number) => {
  // The first land that has this order wins, so an order must not occur in two lands.
  const land = Object.values(content.tables.tulu).find((cards) => cards[order]);
  return Object.values(land?.[order] ?? {});
};
const cards = new Ladder({
  rows: cardRows,
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attr,
  fromBelow: true,
});

const tellCards = (hero: Hero): void =>
  hero.send(MonstercardModel, 4, {
    unlockedHandbookCids: [],
    requiredRewardCids: [],
    monsterCardProgress: cards.reached(hero).map(([key, { level }]) => ({ key, value: level })),
  });
on(MonstercardModel, 1, tellCards);

/** The request names the row that the step reaches. */
on(MonstercardModel, 2, (hero, { cardId }) => {
  const rows = Object.values(content.tables.tulu).flatMap((land) => Object.values(land));
  const row = rows.flatMap((levels) => Object.values(levels)).find(({ id }) => id === cardId);
  // The climb below is given only the order, so this check ties it to the requested card: from
  // level 2 only the row of level 3 passes, and with nothing reached only level 1.
  if (!row || row.level !== (cards.rowOf(hero, row.order)?.level ?? 0) + 1) return;
  if (cards.climb(hero, row.order)) tellCards(hero);
});

/** The cards of a land together reach stages. */
boon((hero) =>
  Object.entries(content.tables.tuluReward).map(([land, stages]) => {
    const own = cards.reached(hero).filter(([, row]) => row.land === Number(land));
    // Levels 3 and 2 make 5; with stages at 3, 5 and 8 the second one counts, alone. This relies
    // on stages being sorted by needLevel.
    const total = own.reduce((sum, [, { level }]) => sum + level, 0);
    return stages.findLast(({ needLevel }) => needLevel <= total)?.attrShow;
  }),
);

/** How often monsters leave their own card, besides those whose boxes hold it. */
const Luck = { MONSTER: 0.03, BOSS: 0.4 } as const;
const cardFor = ({ monsterId }: Monster): number => {
  const rows = Object.values(content.tables.tulu).flatMap((land) => Object.values(land));
  // A monster's card is found by the picture on its first level, and the item is the one which
  // that level costs. No match ends in 0, which rules out a drop.
  const card = rows.find((levels) => Number(levels[1]?.pic) === monsterId);
  return itemCount(card?.[1]?.cost)?.itemId ?? 0;
};
leavesMore(({ world }, monster) => {
  const card = cardFor(monster);
  const isSure = boxOf(monster).some(([itemId]) => itemId === card);
  return card && !isSure && world.chance(monster.isBoss ? Luck.BOSS : Luck.MONSTER) ? [[card, 1]] : [];
});
