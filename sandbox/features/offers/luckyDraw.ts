/*
 * Runs a draw in rounds, where a prize that is won leaves its round and the next round opens once
 * nothing is left. The set of prizes taken decides the round, what can still be drawn and what the
 * next draw costs. A request checks prize and price, takes the payment, and only then records the
 * prize and tells the hero his state and the list of wins.
 */
import { Drawn } from '#data/bag/drawn';
import type { RowOf } from '#config/tables';
import { groupBy, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { activityOf, draw, state } from '../activities/shapes';
import { ofRound } from '../activities/times';
import { beginWins, winsOf, won } from './winners';

const PAGE = 43001;
type Prize = RowOf<'choujiang'>;

/** Every week it begins with its first round again. */
const taken: (hero: Hero) => { prizes: Set<Prize> } = ofRound(() => ({ prizes: new Set<Prize>() }), {
  tell: (hero) => tell(hero, activityOf(PAGE)),
});

/** A round ends when nothing is left in it: the first that has something, or one after the last. */
function current(hero: Hero, activityId: number) {
  const rounds = groupBy(rowsWith(content.tables.choujiang, 'activityid', activityId), (row) => row.round);
  for (const [round, prizes] of rounds) {
    // The set holds the row objects themselves, so this works only while the table hands out the
    // same objects each time.
    const left = prizes.filter((prize) => !taken(hero).prizes.has(prize));
    if (left.length > 0) return { round, left, drawn: prizes.length - left.length };
  }
  return { round: rounds.size + 1, left: [], drawn: 0 };
}

const tell = state(ActivityModel, 309, 310, (hero, activityId) => ({
  round: current(hero, activityId).round,
  rewardList: [...taken(hero).prizes].map(({ id }) => id),
}));
const tellWins = state(ActivityModel, 307, 308, (hero, activityId) => {
  const great = rowsWith(content.tables.choujiang, 'activityid', activityId).filter((row) => row.display > 0);
  beginWins(
    hero.world,
    activityId,
    great.map(({ id }) => id),
  );
  const beanList = winsOf(hero.world, activityId).map((win) => ({
    ...win,
    time: Math.floor(win.time / 1000),
  }));
  return { beanList };
});

on(ActivityModel, 311, (hero, { activityId }) => {
  const { left, drawn } = current(hero, activityId);
  const prize = draw(hero.world, left);
  // The price follows the draws already made in this round: after three, the row at place 3
  // applies, and a new round starts at place 0 again.
  const price = rowsWith(content.tables.choujiangcost, 'activityid', activityId)[drawn]?.cost;
  if (!prize || !price) return hero.warn('已抽完所有奖励');
  if (!hero.pays(price)) return;
  taken(hero).prizes.add(prize);
  hero.gainAll(prize.item);
  hero.bag.action = Drawn.LUCKY_DRAW;
  won(hero, activityId, prize.id);
  tell(hero, activityId);
  tellWins(hero, activityId);
  hero.send(ActivityModel, 312, { configId: prize.id });
});
