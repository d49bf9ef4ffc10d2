import { Channel } from '#logic/chat/channels';
import type { GridData } from '#logic/items/GridData';
import { checkCondition } from '#logic/conditions/check';
import { keyOf } from '#logic/keys';
import { nameOf } from '#logic/items';
import { checkText } from '#logic/host/textCheck';
import { ChatModel } from '#net/models/ChatModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { launchSettings, Vars } from '#platform/Vars';
import { cm, gd, ncm, uim } from '#registry';

/** Seconds between two lines of a player. */
const REST = 5;
const CHECK_TIME = 3000;
const POSITION = 6309;
const CONSOLE = 901;
const CONSOLE_SERVER = 90001;
const SHOW_CONSOLE_BUTTON = 112;
/** Rows of `global`: who may speak with the other servers, and in his camp. */
const GATES = { crossServer: 46069, camp: 43194 } as const;
const BETWEEN_SERVERS = 2;

const mayTest = (): boolean => Vars.serverid === CONSOLE_SERVER;

/** Words that are no lines: what they do, and when. Others take them for a line like any. */
const commands: Readonly<Record<string, { when(): boolean; run(): void }>> = {
  '@qx': { when: mayTest, run: () => void uim.show(CONSOLE) },
  '@wolfbanker': {
    when: () => true,
    run: () => void Object.assign(launchSettings(), { fighterror: true }),
  },
  '@rusk': { when: () => Vars.debug, run: () => ncm.err('关闭脏区域渲染') },
  '@vep': { when: () => Vars.debug, run: () => ncm.err('开启脏区域渲染') },
  qlantern: { when: () => !!launchSettings().mylog, run: () => ChatModel.ins().send17() },
  hwildcats: { when: () => !!launchSettings().mylog, run: () => {} },
  // The console sends raw messages to the server: its button is for those who test.
  '@tz604': { when: () => mayTest() || Vars.debug, run: () => gd.chat.sendNotif(SHOW_CONSOLE_BUTTON) },
};

const isAllied = (): boolean => !!gd.player.asuramid && gd.player.asuramid !== '0_0';

/** Who has chosen no partner yet answers the one who has whispered to him last. */
function answerLast(): void {
  const whispers = gd.chat.chatMsgDic[Channel.PRIVATE] ?? [];
  const last = whispers.findLast(({ otherMsgBean }) => !otherMsgBean?.sendUid.equals(gd.player.uid));
  if (!last?.otherMsgBean) return;
  gd.chat.talkToId = last.otherMsgBean.sendUid;
  gd.chat.talkToName = last.otherMsgBean.sendName;
}

/** What a player says, and to whom. Whoever shows a chat draws this; nothing else sends lines. */
export class ChatSession {
  /** The channel whose lines are listed. */
  listed: number = Channel.ALL;
  /** The channel that lines go to. */
  speaksOn: number = Channel.WORLD;
  /** An item that goes out with the next line. */
  item: GridData | undefined;
  /** Until when the host's check of a line is waited for: hosts don't tell of what they refuse. */
  private checkedUntil = 0;
  /** Which of the earlier lines was recalled last; their number for none. */
  private recalled = Infinity;

  /** `byMap`: whether the map decides about the channel between servers. */
  constructor(private readonly byMap: boolean) {}

  /** The channels that can be chosen now. */
  channels(): number[] {
    const { ALL, WORLD, GUILD, SYSTEM, NEARBY, TEAM, CAMP, ALLIANCE, CROSS_SERVER, PRIVATE } = Channel;
    const crossServer = this.byMap
      ? gd.map.config.serverType === BETWEEN_SERVERS
      : checkCondition(cm.global[GATES.crossServer]?.value);
    return [
      ALL,
      ...(crossServer ? [CROSS_SERVER] : []),
      WORLD,
      NEARBY,
      GUILD,
      TEAM,
      ...(checkCondition(cm.global[GATES.camp]?.value) ? [CAMP] : []),
      ALLIANCE,
      PRIVATE,
      SYSTEM,
    ];
  }

  /** Those that players speak on. */
  spoken(): number[] {
    return this.channels().filter((channel) => channel !== Channel.ALL && channel !== Channel.SYSTEM);
  }

  choose(channel: number): void {
    this.listed = this.channels().includes(channel) ? channel : Channel.ALL;
    gd.chat.lastEnterChannel = this.listed;
    this.speaksOn = this.spoken().includes(this.listed) ? this.listed : Channel.WORLD;
    if (this.speaksOn === Channel.PRIVATE && gd.chat.talkToId.isZero()) answerLast();
  }

