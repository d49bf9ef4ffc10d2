import { Capability } from '#logic/Capability';
import { CHANNEL_CONTENT_COLOR } from '#logic/chat/channels';
import { announcementText } from '#logic/chat/texts';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { fields, lists, numbers } from '#logic/text/joined';
import { withAll } from '#net/backlog';
import { cm, gd, ncm, uim } from '#registry';
import { Notif } from '../Notif';
import type { ChatData } from './ChatData';
import { CustomChatOb } from './CustomChatOb';

/** Announcements that do more than appear. */
const Special = {
  KILLED: 10355,
  POSITION: 6309,
  PIECE_LOST: 10549,
  BOSS_CALLED: [3939, 3940],
  SOVEREIGN_BOSS: 3850,
} as const;
/** A condition, "|" and the announcements that are only shown while it holds. */
const LIMITED = 42786;
const RED_PACKET_SQUARE = 2003;
const RED_PACKET_RESULT = 2004;
/** The chat channel is the last thing that the announcement names. */
const NAMED_CHANNEL = 99;
/** Battlefields between servers whose bosses call by a button: their rows, and what the button hears. */
const CALLING_FIELDS = { 3: 1, 6: 2 } as const;

/** Where else than in the chat an announcement can appear. */
const places: Record<number, (text: string) => void> = {
  4: (text) => ncm.showAnnouce(text),
  5: (text) => ncm.showAnnounce3(text),
  6: (text) => ncm.showSpecialAnnouce(text),
  11: () => {
    if (!gd.hubs.redPackSquareTips) uim.show(RED_PACKET_SQUARE);
  },
  12: () => void uim.show(RED_PACKET_RESULT),
};

/** Shows an announcement: the id of its row, then what its text names. */
export function announce(chat: ChatData, given: readonly string[]): void {
  const id = Number(given[0]);
  const parts = [...given];
  const { killname } = gd.map.config;
  if (id === Special.KILLED && killname && !gd.honourbattle.isWzzbMap) parts[2] = killname;
  const row = cm.announce[id];
  if (!row) return ncm.err(`公告id ${id} 不存在`);
  if (!checkCondition(row.showconditions)) return;
  if (id === Special.POSITION && parts[1] === gd.player.uid.toString()) chat.sendNotif(111);
  if (id === Special.PIECE_LOST) gd.wearOffers.updateJiaoxie(Number(parts[1]), Number(parts[2]));
  if (!isWanted(id)) return;

  // Who stands elsewhere learns by its name on which map that place is.
  const text = announcementText(
    id === Special.POSITION ? [...parts, cm.map[Number(parts[3])]?.name ?? ''] : parts,
  );
  tell(chat, id, text, parts[1]);
  for (const code of numbers(Capability.mobileUI ? row.sychannel : row.channel)) {
    if (places[code]) places[code](text);
    else post(chat, id, text, code === NAMED_CHANNEL ? Number(parts.pop()) : code);
  }
}

function post(chat: ChatData, id: number, text: string, channel: number): void {
  const colour = id === Special.POSITION ? CHANNEL_CONTENT_COLOR[channel] : undefined;
  const content = colour === undefined ? text : Html.str(text, colour);
  chat.onRecivedMsg(new CustomChatOb(content, channel));
}

function isWanted(id: number): boolean {
  const [condition, limited] = fields(cm.global[LIMITED]?.value, '|');
  return !lists(limited, id) || checkCondition(condition);
}

/** Some announcements call the player to a boss. */
function tell(chat: ChatData, id: number, text: string, who?: string): void {
  const isCalled = Special.BOSS_CALLED.some((called) => called === id);
  // Who has called it himself stands before it.
  if (isCalled && who !== gd.player.roleName) chat.sendNotif(Notif.BOSS_CALLED, text);
  if (id === Special.SOVEREIGN_BOSS) withAll(({ eventBosses }) => eventBosses.setRenHuangBossState(1));
  for (const [field, button] of Object.entries(CALLING_FIELDS)) {
    if (cm.kuafuzhanchang[field]?.announce === id) chat.sendNotif(799, button);
  }
}
