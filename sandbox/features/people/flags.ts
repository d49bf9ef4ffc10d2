/** The battle for the flags: guilds take them by standing there for a while. */
import type { RowOf } from '#config/tables';
import { CrossunionoccupyModel, FlagState } from '#net/models/CrossunionoccupyModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import type { Guild } from '../../world/Guild';
import { Battlefield } from '../../world/Battlefield';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach } from '../../world/ofHero';
import { guildMode, strikesThere } from '../../world/relations';
import type { World } from '../../world/World';
import { Offers } from '../activities/shapes';
import { paysPlaces } from '../podium';
import { guildsOf } from './guildNews';

const MAP = 121316;
/** The row of `global` that says how long a flag takes, in milliseconds. Clocks differ a little. */
const TAKES = 42801;
const SLACK = 500;
const WORTH = 200;
/** A flag brings its guild's fighters so much every so many milliseconds. */
const HELD = { WORTH: 10, EVERY: 10_000 } as const;
const OWN_SERVER = 1;
/** The group of `kuafuduoqiJiangli` with rewards for personal scores. */
const PERSONAL = 2;
/** Those that reward places: of guilds, of the first one's leader, and by slain heroes. */
const Places = { GUILDS: 1, LEADER: 5, KILLS: 6 } as const;
/** What the client says when he begins to take a flag, and when he is done. */
const Phase = { DONE: 0, BEGINS: 1 } as const;

interface Flag {
  owner?: Guild;
  /** Since when it is its owner's. */
  takenAt?: number;
  taker?: Hero | undefined;
  since: number;
}

/** No more than it has brought its last owner: two guilds gain nothing by taking it in turns. */
const worthOf = ({ takenAt = -Infinity }: Flag, now: number): number =>
  Math.min(WORTH, Math.round(((now - takenAt) / HELD.EVERY) * HELD.WORTH));

const flags = ofEach((_world: World) => new Map<number, Flag>());

const scores = () => Object.values(content.tables.kuafuduoqiJiangli[PERSONAL] ?? {});
const rewards = new Offers<ReturnType<typeof scores>[number]>(
  ({ id }) => id,
  ({ id, giftid }, hero) => ({ reward: giftid, isReached: field.of(hero).score >= id }),
).daily({ of: '夺旗', rows: scores });

function tellFlags(hero: Hero, taker?: Hero): void {
  const npcunionName = [...flags(hero.world)].flatMap(([npcId, { owner, taker: busy }]) =>
    owner || busy
      ? [npcId, owner?.name ?? '', busy ? FlagState.TAKING : FlagState.TAKEN, owner?.id ?? 0].join('#')
      : [],
  );
  hero.send(CrossunionoccupyModel, 4, { npcunionName, rid: taker?.lid ?? Long.Zero });
}

function tellScores(hero: Hero): void {
  const { world, guild } = hero;
  hero.send(CrossunionoccupyModel, 2, {
    unionBean: field.guilds(guildsOf(world)).map(({ guild: one, rank, score }) => ({
      unionName: one.name,
      score,
      rank,
      sid: OWN_SERVER,
    })),
    personBean: field.heroes(world).map(({ hero: one, rank }) => ({
      roleName: one.name,
      score: field.of(one).score,
      rank,
      sid: OWN_SERVER,
    })),
    selfScore: field.of(hero).score,
    selfUnionScore: guild ? field.scoreOf(guild) : 0,
    hasReward: rewards.had(hero, scores()).map(({ id }) => id),
  });
  hero.send(CrossunionoccupyModel, 5, {
    ranBeanList: field.heroes(world, 'kills').map(({ hero: one, rank }) => ({
      roleName: one.name,
      score: field.of(one).kills,
      rank,
      rid: one.lid,
    })),
    count: field.of(hero).kills,
    rid: hero.lid,
  });
}

const field = new Battlefield(
  (mapId) => mapId === MAP,
  (hero) => {
    for (const other of hero.place!.heroes()) tellScores(other);
  },
);

/** Who plays by himself hunts, and hurts nobody by the way. */
strikesThere((hero) => (hero.client && hero.place?.id === MAP ? guildMode(hero) : undefined));

const prizeOf = (group: number, place: number): string | undefined =>
  content.tables.kuafuduoqiJiangli[group]?.[place]?.giftid;

