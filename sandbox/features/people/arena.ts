/** The arena between servers: points, ranks, tries and the chests of the day. */
import { entries, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { paidTries } from '../../world/paidTries';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { sendLeftovers, sendMail } from '../mail';
import { paysPlaces } from '../podium';
import { Offers } from '../activities/shapes';

/** The row of `duplicate` of its fights: free tries a day, and those that can be bought. */
export const ARENA = 121352;
/** Rows of `global`: the chests with the fights that they ask for, and the prices of tries. */
const CHESTS = 43150;
const PRICES = 46083;
const MONEY = 2;
/** What fights bring: as many coins of the arena as points, and those of the battlefields, with the leave to spend them. */
const Coin = { ARENA: 90, FAME: 42, QUOTA: 43 } as const;
const FAME_A_VICTORY = 10;
const PLACES = 100;
/** How fights end, as reports tell it. */
export const Outcome = { WON: 1, LOST: 2, DRAWN: 3, FLED: 4 } as const;
const points: Readonly<Record<number, number>> = {
  [Outcome.WON]: 20,
  [Outcome.LOST]: 5,
  [Outcome.DRAWN]: 5,
  [Outcome.FLED]: 0,
};

type Report = NonNullable<Reply<typeof GamepvpModel, 42>[number]>;

/** What a hero has done in the arena. Those who play by themselves are old hands. */
const records = ofHero((hero) => {
  const before = hero instanceof Walker ? hero.level : 0;
  return {
    isMatching: false,
    score: before * 20,
    fights: before * 2,
    wins: before,
    /** The highest rank whose reward he has had. */
    paid: 0,
    today: { fights: 0, wins: 0, bought: 0 },
    reports: [] as Report[],
  };
});

export const recordOf = (hero: Hero) => records(hero);

/** The rank and star that points reach. */
function stepOf(score: number): { dan: number; stars: number } {
  const steps = Object.entries(content.tables.xiuluoduanwei).flatMap(([dan, stars]) =>
    Object.entries(stars).map(([star, row]) => ({ dan: Number(dan), stars: Number(star), score: row.score })),
  );
  return steps.findLast((step) => step.score <= score) ?? { dan: 1, stars: 1 };
}

const ranking = (world: World): Hero[] =>
  [...world.heroes]
    .filter((hero) => records(hero).score > 0)
    .sort((a, b) => records(b).score - records(a).score);

paysPlaces((world) => [
  {
    title: '乱斗排行',
    ranked: ranking(world),
    prizeOf(place, hero) {
      const { item = '', items = '', conditions = '' } = content.tables.pvpladderRankReward[place] ?? {};
      return [item, missing(hero, conditions) ? '' : items].filter(Boolean).join('&');
    },
  },
]);

const rankOf = (hero: Hero): number => ranking(hero.world).indexOf(hero) + 1;

export function card(hero: Hero, camp = 1) {
  const { score, fights, wins } = records(hero);
  const { dan, stars } = stepOf(score);
  return {
    playerId: hero.lid,
    roleName: hero.name,
    job: hero.career,
    sex: hero.sex,
    camp,
    dan,
    stars,
    winCount: wins,
    totalCount: fights,
    score,
    leijiScore: score,
    rank: rankOf(hero),
  };
}

const limits = () => numbers(content.tables.duplicate[ARENA]?.limitTimes);

const paid = paidTries();
export function triesOf(hero: Hero): number {
  const { fights, bought } = records(hero).today;
  return (limits()[0] ?? 0) + bought + paid.of(hero) - fights;
}

interface Chest {
  place: number;
  needed: number;
  box: number;
}

const chests = (): Chest[] =>
  entries(setting(CHESTS), '|').map((entry, i) => {
    const [needed = 0, box = 0] = numbers(entry);
    return { place: i + 1, needed, box };
  });

const chestRewards = new Offers<Chest>(
  ({ place }) => place,
  ({ needed, box }, hero) => ({ reward: `${box}#1`, isReached: records(hero).today.fights >= needed }),
);

when('dawned', (hero) => {
  const open = chests().filter(
    (chest) => records(hero).today.fights >= chest.needed && !chestRewards.count(hero, chest),
  );
  sendLeftovers(hero, '乱斗', open.map(({ box }) => `${box}#1`).join('&'));
  chestRewards.forget(hero, chests());
  paid.endDay(hero, { bought: records(hero).today.bought, left: triesOf(hero) });
  records(hero).today = { fights: 0, wins: 0, bought: 0 };
  tellCounts(hero);
});

export function tellCounts(hero: Hero): void {
  const { isMatching, today } = records(hero);
  hero.send(GamepvpModel, 18, {
    leftBuyCount: (limits()[1] ?? 0) - today.bought,
    leftCount: triesOf(hero),
    matchState: Number(isMatching),
    playerBean: card(hero),
    recoverTime: 0,
    recHis: chestRewards.had(hero, chests()).map(({ place }) => place),
    todayWinCount: today.wins,
    todayCount: today.fights,
  });
}
on(GamepvpModel, 17, tellCounts);
/** A search may have ended while he was away. */
when('entered', tellCounts);

/** Who reaches a rank for the first time gets its reward. */
function payRanks(hero: Hero): void {
  const record = records(hero);
  const { dan } = stepOf(record.score);
  while (record.paid < dan) {
    record.paid++;
    const { bigname = '', reward: items = '' } = content.tables.xiuluoduanwei[record.paid]?.[1] ?? {};
    const text = `乱斗打到了${bigname}，这是您该得的。`;
    if (items) sendMail(hero, { title: `${bigname}段位奖励`, content: text, items });
  }
}

/** A fight is over. */
export function note(hero: Hero, result: number, teams: Pick<Report, 'teamA' | 'teamB'>): void {
  const record = records(hero);
  const score = points[result] ?? 0;
  const won = Number(result === Outcome.WON);
  record.score += score;
  record.fights++;
  record.wins += won;
  record.today.fights++;
  record.today.wins += won;
  if (score > 0) hero.gain(Coin.ARENA, score);
  if (won) for (const coin of [Coin.FAME, Coin.QUOTA]) hero.gain(coin, FAME_A_VICTORY);
  record.reports.unshift({ time: hero.world.seconds(), ...teams, result, score });
  payRanks(hero);
  tellCounts(hero);
}

on(GamepvpModel, 23, (hero) => {
  const { today } = records(hero);
  if (today.bought >= (limits()[1] ?? 0)) return hero.warn('剩余购买次数不足');
  const prices = entries(setting(PRICES)).map((entry) => numbers(entry)[1]);
  const price = prices[Math.min(today.bought, prices.length - 1)] ?? 0;
  if (!hero.pays(`${MONEY}#${price}`)) return;
  today.bought++;
  tellCounts(hero);
});

on(GamepvpModel, 43, (hero, { rewardIndex }) => {
  const chest = chests()[rewardIndex - 1];
  if (chestRewards.take(hero, chest)) tellCounts(hero);
});

on(GamepvpModel, 24, (hero) => {
  const { rank, dan, stars } = card(hero);
  const rankBean = ranking(hero.world)
    .slice(0, PLACES)
    .map((one, place) => {
      const step = stepOf(records(one).score);
      return { rank: place + 1, dan: step.dan, star: step.stars, roleName: one.name };
    });
  hero.send(GamepvpModel, 25, { selfRank: rank, selfDan: dan, selfStar: stars, rankBean });
});

on(GamepvpModel, 41, (hero) => hero.send(GamepvpModel, 42, records(hero).reports));

// The battlefield of honour is closed, and so nobody has a place on it.
on(GamepvpModel, 4, (hero) => hero.send(GamepvpModel, 5, { matchState: 0 }));
on(GamepvpModel, 6, (hero) => hero.send(GamepvpModel, 7, []));
