/**
 * The castle that servers fight for, on two grounds. While the flag stands the palace is closed; whose guild then fells the
 * guardian holds the castle.
 */
import { GOAL_012 } from '#data/shapes/goals';
import { GuildPost } from '#logic/guild/guildPosts';
import { CrossShabakeModel } from '#net/models/CrossShabakeModel';
import { PvpShabakeModel } from '#net/models/PvpShabakeModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { blankListing } from '../../server/blank';
import { on } from '../../server/messages';
import { eventWords, isRunning, nextRun, startOf } from '../../world/calendar';
import { Battlefield } from '../../world/Battlefield';
import { when } from '../../world/happenings';
import { figure } from '../../world/figure';
import { Hero } from '../../world/Hero';
import type { Lair } from '../../world/Lair';
import { ofHero } from '../../world/ofHero';
import { proclaim } from '../../world/say';
import { deliver } from '../../world/travel';
import { Offers } from '../activities/shapes';
import { paysPlaces } from '../podium';
import { besiege } from './besiegers';
import { CastleNews } from './Castle';
import { warnOfEarlyBlows } from './earlyBlows';
import { countsKills, guildsOf, postOf } from './guildNews';
import { joinedCastle } from './spoils';
import { visit } from '../instances/visits';

const MAP = 121379;
/** The other ground, which guilds enter from its NPC. */
const TWIN = 121389;
const isCity = (mapId?: number): boolean => mapId === MAP || mapId === TWIN;
const FLAG = 6404;
/** The row of `dailyActivityTime` that says when it is fought for. */
const HOURS = 9;
const OWN_SERVER = 1;
/** Groups of `sbkkfRewardPoint`. */
const Reward = { POINTS: 1, KILLS: 2, HOLDING: 3 } as const;
/** Rows of those who hold the castle. */
const Holder = { LEADER: 1, MEMBER: 2 } as const;

/**
 * A hero on the second ground gets its lairs; anyone else, even outside both, gets those of the
 * first. Each ground therefore has its own flag.
 */
const lairsOf = ({ place, world }: Hero): Lair[] =>
  world.places.get(place?.id === TWIN ? TWIN : MAP)?.lairs ?? [];
const isFlagUp = (hero: Hero): boolean => lairsOf(hero).some((lair) => lair.monsterId === FLAG && lair.lives);

/** When a monster is back; nothing while it is there. */
function returnOf(hero: Hero, isMeant: (lair: Lair) => boolean): Long {
  // A missing lair and one with no return time both end as zero.
  const { returnsAt = 0 } = lairsOf(hero).find(isMeant) ?? {};
  return returnsAt ? Long.fromNumber(hero.world.timeAt(returnsAt)) : Long.Zero;
}

const tiers = () => Object.entries(content.tables.sbkkfRewardPoint[Reward.POINTS] ?? {});
/**
 * The score must exceed the point: where that is 100, a score of 100 isn't enough and 101 is. The
 * field is declared further down, which works because this callback runs only once somebody's
 * rewards are looked at.
 */
const rewards = new Offers<ReturnType<typeof tiers>[number]>(
  ([key]) => key,
  ([, { point, reward }], hero) => ({ reward, isReached: field.of(hero).score > point }),
).daily();

function tellPanel(hero: Hero): void {
  const { holder } = joinedCastle(hero.world);
  const { score, kills } = field.of(hero);
  // The list is ordered by kills while count carries the score, so counts needn't fall from one
  // rank to the next.
  hero.send(CrossShabakeModel, 2, {
    sid: holder ? OWN_SERVER : 0,
    unionName: holder?.name ?? '',
    personScoreRank: field.heroes(hero.world, 'kills').map(({ hero: one, rank }) => ({
      roleName: one.name,
      rid: one.lid,
      count: field.of(one).score,
      rank,
      sid: OWN_SERVER,
      killCount: field.of(one).kills,
    })),
    selfScore: score,
    killCount: kills,
    hasReward: rewards.had(hero, tiers()).map(([key]) => Number(key)),
    flagTime: returnOf(hero, ({ monsterId }) => monsterId === FLAG),
    bossTime: returnOf(hero, ({ monsterId, isBoss }) => isBoss && monsterId !== FLAG),
    // As long as it is fought for they come back, and players wait for them.
    allKill: Number(
      !isRunning(hero.world, HOURS) && !lairsOf(hero).some((lair) => lair.isBoss && lair.lives),
    ),
  });
}

