/*
 * Answers views of other players and keeps each hero's friend, recent, enemy and black lists. The
 * lists hold the `Hero` objects themselves, so names and levels are read afresh for each message.
 * Friendship with another player passes through `applicants`: a request waits there until its
 * receiver answers, and only then are both friend lists changed.
 */
import { ItemColumn } from '#config/rows/item';
import { ChatModel } from '#net/models/ChatModel';
import { FriendModel } from '#net/models/FriendModel';
import type { Long } from '#platform/Long';
import { blankReply } from '../server/blank';
import { on } from '../server/messages';
import type { Hero } from '../world/Hero';
import { itemRow, worn } from '../world/items';
import { ofHero } from '../world/ofHero';
import { Walker } from '../world/Walker';

/**
 * This searches only the heroes now in the world, and compares with `equals` because a `Long` is
 * an object that `===` would match by identity.
 */
const findHero = (hero: Hero, uid: Long): Hero | undefined =>
  [...hero.world.heroes].find(({ lid }) => lid.equals(uid));

/** The view of another player. */
on(ChatModel, 6, (hero, { uid }) => {
  const other = findHero(hero, uid);
  if (!other) return hero.warn('对方不在线');
  hero.send(ChatModel, 7, {
    ...blankReply(ChatModel, 7),
    uid,
    name: other.name,
    sex: other.sex,
    career: other.career,
    level: other.level,
    unionName: other.guild?.name ?? '',
    equipItemBeanList: [...other.worn].map(([slot, item]) => ({
      ...worn(item, slot),
      subtype: itemRow(item.itemId)?.[ItemColumn.slot] ?? 0,
    })),
  });
});

// ---- friends: the lists by their numbers

const List = { FRIENDS: 1, RECENT: 2, ENEMIES: 3, BLACK: 4 } as const;

/**
 * A set for each type exists from the start, which the `!` on later lookups relies on. A type
 * outside 1 to 4 finds none.
 */
const lists = ofHero(() => new Map(Object.values(List).map((type) => [type as number, new Set<Hero>()])));

const friendBean = (one: Hero) => ({
  uid: one.lid,
  name: one.name,
  sex: one.sex,
  career: one.career,
  level: one.level,
  unionName: one.guild?.name ?? '',
  offline: one.world.heroes.has(one) ? 0 : Math.floor(one.world.timeAt() / 1000),
});

on(FriendModel, 1, (hero) => {
  const people = (type: number) => [...lists(hero).get(type)!].map(friendBean);
  hero.send(FriendModel, 2, {
    friendList: people(List.FRIENDS),
    zuijinList: people(List.RECENT),
    choudiList: people(List.ENEMIES),
    hmdList: people(List.BLACK),
  });
});

/** Those who play by themselves like everybody; players are asked. */
on(FriendModel, 4, (hero, { type, uid, name }) => {
  // The uid is tried first; the exact name helps only when it finds nobody.
  const other = findHero(hero, uid) ?? [...hero.world.heroes].find((one) => one.name === name);
  const list = lists(hero).get(type);
  if (!other || other === hero || !list) return hero.warn('找不到这位玩家');
  if (type === List.FRIENDS && !(other instanceof Walker)) {
    // As a set, `applicants` keeps one entry however often the same hero asks. Nothing goes into a
    // friend list yet.
    applicants(other).add(hero);
    other.send(FriendModel, 8, [...applicants(other)].map(friendBean));
    return;
  }
  list.add(other);
  hero.send(FriendModel, 3, { type, friend: friendBean(other) });
});

// Removal is one-sided: the other hero's list keeps its entry. The reply goes out even if nothing
// was found.
on(FriendModel, 5, (hero, { type, uid }) => {
  const list = lists(hero).get(type);
  for (const other of list ?? []) if (other.lid.equals(uid)) list!.delete(other);
  hero.send(FriendModel, 6, { type, uid });
});

const applicants = ofHero(() => new Set<Hero>());
const ACCEPTED = 0;

// Only someone who has applied can be answered. The application is removed before the answer is
// looked at, so a refusal uses it up as well.
on(FriendModel, 7, (hero, { answer, uid }) => {
  const other = [...applicants(hero)].find(({ lid }) => lid.equals(uid));
  if (!other) return;
  applicants(hero).delete(other);
  hero.send(FriendModel, 8, [...applicants(hero)].map(friendBean));
  if (answer !== ACCEPTED) return;
  // One acceptance makes the friendship mutual, so each side is added to the other's list and told
  // about it.
  for (const [one, friend] of [
    [hero, other],
    [other, hero],
  ] as const) {
    lists(one).get(List.FRIENDS)!.add(friend);
    one.send(FriendModel, 3, { type: List.FRIENDS, friend: friendBean(friend) });
  }
});
