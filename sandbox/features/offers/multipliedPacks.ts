/*
 * Sells packs whose contents are multiplied by a random rate, and gives prizes for the number of
 * packs bought. Each sale raises a count per hero that the prizes are measured against, while the
 * limit on each pack is counted by the day. The client hears the new state first and then the
 * rate.
 */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activityOf, gives, Offers, sells, state, tellWithGroup } from '../activities/shapes';

const PAGE = 480001;
/** A wheel says how many packs one becomes. */
const MOST = 10;
/**
 * Unlike the daily counts of the packs, nothing here sets this back, so prizes can be reached over
 * several days.
 */
const spins = ofHero(() => ({ count: 0 }));
const prizeRows = () => inOrder(content.tables.baojihaoli_count).flat();
const prizes = new Offers<RowOf<'baojihaoli_count'>[number]>(
  ({ id }) => id,
  ({ reward, count }, hero) => ({ reward, isReached: count <= spins(hero).count }),
).kept('暴击好礼', prizeRows, () => activityOf(PAGE));
const packs = new Offers<RowOf<'baojihaoli'>>(
  ({ id }) => id,
  ({ buyLimit }) => ({ reward: '', limit: buyLimit }),
).daily();
const tellSpins = state(ActivityModel, 322, 323, (hero) => ({
  ...spins(hero),
  dailyCount: inOrder(content.tables.baojihaoli).reduce((sum, pack) => sum + packs.count(hero, pack), 0),
  rewardList: prizes.had(hero, prizeRows()).map(({ id }) => id),
}));
const tellPage = (hero: Hero): void => tellSpins(hero, activityOf(PAGE));
tellWithGroup(PAGE, tellSpins);
gives(ActivityModel, 324, prizes, ({ configId }) => prizeRows().find(({ id }) => id === configId), tellPage);

sells(
  packs,
  () => inOrder(content.tables.baojihaoli),
  ({ rechargeId }) => rechargeId,
  (hero, { showReward }) => {
    // One rate holds for the whole pack: at 3, an entry of 2 pieces gives 6 and one of 5 gives 15.
    const rate = hero.world.whole(1, MOST);
    for (const { itemId, count } of itemCounts(showReward)) hero.gain(itemId, count * rate);
    // The count rises before the page is told, since the page sends it.
    spins(hero).count++;
    tellPage(hero);
    hero.send(ActivityModel, 325, { rate });
  },
);
