import { E_LookOtherPlayer_From } from '#data/social/ChatData';
import { Capability } from '#logic/Capability';
import { keyOf } from '#logic/keys';
import { leave } from '#logic/links';
import { chatWindow } from '#logic/windows';
import { FriendModel, PeopleList } from '#net/models/FriendModel';
import { GroupModel } from '#net/models/GroupModel';
import { TradeModel } from '#net/models/TradeModel';
import { UnionModel } from '#net/models/UnionModel';
import type { Long } from '#platform/Long';
import { emIns, gd, ncm, uim } from '#registry';
import type { Act } from '../common/Act';

/** Another player, as lists, lines and links know him. */
export interface Person {
  uid: Long;
  name: string;
}

const PRIVATE_WITH = 2;
const GUILDS = 3470;
/** Maps between servers, where nobody can be talked to or joined. */
const CLOSED_CLASSES = [57, 58, 90];
const NO_TRADE_CLASSES = [43, 50, 88];

export const isClosedMap = (): boolean => CLOSED_CLASSES.includes(gd.map.config.cls);

/** Joins his team, else invites him into the own one, which may have to be founded first. */
function team({ uid }: Person): void {
  if (gd.group.isTeamMenber(keyOf(uid))) return ncm.err('他已经是你的队友了');
  const groupId = emIns.getEntity(uid.toString())?.gameObject.groupId;
  if (groupId && !groupId.isZero()) GroupModel.ins().send10(groupId);
  else if (gd.group.myTeam) GroupModel.ins().send14(uid);
  else {
    gd.group.fromId = uid;
    GroupModel.ins().send4();
  }
}

/** Whoever is on the blacklist can't be asked to be a friend: the player hears why. */
export function isBarred(uid: Long | string): boolean {
  const isBlack = gd.friend.isInHeiMingDan(uid);
  if (isBlack) ncm.err('对方在你的黑名单中，请先从黑名单中删除');
  return isBlack;
}

function befriend({ uid }: Person): void {
  if (!isBarred(uid)) FriendModel.ins().send4(PeopleList.FRIENDS, uid, '');
}

function inviteToGuild({ uid }: Person): void {
  if (gd.union.haveUnion) return UnionModel.ins().send56(uid);
  // First things first: here are some to choose from.
  ncm.err('你还没有加入行会');
  uim.show(GUILDS);
}

function trade({ uid }: Person): void {
  if (NO_TRADE_CLASSES.includes(gd.map.config.cls)) ncm.err('当前地图禁止交易');
  else TradeModel.ins().send1(uid);
}

function whisper({ uid, name }: Person): void {
  // Windows stand before the desktop's chat. That of a trade would end it.
  if (!Capability.mobileUI && !gd.trade.tradeTargetUid) leave();
  uim.show(chatWindow(), { data: null, args: [PRIVATE_WITH, uid, name] });
}

const strike =
  (list: number) =>
  ({ uid }: Person): void =>
    FriendModel.ins().send5(list, uid);

/** What can be done with a player, by the words of its button. */
const acts = {
  查看信息: ({ uid }) => gd.chat.sendGetPlayerInfo(uid, E_LookOtherPlayer_From.chat_menu),
  私聊: whisper,
  添加好友: befriend,
  邀请组队: team,
  邀请入会: inviteToGuild,
  交易: trade,
  拉黑: ({ uid }) => FriendModel.ins().send4(PeopleList.BLACK, uid, ''),
  删除好友: strike(PeopleList.FRIENDS),
  删仇敌: strike(PeopleList.ENEMIES),
  删黑名单: strike(PeopleList.BLACK),
} satisfies Record<string, (person: Person) => void>;

export type PersonAct = keyof typeof acts;

/** What needn't be offered any more. */
const isDone: Partial<Record<PersonAct, (person: Person) => boolean>> = {
  添加好友: ({ uid }) => gd.friend.isFriend(uid),
  拉黑: ({ uid }) => gd.friend.isInHeiMingDan(uid),
};

export function actWith(person: Person, caption: PersonAct): void {
  if (isClosedMap()) ncm.err('当前地图无法使用');
  else acts[caption](person);
}

/** The acts of some words, for `openMenu` or buttons. The player has none with himself. */
export function actsWith(person: Person, ...captions: readonly PersonAct[]): Act[] {
  if (keyOf(person.uid) === keyOf(gd.player.uid)) return [];
  return captions
    .filter((caption) => !isDone[caption]?.(person))
    .map((caption) => ({ caption, run: () => actWith(person, caption) }));
}
