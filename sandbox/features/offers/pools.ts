/** Wishes for time online, and the boss feast's pool: pages with one activity each. */
import { Drawn } from '#data/bag/drawn';
import type { RowOf } from '#config/tables';
import { Global } from '#logic/globals';
import { inOrder } from '#logic/rows';
import { numberAt, toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { bossesKilled } from '../../world/deeds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { afterOnline, onlineToday } from '../../world/online';
import { past } from '../../world/past';
import { Walker } from '../../world/Walker';
import { isInSight } from '../activities/running';
import { ofRound } from '../activities/times';
import { activityOf, draw, halfway, state, tellWithGroup } from '../activities/shapes';
import { sendLeftovers } from '../mail';
import { openDay, WEEK } from '../../world/days';
import { dayOfLife } from '../role';

type Wish = RowOf<'lfdreamReward'>;
const HOUR = 3600;
/**
 * The handler for wishes keeps to this limit, and the mail at dawn relies on it: a third wish of a
 * kind would ask for an array of negative length, which throws.
 */
const OF_A_KIND = 2;
const WISHES = 12006;

/** The wishes of a day. Veterans have been here for two hours and a half when they come. */
const wished = ofHero((hero) => ({ before: past(hero, 2.5 * HOUR), wishes: [] as number[] }));
/**
 * In seconds, with the head start included.
 */
const onlineTime = (hero: Hero): number => wished(hero).before + onlineToday(hero);
/**
 * One wish for each full hour, up to the day's limit: 9000 seconds give two.
 */
const earnedBy = (hero: Hero): number =>
  Math.min(Math.floor(onlineTime(hero) / HOUR), toNumber(setting(Global.WISHES_A_DAY)));

const tellWishes = state(ActivityModel, 287, 288, (hero) => ({
  onlineTime: onlineTime(hero),
  rewardList: wished(hero).wishes,
}));
/**
 * openTime holds the first and the last day as "first|last", and both days count.
 */
const isOpen = (hero: Hero, { openTime }: Wish): boolean => {
  const today = openDay(hero.world);
  return numberAt(openTime, 0, '|') <= today && today <= numberAt(openTime, 1, '|');
};
/** Wishes that nobody made are for the first things on the list. */
when('dawning', (hero) => {
  if (hero instanceof Walker || !isInSight(hero, activityOf(WISHES))) return;
  const { wishes } = wished(hero);
  // Each open row is repeated for the wishes still free on it, and the list is cut to the wishes
  // not made. With three earned and one made for the first row, the mail brings the first item
  // once and the second once.
  const left = inOrder(content.tables.lfdreamReward)
    .filter((row) => isOpen(hero, row))
    .flatMap(({ id, item }) =>
      Array<string>(OF_A_KIND - wishes.filter((one) => one === id).length).fill(item),
    )
    .slice(0, earnedBy(hero) - wishes.length);
  sendLeftovers(hero, '活动', left.join('&'));
});
// The mail above needs the old wishes, so they are cleared only here. The head start goes as well
// and counts on the first day alone.
when('dawned', (hero) => {
  Object.assign(wished(hero), { before: 0, wishes: [] });
  tellWishes(hero);
});
const HOURS = Array.from({ length: 24 }, (_, i) => (i + 1) * HOUR);
afterOnline(HOURS, (hero) => tellWishes(hero));
// Nothing is stored until all three checks have passed, so a refused wish costs nothing.
on(ActivityModel, 289, (hero, { configId }) => {
  const row = content.tables.lfdreamReward[configId];
  const { wishes } = wished(hero);
  if (!row || !isOpen(hero, row)) return hero.warn('没有这项奖励');
  if (wishes.length >= earnedBy(hero)) return hero.warn('许愿次数不足');
  if (wishes.filter((id) => id === configId).length >= OF_A_KIND) return hero.warn('每种奖励最多许愿两次');
  wishes.push(configId);
  hero.gainAll(row.item);
  tellWishes(hero);
});

const FEAST_PAGE = 12005;
/** What each boss that a hero brings down puts into his pool. Veterans have half of it when they come. */
const A_BOSS = 50;
const stages = (): RowOf<'lfboss'>[] => inOrder(content.tables.lfboss);
interface Feast {
  before: number;
  jinDuList: number[];
  rewardList: number[];
}
/**
 * `before` is subtracted from all that the hero's kills are worth, which leaves the kills of this
 * round and the head start. With 10 bosses killed and a head start of 300 it is 200, so two more
 * kills fill the pool to 400.
 */
const feast: (hero: Hero) => Feast = ofRound(
  (hero) => ({
    before:
      bossesKilled(hero) * A_BOSS -
      (dayOfLife(hero) > WEEK
        ? 0
        : halfway(
            hero,
            stages().map(({ sub }) => sub),
          )),
    jinDuList: [],
    rewardList: [],
  }),
  {
    // Draws one prize for each stage that was filled but not drawn. canDraw reads the feast, so
    // this must run while the ended round is still in place.
    end(hero) {
      const left = stages().filter((stage) => canDraw(hero, stage));
      const prizes = left.flatMap(() => draw(hero.world, Object.values(content.tables.lfbossReward)) ?? []);
      sendLeftovers(hero, '首领盛宴', prizes.map(({ item }) => item).join('&'));
    },
    // The arrow puts off the lookup: tellFeast is declared further down and can't be read yet when
    // this object is built.
    tell: (hero) => tellFeast(hero),
  },
);
const filled = (hero: Hero): number => bossesKilled(hero) * A_BOSS - feast(hero).before;
const canDraw = (hero: Hero, { id, sub }: RowOf<'lfboss'>): boolean =>
  sub <= filled(hero) && !feast(hero).jinDuList.includes(id);

const tellFeast = state(ActivityModel, 291, 290, (hero) => {
  const { jinDuList, rewardList } = feast(hero);
  return { kaoShang: filled(hero), jinDuList, rewardList };
});
tellWithGroup(FEAST_PAGE, tellFeast);
when('killed', (hero, { isBoss }) => {
  if (isBoss) tellFeast(hero);
});
// Stages are drawn strictly in order: only the first one not yet drawn is accepted, even if the
// pool already reaches further. The prize is picked before the last check, but nothing is recorded
// or given if that check fails.
on(ActivityModel, 292, (hero, { configId }) => {
  const { jinDuList, rewardList } = feast(hero);
  const stage = stages().find(({ id }) => !jinDuList.includes(id));
  if (!stage || stage.id !== configId) return hero.warn('抽奖次数已用完');
  const prize = draw(hero.world, Object.values(content.tables.lfbossReward));
  if (filled(hero) < stage.sub || !prize) return hero.warn('进度不足');
  jinDuList.push(stage.id);
  rewardList.push(prize.id);
  hero.gainAll(prize.item);
  hero.bag.action = Drawn.WHEEL;
  tellFeast(hero);
  hero.send(ActivityModel, 298, { cfgId: prize.id });
});
