/** What is known of guilds, and what their members hear. */
import { GuildPost } from '#logic/guild/guildPosts';
import { MapModel } from '#net/models/MapModel';
import { RoleModel } from '#net/models/RoleModel';
import { UnionModel, GuildSetting } from '#net/models/UnionModel';
import { Long } from '#platform/Long';
import { blankReply } from '../../server/blank';
import { playedToday } from '../../world/days';
import type { Guild } from '../../world/Guild';
import { happened, when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { knownHeroes } from '../../world/known';
import { ofHero } from '../../world/ofHero';
import type { World } from '../../world/World';

/** The least post of those who may call, by the values of the setting. */
const callers = [GuildPost.leader, GuildPost.deputy, GuildPost.member];

export const mayCall = (hero: Hero): boolean =>
  postOf(hero) >= (callers[hero.guild?.callers ?? 0] ?? GuildPost.leader);

/** All guilds, also those whose members are away. */
export const guildsOf = (world: World): Guild[] => [
  ...new Set(knownHeroes(world).flatMap(({ guild }) => guild ?? [])),
];

export const findGuild = ({ world }: Hero, id: Long): Guild | undefined =>
  guildsOf(world).find((guild) => guild.id.equals(id));

export const postOf = (hero: Hero): number => hero.guild?.members.get(hero) ?? 0;
export const isOfficer = (hero: Hero): boolean => postOf(hero) >= GuildPost.deputy;
export const officersOf = (guild: Guild): Hero[] => [...guild.members.keys()].filter(isOfficer);

export const guildBean = ({ id, name, level, leader, members }: Guild) => ({
  unionId: id,
  unionName: name,
  unionLevel: level,
  leaderName: leader.name,
  unionNum: members.size,
});

export const CONTRIBUTION = 7;
/** What a member has done for his guild, by gifts and by tasks: in another one he begins anew. */
const contributions = ofHero((): { guild?: Guild; total: number } => ({ total: 0 }));
const contributionOf = (hero: Hero): number =>
  contributions(hero).guild === hero.guild ? contributions(hero).total : 0;
when('gained', (hero, itemId, count) => {
  const { guild } = hero;
  if (itemId === CONTRIBUTION && guild)
    Object.assign(contributions(hero), { guild, total: contributionOf(hero) + count });
});

export const settingBeans = ({ isOpen, leastLevel, callers: value }: Guild) => [
  { settingType: GuildSetting.TAKES_EVERYBODY, value: Number(isOpen), level: leastLevel },
  { settingType: GuildSetting.CALLERS, value, level: 0 },
];

const sieges: ((hero: Hero) => number)[] = [];
/** A siege says how many heroes somebody has slain in it: leaders share its spoils out by that. */
export const countsKills = (kills: (hero: Hero) => number): void => void sieges.push(kills);

// ---- what members hear

export function tellMembership(hero: Hero): void {
  const { lid, guild, place } = hero;
  const unionId = guild?.id ?? Long.Zero;
  hero.send(RoleModel, 27, unionId);
  place?.tell(hero, MapModel, 24, { lid, unionId, unionName: guild?.name ?? '' });
  place?.tell(hero, MapModel, 38, { lid, asuramName: guild?.league ?? '' });
  place?.tell(hero, MapModel, 81, { lid, camp: guild?.camp ?? 0 });
  happened('enlisted', hero);
}

export function tellGuild(hero: Hero): void {
  const { guild } = hero;
  if (!guild) return;
  const count = (post: number) => [...guild.members.values()].filter((held) => held === post).length;
  const given = Long.fromNumber(contributionOf(hero));
  hero.send(UnionModel, 5, {
    ...blankReply(UnionModel, 5),
    positionInfo: {
      master: count(GuildPost.leader),
      master2: count(GuildPost.deputy),
      numberTree: count(GuildPost.guardian),
      numberFour: count(GuildPost.guardian2),
    },
    unionInfo: { ...guildBean(guild), juyiExp: guild.exp, announcement: guild.announcement },
    unionEventBean: guild.log,
    contribution: given,
    contributionHistory: given,
    allianceId: guild.league || '0_0',
    memberInfo: [...guild.members].map(([member, position]) => ({
      id: member.lid,
      memberName: member.name,
      memberLevel: member.level,
      position,
      offlineTime: Long.fromNumber(member.awaySince),
      contribution: Long.fromNumber(contributionOf(member)),
      crossSBKKillCount: playedToday(member) ? sieges.reduce((sum, killsOf) => sum + killsOf(member), 0) : 0,
    })),
    unionSetting: settingBeans(guild),
  });
}

export function tellMembers(guild: Guild): void {
  for (const member of guild.members.keys()) tellGuild(member);
}

/** The same, when it goes by another name or sides with others. */
export function tellWorld(guild: Guild): void {
  for (const member of guild.members.keys()) tellMembership(member);
  tellMembers(guild);
}

export function tellRelations(hero: Hero): void {
  const { guild, world } = hero;
  if (!guild) return;
  const bean = ([{ id }, until]: [Guild, number]) => ({
    unionId: id,
    time: Long.fromNumber(world.timeAt(until)),
  });
  hero.send(UnionModel, 125, {
    unionWarList: [...guild.wars].map(bean),
    unionAllianceList: [...guild.allies].map(bean),
  });
}

/** The same, when it is at war or has allies from now on, or no longer. */
export function tellRelated(guild: Guild): void {
  tellWorld(guild);
  for (const member of guild.members.keys()) tellRelations(member);
}

export function tellApplicants(guild: Guild): void {
  const applicants = [...guild.applicants].map(({ lid, name, level }) => ({
    id: lid,
    memberName: name,
    memberLevel: level,
  }));
  for (const member of guild.members.keys()) {
    // Who is no officer any more has none to answer.
    const own = isOfficer(member) ? applicants : [];
    member.send(UnionModel, 12, own);
    member.send(UnionModel, 26, Number(own.length > 0));
  }
}
