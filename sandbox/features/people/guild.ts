import { GuildPost } from '#logic/guildPosts';
import { MapModel } from '#net/models/MapModel';
import { RoleModel } from '#net/models/RoleModel';
import { UnionModel } from '#net/models/UnionModel';
import { Long } from '#platform/Long';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import { Guild } from '../../world/Guild';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import type { World } from '../../world/World';

const PRICE = 10_000;
const COINS = 1;
const FREE_TO_APPLY = 1;

/** The guilds that have members in the world. */
const guildsOf = (world: World): Guild[] => [
  ...new Set([...world.heroes].flatMap(({ guild }) => guild ?? [])),
];

const guildBean = ({ id, name, leader, members }: Guild) => ({
  unionId: id,
  unionName: name,
  unionLevel: 1,
  leaderName: leader.name,
  unionNum: members.size,
});

function tellMembership(hero: Hero): void {
  const { lid, guild } = hero;
  const unionId = guild?.id ?? Long.Zero;
  hero.send(RoleModel, 27, unionId);
  hero.place?.tell(hero, MapModel, 24, { lid, unionId, unionName: guild?.name ?? '' });
}

function tellGuild(hero: Hero): void {
  const { guild, world } = hero;
  if (!guild) return;
  const count = (post: number) => [...guild.members.values()].filter((held) => held === post).length;
  hero.send(UnionModel, 5, {
    ...blankReply(UnionModel, 5),
    positionInfo: {
      master: count(GuildPost.leader),
      master2: count(GuildPost.deputy),
      numberTree: count(GuildPost.guardian),
      numberFour: count(GuildPost.guardian2),
    },
    unionInfo: { ...guildBean(guild), juyiExp: 0, announcement: guild.announcement },
    memberInfo: [...guild.members].map(([member, position]) => ({
      id: member.lid,
      memberName: member.name,
      memberLevel: member.level,
      position,
      offlineTime: Long.fromNumber(world.heroes.has(member) ? 0 : world.timeAt()),
      contribution: Long.Zero,
      crossSBKKillCount: 0,
    })),
  });
}

when('entered', (hero) => {
  tellMembership(hero);
  tellGuild(hero);
});
on(UnionModel, 10, tellGuild);

on(UnionModel, 8, (hero, { type }) => {
  const unionInfo = guildsOf(hero.world).map((guild) => ({
    ...guildBean(guild),
    augmentCount: 0,
    enterLevel: 1,
    autoEnter: 1,
    applyState: FREE_TO_APPLY,
    zhenYing: 0,
    bean: undefined,
    extraBean: undefined,
  }));
  hero.send(UnionModel, 3, { type, unionInfo });
});

function join(hero: Hero): void {
  tellMembership(hero);
  tellGuild(hero);
  hero.send(UnionModel, 13, hero.guild!.name);
}

on(UnionModel, 1, (hero, { unionId }) => {
  const guild = guildsOf(hero.world).find(({ id }) => id.equals(unionId));
  if (!guild || hero.guild) return;
  guild.take(hero);
  join(hero);
});

on(UnionModel, 4, (hero, { name }) => {
  if (hero.guild || name.trim() === '') return;
  if (guildsOf(hero.world).some((guild) => guild.name === name)) return hero.warn('行会名已存在');
  if (!hero.bag.take(COINS, PRICE)) return hero.warn('金币不足');
  hero.guild = new Guild(name.trim(), hero);
  join(hero);
});

on(UnionModel, 6, (hero, { announcement }) => {
  if (hero.guild?.leader !== hero) return;
  hero.guild.announcement = announcement;
  for (const member of hero.guild.members.keys()) member.send(UnionModel, 16, announcement);
});

on(UnionModel, 22, (hero, { memberId, position }) => {
  const { guild } = hero;
  const member = [...(guild?.members.keys() ?? [])].find(({ lid }) => lid.equals(memberId));
  if (guild?.leader !== hero || !member || member === hero) return;
  if (!Object.values<number>(GuildPost).includes(position)) return;
  guild.appoint(member, position);
  for (const one of guild.members.keys()) tellGuild(one);
});

function leave(hero: Hero): void {
  if (!hero.guild) return;
  hero.guild.leave(hero);
  tellMembership(hero);
  hero.send(UnionModel, 15, undefined);
}
on(UnionModel, 14, leave);
on(UnionModel, 59, leave);
