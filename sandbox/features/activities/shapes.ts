/** What offers and events have in common: states that are told, rows that are claimed or bought, draws. */
import { itemCounts } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { GOAL_012, goalState } from '#data/shapes/goals';
import type { ModelClass, PayloadOf, RequestOf } from '#net/defineModel';
import { content } from '../../content';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { sendLeftovers } from '../mail';
import { runs } from './running';

// ---- activities

export const activitiesOf = (showType: number): number[] =>
  Object.values(content.tables.activitys).flatMap((row) => (row.showType === showType ? row.id : []));
/** The first activity that a page shows. */
export const activityOf = (showType: number): number => activitiesOf(showType)[0] ?? 0;

/** The rows of a table that has lists or records of them by activity. */
export const rowsOf = <Row>(table: Record<number | string, Row[] | Record<number | string, Row>>): Row[] =>
  Object.values(table).flatMap((rows) => Object.values(rows));

// ---- states

type Tell = (hero: Hero, activityId?: number) => void;

/** Tells how far a hero has come in an activity: nothing has happened in it but what `progress` says. */
export function telling<Q, P, R extends keyof P & number>(
  model: ModelClass<Q, P>,
  reply: R,
  progress?: (hero: Hero, activityId: number) => Partial<PayloadOf<P[R]>>,
): Tell {
  return (hero, activityId = 0) => {
    const blank = blankReply(model, reply);
    const said = progress?.(hero, activityId) ?? blank;
    const isRecord = typeof blank === 'object' && blank && !Array.isArray(blank);
    const name = isRecord && ['activityId', 'activityID'].find((field) => field in blank);
    const named = name && activityId ? { [name]: activityId } : {};
    hero.send(model, reply, (isRecord ? { ...blank, ...named, ...said } : said) as PayloadOf<P[R]>);
  };
}

/** Answers a request for such a state. An activity that the request names is the reply's too. */
export function state<Q, P, R extends keyof P & number>(
  model: ModelClass<Q, P>,
  request: keyof Q & number,
  reply: R,
  progress?: (hero: Hero, activityId: number) => Partial<PayloadOf<P[R]>>,
): Tell {
  const tell = telling(model, reply, progress);
  on(model, request, (hero, { activityId }: { activityId?: number }) => tell(hero, activityId));
  return tell;
}

const ofGroups: [showType: number, tell: Tell][] = [];

/** For pages that don't ask: the states of their activities come with the goals of their group. */
export const tellWithGroup = (showType: number, tell: Tell): void => void ofGroups.push([showType, tell]);

export function tellGroup(hero: Hero, group: number): void {
  for (const [showType, tell] of ofGroups) {
    for (const id of activitiesOf(showType)) {
      if (content.tables.activitys[id]?.group === group) tell(hero, id);
    }
  }
}

/** The value in the middle, which veterans have reached. */
export const halfway = (hero: Hero, values: readonly number[]): number =>
  past(hero, values[(values.length - 1) >> 1] ?? 0);

// ---- rows that are claimed or bought

interface Offer {
  /** "item#count&item#count". */
  reward: string;
  price?: string;
  condition?: string;
  /** False: the hero hasn't come so far. */
  isReached?: boolean;
  /** Others have had all there was. */
  isGone?: boolean;
  /** What else speaks against it. */
  refusal?: string | undefined;
  /** How often he may have it; once, if it isn't said. */
  limit?: number;
}

/** So many times an item list, or each of several "|"-joined ones. */
const multiplied = (items = '', times = 1): string =>
  entries(items, '|')
    .map((list) => itemCounts(list).map(({ itemId, count }) => `${itemId}#${count * times}`))
    .map((list) => list.join('&'))
    .join('|');

/** Rows of a table that heroes claim or buy, each as often as it may be had. */
export class Offers<Row> {
  private readonly counts = ofHero(() => new Map<number | string, number>());

  /** `hadBefore`: rows that veterans have had once. */
  constructor(
    private readonly keyOf: (row: Row) => number | string,
    private readonly offerOf: (row: Row, hero: Hero) => Offer,
    private readonly hadBefore: (row: Row) => boolean = () => false,
  ) {}

  /** Every day they may be had anew. What was earned by then and not taken comes by mail. */
  daily(earned?: { of: string; rows: (hero: Hero) => readonly Row[] }): this {
    when('dawning', (hero) => {
      if (earned && !(hero instanceof Walker)) {
        sendLeftovers(hero, earned.of, this.collect(hero, earned.rows(hero)));
      }
      this.counts(hero).clear();
    });
    return this;
  }

  /** What is ready counts as had; gives what it brings. */
  collect(hero: Hero, rows: readonly Row[]): string {
    const ready = rows.filter((row) => this.state(hero, row) === GOAL_012.ready);
    for (const row of ready) this.counts(hero).set(this.keyOf(row), this.count(hero, row) + 1);
    return ready.map((row) => this.offerOf(row, hero).reward).join('&');
  }

  /** What was earned and not taken when its activity ends comes by mail. */
  kept(of: string, rows: () => readonly Row[], activityOf: (row: Row) => number): this {
    when('dawned', (hero) => {
      if (hero instanceof Walker) return;
      const left = rows().filter(
        (row) => !runs(hero, activityOf(row)) && this.state(hero, row) === GOAL_012.ready,
      );
      for (const row of left) this.counts(hero).set(this.keyOf(row), this.count(hero, row) + 1);
      sendLeftovers(hero, of, left.map((row) => this.offerOf(row, hero).reward).join('&'));
    });
    return this;
  }

  /** Lets a hero have rows anew. */
  forget(hero: Hero, rows: Iterable<Row>): void {
    for (const row of rows) this.counts(hero).set(this.keyOf(row), 0);
  }

