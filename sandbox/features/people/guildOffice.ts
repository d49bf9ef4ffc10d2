/** What the leader of a guild and his deputies do. */
import { GuildPost, nameOfPost } from '#logic/guild/guildPosts';
import { UnionModel, GuildSetting } from '#net/models/UnionModel';
import { on } from '../../server/messages';
import { type Guild, GuildEvent } from '../../world/Guild';
import type { Hero } from '../../world/Hero';
import { isDecentText } from '../../world/names';
import { Walker } from '../../world/Walker';
import { notify, sendMail } from '../mail';
import { ignores } from './friends';
import { join, Parting, part, refuse, vainInvitation } from './guild';
import { isOfficer, postOf, settingBeans, tellApplicants, tellMembers } from './guildNews';
import { considers } from './manners';

const AGREED = 2;
const PATIENCE = 60_000;
const LONGEST_ANNOUNCEMENT = 200;

/** The guild that somebody may act for. Others hear that they may not. */
export function officeOf(hero: Hero): Guild | undefined {
  // Callers only have to return when they get nothing: the warning has been sent here, so a second
  // one would tell the hero twice.
  if (isOfficer(hero)) return hero.guild;
  hero.warn('只有会长和副会长可以这么做');
  return undefined;
}

on(UnionModel, 6, (hero, { announcement }) => {
  const guild = officeOf(hero);
  if (!guild) return;
  // An empty text skips the check, so an officer can clear the announcement.
  if (announcement !== '' && !isDecentText(announcement, LONGEST_ANNOUNCEMENT))
    return hero.warn('公告里有不能用的字');
  guild.announcement = announcement;
  for (const member of guild.members.keys()) member.send(UnionModel, 16, announcement);
});

on(UnionModel, 11, (hero) => {
  if (hero.guild) tellApplicants(hero.guild);
});

on(UnionModel, 18, (hero, { ids, answer }) => {
  const guild = officeOf(hero);
  if (!guild) return;
  // The filter runs over a copy, since applicants are deleted inside the loop. Ids that match
  // nobody on the list have no effect.
  for (const applicant of [...guild.applicants].filter(({ lid }) => ids.some((id) => id.equals(lid)))) {
    if (answer !== AGREED) {
      guild.applicants.delete(applicant);
      refuse(applicant, guild);
      continue;
    }
    // Where there is no room yet, he goes on waiting.
    const reason = join(applicant, guild);
    // A failed join doesn't end the loop: the next applicants are still tried, and the officer
    // hears one reason for each who couldn't come in.
    if (reason) hero.warn(reason);
  }
  tellApplicants(guild);
});

on(UnionModel, 23, (hero, { settingType, value, level }) => {
  const guild = officeOf(hero);
  if (!guild) return;
  // Calling rights have one value of their own. Any other type sets openness and least level
  // together, so a request for one must carry the right value for the other too.
  if (settingType === GuildSetting.CALLERS) {
    if (guild.leader !== hero) return hero.warn('只有会长可以修改召集权限');
    guild.callers = value;
  } else {
    guild.isOpen = value === 1;
    // Levels start at 1: a request with 0 or less is stored as 1.
    guild.leastLevel = Math.max(1, level);
  }
  for (const member of guild.members.keys())
    for (const setting of settingBeans(guild)) member.send(UnionModel, 24, setting);
});

/** Whoever looked away while he was led out of the guild's land finds it in his box. */
function tellParted(member: Hero, content: string): void {
  if (member instanceof Walker) return;
  sendMail(member, { title: '行会通知', content, items: '' });
  if (!member.isAway) member.warn(content);
}

/**
 * Looks only in the hero's own guild, so an id from another guild finds nobody, and neither does a
 * hero without one.
 */
const memberOf = (hero: Hero, id: Hero['lid']): Hero | undefined =>
  [...(hero.guild?.members.keys() ?? [])].find(({ lid }) => lid.equals(id));

on(UnionModel, 19, (hero, { memberId }) => {
  const guild = officeOf(hero);
  const member = memberOf(hero, memberId);
  if (!guild || !member) return;
  // Posts compare as numbers, higher ones standing higher. Equals are refused too, which also
  // keeps an officer from expelling himself.
  if (postOf(member) >= postOf(hero)) return hero.warn('他的职位不比你低');
  guild.note(hero, { announceId: GuildEvent.EXPELLED, target: member.name });
  part(member);
  tellParted(member, `你已被请出${guild.name}`);
});

/** How many members there may be on a post. */
const placesFor = ({ row }: Guild, post: number): number =>
  ({
    [GuildPost.deputy]: row?.numberTwo,
    [GuildPost.guardian]: row?.numberThree,
    [GuildPost.guardian2]: row?.numberFour,
  })[post] ?? Infinity;

on(UnionModel, 22, (hero, { memberId, position }) => {
  const { guild } = hero;
  const member = memberOf(hero, memberId);
  if (guild?.leader !== hero || !member || member === hero) return;
  // The number comes with the message. One that is no post would otherwise be appointed and,
  // having no limit in placesFor, pass the check for room.
  if (!Object.values<number>(GuildPost).includes(position)) return;
  const before = postOf(member);
  const holders = [...guild.members.values()].filter((post) => post === position).length;
  if (before === position) return;
  // With numberTwo at 2 and two deputies, a third is refused. Posts without a number in the row
  // count as unlimited.
  if (holders >= placesFor(guild, position) && position !== GuildPost.leader) return hero.warn('该职位已满');
  guild.appoint(member, position);
  guild.note(hero, {
    announceId: position === GuildPost.leader ? GuildEvent.HANDED_OVER : GuildEvent.APPOINTED,
    target: member.name,
    oldPosition: before,
    newPosition: position,
  });
  notify(member, '行会通知', `你现在是${guild.name}的${nameOfPost(position)}`);
  tellMembers(guild);
  tellApplicants(guild);
});

on(UnionModel, 59, (hero) => {
  const { guild } = hero;
  if (guild?.leader !== hero) return hero.warn('只有会长可以解散行会');
  for (const member of [...guild.members.keys()].filter((one) => one !== hero)) {
    part(member, Parting.DISSOLVED);
    tellParted(member, `${guild.name}解散了`);
  }
  // He goes last: nobody takes his place before.
  part(hero, Parting.DISSOLVED);
});

on(UnionModel, 56, (hero, { roleId }) => {
  const { guild, world } = hero;
  const other = world.find(roleId);
  if (!guild) return hero.warn('你还没有行会');
  if (!other || other.isAway) return hero.warn('对方不在线');
  const reason = vainInvitation(other, guild);
  if (reason) return hero.warn(reason);
  if (ignores(other, hero)) return;
  guild.invited.add(other);
  hero.inform(`已邀请${other.name}`);
  other.send(UnionModel, 57, { unionId: guild.id, unionName: guild.name, name: hero.name });
  if (!(other instanceof Walker)) {
    // Players answer by coming; whoever doesn't want to says nothing.
    return void world.clock.after(PATIENCE, () => {
      // What delete returns tells whether the invitation was still open. If it has been taken off
      // the list meanwhile, nothing is said.
      if (guild.invited.delete(other)) hero.inform(`${other.name}没有接受入会邀请`);
    });
  }
  considers(other, hero, (agrees) => {
    // A failed join gives back a reason, so one variable covers both a no and a yes that came to
    // nothing; success stays silent here.
    const refusal = agrees ? join(other, guild) : `${other.name}谢绝了你的邀请`;
    if (refusal) hero.warn(refusal);
  });
});
