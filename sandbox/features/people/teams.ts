/*
 * Keeps heroes' teams: founding, asking to join, inviting and parting, driven by numbered
 * GroupModel messages. Who asks waits in the team's `applicants` until the captain answers; who is
 * invited keeps a list of invitations that run out. Either way can turn into the other, and both
 * consult `refusal` before they end in `join`. Where a Walker has to decide, `considers` gives the
 * answer in place of a client.
 */
import { Channel } from '#logic/chat/channels';
import { Setting } from '#logic/settings';
import { GroupModel } from '#net/models/GroupModel';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { say } from '../../world/say';
import { memberBean, Team } from '../../world/Team';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { isOn } from '../settings';
import { ignores } from './friends';
import { considers } from './manners';

const AGREED = 1;
/** As long as a client offers to answer an invitation. */
const PATIENCE = 30_000;

/**
 * There is no register of teams: they are gathered from the heroes now in the world. The Set is
 * needed because every member yields the same team.
 */
const teamsOf = (world: World): Team[] => [...new Set([...world.heroes].flatMap(({ team }) => team ?? []))];

const find = ({ world }: Hero, id: Team['id']): Team | undefined =>
  teamsOf(world).find((team) => team.id.equals(id));

/** Whoever leads nobody but himself is free to go with others. */
const isTaken = ({ team }: Hero): boolean => !!team && team.members.length > 1;

/** Why somebody can't join a team. */
function refusal(hero: Hero, team: Team | undefined): string | undefined {
  // Invitations and pending answers hold on to a team object, so its members may be gone by the
  // time it is looked at.
  if (!team || team.members.length === 0) return '队伍已经解散';
  // Somebody alone in a team of his own passes here, since `join` disbands that one.
  if (hero.team === team || isTaken(hero)) return `${hero.name}已经有队伍了`;
  return team.isFull ? '队伍已满' : undefined;
}

function tellTeam(hero: Hero): void {
  if (hero.team) hero.team.tell(hero);
  else hero.send(GroupModel, 2, blankReply(GroupModel, 2));
  if (hero.team?.captain === hero) tellApplicants(hero.team);
}
on(GroupModel, 1, tellTeam);
/** Who was away has to hear what has become of his team. */
when('entered', tellTeam);

on(GroupModel, 4, (hero) => {
  if (hero.team) return hero.warn('你已经有队伍了');
  attract(new Team(hero));
  stopAsking(hero);
});

/** Before long somebody who plays by himself wants to come along. */
function attract(team: Team): void {
  // Captain and id are remembered now, but who is free is found out only when the timer fires. If
  // the lead has changed hands by then, nobody comes.
  const { captain, id } = team;
  const { world } = captain;
  world.clock.after(world.between(10_000, 40_000), () => {
    const free = [...world.heroes].filter((one) => one instanceof Walker && !refusal(one, team));
    if (free.length > 0 && team.captain === captain) ask(world.pick(free), id);
  });
}

on(GroupModel, 12, (hero) => {
  const near = teamsOf(hero.world).filter(
    (team) => team !== hero.team && team.members.some(({ place }) => place === hero.place),
  );
  hero.send(
    GroupModel,
    13,
    near.map(({ bean }) => bean),
  );
});

// ---- asking to join

function tellApplicants({ captain, applicants }: Team): void {
  // A Set may lose its current entry during iteration without skipping the next one, so the list
  // is cleared of stale applicants just before it is sent.
  for (const one of applicants) if (isTaken(one) || !one.world.heroes.has(one)) applicants.delete(one);
  captain.send(GroupModel, 5, [...applicants].map(memberBean));
}

/** Who has a team needs no other: the captains whom he has asked don't answer him any more. */
function stopAsking(hero: Hero): void {
  for (const team of teamsOf(hero.world)) if (team.applicants.delete(hero)) tellApplicants(team);
}

function join(hero: Hero, team: Team): void {
  // Callers have ruled out heroes with company, so nobody else loses his team here. It has to come
  // before `take`, while `hero.team` still means the old one.
  hero.team?.disband();
  team.take(hero);
  stopAsking(hero);
}

const takesUnasked = (captain: Hero, hero: Hero): boolean =>
  isOn(captain, Setting.TEAM_TAKES_ANYBODY) ||
  (isOn(captain, Setting.TEAM_TAKES_GUILD) && !!hero.guild && hero.guild === captain.guild);

/**
 * Time may have passed since the request, so even a welcome applicant is checked again: the team
 * may have filled up, or he may have found another.
 */
function decide(team: Team, hero: Hero, isWelcome: boolean): void {
  const reason = isWelcome ? refusal(hero, team) : `${team.captain.name}谢绝了你的入队申请`;
  if (reason) return hero.warn(reason);
  join(hero, team);
}

/**
 * Turns into an invitation if the hero has company and the captain has none. `invite` turns back
 * only under the opposite condition, so the two can't call each other endlessly.
 */
