/** Coming to a guild, and leaving it. */
import { UnionModel } from '#net/models/UnionModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { missing } from '../../world/conditions';
import { Guild, GuildEvent } from '../../world/Guild';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach, ofHero } from '../../world/ofHero';
import { Place } from '../../world/Place';
import { populate } from '../../world/populate';
import { isDecent } from '../../world/names';
import { Walker } from '../../world/Walker';
import { visit } from '../instances/visits';
import {
  findGuild,
  guildBean,
  guildsOf,
  isOfficer,
  tellApplicants,
  tellGuild,
  tellMembers,
  tellMembership,
  tellRelated,
} from './guildNews';
import { considers } from './manners';

/** Rows of `global`: what founding a guild asks for and costs. */
const Founding = { CONDITION: 2, PRICE: 3 } as const;
const Apply = { OPEN: 1, APPLIED: 2 } as const;
/** The map where only members may be: each guild has its own. */
const HALL = 2201;
const halls = ofEach((guild: Guild): Place => {
  const { world } = guild.leader;
  const hall = new Place(world, HALL);
  populate(hall);
  world.homes.add(hall);
  return hall;
});
/** Whoever was away or on his way when his guild let him go doesn't stay in its hall. */
when('arrived', (hero) => {
  const { guild, place, world } = hero;
  if (place && world.homes.has(place) && (!guild || place !== halls(guild))) hero.goBack();
});

/** Seconds after which whoever has left a guild may join one again. */
const REST = 60;

when('entered', (hero) => {
  tellMembership(hero);
  if (!hero.guild) return;
  tellMembers(hero.guild);
  if (isOfficer(hero)) tellApplicants(hero.guild);
});
on(UnionModel, 10, tellGuild);

boon((hero) => [hero.guild?.row?.buff]);

// ---- coming and going

/** The list of those that somebody could join; the other one has all. */
const TO_JOIN = 1;

on(UnionModel, 8, (hero, { type }) => {
  const listed = guildsOf(hero.world).filter(
    (guild) => type !== TO_JOIN || (!guild.isFull && hero.level >= guild.leastLevel),
  );
  const unionInfo = listed.map((guild) => ({
    ...guildBean(guild),
    augmentCount: 0,
    enterLevel: guild.leastLevel,
    autoEnter: Number(guild.isOpen),
    applyState: guild.applicants.has(hero) ? Apply.APPLIED : Apply.OPEN,
    zhenYing: guild.camp,
    bean: undefined,
    extraBean: undefined,
  }));
  hero.send(UnionModel, 3, { type, unionInfo });
});

const leftAt = ofHero(() => ({ time: -Infinity }));

/** Why somebody can't join a guild. */
function refusal(hero: Hero, guild: Guild): string | undefined {
  if (hero.guild) return `${hero.name}已经有行会了`;
  if (guild.members.size === 0) return '行会已经解散';
  if (hero.level < guild.leastLevel) return `${guild.name}只收${guild.leastLevel}级以上的`;
  return guild.isFull ? '行会人数已满' : undefined;
}

const isResting = (hero: Hero): boolean => hero.world.clock.now - leftAt(hero).time < REST * 1000;

const WINDOW = 506;
/** Who can't open the window of guilds yet could neither look at his own nor leave it. */
function whyTooEarly(hero: Hero): string | undefined {
  const gate = content.tables.open_level[WINDOW]?.[0];
  return !(hero instanceof Walker) && missing(hero, gate?.openCondition ?? '') ? gate?.tips : undefined;
}

/** Why inviting somebody leads to nothing: he couldn't come if he wanted to. */
export function vainInvitation(other: Hero, guild: Guild): string | undefined {
  const tooEarly = whyTooEarly(other);
  if (tooEarly) return `${other.name}还不能入会：${tooEarly}`;
  return refusal(other, guild) ?? (isResting(other) ? `${other.name}刚退出行会，过一分钟再邀请` : undefined);
}

/** Who has a guild applies to no other. */
function withdraw(hero: Hero): void {
  for (const guild of guildsOf(hero.world)) if (guild.applicants.delete(hero)) tellApplicants(guild);
}

/** Who is there hears of a mate who comes or goes; the others find it in the log. */
function tellMates(hero: Hero, { members }: Guild, text: string): void {
  for (const mate of members.keys()) if (mate !== hero && !mate.isAway) mate.inform(hero.name + text);
}

/** Takes somebody in, or says why not. */
export function join(hero: Hero, guild: Guild): string | undefined {
  const reason = refusal(hero, guild);
  if (reason) return reason;
  guild.take(hero);
  tellMates(hero, guild, '加入了行会');
  tellMembership(hero);
  tellMembers(guild);
  withdraw(hero);
  tellApplicants(guild);
  hero.send(UnionModel, 13, guild.name);
  if (hero.isAway) hero.inform(`你加入了${guild.name}`);
  return undefined;
}