paysPlaces((world) => {
  const guilds = field.guilds(guildsOf(world)).filter(({ score }) => score > 0);
  return [
    {
      title: '夺旗行会榜',
      ranked: guilds.map(({ guild }) => guild),
      // Members who stayed at home get nothing.
      prizeOf: (place, hero) => (field.of(hero).score > 0 ? prizeOf(Places.GUILDS, place) : undefined),
    },
    {
      title: '夺旗会长榜',
      ranked: guilds.map(({ guild }) => guild.leader),
      prizeOf: (place) => prizeOf(Places.LEADER, place),
    },
    {
      title: '夺旗击杀榜',
      ranked: field.best(world, 'kills'),
      prizeOf: (place) => prizeOf(Places.KILLS, place),
    },
  ];
});

const beats = ofEach((_world: World) => ({ isOn: false }));

/** As long as somebody is there, flags pay those who fight for their owners. */
function beat(world: World): void {
  beats(world).isOn = true;
  world.clock.after(HELD.EVERY, () => {
    const heroes = [...(world.places.get(MAP)?.heroes() ?? [])];
    beats(world).isOn = false;
    if (heroes.length === 0) return;
    const owners = [...flags(world).values()].map(({ owner }) => owner);
    for (const hero of heroes) {
      const held = owners.filter((owner) => owner && owner === hero.guild).length;
      if (!hero.isDead) field.of(hero).score += held * HELD.WORTH;
    }
    if (owners.some(Boolean)) for (const hero of heroes) tellScores(hero);
    beat(world);
  });
}

when('arrived', (hero) => {
  if (hero.place?.id !== MAP) return;
  tellScores(hero);
  tellFlags(hero);
  if (!beats(hero.world).isOn) beat(hero.world);
});

when('dawned', (hero) => {
  if (hero.place?.id === MAP) tellScores(hero);
});

const mayTake = (hero: Hero, npcId: number): boolean => {
  const row = content.tables.kuafuduoqiNpc[npcId];
  return !!row && hero.place?.id === MAP && !hero.isDead && !hero.isAway && isAt(hero, row);
};

/** Whoever waits at a flag for his turn has it now. */
function handOn(world: World, npcId: number, flag: Flag): void {
  const there = [...(world.places.get(MAP)?.heroes() ?? [])];
  const next = there.find(
    (hero) => hero.client && hero.guild && hero.guild !== flag.owner && mayTake(hero, npcId),
  );
  Object.assign(flag, { taker: next, since: world.clock.now });
  for (const hero of there) tellFlags(hero, next);
}

/** Who goes away, falls or loses his connection has to begin anew. */
function letGo(hero: Hero): void {
  for (const [npcId, flag] of flags(hero.world))
    if (flag.taker === hero && !mayTake(hero, npcId)) handOn(hero.world, npcId, flag);
}
for (const what of ['stepped', 'lost', 'left', 'arrived'] as const) when(what, letGo);
when('died', (hero) => letGo(hero));

const isAt = (hero: Hero, { pointx: x, pointy: y, big }: RowOf<'kuafuduoqiNpc'>): boolean =>
  hero.distance({ x, y }) <= big;

on(CrossunionoccupyModel, 3, (hero, { npcId, phase }) => {
  const { guild, place, world } = hero;
  const row = content.tables.kuafuduoqiNpc[Number(npcId)];
  if (place?.id !== MAP || !row || hero.isDead) return;
  if (!guild) return hero.warn('先加入一个行会');
  const flag = flags(world).get(row.id) ?? { since: 0 };
  flags(world).set(row.id, flag);
  if (!isAt(hero, row) || flag.owner === guild) return;
  if (phase === Phase.BEGINS && flag.taker && flag.taker !== hero)
    return hero.warn(`${flag.taker.name}正在夺旗`);
  if (phase === Phase.BEGINS) Object.assign(flag, { taker: hero, since: world.clock.now });
  else {
    const takes = Number(setting(TAKES));
    if (flag.taker !== hero || world.clock.now - flag.since < takes - SLACK) return;
    field.of(hero).score += worthOf(flag, world.clock.now);
    Object.assign(flag, { owner: guild, taker: undefined, takenAt: world.clock.now });
  }
  for (const other of place.heroes()) {
    tellFlags(other, hero);
    if (phase === Phase.DONE) tellScores(other);
  }
  if (phase === Phase.DONE) handOn(world, row.id, flag);
});

on(CrossunionoccupyModel, 1, (hero, { rewardId }) => {
  if (
    rewards.take(
      hero,
      scores().find(({ id }) => id === rewardId),
    )
  )
    tellScores(hero);
});
