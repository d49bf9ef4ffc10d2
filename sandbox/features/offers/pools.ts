/** Wishes for time online, and the boss feast's pool: pages with one activity each. */
import { numberAt, toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { draw, halfway, state, tellWithGroup } from '../activities/shapes';
import { OPEN_DAYS } from '../role';

const HOUR = 3600;
const WISHES_A_DAY = 45520;
const OF_A_KIND = 2;

/** Everybody has been here for two hours and a half when he comes. */
const online = ofHero(({ world }) => ({
  since: world.clock.now / 1000 - 2.5 * HOUR,
  wishes: [] as number[],
}));
const onlineTime = (hero: Hero): number => Math.floor(hero.world.clock.now / 1000 - online(hero).since);

const tellWishes = state(ActivityModel, 287, 288, (hero) => ({
  onlineTime: onlineTime(hero),
  rewardList: online(hero).wishes,
}));
on(ActivityModel, 289, (hero, { configId }) => {
  const row = content.tables.lfdreamReward[configId];
  const { wishes } = online(hero);
  const earned = Math.min(Math.floor(onlineTime(hero) / HOUR), toNumber(setting(WISHES_A_DAY)));
  const isOpen =
    !!row && numberAt(row.openTime, 0, '|') <= OPEN_DAYS && OPEN_DAYS <= numberAt(row.openTime, 1, '|');
  if (!isOpen) return hero.warn('没有这项奖励');
  if (wishes.length >= earned) return hero.warn('许愿次数不足');
  if (wishes.filter((id) => id === configId).length >= OF_A_KIND) return hero.warn('每种奖励最多许愿两次');
  wishes.push(configId);
  hero.gainAll(row.item);
  tellWishes(hero);
});

const FEAST_PAGE = 12005;
const feast = ofHero(() => ({ jinDuList: [] as number[], rewardList: [] as number[] }));
const filled = (): number => halfway(Object.values(content.tables.lfboss).map(({ sub }) => sub));

const tellFeast = state(ActivityModel, 291, 290, (hero) => ({ kaoShang: filled(), ...feast(hero) }));
tellWithGroup(FEAST_PAGE, tellFeast);
on(ActivityModel, 292, (hero, { configId }) => {
  const { jinDuList, rewardList } = feast(hero);
  const stage = Object.values(content.tables.lfboss).find(({ id }) => !jinDuList.includes(id));
  if (!stage || stage.id !== configId) return hero.warn('抽奖次数已用完');
  const prize = draw(hero.world, Object.values(content.tables.lfbossReward));
  if (filled() < stage.sub || !prize) return hero.warn('进度不足');
  jinDuList.push(stage.id);
  rewardList.push(prize.id);
  hero.gainAll(prize.item);
  tellFeast(hero);
  hero.send(ActivityModel, 298, { cfgId: prize.id });
});
