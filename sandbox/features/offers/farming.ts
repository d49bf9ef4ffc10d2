/*
 * Turns boss kills into points that a hero exchanges for coupons. A kill raises both his points
 * and a progress that leads him along the chain of rows in `dajin`, and the row he stands on sets
 * the price and the number of exchanges. Kills, dawn and the exchange request change the same
 * record per hero, then tell the client.
 */
import { entries, fields } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { activityOf, state } from '../activities/shapes';
import { rebirths } from '../growth/rebirth';

const PAGE = 470002;
const POINTS_A_BOSS = 10;
/** What points are exchanged for. */
const COUPON = 54000001;

const farms = ofHero((hero) => ({ configId: 1, point: past(hero, 30), progress: 0, count: 0 }));
const tell = state(ActivityModel, 319, 320, farms);

/** Which bosses count, by the rebirths up to which they do: the one that is named, and stronger ones. */
const BOSSES = 46072;
/**
 * The first bound that isn't below the hero's rebirths wins, so the entries must stand in rising
 * order. Without a matching monster the level falls to 0.
 */
function leastFor(hero: Hero): number {
  const bosses = entries(setting(BOSSES)).map((entry) => fields(entry));
  const name = bosses.find(([bound]) => rebirths(hero) <= Number(bound))?.[1];
  return Object.values(content.tables.monster).find((row) => row.name === name)?.showLevel ?? 0;
}

when('killed', (hero, { row, isBoss }) => {
  if (!isBoss || row.showLevel < leastFor(hero)) return;
  const farm = farms(hero);
  farm.point += POINTS_A_BOSS;
  farm.progress++;
  const next = content.tables.dajin[content.tables.dajin[farm.configId]?.nextId ?? 0];
  // Progress starts again at 0 and carries nothing over; on the last row it just keeps growing.
  if (next && farm.progress >= next.num) Object.assign(farm, { configId: next.id, progress: 0 });
  tell(hero, activityOf(PAGE));
});

when('dawned', (hero) => {
  farms(hero).count = 0;
  tell(hero, activityOf(PAGE));
});

on(ActivityModel, 321, (hero, { activityId }) => {
  const farm = farms(hero);
  const { time = 0, cost = 0 } = content.tables.dajin[farm.configId] ?? {};
  // An unknown row leaves `time` at 0, so the request is refused here before its cost of 0 could
  // matter.
  if (farm.count >= time) return hero.warn('可兑换次数不足');
  if (farm.point < cost) return hero.warn('打金点不足');
  farm.point -= cost;
  farm.count++;
  hero.gain(COUPON, cost);
  tell(hero, activityId);
});
