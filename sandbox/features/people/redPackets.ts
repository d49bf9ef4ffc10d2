import { UnionModel } from '#net/models/UnionModel';
import type { Long } from '#platform/Long';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { type Guild, GuildEvent } from '../../world/Guild';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { nextId } from '../../world/ids';
import { isDecentText } from '../../world/names';
import { ofEach } from '../../world/ofHero';
import { shareCastle } from './castlePacket';
import { share } from './shares';

const MONEY = 2;
/** Whose money a packet holds. */
const Kind = { CASTLE: 0, OWN: 1 } as const;
const DAILY_LIMIT = 41724;
const MOST_SHARES = 100;
const LONGEST_BLESSING = 30;

interface Packet {
  id: Long;
  name: string;
  content: string;
  money: number;
  /** What nobody has taken yet. */
  shares: number[];
  takers: Map<Hero, { robber: string; money: number; robTime: number }>;
  sendTime: number;
}

const packetsOf = ofEach((_guild: Guild): Packet[] => []);
const packets = (guild: Guild | undefined): Packet[] => (guild ? packetsOf(guild) : []);

const today = ofDay(() => ({ sent: 0 }), { tell: tellPackets });

function tellPackets(hero: Hero): void {
  const all = packets(hero.guild);
  const since = hero.world.midnight / 1000;
  const taken = all.flatMap(({ takers }) => takers.get(hero) ?? []).filter(({ robTime }) => robTime >= since);
  hero.send(UnionModel, 40, {
    todayCount: taken.length,
    todayMoney: taken.reduce((sum, { money }) => sum + money, 0),
    todayMoneyCount: today(hero).sent,
    unionRedPackBeanList: all.map(({ shares, takers, ...packet }) => ({
      ...packet,
      surplusRedPack: shares.length,
      isGet: takers.has(hero),
      isNull: shares.length === 0,
    })),
    unionRedPackRecordBean: all.flatMap(({ takers }) => [...takers.values()]),
  });
}
on(UnionModel, 39, tellPackets);
when('enlisted', tellPackets);

on(UnionModel, 36, (hero, { kind, money, content: blessing, count }) => {
  const { guild, world } = hero;
  const limit = Number(setting(DAILY_LIMIT));
  if (!guild || count < 1 || count > MOST_SHARES || money < count) return;
  if (blessing !== '' && !isDecentText(blessing, LONGEST_BLESSING)) return hero.warn('祝福语里有不能用的字');
  if (kind === Kind.CASTLE) return shareCastle(hero, money, count);
  if (today(hero).sent + money > limit) return hero.warn('超过今日红包金额上限');
  if (!hero.bag.take(MONEY, money)) return hero.warn('灵符不足');
  today(hero).sent += money;
  const packet: Packet = {
    id: nextId(),
    name: hero.name,
    content: blessing,
    money,
    shares: share(money, count, world.random),
    takers: new Map(),
    sendTime: hero.world.seconds(),
  };
  packetsOf(guild).push(packet);
  guild.note(hero, { announceId: GuildEvent.RED_PACKET });
  for (const member of guild.members.keys()) {
    tellPackets(member);
    member.send(UnionModel, 47, undefined);
  }
});

on(UnionModel, 37, (hero, { id }) => {
  const packet = packets(hero.guild).find((one) => one.id.equals(id));
  if (!packet || packet.takers.has(hero)) return;
  const money = packet.shares.pop();
  if (!money) return hero.warn('红包已被抢完');
  packet.takers.set(hero, { robber: hero.name, money, robTime: hero.world.seconds() });
  hero.gain(MONEY, money);
  hero.send(UnionModel, 38, { money });
  for (const member of hero.guild?.members.keys() ?? []) tellPackets(member);
});
