/** The red packet that a siege leaves: everybody may grab a share. */
import { UnionModel } from '#net/models/UnionModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach } from '../../world/ofHero';
import type { World } from '../../world/World';
import { sendMail } from '../mail';
import { share } from './shares';
import { giveMoney, ownCastle } from './spoils';

const MONEY = 2;
const LIFETIME = 46078;
const FIRST = { money: 500, count: 10 } as const;

interface CastlePacket {
  money: number;
  shares: number[];
  takers: Map<Hero, number>;
  startTime: number;
}

/** What is left of the last one lies in the new one, too. */
const castlePacket = (world: World, money: number, count: number, rest: number[] = []): CastlePacket => ({
  money: rest.reduce((sum, one) => sum + one, money),
  shares: [...rest, ...share(money, count, world.random)],
  takers: new Map(),
  startTime: world.seconds(),
});

/** Who held the castle when the world began has been generous. */
const left = ofEach((world: World): { packet?: CastlePacket } =>
  ownCastle(world).holder ? { packet: castlePacket(world, FIRST.money, FIRST.count) } : {},
);

function openPacket({ world }: Hero): CastlePacket | undefined {
  const { packet } = left(world);
  const age = world.timeAt() / 1000 - (packet?.startTime ?? 0);
  return age <= Number(setting(LIFETIME)) ? packet : undefined;
}

function tellCastlePacket(hero: Hero): void {
  const packet = openPacket(hero);
  hero.send(
    UnionModel,
    133,
    packet && {
      startTime: packet.startTime,
      size: packet.shares.length,
      rewardTotal: packet.money,
      rewardCount: packet.takers.get(hero) ?? 0,
    },
  );
}
on(UnionModel, 132, tellCastlePacket);
when('entered', (hero) => {
  if (openPacket(hero)) tellCastlePacket(hero);
});

/** The leader of those who hold the castle gives money away that the siege has brought. */
export function shareCastle(hero: Hero, money: number, count: number): void {
  const { world } = hero;
  if (!giveMoney(hero, money)) return hero.warn('没有可发的红包');
  const packet = castlePacket(world, money, count, openPacket(hero)?.shares);
  left(world).packet = packet;
  for (const other of world.heroes) tellCastlePacket(other);
  world.clock.after((Number(setting(LIFETIME)) + 1) * 1000, () => {
    if (left(world).packet === packet) takeBack(hero, packet);
  });
}

/** What nobody has taken in time goes back to who has given it. */
function takeBack(hero: Hero, { shares }: CastlePacket): void {
  const rest = shares.splice(0).reduce((sum, one) => sum + one, 0);
  const content = '您发的王城红包没抢完，剩下的给您退回来了。';
  if (rest > 0) sendMail(hero, { title: '红包退回', content, items: `${MONEY}#${rest}` });
}

on(UnionModel, 134, (hero) => {
  const packet = openPacket(hero);
  if (!packet) return hero.warn('红包已过期');
  if (packet.takers.has(hero)) return hero.warn('已领取过红包');
  const money = packet.shares.pop();
  if (!money) return hero.warn('王城红包已抢完');
  packet.takers.set(hero, money);
  hero.gain(MONEY, money);
  for (const other of hero.world.heroes) tellCastlePacket(other);
});
