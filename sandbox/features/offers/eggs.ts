import { entries, numbers } from '#logic/text/joined';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { draw, state } from '../activities/shapes';
import { paid } from '../orders';

/** What the eggs held that a hero has smashed, by activity and place. */
const smashed = ofHero(() => new Map<number, Map<number, string>>());
const smashedIn = (hero: Hero, activityId: number) =>
  smashed(hero).get(activityId) ?? new Map<number, string>();

/** Each amount that an activity names earns a hammer. */
const hammers = (hero: Hero, activityId: number): number =>
  numbers(content.tables.activitys[activityId]?.param).filter((yuan) => yuan <= paid(hero).yuan).length -
  smashedIn(hero, activityId).size;

const tell = state(ActivityModel, 245, 247, (hero, activityId) => ({
  rechargeCount: paid(hero).yuan,
  count: hammers(hero, activityId),
  zaJinDanRewardBean: [...smashedIn(hero, activityId)].map(([index, prize]) => ({
    index,
    reward: itemCounts(prize).map(({ itemId, count }) => ({ itemId, itemCount: count })),
  })),
}));

when('paid', (hero) => {
  for (const id of Object.keys(content.tables.zajindan)) tell(hero, Number(id));
});

on(ActivityModel, 246, (hero, { activityId, index }) => {
  const eggs = content.tables.zajindan[activityId] ?? [];
  const known = smashedIn(hero, activityId);
  if (index >= eggs.length || known.has(index)) return hero.warn('这个蛋已经碎了');
  if (hammers(hero, activityId) <= 0) return hero.warn('金锤不足！');
  const found = [...known.values()];
  const prize = draw(
    hero.world,
    entries(eggs[0]?.rewardShow).filter((one) => !found.includes(one)),
  );
  if (!prize) return;
  smashed(hero).set(activityId, known.set(index, prize));
  hero.gainAll(prize);
  tell(hero, activityId);
});
