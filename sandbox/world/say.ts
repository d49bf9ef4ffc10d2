import { Channel } from '#logic/chat/channels';
import type { ModelClass, PayloadOf, Reply } from '#net/defineModel';
import { ChatModel } from '#net/models/ChatModel';
import { Long } from '#platform/Long';
import { blankReply } from '../server/blank';
import type { Hero } from './Hero';

type Line = Reply<typeof ChatModel, 4>;
type Items = Line['itemInfoBeans'];

type Hears = (speaker: Hero, other: Hero, to?: Hero) => boolean;

const everybody: Hears = () => true;
const allies: Hears = ({ guild }, other) =>
  !!guild && !!other.guild && (other.guild === guild || guild.allies.has(other.guild));

/** Who hears a speaker on the channels that players speak on. */
const channels: Readonly<Record<number, Hears>> = {
  [Channel.WORLD]: everybody,
  [Channel.CROSS_SERVER]: everybody,
  [Channel.GUILD]: ({ guild }, other) => !!guild && other.guild === guild,
  [Channel.ALLIANCE]: allies,
  [Channel.TEAM]: ({ team }, other) => !!team && other.team === team,
  [Channel.CAMP]: ({ guild }, other) => !!guild?.camp && other.guild?.camp === guild.camp,
  [Channel.NEARBY]: (speaker, other) => other.seen.has(speaker),
  [Channel.PRIVATE]: (_, other, to) => other === to,
};

interface Speech {
  speaker: Hero;
  channel: number;
  /** Whom he speaks to in private. */
  to?: Hero | undefined;
}

/** Sends something to everybody who hears it: to nobody on a channel that isn't for players. */
export function utter<Q, P, N extends keyof P & number>(
  { speaker, channel, to }: Speech,
  model: ModelClass<Q, P>,
  n: N,
  payload: PayloadOf<P[N]>,
): void {
  const hears = channels[channel];
  if (!hears) return;
  for (const hero of speaker.world.heroes)
    if (hero === speaker || hears(speaker, hero, to)) hero.send(model, n, payload);
}

/** Somebody says something in the chat. */
export function say(
  speaker: Hero,
  channel: number,
  content: string,
  to?: Hero,
  items: Items = [],
  diceNum = 0,
): void {
  utter({ speaker, channel, to }, ChatModel, 4, {
    ...blankReply(ChatModel, 4),
    type: channel,
    content,
    itemInfoBeans: items,
    diceNum,
    otherMsgBean: {
      sendUid: speaker.lid,
      sendName: speaker.name,
      receivedUid: to?.lid ?? Long.Zero,
      receivedName: to?.name ?? '',
    },
  });
}
