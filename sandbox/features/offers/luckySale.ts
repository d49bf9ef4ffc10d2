/** Numbers that the whole server buys: six of them win when the day's sale is over. */
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { crowdOf } from '../../world/crowd';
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
/** The prize of each of the six numbers that are drawn. */
const RANKS = [1, 2, 2, 3, 3, 3];
/** So many numbers the others buy in a day, and at most so many between two of a player's. */
const [OTHERS, BETWEEN] = [200, 6];
const FIRST = 1001;

/** A day's sale: who holds which number, and in the evening those that have won. */
interface Sale {
  midnight: number;
  next: number;
  buyers: Map<number, string>;
  winners?: { num: number; name: string }[];
}
const begin = ({ midnight }: World): Sale => ({ midnight, next: FIRST, buyers: new Map() });
const sales = ofEach((world: World) => ({ today: begin(world) }));

function saleOf(world: World): Sale {
  if (sales(world).today.midnight !== world.midnight) sales(world).today = begin(world);
  return sales(world).today;
}

function winnersOf(world: World, sale: Sale): { num: number; name: string }[] {
  if (sale.winners) return sale.winners;
  const others = crowdOf(world).map(({ name }) => name);
  const numbers = Array.from({ length: sale.next + OTHERS - FIRST }, (_, i) => FIRST + i);
  sale.winners = RANKS.flatMap(() => numbers.splice(world.whole(0, numbers.length - 1), 1)).map((num) => ({
    num,
    name: sale.buyers.get(num) ?? (others.length > 0 ? world.pick(others) : ''),
  }));
  return sale.winners;
}

const own = ofDay(() => ({ numbers: [] as number[], sale: undefined as Sale | undefined, isPaid: false }), {
  end: (hero) => pay(hero),
  tell(hero) {
    tell(hero);
  },
});

/** Sends what the hero's numbers have won. */
function pay(hero: Hero): void {
  const { numbers, sale, isPaid } = own(hero);
  if (isPaid || !sale) return;
  own(hero).isPaid = true;
  const winners = winnersOf(hero.world, sale);
  if (!winners.some(({ num }) => numbers.includes(num))) hero.inform('天选之子开奖了，您的数字没有中');
  for (const [place, { num }] of winners.entries()) {
    const prize = inOrder(content.tables.tianXuanZhiZi).find(({ index }) => index === RANKS[place]);
    if (!prize || !numbers.includes(num)) continue;
    const text = `您的数字${num}中了${['', '一', '二', '三'][prize.index]}等奖。`;
    sendMail(hero, { title: '天选之子', content: text, items: prize.reward });
  }
}

function drawn(hero: Hero): { num: number; name: string }[] {
  if (!isEvening(hero.world)) return [];
  pay(hero);
  return winnersOf(hero.world, saleOf(hero.world));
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
  const { world, name } = hero;
  const sale = saleOf(world);
  own(hero).sale = sale;
  for (let i = 0; i < count; i++) {
    sale.next += world.whole(0, BETWEEN);
    own(hero).numbers.push(sale.next);
    sale.buyers.set(sale.next++, name);
  }
  tell(hero);
});