export function refuse(hero: Hero, { id, name }: Guild): void {
  hero.send(UnionModel, 2, { unionId: id, applyState: Apply.OPEN });
  hero.warn(`${name}谢绝了你的申请`);
}

on(UnionModel, 1, (hero, { unionId }) => {
  const guild = findGuild(hero, unionId);
  const reason = isResting(hero)
    ? '退会冷却中，歇会儿再来'
    : (whyTooEarly(hero) ?? (guild && refusal(hero, guild)));
  if (!guild || reason) return hero.warn(reason ?? '行会已经解散');
  if (guild.isOpen || guild.invited.has(hero)) return void join(hero, guild);
  guild.applicants.add(hero);
  hero.send(UnionModel, 2, { unionId, applyState: Apply.APPLIED });
  tellApplicants(guild);
  const { leader } = guild;
  if (!(leader instanceof Walker)) return;
  considers(leader, hero, (agrees) => {
    guild.applicants.delete(hero);
    if (!agrees) return refuse(hero, guild);
    const reason = join(hero, guild);
    if (reason) hero.warn(reason);
  });
});

/** So many of those who play by themselves come to a player's guild, one by one; where he wants to be asked, they ask. */
const COMERS = 8;
function attract(guild: Guild, came = new Set<Hero>()): void {
  const { world } = guild.leader;
  world.clock.after(world.between(10_000, 60_000), () => {
    if (guild.members.size === 0) return;
    const free = [...world.heroes].filter(
      (one) => one instanceof Walker && !came.has(one) && !refusal(one, guild),
    );
    const comer = free.length > 0 ? world.pick(free) : undefined;
    if (comer) came.add(comer);
    if (comer && guild.isOpen) join(comer, guild);
    else if (comer) {
      guild.applicants.add(comer);
      tellApplicants(guild);
    }
    if (guild.members.size < COMERS) attract(guild, came);
  });
}

on(UnionModel, 4, (hero, { name: given, autoEnter, enterLevel }) => {
  const name = given.trim();
  if (hero.guild || name === '') return;
  if (!isDecent(name)) return hero.warn('行会名不可用');
  const reason = missing(hero, setting(Founding.CONDITION));
  if (reason) return hero.warn(reason);
  if (guildsOf(hero.world).some((guild) => guild.name === name)) return hero.warn('行会名已存在');
  if (!hero.bag.pay(setting(Founding.PRICE))) return hero.warn('金币不足');
  const guild = new Guild(name, hero);
  guild.isOpen = autoEnter === 1;
  guild.leastLevel = Math.max(1, enterLevel);
  withdraw(hero);
  tellMembership(hero);
  tellGuild(hero);
  hero.send(UnionModel, 13, name);
  attract(guild);
});

/** Why somebody is no member any more, by the message that tells him. */
export const Parting = { LEFT: 15, DISSOLVED: 60 } as const;

export function part(hero: Hero, why: (typeof Parting)[keyof typeof Parting] = Parting.LEFT): void {
  const { guild } = hero;
  if (!guild) return;
  guild.leave(hero);
  leftAt(hero).time = hero.world.clock.now;
  hero.send(UnionModel, 71, hero.world.seconds() + REST);
  tellMembership(hero);
  hero.send(UnionModel, why, undefined);
  if (hero.place?.id === HALL) hero.goBack();
  tellMembers(guild);
  closeDown(guild);
}

/** What guilds were to each other ends with either of them. */
const BONDS = [
  ['wars', '交战'],
  ['allies', '结盟'],
] as const;

/** With its last member a guild is gone. */
function closeDown(guild: Guild): void {
  if (guild.members.size > 0) return;
  for (const [how, name] of BONDS) {
    const others = [...guild[how].keys()];
    guild[how].clear();
    for (const other of others) {
      tellRelated(other);
      for (const member of other.members.keys()) member.inform(`${guild.name}解散了，${name}到此为止`);
    }
  }
  guild.leader.world.homes.delete(halls(guild));
}

when('lost', ({ guild }) => guild && tellMembers(guild));
/** Players come back to their guild; those who play by themselves don't. */
when('left', (hero) => {
  if (!(hero instanceof Walker)) return;
  withdraw(hero);
  const { guild } = hero;
  guild?.note(hero, { announceId: GuildEvent.LEFT });
  guild?.leave(hero);
  if (!guild) return;
  tellMembers(guild);
  closeDown(guild);
});

on(UnionModel, 14, (hero) => {
  const { guild } = hero;
  if (guild?.leader === hero && guild.members.size > 1) return hero.warn('先把会长的位子交给别人');
  guild?.note(hero, { announceId: GuildEvent.LEFT });
  if (guild) tellMates(hero, guild, '退出了行会');
  part(hero);
});

on(UnionModel, 72, (hero) => {
  if (hero.guild) visit(hero, HALL, halls(hero.guild));
  else hero.warn('先加入一个行会');
});