  /** The map or the hero has changed: a channel that is no longer offered gives way to the view of all. */
  check(): void {
    if (!this.channels().includes(this.listed)) this.choose(Channel.ALL);
    else if (!this.spoken().includes(this.speaksOn)) this.speaksOn = Channel.WORLD;
  }

  /** Seconds until the next line may go out. */
  get rest(): number {
    const { lastSendMsgTime } = gd.chat;
    if (lastSendMsgTime <= 0) return 0;
    return Math.max(0, Math.round((REST * 1000 + lastSendMsgTime - clock.now) / 1000));
  }

  /** Says what was typed. `sent` runs when it is on its way or was a command; refusals are told, and the text stays. */
  send(typed: string, sent: (isPrivate: boolean) => void): void {
    const refusal = this.refusal();
    if (refusal) return ncm.err(refusal);
    const text = gd.chat.checkMsgSpecialSymbol(typed).trim();
    if (!text) return ncm.err('发言内容不能为空');
    const command = commands[text];
    if (command?.when()) {
      command.run();
      return sent(false);
    }
    if (this.checkedUntil > clock.now) return ncm.err('正在检查发言内容，请稍候');
    // What is checked is what goes out, to whom it was meant for at the tap.
    const { speaksOn, item } = this;
    const partner = gd.chat.talkToId;
    this.checkedUntil = clock.now + CHECK_TIME;
    checkText(text, () => {
      this.checkedUntil = 0;
      const shared = item && text.includes(nameOf(item.itemId)) ? item : undefined;
      this.item = undefined;
      if (!this.post(text, shared ? [shared] : [], { channel: speaksOn, partner })) return;
      this.remember(text);
      sent(speaksOn === Channel.PRIVATE);
    });
  }

  /** Sends a line, with items of the bag or on the hero. Every line goes out here. Says whether it did. */
  post(text: string, items: readonly GridData[] = [], to = this.goal()): boolean {
    const refusal = this.refusal(to.channel);
    if (refusal) {
      ncm.err(refusal);
      return false;
    }
    const worn = (item: GridData): number | undefined => slotOf(item);
    const lids = items.flatMap((item) => (worn(item) === undefined && item.lid ? [item.lid] : []));
    const slots = items.flatMap((item) => worn(item) ?? []);
    const isPrivate = to.channel === Channel.PRIVATE;
    ChatModel.ins().send3(isPrivate ? to.partner : Long.Zero, to.channel, text, lids, slots);
    gd.chat.lastSendMsgTime = Math.max(1, clock.now);
    return true;
  }

  postPosition(): boolean {
    const { channel, partner } = this.goal();
    const refusal = this.refusal(channel);
    if (refusal) {
      ncm.err(refusal);
      return false;
    }
    ChatModel.ins().send11(POSITION, channel, channel === Channel.PRIVATE ? partner : Long.Zero);
    gd.chat.lastSendMsgTime = Math.max(1, clock.now);
    return true;
  }

  private goal(): { channel: number; partner: Long } {
    return { channel: this.speaksOn, partner: gd.chat.talkToId };
  }

  /** Why nothing can be said now. */
  private refusal(channel = this.speaksOn): string | undefined {
    if (launchSettings().disableChat) return '后台已禁止聊天发言!';
    if (this.rest > 0) return `发言太快了，请${this.rest}秒后再试`;
    if (channel === Channel.ALLIANCE && !isAllied()) return '请先加入同盟！';
    // Nobody would hear it.
    if (channel === Channel.PRIVATE && gd.chat.talkToId.isZero()) return '请先选择私聊对象';
    if (channel === Channel.GUILD && !gd.union.haveUnion) return '请先加入行会！';
    return channel === Channel.TEAM && !gd.group.myTeam ? '请先加入队伍！' : undefined;
  }

  private remember(text: string): void {
    const { sendMsgHistory } = gd.chat;
    if (sendMsgHistory.at(-1) !== text) sendMsgHistory.push(text);
    sendMsgHistory.splice(0, sendMsgHistory.length - 20);
    this.recalled = Infinity;
  }

  /** An earlier line of the player: -1 goes back, 1 forth. The newest comes first. */
  recall(step: -1 | 1): string | undefined {
    const { length } = gd.chat.sendMsgHistory;
    this.recalled = Math.max(0, Math.min(Math.min(this.recalled, length) + step, length - 1));
    return gd.chat.sendMsgHistory[this.recalled];
  }
}

/** The slot in which the hero wears a piece. */
function slotOf({ lid }: GridData): number | undefined {
  const worn = Object.entries(gd.worn.equipInfo).find(
    ([, piece]) => piece && keyOf(piece.lid) === keyOf(lid),
  );
  return worn && Number(worn[0]);
}
