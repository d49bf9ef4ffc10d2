/*
 * Holds a hero's level and how far the next one is filled, and lets gifts, packs and a boon depend
 * on it. Rising takes two requests: one moves items from the bag into the filling, the other
 * raises the level once that is full.
 */
import { forEachCareer } from '#config/shapes';
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { FreevipModel } from '#net/models/FreevipModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { gives, Offers, state } from '../activities/shapes';
import { isMember } from './privileges';

type Level = RowOf<'freevip'>;

/** The level that a hero has reached, and how far he has filled the next one. */
const progress = ofHero(() => ({ cfgId: 1, exp: 0 }));
const isReached = (hero: Hero, { id }: Level): boolean => id <= progress(hero).cfgId;

const gifts = new Offers<Level>(
  ({ id }) => id,
  (row, hero) => ({ reward: row.freeGift, isReached: isReached(hero, row) }),
);
const packs = new Offers<Level>(
  ({ id }) => id,
  (row, hero) => ({
    reward: row.payGift,
    price: row.costGift,
    condition: row.buyCondition,
    isReached: isReached(hero, row),
  }),
);

const rows = () => inOrder(content.tables.freevip);
const tell = state(FreevipModel, 1, 2, (hero) => ({
  ...progress(hero),
  freeVipFreeGift: gifts.had(hero, rows()).map(({ id }) => id),
  freeVipPayGift: packs.had(hero, rows()).map(({ id }) => id),
}));

/**
 * Level ids must follow one another without gaps; after the last one this is undefined.
 */
const nextOf = (hero: Hero): Level | undefined => content.tables.freevip[progress(hero).cfgId + 1];

/** Fills the next level with what the hero has for it. */
on(FreevipModel, 3, (hero) => {
  const next = nextOf(hero);
  if (!next) return hero.warn('已满级');
  // Takes no more than is still needed: with 80 of 100 filled and 50 in the bag, 20 go. A full
  // level gives 0 and so the same warning as an empty bag.
  const used = Math.min(hero.bag.count(next.item), next.showNum - progress(hero).exp);
  if (used <= 0) return hero.warn('道具不足');
  hero.bag.take(next.item, used);
  progress(hero).exp += used;
  tell(hero);
});

on(FreevipModel, 4, (hero) => {
  const next = nextOf(hero);
  if (!next || progress(hero).exp < next.showNum) return hero.warn('经验不足');
  // Setting exp to 0 loses nothing, since filling stops at showNum.
  Object.assign(progress(hero), { cfgId: next.id, exp: 0 });
  hero.refresh();
  tell(hero);
});

on(FreevipModel, 5, (hero, { levelId }) => {
  // The gift's own offer looks only at the level, so membership has to be checked here.
  if (!isMember(hero)) return hero.warn('没有会员特权，无法领取');
  if (gifts.take(hero, content.tables.freevip[levelId])) tell(hero);
});
gives(
  FreevipModel,
  6,
  packs,
  ({ levelId }) => content.tables.freevip[levelId],
  (hero) => tell(hero),
);

/** Every level after the first makes the hero a little stronger, as its text says. */
const [LIFE, ATTACK] = [30, 2];
boon((hero) => {
  // At lv 4 there are 3 steps, which give 90, 6 and 6; at lv 1, or without a row, there is no
  // boon.
  const steps = (content.tables.freevip[progress(hero).cfgId]?.lv ?? 1) - 1;
  return steps > 0 ? [forEachCareer(`1#${LIFE * steps}|4#${ATTACK * steps}|5#${ATTACK * steps}`)] : [];
});
