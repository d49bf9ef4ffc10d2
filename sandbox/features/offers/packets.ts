import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ChatModel } from '#net/models/ChatModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { state } from '../activities/shapes';
import { ring, ringGoals } from './rechargeTotals';

/** The usual wait between two red packets, and the wait of who has a ring that halves it. */
const WAITS = 46242;
const A_DAY = 10;
const TALISMANS = 2;
/** The announcement that calls to the square where more fall, after every fifth of somebody's. */
const SQUARE_OPENS = 1006;
const SQUARE_CALLS = 5;
const Amount = { LEAST: 5, MOST: 50 } as const;

const packets = ofHero(() => ({ hongBaoTime: 0, count: A_DAY }));

function waitOf(hero: Hero): number {
  const [usual = 0, halved = 0] = numbers(setting(WAITS));
  return ring.had(hero, ringGoals()).some(({ halve }) => halve === 1) ? halved || usual : usual;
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
  const amount = hero.world.whole(Amount.LEAST, Amount.MOST);
  Object.assign(packets(hero), { hongBaoTime: hero.world.seconds(), count: count - 1 });
  hero.gain(TALISMANS, amount);
  tell(hero);
  hero.send(ActivityModel, 353, amount);
  if (count % SQUARE_CALLS !== 0) return;
  for (const other of hero.world.heroes) other.send(ChatModel, 8, [String(SQUARE_OPENS), hero.name]);
});
