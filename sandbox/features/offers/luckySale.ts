/** Numbers that the whole server buys: six of them win when the day's sale is over. */
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach, ofHero } from '../../world/ofHero';
import type { World } from '../../world/World';
import { telling, tellWithGroup } from '../activities/shapes';

const PAGE = 100008;
const SHOP = 72;
/** Milliseconds of the day after which nobody can win any more. */
const EVENING = 20 * 3_600_000;
const WINNERS = ['石敢当', '', '柳如烟', '', '燕小七'];

const own = ofHero((): number[] => []);
const sold = ofEach<World, { next: number }>(() => ({ next: 1001 }));

function drawn(hero: Hero): { num: number; name: string }[] {
  const { world } = hero;
  if (world.timeAt() - world.midnight < EVENING) return [];
  // Whoever has bought one wins something.
  const first = own(hero)[0];
  const others = WINNERS.map((name, i) => ({ num: 2001 + i * 37, name }));
  return [...(first ? [{ num: first, name: hero.name }] : [{ num: 2222, name: '' }]), ...others];
}

const tell = telling(ActivityModel, 207, (hero) => ({ selfNums: own(hero), bigRewardNums: drawn(hero) }));
tellWithGroup(PAGE, tell);
when('bought', (hero, storeId, count) => {
  if (content.tables.store[storeId]?.sellId !== SHOP) return;
  for (let i = 0; i < count; i++) own(hero).push(sold(hero.world).next++);
  tell(hero);
});
