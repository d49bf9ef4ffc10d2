import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { activityOf, state } from '../activities/shapes';

const PAGE = 470002;
const BOSS = 4;
const POINTS_A_BOSS = 10;
/** What points are exchanged for. */
const COUPON = 54000001;

const farms = ofHero((hero) => ({ configId: 1, point: past(hero, 30), progress: 0, count: 0 }));
const tell = state(ActivityModel, 319, 320, farms);

when('killed', (hero, { row }) => {
  if (row.type !== BOSS) return;
  const farm = farms(hero);
  farm.point += POINTS_A_BOSS;
  farm.progress++;
  const next = content.tables.dajin[content.tables.dajin[farm.configId]?.nextId ?? 0];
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
  if (farm.count >= time) return hero.warn('可兑换次数不足');
  if (farm.point < cost) return hero.warn('打金点不足');
  farm.point -= cost;
  farm.count++;
  hero.gain(COUPON, cost);
  tell(hero, activityId);
});
