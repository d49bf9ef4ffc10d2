import { FriendAnswer, FriendModel, PeopleList } from '#net/models/FriendModel';
import type { Long } from '#platform/Long';
import { on } from '../../server/messages';
import { isForSport } from '../../world/contested';
import { when } from '../../world/happenings';
import { Hero } from '../../world/Hero';
import { knownHeroes } from '../../world/known';
import { ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';

const lists = ofHero(
  () => new Map(Object.values(PeopleList).map((type) => [type as number, new Set<Hero>()])),
);

const bean = (one: Hero) => ({
  uid: one.lid,
  name: one.name,
  sex: one.sex,
  career: one.career,
  level: one.level,
  unionName: one.guild?.name ?? '',
  offline: Math.floor(one.awaySince / 1000),
});

export const peopleOn = (hero: Hero, type: number): Hero[] => [...(lists(hero).get(type) ?? [])];

/** Whether a player wants to hear nothing of another one, who is told so. */
export function ignores(other: Hero, hero: Hero): boolean {
  const isListed = peopleOn(other, PeopleList.BLACK).includes(hero);
  if (isListed) hero.warn(`${other.name}不想理你`);
  return isListed;
}

/** Somebody is on a list from now on, as the last one. */
export function list(hero: Hero, type: number, other: Hero): void {
  const people = lists(hero).get(type);
  people?.delete(other);
  people?.add(other);
  hero.send(FriendModel, 3, { type, friend: bean(other) });
  // Nobody is a friend and on the blacklist.
  if (type === PeopleList.FRIENDS) strike(hero, PeopleList.BLACK, other);
  if (type !== PeopleList.BLACK) return;
  strike(hero, PeopleList.FRIENDS, other);
  forget(hero, other);
}

function strike(hero: Hero, type: number, other: Hero): void {
  if (lists(hero).get(type)?.delete(other)) hero.send(FriendModel, 6, { type, uid: other.lid });
}

/** Whoever has somebody on a list sees whether he is there, how far he has come, and in which guild. */
function tellOthers(one: Hero): void {
  for (const hero of one.world.heroes)
    for (const [type, people] of lists(hero))
      if (people.has(one)) hero.send(FriendModel, 3, { type, friend: bean(one) });
}
for (const what of ['entered', 'lost', 'left', 'levelled', 'enlisted'] as const) when(what, tellOthers);

on(FriendModel, 1, (hero) => {
  const people = (type: number) => peopleOn(hero, type).map(bean);
  hero.send(FriendModel, 2, {
    friendList: people(PeopleList.FRIENDS),
    zuijinList: people(PeopleList.RECENT),
    choudiList: people(PeopleList.ENEMIES),
    hmdList: people(PeopleList.BLACK),
  });
  tellApplicants(hero);
});

/** Somebody who can be put on a list, also while he is away. Those who play by themselves don't come back to be friends. */
function findPerson({ world }: Hero, who: Long | string, type: number): Hero | undefined {
  const isMeant = ({ name, lid }: Hero): boolean =>
    typeof who === 'string' ? name === who : lid.equals(who);
  const other = world.find(who) ?? knownHeroes(world).find(isMeant);
  const isGone = other instanceof Walker && !world.heroes.has(other);
  return isGone && type === PeopleList.FRIENDS ? undefined : other;
}

/** Those who play by themselves like everybody; players are asked. */
on(FriendModel, 4, (hero, { type, uid, name }) => {
  const other = findPerson(hero, name || uid, type);
  if (!other || !lists(hero).has(type)) return hero.warn('没有这位玩家，或者他不在线');
  if (other === hero) return hero.warn('不能添加自己');
  // Whoever still counts him as a friend needn't be asked again.
  const isKnown = peopleOn(other, PeopleList.FRIENDS).includes(hero);
  if (type !== PeopleList.FRIENDS || other instanceof Walker || isKnown) {
    list(hero, type, other);
    return hero.inform(type === PeopleList.FRIENDS ? `${other.name}成了你的好友` : `${other.name}已记入名单`);
  }
  if (ignores(other, hero)) return;
  if (peopleOn(hero, type).includes(other)) return hero.inform(`${other.name}已经是你的好友了`);
  // Both want it.
  if (applicants(hero).has(other)) return befriend(hero, other);
  hero.inform('好友申请已发出');
  applicants(other).add(hero);
  tellApplicants(other);
});

on(FriendModel, 5, (hero, { type, uid }) => {
  const other = peopleOn(hero, type).find(({ lid }) => lid.equals(uid));
  if (other) lists(hero).get(type)!.delete(other);
  hero.send(FriendModel, 6, { type, uid });
});

when('died', (hero, killer) => {
  const by = killer?.master;
  if (by instanceof Hero && by !== hero && hero.place && !isForSport(hero.place))
    list(hero, PeopleList.ENEMIES, by);
});

const applicants = ofHero(() => new Set<Hero>());

const tellApplicants = (hero: Hero): void => hero.send(FriendModel, 8, [...applicants(hero)].map(bean));

/** An application is answered. */
function forget(hero: Hero, applicant: Hero): void {
  if (applicants(hero).delete(applicant)) tellApplicants(hero);
}

on(FriendModel, 7, (hero, { answer, uid }) => {
  const other = [...applicants(hero)].find(({ lid }) => lid.equals(uid));
  if (!other) return;
  if (answer === FriendAnswer.YES) return befriend(hero, other);
  forget(hero, other);
  other.inform(`${hero.name}谢绝了你的好友申请`);
});

function befriend(hero: Hero, other: Hero): void {
  for (const [one, friend] of [
    [hero, other],
    [other, hero],
  ] as const) {
    forget(one, friend);
    list(one, PeopleList.FRIENDS, friend);
    one.inform(`${friend.name}成了你的好友`);
  }
}