  /** How often a hero has had a row. */
  count(hero: Hero, row: Row): number {
    return this.counts(hero).get(this.keyOf(row)) ?? past(hero, Number(this.hadBefore(row)));
  }

  /** Those that he has had. */
  had(hero: Hero, rows: Iterable<Row>): Row[] {
    return [...rows].filter((row) => this.count(hero, row) > 0);
  }

  /** 0 ahead, 1 ready, 2 claimed. */
  state(hero: Hero, row: Row): number {
    const isClaimed = this.count(hero, row) >= (this.offerOf(row, hero).limit ?? 1);
    return GOAL_012[goalState(this.why(hero, row) === undefined, isClaimed)];
  }

  /** Takes the price and gives the reward, or tells the hero what is in the way and changes nothing. */
  take(hero: Hero, row: Row | undefined, times = 1): row is Row {
    if (!row || times < 1) {
      hero.warn('没有这项奖励');
      return false;
    }
    const offer = this.offerOf(row, hero);
    const refusal = this.refusal(hero, row, offer, times);
    if (refusal) hero.warn(refusal);
    if (refusal || !hero.pays(multiplied(offer.price, times))) return false;
    this.counts(hero).set(this.keyOf(row), this.count(hero, row) + times);
    hero.gainAll(multiplied(offer.reward, times));
    return true;
  }

  /** Why a hero can't have a row. */
  why(hero: Hero, row: Row): string | undefined {
    return this.refusal(hero, row, this.offerOf(row, hero));
  }

  /** Gives all that is ready. */
  takeAll(hero: Hero, rows: Iterable<Row>): boolean {
    const ready = [...rows].filter((row) => this.state(hero, row) === GOAL_012.ready);
    if (ready.length === 0) hero.warn('没有可以领取的奖励');
    for (const row of ready) this.take(hero, row);
    return ready.length > 0;
  }

  private refusal(hero: Hero, row: Row, offer: Offer, times = 1): string | undefined {
    const { condition = '', isReached = true, isGone = false, refusal, limit = 1 } = offer;
    if (this.count(hero, row) + times > limit) return limit === 1 ? '已经领取过了' : '次数已用完';
    if (isGone) return '奖励已领完';
    return isReached ? (refusal ?? missing(hero, condition)) : '还没有达成';
  }
}

/** What can be exchanged as often as one likes: none of it may bring more than it takes. */
export const exchanges: (() => { price: string; reward: string }[])[] = [];

/** Rows that heroes exchange without end. */
export function endless<Row>(
  rows: () => readonly Row[],
  keyOf: (row: Row) => number | string,
  offerOf: (row: Row) => { price: string; reward: string },
): Offers<Row> {
  exchanges.push(() => rows().map(offerOf));
  return new Offers(keyOf, (row) => ({ ...offerOf(row), limit: Infinity }));
}

/** Answers a request for a row: gives it as long as its activity runs, and tells what has changed. */
export function gives<Q, P, N extends keyof Q & number, Row>(
  model: ModelClass<Q, P>,
  request: N,
  offers: Offers<Row>,
  find: (asked: Q[N] extends readonly unknown[] ? RequestOf<Q[N]> : never) => Row | undefined,
  tell: (hero: Hero, row: Row) => void,
): void {
  on(model, request, (hero, asked) => {
    const { activityId = 0 } = asked as { activityId?: number };
    if (content.tables.activitys[activityId] && !runs(hero, activityId)) return hero.warn('活动已结束');
    const row = find(asked);
    if (offers.take(hero, row)) tell(hero, row);
  });
}

/** What speaks against each thing that is sold under a row of `recharge`. */
const objections: ((hero: Hero, rechargeId: number) => (string | undefined)[])[] = [];

/** Why a hero can't buy a row of `recharge`: all that he would get for it is sold out or closed to him. */
export function whyNotSold(hero: Hero, rechargeId: number): string | undefined {
  const all = objections.flatMap((object) => object(hero, rechargeId));
  return all.includes(undefined) ? undefined : all[0];
}

/** Rows that are sold for real money: whoever has paid for one gets it. */
export function sells<Row>(
  offers: Offers<Row>,
  rows: () => Iterable<Row>,
  rechargeOf: (row: Row) => number,
  tell: (hero: Hero, row: Row) => void,
): void {
  const sold = (rechargeId: number): Row[] => [...rows()].filter((row) => rechargeOf(row) === rechargeId);
  objections.push((hero, rechargeId) => sold(rechargeId).map((row) => offers.why(hero, row)));
  when('paid', (hero, rechargeId) => {
    for (const row of sold(rechargeId)) if (offers.take(hero, row)) tell(hero, row);
  });
}

/**
 * What is bought once for good, and not as a row of offers: nobody pays for it again. `isHeld` says whether a hero has what is
 * sold under a row of `recharge`; nothing, if that is sold elsewhere.
 */
export function sellsForGood(isHeld: (hero: Hero, rechargeId: number) => boolean | undefined): void {
  objections.push((hero, rechargeId) => {
    const held = isHeld(hero, rechargeId);
    return held === undefined ? [] : [held ? '已经买过了，不用再付钱' : undefined];
  });
}

// ---- draws

/** One of the rows: the heavier, the likelier. */
export function draw<Row>(
  world: World,
  rows: readonly Row[],
  weightOf: (row: Row) => number = () => 1,
): Row | undefined {
  let at = world.random() * rows.reduce((sum, row) => sum + weightOf(row), 0);
  return rows.find((row) => (at -= weightOf(row)) < 0) ?? rows.at(-1);
}