/**
 * The palace counts as open when no flag lives on the hero's own ground, so the two grounds can
 * differ.
 */
function tellDefence(hero: Hero): void {
  const { holder } = joinedCastle(hero.world);
  hero.send(CrossShabakeModel, 3, {
    sid: holder ? OWN_SERVER : 0,
    unionId: holder?.id ?? Long.Zero,
    unionName: holder?.name ?? '',
    openPalace: Number(!isFlagUp(hero)),
  });
}

const blankLord = blankListing(CrossShabakeModel, 4).leaderBean[0]!;

function tellSiege(hero: Hero): void {
  const { lords } = joinedCastle(hero.world);
  // Later entries win: the blank fills fields that nothing else sets, figure covers it, and the
  // named fields below have the last word.
  const leaderBean = lords.map((lord, place) => ({
    ...blankLord,
    ...figure(lord),
    rid: lord.lid,
    // Those next to the leader stand beside him, whatever their post.
    position: place === 0 ? postOf(lord) : GuildPost.deputy,
    career: lord.career,
    sid: OWN_SERVER,
  }));
  hero.send(CrossShabakeModel, 4, { state: Number(isRunning(hero.world, HOURS)), leaderBean });
}
on(CrossShabakeModel, 5, tellSiege);

/** The way to the palace, and who was called there. */
const PALACE = 77006;
const called = ofHero(() => ({ to: 0 }));

function callTo(deliverId: number, hero: Hero, { name }: Hero): void {
  called(hero).to = deliverId;
  hero.send(CrossShabakeModel, 7, { deliverId, name });
}

/**
 * Runs when somebody falls on either ground. Bosses matter for the castle only during the event,
 * and in order: the flag opens the way, a guardian felled under a standing flag is worth nothing,
 * and a hero without a guild can't take the castle. Rewards and fresh panels follow whoever the
 * victim was, and must come after fallTo so that the panels name the new holder.
 */
const field = new Battlefield(isCity, (hero, victim) => {
  if (!(victim instanceof Hero) && victim.isBoss && isRunning(hero.world, HOURS)) {
    if (victim.monsterId === FLAG) {
      // All on the ground hear of the fallen flag, but only guild mates of whoever felled it, and
      // only on the first ground, are called to the palace.
      for (const other of hero.place!.heroes()) {
        other.send(CrossShabakeModel, 9, undefined);
        // The way leads to the castle's own ground.
        if (other !== hero && other.place?.id === MAP && hero.guild?.members.has(other))
          callTo(PALACE, other, hero);
      }
    } else if (isFlagUp(hero)) {
      hero.warn('战旗还立着，这一仗不算：先放倒战旗，再来找守将');
    } else if (!hero.guild) hero.warn('你还没有行会，神兵城不归你：先加入一个，再来放倒守将');
    else if (joinedCastle(hero.world).fallTo(hero.guild)) {
      proclaim(hero.world.heroes, CastleNews.FELL, hero.guild.name, '神兵城');
    }
  }
  // Tiers that have just been reached are taken at once, without waiting for a request.
  for (const tier of tiers()) if (rewards.state(hero, tier) === GOAL_012.ready) rewards.take(hero, tier);
  for (const other of hero.place!.heroes()) {
    tellPanel(other);
    tellDefence(other);
    if (other.place?.id === TWIN) tellGuilds(other);
  }
});
countsKills((hero) => field.of(hero).kills);
warnOfEarlyBlows('神兵城', isCity, HOURS);
besiege(isCity, HOURS);

/**
 * What point means depends on the group: the place in the ranking for KILLS, the Holder number for
 * HOLDING. A place without a row has no prize.
 */
const prizeOf = (group: number, point: number): string | undefined =>
  Object.values(content.tables.sbkkfRewardPoint[group] ?? {}).find((row) => row.point === point)?.reward;