function ask(hero: Hero, groupId: Team['id']): void {
  const team = find(hero, groupId);
  // He leads nobody, and is welcome where there is company.
  if (team && team !== hero.team && isTaken(hero) && !isTaken(team.captain))
    return invite(hero, team.captain);
  const reason = hero.team === team || isTaken(hero) ? '你已经有队伍了' : refusal(hero, team);
  if (!team || reason) return hero.warn(reason ?? '');
  const { captain } = team;
  // The hero gets no message at all in this case.
  if (ignores(captain, hero)) return;
  const isInvited = invitations(hero).some((one) => one.team === team);
  // An open invitation counts as the captain's consent. Its timer keeps running, but stays silent
  // because the hero is in that team by then.
  if (isInvited || takesUnasked(captain, hero)) return join(hero, team);
  hero.inform('已申请加入队伍');
  if (captain instanceof Walker) return considers(captain, hero, (agrees) => decide(team, hero, agrees));
  team.applicants.add(hero);
  tellApplicants(team);
}
on(GroupModel, 10, (hero, { groupId }) => ask(hero, groupId));

on(GroupModel, 7, (hero, { answer, uid }) => {
  const { team } = hero;
  const applicant = [...(team?.applicants ?? [])].find(({ lid }) => lid.equals(uid));
  if (team?.captain !== hero) return hero.warn('只有队长可以这么做');
  // Checked before the applicant is taken off the list, so he goes on waiting and can be accepted
  // once there is room.
  if (applicant && answer === AGREED && team.isFull) return hero.warn('队伍已满');
  if (applicant) {
    team.applicants.delete(applicant);
    decide(team, applicant, answer === AGREED);
  }
  tellApplicants(team);
});

// ---- inviting

interface Invitation {
  team: Team;
  host: Hero;
  /**
   * On the world clock, in milliseconds.
   */
  until: number;
  /** The host hears no more of it. */
  stopWaiting: () => void;
}

/** The invitations that a hero can still answer, oldest first. */
const kept = ofHero((): { all: Invitation[] } => ({ all: [] }));

function invitations(hero: Hero): Invitation[] {
  const { now } = hero.world.clock;
  // Expired ones are dropped whenever the list is read. Sent at 100,000, an invitation holds until
  // 130,000: at 129,999 it can be answered, at 130,000 it is gone.
  return (kept(hero).all = kept(hero).all.filter(({ until }) => until > now));
}

function tellInvitations(hero: Hero): void {
  const beans = invitations(hero).map(({ host, team }) => ({ playerName: host.name, groupId: team.id }));
  hero.send(GroupModel, 11, beans);
}
when('entered', tellInvitations);

on(GroupModel, 14, (hero, { uid }) => invite(hero, hero.world.find(uid)));

/**
 * Any member may invite, not just the captain.
 */
function invite(hero: Hero, other: Hero | undefined): void {
  const { team, world } = hero;
  if (!team) return hero.warn('你还没有队伍');
  // He has company already: who has none asks to come along.
  if (other?.team && !other.isAway && isTaken(other) && !isTaken(hero)) return ask(hero, other.team.id);
  const reason = other && !other.isAway ? refusal(other, team) : '对方不在线';
  if (!other || reason) return hero.warn(reason ?? '');
  if (ignores(other, hero)) return;
  hero.inform(`已邀请${other.name}`);
  if (other instanceof Walker) {
    return considers(other, hero, (agrees) => {
      if (!agrees) return hero.warn(`${other.name}谢绝了你的邀请`);
      if (refusal(other, team)) return;
      join(other, team);
      say(other, Channel.TEAM, world.pick(['来了来了！', '走，打大王去！', '有人带药吗？没有也行。']));
    });
  }
  const { clock } = world;
  const stopWaiting = clock.after(PATIENCE, () => {
    // He may have come by another way.
    if (other.team !== team) hero.inform(`${other.name}没有回应你的邀请`);
  });
  // A second invitation to the same team replaces the first and starts its time anew. Without
  // stopping the old timer, its host would hear of silence while the new one can still be
  // answered.
  for (const one of invitations(other)) if (one.team === team) one.stopWaiting();
  const others = invitations(other).filter((one) => one.team !== team);
  kept(other).all = [...others, { team, host: hero, until: clock.now + PATIENCE, stopWaiting }];
  tellInvitations(other);
}

on(GroupModel, 15, (hero, { answer, groupId }) => {
  const invitation = invitations(hero).find(({ team }) => team.id.equals(groupId));
  if (!invitation) return hero.warn('邀请已失效');
  const { team, host } = invitation;
  // Whatever the answer, the timer ends here; otherwise a host who was declined would later also
  // hear that nobody responded.
  invitation.stopWaiting();
  kept(hero).all = invitations(hero).filter((one) => one !== invitation);
  if (answer !== AGREED) return host.warn(`${hero.name}谢绝了你的邀请`);
  const reason = refusal(hero, team);
  if (reason) hero.warn(reason);
  else join(hero, team);
});

// ---- parting

on(GroupModel, 8, (hero) => {
  const { team } = hero;
  // The team was read into a constant beforehand, because it is still needed after the hero has
  // left it.
  team?.part(hero);
  if (team) hero.inform('你离开了队伍');
  // Whoever leads now has to hear who waits.
  if (team && team.members.length > 0) tellApplicants(team);
});

on(GroupModel, 9, (hero, { uid }) => {
  const { team } = hero;
  const member = team?.members.find(({ lid }) => lid.equals(uid));
  if (team?.captain !== hero) return hero.warn('只有队长可以这么做');
  // A captain can't put himself out this way; an unknown uid does nothing either.
  if (!member || member === hero) return;
  team.part(member);
  member.warn('你已被请出队伍');
});

on(GroupModel, 6, (hero) => {
  const { team } = hero;
  if (team?.captain !== hero) return hero.warn('只有队长可以这么做');
  team.disband();
});
