/*
 * Counts the packs a hero gets on two pages and gives prizes when the number reaches set marks.
 * The count is the sum of the pack counts in `packs` and a separate number in `others`, so
 * forgetting packs or resetting `others` lowers the progress towards prizes. Packs come by payment
 * or, if their `buy` is 0, by request; both ways end in `tellPack`.
 */
import type { RowOf } from '#config/tables';
import { restOfTrack } from '#logic/activities/restOfTrack';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { hadMonday } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { Walker } from '../../world/Walker';
import { sendLeftovers } from '../mail';
import { setBought } from './packs';
import { activitiesOf, gives, Offers, sells, telling, tellWithGroup } from './shapes';

/** Pages that sell packs and have prizes for their number, anew each week or day. */
const [WEEKLY, DAILY] = [100, 21000];
const pages = [WEEKLY, DAILY];
/** The prizes: "count#item" each. */
const PRIZES = 42868;
/** Packs that veterans have bought. */
const BEFORE = 15;

type Pack = RowOf<'m_spbox'>[number] & { activityId: number };
interface Prize {
  activityId: number;
  order: number;
  needed: number;
  itemId: number;
}

/**
 * The rows are copied at each call, so packs must be compared by key and not by identity.
 */
const packsOf = (activityId: number): Pack[] =>
  Object.values(content.tables.m_spbox[activityId] ?? {}).map((row) => ({ ...row, activityId }));
/**
 * A `limit` of 0 in the table means that the pack may be had without end.
 */
const packs = new Offers<Pack>(
  ({ activityId, id }) => `${activityId} ${id}`,
  ({ reward, condition, limit }) => ({ reward, condition, limit: limit || Infinity }),
);

/**
 * Purchases that no pack count shows: those veterans start with, and those made by paying for the
 * rest of the way.
 */
const others = ofHero(() => new Map<number, number>());
const otherPacks = (hero: Hero, activityId: number): number =>
  others(hero).get(activityId) ?? past(hero, BEFORE);
const purchases = (hero: Hero, activityId: number): number =>
  packsOf(activityId).reduce((sum, pack) => sum + packs.count(hero, pack), otherPacks(hero, activityId));

/**
 * The setting puts the number first, so the parsed names are swapped: "5#3001" is read as itemId 5
 * and count 3001, and becomes a prize of one item 3001 for 5 packs.
 */
const prizesOf = (activityId: number): Prize[] =>
  itemCounts(setting(PRIZES)).map(({ itemId: needed, count: itemId }, place) => ({
    activityId,
    order: place + 1,
    needed,
    itemId,
  }));
/**
 * Veterans start at 15 packs and have had the prizes below that. One that needs exactly 15 is
 * ready for them, but not yet had.
 */
const prizes = new Offers<Prize>(
  ({ activityId, order }) => `${activityId} ${order}`,
  ({ activityId, itemId, needed }, hero) => ({
    reward: `${itemId}#1`,
    isReached: purchases(hero, activityId) >= needed,
  }),
  ({ needed }) => needed < BEFORE,
);

const tell = telling(ActivityModel, 114, (hero, activityId) => ({
  giftBean: packsOf(activityId).map((pack) => ({ cfgId: pack.id, rewardCount: packs.count(hero, pack) })),
  totalCount: purchases(hero, activityId),
  count: purchases(hero, activityId),
  rewardList: prizes.had(hero, prizesOf(activityId)).map(({ order }) => order),
}));
for (const page of pages) tellWithGroup(page, tell);

/**
 * Packs with a recharge number are also reported under it, so that the shop's own count agrees
 * with this page.
 */
function tellPack(hero: Hero, pack: Pack): void {
  if (pack.recharge) setBought(hero, pack.recharge, packs.count(hero, pack));
  tell(hero, pack.activityId);
}
/** A new week begins the way to the prizes anew; those that were reached come by mail. */
function beginWeek(hero: Hero): void {
  const all = activitiesOf(WEEKLY).flatMap(prizesOf);
  // `collect` has to come before `forget`, and while the purchases still stand, because it works
  // out from them which prizes are reached.
  if (!(hero instanceof Walker)) sendLeftovers(hero, '直购有礼', prizes.collect(hero, all));
  prizes.forget(hero, all);
  // An explicit 0 is stored because a missing entry would give veterans their 15 packs again.
  for (const id of activitiesOf(WEEKLY)) others(hero).set(id, 0);
}
/** The packs that are on sale anew after so many days. */
const packsAnew = ({ world }: Hero, days: number): Pack[] =>
  (hadMonday(world, days) ? pages : [DAILY]).flatMap(activitiesOf).flatMap(packsOf);
when('dawning', (hero, days) => {
  // The week's prizes are settled before the packs are forgotten; the other way round, the
  // purchases would be gone and fewer prizes would be reached.
  if (hadMonday(hero.world, days)) beginWeek(hero);
  packs.forget(hero, packsAnew(hero, days));
});
when('dawned', (hero, days) => {
  for (const pack of packsAnew(hero, days)) tellPack(hero, pack);
});
sells(
  packs,
  () => Object.keys(content.tables.m_spbox).flatMap((activityId) => packsOf(Number(activityId))),
  ({ recharge }) => recharge,
  tellPack,
);
/** Packs without a price are taken by hand. */
gives(
  ActivityModel,
  115,
  packs,
  ({ activityId, configId }) => packsOf(activityId).find(({ id, buy }) => id === configId && buy === 0),
  tellPack,
);
gives(
  ActivityModel,
  170,
  prizes,
  ({ activityId, order }) => prizesOf(activityId).find((prize) => prize.order === order),
  (hero, { activityId }) => tell(hero, activityId),
);

/** Goes the rest of the way to the last prize. */
on(ActivityModel, 167, (hero, { activityId, count }) => {
  const rest = restOfTrack(packsOf(activityId), setting(PRIZES), purchases(hero, activityId));
  // The client's count must equal what is missing now, so a request made from an outdated page is
  // turned down before anything is paid.
  if (!rest || count !== rest.count) return hero.warn('已经到头了');
  if (!hero.pays(rest.price)) return;
  // The rest is added to `others` and not to any pack, so the packs' own limits stay as they were.
  // With 12 purchases and a rest of 8, the total becomes 20.
  others(hero).set(activityId, otherPacks(hero, activityId) + count);
  tell(hero, activityId);
});
