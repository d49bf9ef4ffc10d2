import { Channel } from '#logic/chat/channels';
import type { ModelClass, PayloadOf, Reply } from '#net/defineModel';
import { ChatModel } from '#net/models/ChatModel';
import { Long } from '#platform/Long';
import { blankReply } from '../server/blank';
import { when } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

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

export const canHear = (hero: Hero, speaker: Hero, channel: number): boolean =>
  !!channels[channel]?.(speaker, hero);

interface Speech {
  speaker: Hero;
  channel: number;
  /** Whom he speaks to in private. */
  to?: Hero | undefined;
}

/** Those who hear somebody: nobody on a channel that isn't for players. */
const hearersOf = ({ speaker, channel, to }: Speech): Hero[] =>
  [...speaker.world.heroes].filter(
    (hero) => channels[channel] && (hero === speaker || channels[channel](speaker, hero, to)),
  );

/** Sends something to everybody who hears it. */
export function utter<Q, P, N extends keyof P & number>(
  speech: Speech,
  model: ModelClass<Q, P>,
  n: N,
  payload: PayloadOf<P[N]>,
): void {
  for (const hero of hearersOf(speech)) hero.send(model, n, payload);
}

/** What a hero has heard last, for when he comes back; newest first. */
const heard = ofHero(() => [] as Line[]);
const REMEMBERED = 20;
when('entered', (hero) => {
  if (heard(hero).length > 0) hero.send(ChatModel, 10, { pulledMsgs: heard(hero) });
});

/** Somebody says something in the chat. */
export function say(
  speaker: Hero,
  channel: number,
  content: string,
  to?: Hero,
  items: Items = [],
  diceNum = 0,
): void {
  const line = {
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
  };
  for (const hero of hearersOf({ speaker, channel, to })) {
    hero.send(ChatModel, 4, line);
    heard(hero).unshift(line);
    heard(hero).splice(REMEMBERED);
  }
}
