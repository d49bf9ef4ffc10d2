/*
 * Lets a hero dig for things, free after a wait or else for a cost. A dig first finds its way and
 * activity, then settles the price, and only then counts and draws. What is found goes to the hunt
 * warehouse, and he gets the new counts before the list of finds.
 */
import { entries } from '#logic/text/joined';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { countHunts } from '../activities/hunts';
import { draw, state } from '../activities/shapes';
import { store } from '../trade/huntWarehouse';

/** Digs by activity, and when each way to dig was last free. */
const digs = ofHero(() => ({ counts: new Map<number, number>(), free: new Map<number, number>() }));

const tell = state(ActivityModel, 340, 341, (hero, activityId) => ({
  count: digs(hero).counts.get(activityId) ?? 0,
  lastFreeTimeBeanList: (content.tables.wabao[activityId] ?? []).map(({ id }) => ({
    key: id,
    value: digs(hero).free.get(id) ?? 0,
  })),
}));

function isFree(hero: Hero, id: number, wait: number): boolean {
  // A way with no wait is never free. With a wait of 3600 and a last free dig at 1000, the next is
  // free from 4600 on.
  return wait > 0 && hero.world.seconds() - (digs(hero).free.get(id) ?? 0) >= wait;
}

on(ActivityModel, 342, (hero, { configId }) => {
  const all = Object.entries(content.tables.wabao);
  const [key, ways = []] = all.find(([, rows]) => rows.some(({ id }) => id === configId)) ?? [];
  const way = ways.find(({ id }) => id === configId);
  if (!way) return hero.warn('这里没有宝可挖');
  // Only a free dig moves the free time. If he can't pay, he leaves before anything is counted.
  if (isFree(hero, way.id, way.freeTime)) digs(hero).free.set(way.id, hero.world.seconds());
  else if (!hero.pays(way.cost)) return;

  const activityId = Number(key);
  const before = digs(hero).counts.get(activityId) ?? 0;
  const after = before + way.drawCount;
  digs(hero).counts.set(activityId, after);
  countHunts(hero, activityId, way.drawCount);
  // The first way's show is the pool for each way of the activity.
  const pool = entries(ways[0]?.show);
  const found = Array.from({ length: way.drawCount }, () => draw(hero.world, pool) ?? '');
  // Boxes that a number of digs is sure to bring.
  for (const { count, reward } of content.tables.wabaobox[activityId] ?? []) {
    // With a count of 10, going from 8 digs to 12 passes the 10 and brings the box; going from 12
    // to 15 doesn't.
    if (Math.floor(after / count) > Math.floor(before / count)) found.push(reward);
  }
  const itemList = found.flatMap((items) => itemCounts(items));
  store(hero, itemList);
  tell(hero, activityId);
  hero.send(ActivityModel, 343, { activityId, itemList });
});
