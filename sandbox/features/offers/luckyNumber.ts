import { lists } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { isEvening } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activityOf, state } from '../activities/shapes';
import { sendMail } from '../mail';

const PAGE = 53001;
const DIGITS = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** The digits that a hero holds, each once: every pack that is sold beside them brings one. They stay until one wins. */
const luck = ofHero(({ world }) => ({
  held: world.veterans ? [3, 7, 1] : ([] as number[]),
  /** The number of the day; 0 until the evening. */
  drawn: 0,
  hasWon: false,
}));

function draw(hero: Hero): void {
  if (luck(hero).drawn) return;
  const drawn = hero.world.pick(DIGITS);
  const hasWon = luck(hero).held.includes(drawn);
  Object.assign(luck(hero), { drawn, hasWon });
  const items = content.tables.luckyReward[activityOf(PAGE)]?.[0]?.luckyReward ?? '';
  const news = `今晚的幸运数字是${drawn}，您手里`;
  if (hasWon) sendMail(hero, { title: '幸运夺魁', content: `${news}正好有。`, items });
  else if (luck(hero).held.length > 0) hero.inform(`${news}没有，数字都留着`);
}

const tell = state(ActivityModel, 318, 317, (hero) => {
  if (isEvening(hero.world)) draw(hero);
  return { playerNums: luck(hero).held, luckyNum: luck(hero).drawn };
});

/** After a prize the digits are collected anew. */
function begin(hero: Hero): void {
  if (luck(hero).hasWon) Object.assign(luck(hero), { held: [], hasWon: false });
}

when('evening', (hero) => tell(hero, activityOf(PAGE)));
when('dawned', (hero) => {
  draw(hero);
  begin(hero);
  luck(hero).drawn = 0;
  tell(hero, activityOf(PAGE));
});
when('paid', (hero, rechargeId) => {
  const pack = Object.values(content.tables.tongyong).find(({ recharge }) => recharge === rechargeId);
  if (!pack || !lists(content.tables.luckyReward[pack.activityid]?.[0]?.giftId, pack.id)) return;
  begin(hero);
  const { held, drawn } = luck(hero);
  const missing = DIGITS.filter((digit) => !held.includes(digit));
  // The number that was drawn tonight would look like a prize that never came.
  const others = missing.filter((digit) => digit !== drawn);
  if (missing.length > 0) held.push(hero.world.pick(others.length > 0 ? others : missing));
  tell(hero, pack.activityid);
});
