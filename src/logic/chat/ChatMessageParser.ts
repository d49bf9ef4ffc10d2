import type { ChatLine } from '#data/social/ChatData';
import { nameOf } from '#logic/items';
import { keyOf } from '#logic/keys';
import type { Long } from '#platform/Long';
import { launchSettings } from '#platform/Vars';
import type { TextRun } from '#platform/ui/text/format';
import { gd } from '#registry';
import { parseMarkup } from '../html/markup';
import { getType } from '../text/texts';
import { Channel, CHANNEL_CONTENT_COLOR } from './channels';

/** A stretch of a chat line, or the room for a picture in it. */
export interface ChatRun extends TextRun {
  /** The three digits of an emoji. */
  dataEmoji?: string;
  isItem?: true;
  isMark?: true;
}

type Badge = 'year' | 'member' | 'level' | undefined;

const SIZE = 16;
export const EmojiWH = 34;
export const ItemWH = 64;
/** Codes of three digits below this are emoji. */
const EmojiCount = 92;
const EMOJI = /#(\d{3})/g;
const SPACE = '\u3000';
const BADGE_ROOM = { year: `${SPACE.repeat(3)} `, member: SPACE.repeat(2), level: `${SPACE.repeat(2)} ` };

const isEmoji = (code: string): boolean => Number(code) < EmojiCount;

/** The codes that the picker offers. */
export const emojiCodes: readonly string[] = Array.from({ length: EmojiCount }, (_, i) =>
  String(i).padStart(3, '0'),
);

/** Turns the lines of the chat into runs of text, with room for emoji, items and badges. */
export const ChatMessageParser = {
  /** `marked`: with room for the channel's mark. `small`: items by their names alone. */
  parser(line: ChatLine, { marked = false, small = false } = {}): ChatRun[] {
    const textColor = CHANNEL_CONTENT_COLOR[line.type];
    // The pale blue of private lines reads badly in thin letters.
    const bold = line.type === Channel.PRIVATE;
    const style = { size: SIZE, ...(bold && { bold }), ...(textColor !== undefined && { textColor }) };
    const mark: ChatRun = { text: SPACE.repeat(3), style, isMark: true };
    const isNamed = getType(line.type) !== '';
    return [...(marked && isNamed ? [mark] : []), ...namesOf(line, style), ...contentOf(line, style, small)];
  },

  /** What kind of badge stands before the speaker's name. */
  badgeOf(line: ChatLine): Badge {
    const { bean, otherMsgBean } = line;
    if (!otherMsgBean?.sendName || line.type === Channel.PRIVATE) return undefined;
    const channel = Number(launchSettings().channel);
    const member = channel === 155 ? line.extraBean : bean;
    if (!member) return undefined;
    if (channel === 121) return member.level > 0 ? 'level' : undefined;
    if (member.yearPay) return 'year';
    return member.isMember || member.luxury ? 'member' : undefined;
  },
};

type Style = NonNullable<ChatRun['style']>;

const isPlayer = (uid: Long): boolean => keyOf(uid) === keyOf(gd.player.uid);

function namesOf(line: ChatLine, style: Style): ChatRun[] {
  const { otherMsgBean: people, type } = line;
  if (!people || type === Channel.SYSTEM) return [];
  const { sendUid, sendName, receivedUid } = people;
  const link = (uid: Long, name: string, text: string, underline = false): ChatRun => ({
    text,
    style: { ...style, underline, href: `event:user|${uid.toString()}|${name}` },
  });
  const receivedName = people.receivedName || nameOfPartner(receivedUid);
  if (sendName && receivedName) {
    const speaker = isPlayer(sendUid)
      ? [{ text: '你对', style }]
      : [link(sendUid, sendName, sendName, true), { text: '对', style }];
    const hearer = isPlayer(receivedUid)
      ? { text: '你说：', style }
      : link(receivedUid, receivedName, `${receivedName}说：`, true);
    return [...speaker, hearer];
  }
  if (!sendName) return [];
  const badge = ChatMessageParser.badgeOf(line);
  const room = badge ? [{ text: BADGE_ROOM[badge], style }] : [];
  const name = isPlayer(sendUid)
    ? { text: `${sendName}(自己)：`, style }
    : link(sendUid, sendName, `${sendName}：`);
  return [...room, name];
}

/** The server leaves out the name of whom the player knows. */
function nameOfPartner(uid: Long): string {
  if (uid.isZero()) return '';
  if (keyOf(uid) === keyOf(gd.chat.talkToId)) return gd.chat.talkToName;
  return isPlayer(uid) ? gd.player.roleName : '';
}

function contentOf(
  { content, itemInfoBeans, otherMsgBean }: ChatLine,
  style: Style,
  small: boolean,
): ChatRun[] {
  const [item] = itemInfoBeans ?? [];
  if (item)
    return small
      ? [{ text: `[${nameOf(item.itemId)}]`, style }]
      : [{ text: SPACE.repeat(4), style, isItem: true }];
  // Only the game itself writes in markup: what players say stays as they wrote it.
  if (!otherMsgBean)
    return parseMarkup(content).map((run) => ({ ...run, style: { ...style, ...run.style } }));
  const runs: ChatRun[] = [];
  let done = 0;
  for (const { index, 0: all, 1: code = '' } of content.matchAll(EMOJI)) {
    if (!isEmoji(code)) continue;
    if (index > done) runs.push({ text: content.slice(done, index), style });
    runs.push({ text: SPACE, style: { ...style, size: EmojiWH }, dataEmoji: code });
    done = index + all.length;
  }
  if (done < content.length) runs.push({ text: content.slice(done), style });
  return runs;
}
