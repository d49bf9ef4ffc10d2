import { itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { proclaim } from '../../world/say';
import { draw, state } from '../activities/shapes';
import { isSquareOpen } from '../people/windfalls';
import { ring, ringGoals } from './rechargeTotals';

/** The usual wait between two red packets, and the wait of who has a ring that halves it. */
const WAITS = 46242;
const A_DAY = 10;
const TALISMANS = 2;
/** The announcement that calls to the square where more fall, after somebody's first and sixth of the day. */
const SQUARE_OPENS = 1006;
const SQUARE_CALLS = 5;
/** The least and the most that a packet holds; how likely it holds a multiple of that, and of how much, without a ring. */
const [AMOUNT, CHANCE, MULTIPLES] = [46263, 46244, 46245];
const WHOLE = 10_000;

const packets = ofHero(() => ({ hongBaoTime: 0, count: A_DAY }));

function waitOf(hero: Hero): number {
  const [usual = 0, halved = 0] = numbers(setting(WAITS));
  return ring.had(hero, ringGoals()).some(({ halve }) => halve === 1) ? halved || usual : usual;
}

/** Each ring that a hero has makes a multiple likelier; the best one says how much it may be. */
function amountFor(hero: Hero): number {
  const { world } = hero;
  const [least = 0, most = 0] = numbers(setting(AMOUNT));
  const amount = world.whole(least, most);
  const rings = ring.had(hero, ringGoals());
  const chance = rings.reduce((sum, { probability }) => sum + probability, Number(setting(CHANCE)));
  if (!world.chance(chance / WHOLE)) return amount;
  // What came up is larger than usual.
  const multiples = itemCounts(rings.at(-1)?.mulriple || setting(MULTIPLES)).filter(
    ({ itemId }) => itemId > WHOLE,
  );
  const multiple = draw(world, multiples, ({ count }) => count)?.itemId ?? WHOLE;
  return Math.round((amount * multiple) / WHOLE);
}

const tell = state(ActivityModel, 350, 352, packets);
when('dawned', (hero) => {
  packets(hero).count = A_DAY;
  tell(hero);
});
on(ActivityModel, 351, (hero) => {
  const { hongBaoTime, count } = packets(hero);
  if (count <= 0) return hero.warn('今天的红包领完了');
  if (hero.world.seconds() - hongBaoTime < waitOf(hero)) return hero.warn('下一个红包还没到');
  const amount = amountFor(hero);
  Object.assign(packets(hero), { hongBaoTime: hero.world.seconds(), count: count - 1 });
  hero.gain(TALISMANS, amount);
  tell(hero);
  hero.send(ActivityModel, 353, amount);
  if (count % SQUARE_CALLS !== 0 || !isSquareOpen(hero.world)) return;
  proclaim(hero.world.heroes, SQUARE_OPENS, hero.name);
});
