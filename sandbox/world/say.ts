import { Channel } from '#logic/chat/channels';
import type { ModelClass, PayloadOf, Reply } from '#net/defineModel';
import { ChatModel } from '#net/models/ChatModel';
import { Long } from '#platform/Long';
import { blankReply } from '../server/blank';
import type { Hero } from './Hero';

type Line = Reply<typeof ChatModel, 4>;
type Items = Line['itemInfoBeans'];

/** Who hears a speaker on a channel. On those of groups that don't exist here he talks to himself. */
function hears(speaker: Hero, other: Hero, channel: number, to?: Hero): boolean {
  if (other === speaker) return true;
  switch (channel) {
    case Channel.WORLD:
    case Channel.CROSS_SERVER:
      return true;
    case Channel.GUILD:
      return !!speaker.guild && other.guild === speaker.guild;
    case Channel.TEAM:
      return !!speaker.team && other.team === speaker.team;
    case Channel.CAMP:
      return !!speaker.guild?.camp && other.guild?.camp === speaker.guild.camp;
    case Channel.NEARBY:
      return other.seen.has(speaker);
    default:
      return other === to;
  }
}

interface Speech {
  speaker: Hero;
  channel: number;
  /** Whom he speaks to in private. */
  to?: Hero | undefined;
}

/** Sends something to everybody who hears it. */
export function utter<Q, P, N extends keyof P & number>(
  { speaker, channel, to }: Speech,
  model: ModelClass<Q, P>,
  n: N,
  payload: PayloadOf<P[N]>,
): void {
  for (const hero of speaker.world.heroes)
    if (hears(speaker, hero, channel, to)) hero.send(model, n, payload);
}

/** Somebody says something in the chat. */
export function say(speaker: Hero, channel: number, content: string, to?: Hero, items: Items = []): void {
  utter({ speaker, channel, to }, ChatModel, 4, {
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
  });
}
