import { IdleRule } from '#logic/globals';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { fields, numbers, toNumber } from '#logic/text/joined';
import { GuajiModel } from '#net/models/GuajiModel';
import { GuajisystemModel } from '#net/models/GuajisystemModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { DAY } from '../../world/days';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { sellsForGood } from '../activities/shapes';
import { raiseTitles } from '../growth/looks';
import { beginNewLife } from '../growth/rebirth';
import { isOn } from '../settings';

const MINUTE = 60;
const MONTH = 30 * DAY;

// ---- points for being there

const points = ofHero((hero) => ({ count: 50, since: hero.world.seconds(), cardUntil: 0, isAway: false }));
const hasCard = (hero: Hero): boolean => points(hero).cardUntil > hero.world.seconds();

/** Adds points as far as there is room for them. What a card has brought stays when it ends. */
function add(hero: Hero, more: number, withCard = hasCard(hero)): void {
  const held = points(hero);
  const cap = toNumber(setting(withCard ? IdleRule.CARD_CAP : IdleRule.CAP));
  held.count = Math.max(held.count, Math.min(cap, held.count + more));
}

function collectUntil(hero: Hero, second: number, withCard: boolean): void {
  const held = points(hero);
  const [online, away] = fields(setting(withCard ? IdleRule.CARD_RATES : IdleRule.RATES), '&');
  const [interval = 60, each = 0] = numbers(held.isAway ? away : online);
  const times = Math.max(0, Math.floor((second - held.since) / interval));
  add(hero, times * each, withCard);
  held.since += times * interval;
}

/** Brings the points up to now. What has begun of a further interval goes on. */
function collect(hero: Hero): void {
  const now = hero.world.seconds();
  const { cardUntil } = points(hero);
  collectUntil(hero, Math.min(now, cardUntil), true);
  if (cardUntil <= now) collectUntil(hero, now, false);
}

/** From now on they grow at another rate. */
function turn(hero: Hero, isAway: boolean): void {
  collect(hero);
  points(hero).isAway = isAway;
}
when('lost', (hero) => turn(hero, true));
when('entered', (hero) => turn(hero, false));

function tellPoints(hero: Hero): void {
  collect(hero);
  const { count, since, cardUntil } = points(hero);
  hero.send(GuajiModel, 3, {
    onlineGuaJiStartTime: since,
    activePoint: count,
    privilegeEndTime: cardUntil,
  });
}
on(GuajiModel, 1, tellPoints);

/** Points for what a hero has done. */
export function givePoints(hero: Hero, more: number): void {
  collect(hero);
  add(hero, more);
  tellPoints(hero);
  hero.inform(`活跃点 +${more}`);
}

/** The rewards of both tiers, each by the last row that the hero has reached. */
on(GuajiModel, 2, (hero) => {
  collect(hero);
  const price = toNumber(setting(IdleRule.PRICE));
  if (points(hero).count < price) return hero.warn('您的活跃点不足，无法领取');
  points(hero).count -= price;
  const tier = (card: number) =>
    inOrder(content.tables.guajiReward).findLast(
      ({ yueka, condition }) => yueka === card && !missing(hero, condition),
    );
  const tiers = [tier(0), hasCard(hero) ? tier(1) : undefined];
  const rewards = tiers.flatMap((row) => itemCounts(row?.rewardShow));
  for (const { itemId, count } of rewards) hero.gain(itemId, count);
  hero.send(GuajiModel, 4, rewards);
  tellPoints(hero);
});

// ---- what a hero does while his player is away

const OFFLINE = 43174;
const MOST_MINUTES = 24 * 60;
/** Who has just paid finds some hours there already. */
const BEGINNING = 150;
const DOUBLE = '2#20';
const COINS_A_MINUTE = 12;
/** For every level of the hero: a night is worth about one more. */
const EXPERIENCE_A_MINUTE = 3;
const Lang = { FIGHTS: 2780, TASKS: 2781 } as const;

type Log = { type: number; logTime: number; logLangId: number; logParams: string[] };
const offline = ofHero(() => ({ isOpen: false, since: 0, minutes: 0, taskMinutes: 0, logs: [] as Log[] }));

