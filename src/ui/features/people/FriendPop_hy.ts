/*
 * Shows one of four lists of people under tabs, driven by a table that gives a list its source,
 * its menu and its words. Drawing reads the chosen tab, takes the matching entry and fills the
 * rows, the count and the buttons from it. The search window opened from here receives the number
 * of the chosen tab, and is hidden again when the page closes.
 */
import type { FriendData } from '#data/social/FriendData';
import { PeopleList } from '#net/models/FriendModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { actsWith, type PersonAct } from '#ui/units/people/actsWith';
import { answerFriend } from '#ui/units/people/answerFriend';
import { lastSeen, type PersonLine, PersonRow } from '#ui/units/people/PersonRow';

const SEARCH = 659;
const MOST = 100;

interface PeoplePage {
  name: string;
  /**
   * A function rather than a list, so that a draw reads what the friend data holds at that moment.
   */
  people(friends: FriendData): FriendData['friendList'];
  acts: readonly PersonAct[];
  /** The words before the number of people. */
  count?: string;
  /** The button that puts somebody on the list. */
  add?: string;
  none: string;
}

/** The lists by their numbers. */
const pages: Readonly<Record<number, PeoplePage>> = {
  [PeopleList.FRIENDS]: {
    name: '好友',
    people: ({ friendList }) => friendList,
    acts: ['查看信息', '私聊', '删除好友', '邀请组队', '邀请入会', '拉黑'],
    count: '好友数：',
    add: '添加好友',
    none: '还没有好友，去城里交几个吧',
  },
  [PeopleList.RECENT]: {
    name: '最近联系',
    people: ({ zuijinList }) => zuijinList,
    acts: ['查看信息', '私聊', '添加好友', '邀请组队', '拉黑'],
    none: '最近没有和谁说过话',
  },
  [PeopleList.ENEMIES]: {
    name: '仇敌',
    people: ({ choudiList }) => choudiList,
    acts: ['查看信息', '添加好友', '拉黑', '删仇敌'],
    none: '没有仇敌，难得的太平',
  },
  [PeopleList.BLACK]: {
    name: '黑名单',
    people: ({ hmdList }) => hmdList,
    acts: ['查看信息', '删黑名单'],
    count: '黑名单：',
    add: '加入黑名单',
    none: '黑名单上没有人',
  },
};

/** The page of friends: four lists of people, and what can be done with each of them. */
export class FriendPop_hy extends skinned(UIBase, 'FriendPop_hySkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = PersonRow;
    this.own(this.tabs.onChoose(() => this.choose()));
    this.addAutoEventListener(() => uim.show(SEARCH, new UIData(this.tabs.chosen)), this.btn_add);
    this.addAutoEventListener(answerFriend, this.btn_apply);
  }

  protected override subjects = () => [gd.friend];

  /**
   * Scrolling to the top belongs to a choice of tab; a plain redraw leaves the reader where he
   * was.
   */
  private choose(): void {
    this.draw();
    this.scroller.scrollTo({ v: 0 });
  }

  protected override draw(): void {
    // Object keys come back as strings, in ascending order for whole numbers, so the tabs follow
    // the list numbers. They are made numbers again to serve as keys for the tabs.
    this.tabs.show(Object.entries(pages).map(([key, { name }]) => ({ key: Number(key), name })));
    const page = pages[this.tabs.chosen ?? PeopleList.FRIENDS]!;
    // Sorts a copy, since sorting in place would reorder the shared list. Offline values 5, 0, 2
    // become 0, 2, 5, which puts those who are here first.
    const people = [...page.people(gd.friend)].sort((a, b) => a.offline - b.offline);
    this.list.show(
      people.map((person): PersonLine => {
        const { unionName, offline } = person;
        const menu = actsWith(person, ...page.acts);
        return { ...person, note: unionName, state: lastSeen(offline), isAway: offline > 0, menu };
      }),
    );
    this.txt_count.text = page.count ? `${page.count}${people.length}/${MOST}` : '';
    this.txt_none.text = people.length === 0 ? page.none : '';
    // Applications count on the friends page alone; the zero elsewhere hides the button and its
    // hint together.
    const waiting = page === pages[PeopleList.FRIENDS] ? gd.friend.applyList.length : 0;
    this.btn_apply.visible = waiting > 0;
    this.btn_apply.label = `好友申请(${waiting})`;
    this.updateHint(this.btn_apply, waiting > 0);
    this.btn_add.visible = !!page.add;
    this.btn_add.label = page.add ?? '';
  }

  protected override closed(): void {
    uim.hide(SEARCH);
  }
}
