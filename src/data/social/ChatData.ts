import { Capability } from '#logic/Capability';
import { Channel } from '#logic/chat/channels';
import { spoken } from '#logic/chat/texts';
import { constants } from '#logic/constants';
import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { ChatModel } from '#net/models/ChatModel';
import type { Group43Model } from '#net/models/Group43Model';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { announce } from './announcements';
import { CustomChatOb } from './CustomChatOb';

type Received = Reply<typeof ChatModel, 4>;
type Partner = Reply<typeof ChatModel, 16>;
/** A line of the chat: from the server, or made here with no more than a text and a channel. */
export type ChatLine = Pick<Received, 'type' | 'content'> & Partial<Received>;

/** Lines that the chat box of the main screen shows. */
const BOX_LINES = 3;
const BOX_CHANNELS: readonly number[] = [
  Channel.WORLD,
  Channel.GUILD,
  Channel.SYSTEM,
  Channel.PRIVATE,
  Channel.ALLIANCE,
  Channel.CROSS_SERVER,
];
/** Where nothing is heard of those on the blacklist. */
const OPEN_CHANNELS: readonly number[] = [Channel.ALL, Channel.WORLD, Channel.PRIVATE];
/** Earlier lines come back a few a second, so that they don't drown what is said now. */
const REPLAYED_A_SECOND = 4;

/** Where the player asked for another one's details. */
export const E_LookOtherPlayer_From = { rank: 0, chat_menu: 1, rank_look: 2, rank_btn: 3 } as const;

/** What was said, by channel, and what the chat windows remember while they are closed. */
export class ChatData extends DataBase {
  /** Oldest first. Channel 0 gathers the others. */
  chatMsgDic: Record<number, ChatLine[]> = {};
  /** The last lines, for the chat box of the main screen. */
  chatArr: ChatLine[] = [];
  /** Whose private lines are dropped, by the text of their ids. */
  banedPlayers: Record<string, boolean> = {};
  sendMsgHistory: string[] = [];
  /** Engine time of the player's last line; 0 for never. */
  lastSendMsgTime = 0;
  lastEnterChannel = 0;
  chatHeighterBool = false;
  talkToId = Long.Zero;
  talkToName = '';
  /** One of `E_LookOtherPlayer_From`. */
  from: number = E_LookOtherPlayer_From.rank;
  /** The details are asked for to see the other one's guild. */
  LookUnion = false;
  privateChatHistoryRoleValues: Partner[] = [];
  private earlier: ChatLine[] = [];
  private endReplay?: (() => void) | undefined;
  private allowed?: string;

  /** Characters that may be typed besides letters, digits and Chinese ones. */
  get symbol(): string {
    this.allowed ??= Object.values(cm.symbol)
      .map((row) => row.symbol)
      .join('');
    return this.allowed;
  }

  /** Whether a line is not to be shown at all: an empty one. */
  checkMesg({ content, itemInfoBeans }: Received): boolean {
    return !content.trim() && itemInfoBeans.length === 0;
  }

  /** Stores a line; earlier ones may go to the front. */
  onRecivedMsg(given: ChatLine, atFront = false): void {
    const { type, otherMsgBean: people } = given;
    if (people && this.isSilenced(type, people.sendUid)) return;
    const line = people ? harmless(given) : given;
    this.store(type, line, atFront);
    if (type !== Channel.ALL && type !== Channel.APART) this.store(Channel.ALL, line, atFront);
    if (!atFront && BOX_CHANNELS.includes(type)) this.chatArr = [...this.chatArr, line].slice(-BOX_LINES);
    if (people?.sendUid.equals(gd.player.uid)) this.sendNotif(111);
    this.sendNotif(105, line);
    if (type === Channel.APART) this.sendNotif(108, line);
  }

  private isSilenced(type: number, sender: Long): boolean {
    // The system's lines name nobody: a player who gets in there would speak as the system.
    if (type === Channel.SYSTEM) return !sender.isZero();
    if (type === Channel.PRIVATE && this.banedPlayers[keyOf(sender)]) return true;
    return OPEN_CHANNELS.includes(type) && gd.friend.isInHeiMingDan(sender);
  }

  private store(channel: number, line: ChatLine, atFront: boolean): void {
    const lines = (this.chatMsgDic[channel] ??= []);
    lines.splice(0, lines.length - constants.CHAT_MSG_MAX_LEN);
    if (atFront) lines.unshift(line);
    else lines.push(line);
  }

  /** Lines from before the login, newest first. After a lost connection most of them stand here already. */
  onPulledMsgs({ pulledMsgs }: Reply<typeof ChatModel, 10>): void {
    const isKnown = ({ type, content, otherMsgBean }: ChatLine): boolean =>
      !!this.chatMsgDic[type]?.some(
        (line) =>
          line.content === spoken(content) &&
          keyOf(line.otherMsgBean?.sendUid) === keyOf(otherMsgBean?.sendUid),
      );
    this.earlier.push(
      ...present(pulledMsgs)
        .filter((line) => !isKnown(line))
        .reverse(),
    );
    if (this.earlier.length > 0) this.endReplay ??= clock.every(1000, () => this.replay(), this);
  }

  private replay(): void {
    for (const line of this.earlier.splice(0, REPLAYED_A_SECOND)) this.onRecivedMsg(line, false);
    if (this.earlier.length > 0) return;
    this.endReplay?.();
    this.endReplay = undefined;
  }

  /** An announcement: the id of its row, then what its text names. */
  onRecivedAnnouce(parts: readonly string[]): void {
    announce(this, parts);
  }

  /** A system line whose text stands. */
  onRecivedAnnouce2({ type, content }: Reply<typeof Group43Model, 23>): void {
    this.onRecivedMsg(new CustomChatOb(content, type));
  }

  /** Every line with exactly that text goes. */
  removeMsg(content: string): void {
    const texts = [content, spoken(content)];
    this.keepLines((line) => !texts.includes(line.content));
  }

  /** Every line of that player goes. */
  removeMsgById(uid: Long): void {
    this.keepLines((line) => !line.otherMsgBean?.sendUid.equals(uid));
  }

  private keepLines(stays: (line: ChatLine) => boolean): void {
    for (const [channel, lines] of Object.entries(this.chatMsgDic)) {
      this.chatMsgDic[Number(channel)] = lines.filter(stays);
    }
    this.earlier = this.earlier.filter(stays);
    if (Capability.mobileUI) this.chatArr = this.chatArr.filter(stays);
    this.sendNotif(113);
  }

  /** The text without what may not be typed: blanks too, unless the table lists them. */
  checkMsgSpecialSymbol(text: string): string {
    return text.replace(/[^A-Za-z0-9\u4e00-\u9fa5,"']/gu, (char) => (this.symbol.includes(char) ? char : ''));
  }

  /** Asks for another player's details. Who only wants to see his guild gets no window of them. */
  sendGetPlayerInfo(uid: Long, from: number, lookUnion = false): void {
    this.from = from;
    this.LookUnion = lookUnion;
    ChatModel.ins().send6(uid);
  }

  /** The partner that was looked for by name is the one to talk to. */
  storageFindPrivateChatRoleInfo({ uid, name }: Partner): void {
    this.talkToId = uid;
    this.talkToName = name;
    this.sendNotif(106);
  }

  updatePrivateChatHistoryData(partners: Reply<typeof ChatModel, 18>): void {
    this.privateChatHistoryRoleValues = present(partners);
    this.sendNotif(107);
  }
}

function harmless(line: ChatLine): ChatLine {
  const content = spoken(line.content);
  return content === line.content ? line : { ...line, content };
}
