/*
 * Lets guild members give away money in shares that the others grab, first come, first served. A
 * request to send is checked and paid for, then the sum is cut into shares and the packet joins
 * the guild's list. Taking pops one share and draws the same amount from the coins that were paid.
 * The sender keeps a second list that points to the same packets, so a change made through one
 * list shows in the other. At dawn that second list decides what is mailed back.
 */
import { type ItemCount, sumCounts } from '#logic/text/items';
import { UnionModel } from '#net/models/UnionModel';
import type { Long } from '#platform/Long';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { pursesOf } from '../../world/Bag';
import { type Guild, GuildEvent } from '../../world/Guild';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { nextId } from '../../world/ids';
import { isDecentText } from '../../world/names';
import { ofEach, ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import { sendMail } from '../mail';
import { shareCastle } from './castlePacket';
import { tellMembers } from './guildNews';
import { share } from './shares';

const MONEY = 2;
/** Whose money a packet holds. */
const Kind = { CASTLE: 0, OWN: 1 } as const;
const DAILY_LIMIT = 41724;
const MOST_SHARES = 100;
const LONGEST_BLESSING = 30;

/** Money as it was paid: what was bound goes out bound. */
type Coins = { itemId: number; count: number }[];

interface Packet {
  id: Long;
  sender: Hero;
  content: string;
  money: number;
  /** What nobody has taken yet. */
  shares: number[];
  /** What these shares come from. */
  coins: Coins;
  takers: Map<Hero, { robber: string; money: number; robTime: number }>;
  sendTime: number;
}

const packetsOf = ofEach((_guild: Guild): Packet[] => []);
/**
 * Without a guild this is a fresh empty array, good for reading only; a new packet must be pushed
 * to what `packetsOf` returns.
 */
const packets = (guild: Guild | undefined): Packet[] => (guild ? packetsOf(guild) : []);

/** What nobody has taken by midnight goes back to who has sent it; the next day nobody speaks of it any more. */
const sent = ofHero(() => ({ packets: [] as Packet[] }));
when('dawned', (hero) => {
  // Infinity exceeds whatever a coin still counts, so `drawn` empties the packets and returns
  // everything that is left.
  const left = sumCounts(sent(hero).packets.flatMap((packet) => drawn(packet, Infinity)));
  // The guild's list holds these same arrays, so they are emptied in place; a late grab then pops
  // nothing.
  for (const { shares } of sent(hero).packets.splice(0)) shares.length = 0;
  const content = '您发的行会红包没抢完，剩下的给您退回来了。';
  const items = [...left].map((coin) => coin.join('#')).join('&');
  if (items) sendMail(hero, { title: '红包退回', content, items });
  const { guild } = hero;
  if (!guild) return;
  const since = hero.world.midnight / 1000;
  // An old packet with shares stays until its sender's own dawn has refunded it. A Walker's treat
  // is dropped at once, since it isn't entered in `sent` and nobody gets it back.
  const isKept = ({ sender, shares, sendTime }: Packet): boolean =>
    sendTime >= since || (shares.length > 0 && !(sender instanceof Walker));
  packetsOf(guild).splice(0, Infinity, ...packets(guild).filter(isKept));
});

const today = ofDay(() => ({ sent: 0 }), { tell: tellPackets });

function tellPackets(hero: Hero): void {
  const all = packets(hero.guild);
  const since = hero.world.midnight / 1000;
  const taken = all.flatMap(({ takers }) => takers.get(hero) ?? []).filter(({ robTime }) => robTime >= since);
  hero.send(UnionModel, 40, {
    todayCount: taken.length,
    todayMoney: taken.reduce((sum, { money }) => sum + money, 0),
    todayMoneyCount: today(hero).sent,
    unionRedPackBeanList: all.map(({ shares, takers, sender, ...packet }) => ({
      ...packet,
      name: sender.name,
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
  const { guild } = hero;
  const limit = Number(setting(DAILY_LIMIT));
  // The money must give each share at least 1: 10 among 10 passes, 9 among 10 is refused.
  if (!guild || count < 1 || count > MOST_SHARES || money < count) return;
  if (blessing !== '' && !isDecentText(blessing, LONGEST_BLESSING)) return hero.warn('祝福语里有不能用的字');
  // This comes before the daily limit and the bag, so castle money is neither counted nor charged
  // here.
  if (kind === Kind.CASTLE) return shareCastle(hero, money, count);
  if (today(hero).sent + money > limit) return hero.warn('超过今日红包金额上限');
  const paid = hero.bag.spend(pursesOf(MONEY), money);
  if (!paid) return hero.warn('灵符不足');
  today(hero).sent += money;
  const coins = paid.map(([itemId, spent]) => ({ itemId, count: spent }));
  const packet = hand(hero, guild, { money, count, content: blessing, coins });
  sent(hero).packets.push(packet);
});

/** Lets the members know of a new packet. */
function hand(
  sender: Hero,
  guild: Guild,
  { money, count, content, coins }: { money: number; count: number; content: string; coins: Coins },
): Packet {
  const { world } = sender;
  // The shares add up to the money; with 100 in 10 parts the first lies between 1 and 19.
  const shares = share(money, count, world.random);
  const sendTime = world.seconds();
  const packet = { id: nextId(), sender, content, money, shares, coins, takers: new Map(), sendTime };
  packetsOf(guild).push(packet);
  guild.note(sender, { announceId: GuildEvent.RED_PACKET });
  tellMembers(guild);
  for (const member of guild.members.keys()) {
    tellPackets(member);
    member.send(UnionModel, 47, undefined);
    if (member instanceof Walker) world.clock.after(world.between(...HASTE), () => takeSpare(member, packet));
  }
  return packet;
}

/**
 * Takes coins from the front and lowers their counts in the packet itself. With 30 and 70 of two
 * kinds, drawing 50 gives 30 and 20 and leaves 0 and 50.
 */
function drawn({ coins }: Packet, money: number): ItemCount[] {
  let left = money;
  return coins.flatMap((coin) => {
    const count = Math.min(coin.count, left);
    coin.count -= count;
    left -= count;
    return count > 0 ? [{ itemId: coin.itemId, count }] : [];
  });
}

/**
 * Doesn't check whether the hero has had a share already; a second one would overwrite the first
 * in `takers`, so the caller must see to it.
 */
function take(hero: Hero, packet: Packet): number | undefined {
  const money = packet.shares.pop();
  if (!money) return undefined;
  packet.takers.set(hero, { robber: hero.name, money, robTime: hero.world.seconds() });
  for (const { itemId, count } of drawn(packet, money)) hero.gain(itemId, count);
  for (const member of hero.guild?.members.keys() ?? []) tellPackets(member);
  return money;
}

/** Those who play by themselves grab, too, and leave a share for each player. */
const HASTE = [3000, 40_000] as const;
function takeSpare(hero: Hero, packet: Packet): void {
  const members = [...(hero.guild?.members.keys() ?? [])];
  const players = members.filter((one) => !(one instanceof Walker) && !packet.takers.has(one));
  // Players who have had a share don't count. While three still wait, a Walker takes from four
  // shares but not from three.
  if (packet.shares.length > players.length) take(hero, packet);
}

/** Once a day their leaders have something for the players in their guild. */
const TREAT = { money: 100, count: 10, content: '人来了就好，都沾沾喜气！' };
when('enlisted', ({ client, guild, world }) => {
  if (!client || !guild || !(guild.leader instanceof Walker)) return;
  const since = world.midnight / 1000;
  // A packet of today holds the treat back, whoever sent it. The treat's coins are made here, not
  // paid from a bag.
  if (!packets(guild).some(({ sendTime }) => sendTime >= since)) {
    hand(guild.leader, guild, { ...TREAT, coins: [{ itemId: MONEY, count: TREAT.money }] });
  }
});

on(UnionModel, 37, (hero, { id }) => {
  const packet = packets(hero.guild).find((one) => one.id.equals(id));
  if (!packet || packet.takers.has(hero)) return;
  const money = take(hero, packet);
  if (!money) return hero.warn('红包已被抢完');
  hero.send(UnionModel, 38, { money });
});
