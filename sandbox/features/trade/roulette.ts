/*
 * Turns money paid into spins of a wheel, counted in rounds. Each spin draws from the activity's
 * table and hands what it won to the warehouse, while the number of spins made unlocks fixed
 * rewards, claimed one by one. Entering, paying, spinning, claiming and a new day send the state
 * again.
 */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { toNumber } from '#logic/text/joined';
import { MingyunzhilunModel } from '#net/models/MingyunzhilunModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activityOf, draw, Offers } from '../activities/shapes';
import { sendLeftovers } from '../mail';
import { paid } from '../orders';
import { store } from './huntWarehouse';

const PAGE = 20005;
/** Yuan that earn a spin, and the spins of a round. */
const Setting = { YUAN: 43165, ROUND: 43166 } as const;
const roundOf = (): number => toNumber(setting(Setting.ROUND));

/** Spins of this round, and of those before it. */
const spins = ofHero(() => ({ used: 0, before: 0 }));
/**
 * Spins of earlier rounds come off before the cap, so payment beyond one round carries over: with
 * 10 spins a round, pay for 25 and 10 already behind, min(10, 25 - 10) gives 10, and the round
 * after gets 5.
 */
const earned = (hero: Hero): number =>
  Math.min(roundOf(), Math.floor(paid(hero).yuan / toNumber(setting(Setting.YUAN))) - spins(hero).before);

const sureRows = () => inOrder(content.tables.zhuanpanbaodi[activityOf(PAGE)]);
const sure = new Offers<RowOf<'zhuanpanbaodi'>[number]>(
  ({ id }) => id,
  ({ times, item }, hero) => ({ reward: item, isReached: spins(hero).used >= times }),
);

/** The day after all spins of a round were made the next one begins. What was sure in it and not taken comes by mail. */
when('dawned', (hero) => {
  const { used, before } = spins(hero);
  if (used >= roundOf()) {
    // Collecting must precede the reset, since what is reached depends on the spins used;
    // forgetting then lets the same rows be earned again.
    sendLeftovers(hero, '命运之轮', sure.collect(hero, sureRows()));
    sure.forget(hero, sureRows());
    Object.assign(spins(hero), { used: 0, before: before + used });
  }
  tell(hero);
});

function tell(hero: Hero): void {
  hero.send(MingyunzhilunModel, 1, {
    totalCount: earned(hero),
    usedCount: spins(hero).used,
    rewardList: sure.had(hero, sureRows()).map(({ id }) => id),
  });
}
when('entered', tell);
when('paid', tell);

on(MingyunzhilunModel, 2, (hero, { activityId, spins: wanted }) => {
  const prizes = inOrder(content.tables.fuliwheel[activityId]);
  const isOffered = activityId === activityOf(PAGE) && (wanted === 1 || wanted === 10);
  // Spins are all or none: with 7 left, a request for 10 is refused.
  if (!isOffered || earned(hero) - spins(hero).used < wanted) return hero.warn('抽奖次数不足');
  spins(hero).used += wanted;
  const won = Array.from({ length: wanted }, () => itemCounts(draw(hero.world, prizes)?.item)).flat();
  store(hero, won);
  hero.send(MingyunzhilunModel, 3, won);
  tell(hero);
});

on(MingyunzhilunModel, 4, (hero, { rewardId }) => {
  const row = sureRows().find(({ id }) => id === rewardId);
  if (sure.take(hero, row)) tell(hero);
});