/** Experience and coins for every minute, more for every ten and every hour; for tasks a purse for every hour. */
function gains({ level }: Hero, minutes: number, times = 1): string {
  const [tens, hours] = [Math.ceil(minutes / 10), Math.ceil(minutes / 60)];
  const experience = minutes * level * EXPERIENCE_A_MINUTE;
  const counts = { 3: experience, 499: minutes * COINS_A_MINUTE, 41: tens, 103: tens, 301: hours };
  if (minutes < 1) return '';
  return Object.entries(counts)
    .map(([itemId, count]) => `${itemId}#${count * times}`)
    .join('&');
}
const taskGains = (minutes: number): string => (minutes < 60 ? '' : `302#${Math.floor(minutes / 60)}`);

function tellOffline(hero: Hero): void {
  const { isOpen, minutes, taskMinutes, logs } = offline(hero);
  hero.send(GuajisystemModel, 2, {
    activited: Number(isOpen),
    offLineTime: minutes,
    rewardList: itemCounts(gains(hero, minutes)),
    taskRewards: itemCounts(taskGains(taskMinutes)),
    logs,
    rewardMultiple: 1,
  });
}
on(GuajisystemModel, 1, tellOffline);

function passes(hero: Hero, minutes: number): void {
  const away = offline(hero);
  away.minutes = Math.min(MOST_MINUTES, away.minutes + minutes);
  away.taskMinutes = Math.min(MOST_MINUTES, away.taskMinutes + minutes);
}

when('paid', (hero, rechargeId) => {
  if (rechargeId === toNumber(setting(IdleRule.CARD))) {
    points(hero).cardUntil = Math.max(hero.world.seconds(), points(hero).cardUntil) + MONTH;
    tellPoints(hero);
  }
  if (rechargeId !== toNumber(setting(OFFLINE)) || offline(hero).isOpen) return;
  offline(hero).isOpen = true;
  passes(hero, BEGINNING);
  tellOffline(hero);
});
sellsForGood((hero, rechargeId) =>
  rechargeId === toNumber(setting(OFFLINE)) ? offline(hero).isOpen : undefined,
);

/** What the player has ticked, to be done while he is away. */
const Tick = { REBIRTH: 3020, TITLES: 3021, TIPS: 3022 } as const;

when('lost', (hero) => void (offline(hero).since = hero.world.seconds()));
when('entered', (hero) => {
  const away = offline(hero);
  const minutes = away.since ? Math.floor((hero.world.seconds() - away.since) / MINUTE) : 0;
  away.since = 0;
  if (!away.isOpen || minutes < 1) return;
  passes(hero, minutes);
  if (isOn(hero, Tick.REBIRTH)) beginNewLife(hero);
  if (isOn(hero, Tick.TITLES)) raiseTitles(hero);
  if (isOn(hero, Tick.TIPS)) hero.inform(`你离开了${minutes}分钟，挂机的收获在好友窗口的挂机页里等你`);
  tellOffline(hero);
});

function log(hero: Hero, type: number, logLangId: number, gained: string): void {
  offline(hero).logs.unshift({ type, logTime: hero.world.seconds(), logLangId, logParams: [gained] });
}

on(GuajisystemModel, 3, (hero, { double }) => {
  const away = offline(hero);
  const gained = gains(hero, away.minutes, double ? 2 : 1);
  if (!away.isOpen || !gained) return hero.warn('没有可以领取的奖励');
  if (double && !hero.pays(DOUBLE)) return;
  away.minutes = 0;
  hero.gainAll(gained);
  log(hero, 1, Lang.FIGHTS, gained);
  hero.send(GuajisystemModel, 4, itemCounts(gained));
  tellOffline(hero);
});

/** The page asks for these whenever it closes, whether there are any or not. */
on(GuajisystemModel, 5, (hero) => {
  const away = offline(hero);
  const gained = taskGains(away.taskMinutes);
  if (!away.isOpen || !gained) return;
  away.taskMinutes = 0;
  hero.gainAll(gained);
  log(hero, 2, Lang.TASKS, gained);
  tellOffline(hero);
});
