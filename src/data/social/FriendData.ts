import { present } from '#logic/lists';
import { keyOf } from '#logic/keys';
import type { Reply } from '#net/defineModel';
import { FriendModel } from '#net/models/FriendModel';
import type { Long } from '#platform/Long';
import { DataBase } from '../DataBase';
import { tellNewcomer } from './askers';

type Person = NonNullable<Reply<typeof FriendModel, 8>[number]>;
type Lists = Record<(typeof LISTS)[number], Person[]>;

/** The lists in the order of their numbers in the messages, from 1. */
const LISTS = ['friendList', 'zuijinList', 'choudiList', 'hmdList'] as const;

/** Friends, recent partners, enemies and those whom the player wants to hear nothing of. */
export class FriendData extends DataBase implements Lists {
  friendList: Person[] = [];
  zuijinList: Person[] = [];
  choudiList: Person[] = [];
  hmdList: Person[] = [];
  /** Who asks to be a friend. */
  applyList: Person[] = [];

  override sendLoginReq(): void {
    FriendModel.ins().send1();
  }

  setLists(lists: Reply<typeof FriendModel, 2>): void {
    for (const list of LISTS) this[list] = present(lists[list]);
    this.sendNotif(344);
  }

  /** A person is new on a list or has changed. */
  changeFriend({ type, friend }: Reply<typeof FriendModel, 3>): void {
    const name = LISTS[type - 1];
    if (!name || !friend) return;
    this[name] = [...without(this[name], friend.uid), friend];
    this.sendNotif(344, type);
  }

  removeFriend({ type, uid }: Reply<typeof FriendModel, 6>): void {
    const name = LISTS[type - 1];
    if (name) this[name] = without(this[name], uid);
    this.sendNotif(344, type);
  }

  setApplyList(people: Reply<typeof FriendModel, 8>): void {
    const all = present(people);
    tellNewcomer(this.applyList, all, '想加你为好友', ({ name }) => name);
    this.applyList = all;
    this.sendNotif(345);
  }

  isFriend(uid: Long | string): boolean {
    return this.friendList.some((person) => keyOf(person.uid) === keyOf(uid));
  }

  isInHeiMingDan(uid: Long | string): boolean {
    return this.hmdList.some((person) => keyOf(person.uid) === keyOf(uid));
  }
}

const without = (people: readonly Person[], uid: Long): Person[] =>
  people.filter((person) => !person.uid.equals(uid));