paysPlaces((world) => {
  const { holder } = joinedCastle(world);
  return [
    {
      title: '神兵城击杀榜',
      ranked: field.best(world, 'kills'),
      prizeOf: (place) => prizeOf(Reward.KILLS, place),
    },
    {
      title: '神兵城占领榜',
      ranked: holder ? [holder] : [],
      // The guild is the only entry in this ranking, so the place says nothing and each member's
      // post decides.
      prizeOf: (_, hero) =>
        prizeOf(Reward.HOLDING, postOf(hero) === GuildPost.leader ? Holder.LEADER : Holder.MEMBER),
    },
  ];
});

/** Who has come early sees that it begins. */
when('began', (world, eventId) => {
  if (eventId !== HOURS) return;
  for (const hero of world.heroes) if (isCity(hero.place?.id)) tellSiege(hero);
});

when('over', (world, eventId) => {
  if (eventId !== HOURS) return;
  const { holder } = joinedCastle(world);
  if (holder) proclaim(world.heroes, CastleNews.HELD, eventWords(HOURS)[0], holder.name, '神兵城');
  for (const mapId of [MAP, TWIN]) {
    for (const hero of world.places.get(mapId)?.heroes() ?? []) {
      hero.inform('今晚的争夺结束了，榜上的奖励零点走邮件。');
      hero.goBack();
    }
  }
});

when('returned', ({ place, isBoss }) => {
  // A boss that is back changes the return times, and the flag also closes the palace again, so
  // both messages go out.
  if (!isBoss || !isCity(place.id)) return;
  for (const hero of place.heroes()) {
    tellPanel(hero);
    tellDefence(hero);
  }
});

when('arrived', (hero) => {
  if (!isCity(hero.place?.id)) return;
  // Outside the hours the guild doesn't matter yet, so at most one of the two warnings is given.
  if (!isRunning(hero.world, HOURS)) hero.warn(`神兵城${startOf(HOURS)}，现在只能逛逛`);
  else if (!hero.guild) hero.warn('神兵城只归行会：先加入一个，放倒守将才算数');
  tellPanel(hero);
  tellDefence(hero);
});

when('dawned', (hero) => {
  // The rewards count by day, so those already taken have to be shown afresh.
  if (isCity(hero.place?.id)) tellPanel(hero);
});

on(CrossShabakeModel, 1, (hero, { value }) => {
  // An unknown value finds no tier. The panel is sent again only when something was taken.
  if (
    rewards.take(
      hero,
      tiers().find(([key]) => Number(key) === value),
    )
  )
    tellPanel(hero);
});

on(CrossShabakeModel, 8, (hero, { deliverId }) => {
  // The call is read before it is cleared. Id 0 answers it and uses it up, even if the flag then
  // bars the way; another id leaves the call alone.
  const { to } = called(hero);
  if (deliverId === 0) called(hero).to = 0;
  if (deliverId === 0 && !to) return hero.warn('没有人召集你');
  if (isFlagUp(hero)) return hero.warn('旗帜未摧毁');
  deliver(hero, deliverId || to);
});

// ---- the other ground also tells how the guilds stand

function tellGuilds(hero: Hero): void {
  const { world } = hero;
  const guilds = field.guilds(guildsOf(world));
  // Stays undefined for a hero without a guild, or one whose guild isn't in the ranking; score and
  // rank then go out as 0.
  const own = guilds.find(({ guild }) => guild === hero.guild);
  hero.send(
    PvpShabakeModel,
    11,
    guilds.map(({ guild, score }) => ({
      unionId: guild.id,
      unionName: guild.name,
      serverName: '青石镇',
      score,
    })),
  );
  // Milliseconds become whole seconds, 1,500,900 giving 1,500; with no run ahead it is 0.
  const endTime = Math.floor((nextRun(world, HOURS)?.end ?? 0) / 1000);
  hero.send(PvpShabakeModel, 9, { score: own?.score ?? 0, rank: own?.rank ?? 0, endTime });
}

on(PvpShabakeModel, 10, (hero) => {
  if (!hero.guild) hero.warn('先加入一个行会');
  else if (!isRunning(hero.world, HOURS)) hero.warn(`群雄逐鹿${startOf(HOURS)}`);
  else visit(hero, TWIN);
});
when('arrived', (hero) => {
  if (hero.place?.id === TWIN) tellGuilds(hero);
});
