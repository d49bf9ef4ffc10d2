/** Numbers that the whole server buys: six of them win when the day's sale is over. */
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { isEvening, ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach } from '../../world/ofHero';
import type { World } from '../../world/World';
import { telling, tellWithGroup } from '../activities/shapes';
import { sendMail } from '../mail';
import { closed } from '../trade/shop';

const PAGE = 100008;
const SHOP = 72;
/** The prize of each of the six winners, and who they are besides the hero. */
const RANKS = [1, 2, 2, 3, 3, 3];
const OTHERS = ['石敢当', '', '柳如烟', '', '燕小七'];

const own = ofDay(() => ({ numbers: [] as number[], isPaid: false }), {
  end: (hero) => pay(hero),
  tell(hero) {
    tell(hero);
  },
});
const FIRST = 1001;
const sold = ofEach(({ midnight }: World) => ({ midnight, next: FIRST }));

/** Each day's numbers begin anew. */
function nextNumber(world: World): number {
  const { midnight } = world;
  if (sold(world).midnight !== midnight) Object.assign(sold(world), { midnight, next: FIRST });
  return sold(world).next++;
}

/** Whoever has bought a number wins something. */
const placeOf = (hero: Hero): number => (own(hero).numbers[0] ?? 0) % RANKS.length;

/** Sends the prize, once the winners are known. */
function pay(hero: Hero): void {
  const { numbers, isPaid } = own(hero);
  const rank = RANKS[placeOf(hero)];
  const prize = inOrder(content.tables.tianXuanZhiZi).find(({ index }) => index === rank);
  if (isPaid || numbers.length === 0 || !prize) return;
  own(hero).isPaid = true;
  const text = `您的号码${numbers[0]}中了${['', '一', '二', '三'][prize.index]}等奖。`;
  sendMail(hero, { title: '天选之子', content: text, items: prize.reward });
}

function drawn(hero: Hero): { num: number; name: string }[] {
  if (!isEvening(hero.world)) return [];
  pay(hero);
  const winners = OTHERS.map((name, i) => ({ num: 2001 + i * 37, name }));
  const [first] = own(hero).numbers;
  return winners.toSpliced(
    placeOf(hero),
    0,
    first ? { num: first, name: hero.name } : { num: 2222, name: '' },
  );
}

const tell = telling(ActivityModel, 207, (hero) => ({
  selfNums: own(hero).numbers,
  bigRewardNums: drawn(hero),
}));
tellWithGroup(PAGE, tell);
when('evening', (hero) => tell(hero));
closed.set(SHOP, ({ world }) => (isEvening(world) ? '今日抢购已结束' : undefined));
when('bought', (hero, storeId, count) => {
  if (content.tables.store[storeId]?.sellId !== SHOP) return;
  for (let i = 0; i < count; i++) own(hero).numbers.push(nextNumber(hero.world));
  tell(hero);
});
