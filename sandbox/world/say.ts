import type { Reply } from '#net/defineModel';
import { ChatModel } from '#net/models/ChatModel';
import { Long } from '#platform/Long';
import { blankReply } from '../server/blank';
import type { Hero } from './Hero';

export const Channel = { WORLD: 1, GUILD: 2, NEARBY: 4, PRIVATE: 100 } as const;

type Line = Reply<typeof ChatModel, 4>;
type Items = Line['itemInfoBeans'];

/** Who hears a line on a channel. Channels of groups that don't exist here reach nobody but the speaker. */
function hears(speaker: Hero, other: Hero, channel: number, to?: Hero): boolean {
  if (other === speaker) return true;
  switch (channel) {
    case Channel.WORLD:
      return true;
    case Channel.GUILD:
      return !!speaker.guild && other.guild === speaker.guild;
    case Channel.NEARBY:
      return other.seen.has(speaker);
    default:
      return other === to;
  }
}

/** Somebody says something in the chat. */
export function say(speaker: Hero, channel: number, content: string, to?: Hero, items: Items = []): void {
  const line: Line = {
    ...blankReply(ChatModel, 4),
    type: channel,
    content,
    itemInfoBeans: items,
    otherMsgBean: {
      sendUid: speaker.lid,
      sendName: speaker.name,
      receivedUid: to?.lid ?? Long.Zero,
      receivedName: to?.name ?? '',
    },
  };
  for (const hero of speaker.world.heroes) {
    if (hears(speaker, hero, channel, to)) hero.send(ChatModel, 4, line);
  }
}
