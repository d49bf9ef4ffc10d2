/*
 * Plays through the social windows in a started game: the menus of the lists, the search by name
 * and the taking of applicants. Server messages are fed in by number, taps go to the real
 * controls, and the messages sent are compared in full. A fresh game before each test, ended after
 * it, keeps one test's data out of the next.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { FriendModel } from '#net/models/FriendModel';
import { Long } from '#platform/Long';
import { Button } from '#platform/ui/Button';
import { gd } from '#registry';
import { blankReply } from '../../../../sandbox/server/blank';
import { type Game, startGame } from '../../../../tests/harness/game';
import type { FriendPop } from './FriendPop';
import type { FriendPop_hy } from './FriendPop_hy';
import type { FriendPop_ss } from './FriendPop_ss';
import type { TeamPop_zd } from './TeamPop_zd';

const id = (n: number): Long => Long.fromNumber(n);
const ME = id(1);
/**
 * The blank reply supplies the fields that the tests don't care about.
 */
const person = { ...blankReply(FriendModel, 3).friend!, uid: id(7), name: '小满', level: 30 };

let game: Game;
const page = <P>(index: number): P =>
  game.open<FriendPop>(526, { data: null, args: [index] }).page as unknown as P;
/** The captions of the open menu. */
const menu = (): Button[] => {
  // Walks down the views and stops at a button, so the captions come in the order of display.
  const buttons = (view: { children: unknown[] }): Button[] =>
    view.children.flatMap((child) =>
      child instanceof Button ? [child] : buttons(child as { children: unknown[] }),
    );
  return buttons(game.uim.layer(803));
};
beforeEach(async () => {
  game = await startGame();
  // Differs from the ids of the people used below, so none of them is the player.
  gd.player.uid = ME;
});
afterEach(() => game.end());

it('offers for each list what can be done with its people', () => {
  const lists = {
    friendList: [person],
    zuijinList: [person],
    choudiList: [],
    hmdList: [{ ...person, uid: id(8) }],
  };
  game.receive(100002, lists);
  const friends = page<FriendPop_hy>(1);
  game.tap(friends.list.rowOf(0)!);
  expect(menu().map(({ label }) => label)).toEqual([
    '查看信息',
    '私聊',
    '删除好友',
    '邀请组队',
    '邀请入会',
    '拉黑',
  ]);
  // The third entry removes the friend; the message names list 1 and his uid.
  game.tap(menu()[2]!);
  expect(game.sent()).toEqual([[100005, 1, id(7)]]);
  game.tap(friends.tabs.rowOf(3)!);
  expect([friends.txt_count.text, friends.btn_add.label]).toEqual(['黑名单：1/100', '加入黑名单']);
  // He is a friend already.
  game.tap(friends.tabs.rowOf(1)!);
  game.tap(friends.list.rowOf(0)!);
  expect(menu().map(({ label }) => label)).toEqual(['查看信息', '私聊', '邀请组队', '拉黑']);
});

it('finds people by name, and stays open until one is right', () => {
  const search = game.open<FriendPop_ss>(659, { data: 4, args: [] });
  // Nothing is typed yet, so a notice appears and no message goes out; the exact comparison in the
  // helper below would show one.
  game.tap(search.btn_add);
  expect([game.data.notices, search.inView]).toEqual([['请输入内容'], true]);
  search.txt_input.text = '小满';
  const add = (): void => {
    game.tap(search.btn_add);
    expect(game.sent()).toEqual([[100004, 4, Long.Zero, search.txt_input.text]]);
  };
  add();
  // The refusal arrives before the clock moves. A step of 1000 is past the 500 after which the
  // window closes, so staying open proves that the timer was stopped.
  game.receive(7002, '没有这位玩家');
  game.stage.step(1000);
  expect(search.inView).toBe(true);
  search.txt_input.text = '小曼';
  add();
  game.stage.step(1000);
  expect(game.uim.getUI(659)).toBeNull();
});

it('lets in guild mates only when the player has a guild', () => {
  const looks = { sex: 1, career: 1, level: 9, mapId: 1, online: true };
  const one = (n: number, unionName: string) => ({ rid: id(n), playerName: `${n}`, unionName, ...looks });
  const team = page<TeamPop_zd>(2);
  game.sent();
  game.receive(17005, [one(5, ''), one(6, '听雨楼')]);
  // The player has no guild yet, so ticking the box stores the setting and takes neither
  // applicant.
  game.tap(team.cb_guild);
  expect(game.sent().map(([message]) => message)).toEqual([8023]);
  Object.assign(gd.union, { haveUnion: true, unionName: '听雨楼' });
  // Unticked by hand, so that the next tap switches it on again.
  team.cb_guild.selected = false;
  game.tap(team.cb_guild);
  // The first message is the setting once more; after it comes the approval of applicant 6 alone,
  // as 5 has no guild.
  expect(game.sent().slice(1)).toEqual([[17007, 1, id(6)]]);
});
