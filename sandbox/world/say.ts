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
const allies: Hears = ({ guild }, other) => !!guild?.standsBy(other.guild);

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

/** Tells players an announcement: a row of `announce`, and what its text names. */
export function proclaim(heroes: Iterable<Hero>, announceId: number, ...names: (string | number)[]): void {
  for (const hero of heroes) hero.send(ChatModel, 8, [announceId, ...names].map(String));
}

/** What a hero has heard last, for when he comes back soon; newest first. */
const heard = ofHero(() => [] as { line: Line; at: number }[]);
const REMEMBERED = 20;
const STALE = 600_000;
when('entered', (hero) => {
  const { now } = hero.world.clock;
  const pulledMsgs = heard(hero).flatMap(({ line, at }) => (now - at < STALE ? line : []));
  if (pulledMsgs.length > 0) hero.send(ChatModel, 10, { pulledMsgs });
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
    heard(hero).unshift({ line, at: hero.world.clock.now });
    heard(hero).splice(REMEMBERED);
  }
}
