/** The siege of the castle: whose guild breaks the gate holds it. */
import { MapModel } from '#net/models/MapModel';
import { ShobakModel, Siege } from '#net/models/ShobakModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { eventWords, isRunning, nextRun, startOf } from '../../world/calendar';
import { figure } from '../../world/figure';
import { Battlefield } from '../../world/Battlefield';
import { when } from '../../world/happenings';
import { GuildEvent } from '../../world/Guild';
import { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { proclaim } from '../../world/say';
import { populate } from '../../world/populate';
import { closes, deliver } from '../../world/travel';
import { runs } from '../activities/running';
import { activitiesOf, Offers } from '../activities/shapes';
import { enterInstance, onInstance } from '../instances/entries';
import { doors } from '../instances/fields';
import { sendMail } from '../mail';
import { besiege } from './besiegers';
import { CastleNews } from './Castle';
import { warnOfEarlyBlows } from './earlyBlows';
import { countsKills, guildsOf, tellMembers } from './guildNews';
import { ownCastle, shares, tellShares } from './spoils';

/** The castle's map, which is its row of `duplicate` too, and the kind of that. */
const MAP = 1026;
const KIND = 5;
/** The row of `dailyActivityTime` that says when it is fought. */
const HOURS = 8;
/** The type of the card that promises a reward for the first time. */
const FIRST_TAKING = 23;

// ---- what players hear

function tellCastle(hero: Hero): void {
  const castle = ownCastle(hero.world);
  const [leaderBean, secondBean, thirdBean] = castle.lords.map(figure);
  // `nextRun` counts in milliseconds and the message in whole seconds, so a start at 90500 is sent
  // as 90; without a next run it is 0. Only members of the holding guild get the state of the
  // spoils.
  hero.send(ShobakModel, 4, {
    state: 0,
    leaderBean,
    secondBean,
    thirdBean,
    fiveState: 0,
    nextStartTime: Math.floor((nextRun(hero.world, HOURS)?.start ?? 0) / 1000),
    rewardState: hero.guild && hero.guild === castle.holder ? shares(castle, Siege.OWN) : [],
    rewardDealLineTime: Long.fromNumber(hero.world.timeAt(castle.until)),
    count: 1,
  });
  tellStatue(hero);
}

/** The place in town, a row of `mapnpc2`, where its lord stands in stone. */
const STATUE = 1;
function tellStatue(hero: Hero): void {
  const [lord] = ownCastle(hero.world).lords;
  // Without a lord an empty list goes out, so the message is sent either way.
  hero.send(MapModel, 74, lord ? [{ mapNpcId: STATUE, name: `城主·${lord.name}` }] : []);
}

function tellHolder(hero: Hero): void {
  const { holder } = ownCastle(hero.world);
  hero.send(ShobakModel, 9, { unionId: holder?.id ?? Long.Zero, unionName: holder?.name ?? '' });
}

const conquerors = ofHero(() => ({ isRewarded: false }));
function rewardFirst(hero: Hero): void {
  const rows = activitiesOf(FIRST_TAKING).map((id) => content.tables.activitys[id]);
  // The first running activity with a reward counts. If none runs, the flag stays down, so a later
  // conquest can still bring the reward.
  const items = rows.find((row) => row?.param && runs(hero, row.id))?.param;
  if (!items || conquerors(hero).isRewarded) return;
  conquerors(hero).isRewarded = true;
  sendMail(hero, { title: '首占王城', content: '第一次占领王城，这是您的那一份。', items });
}

/**
 * The callback gets the hero who has scored and his victim. Ranks go to everybody in the place and
 * the score to him. The rest is for the gate alone: a boss, felled by a guild member while the
 * siege runs, hands over the castle.
 */
const field = new Battlefield(
  (mapId) => mapId === MAP,
  (hero, victim) => {
    for (const other of hero.place!.heroes()) tellRanks(other);
    tellScore(hero);
    const isGate = !(victim instanceof Hero) && victim.isBoss;
    if (!isGate || !hero.guild || !isRunning(hero.world, HOURS)) return;
    // When `fallTo` says no, nothing is announced and no first reward is sent.
    if (!ownCastle(hero.world).fallTo(hero.guild)) return;
    hero.guild.note(hero, { announceId: GuildEvent.TOOK_CASTLE });
    tellMembers(hero.guild);
    for (const member of hero.guild.members.keys()) rewardFirst(member);
    proclaim(hero.world.heroes, CastleNews.FELL, hero.guild.name, '王城');
    // Everybody in the world hears it, since the lord's statue stands in town and not in the
    // castle.
    for (const other of hero.world.heroes) {
      tellHolder(other);
      tellCastle(other);
    }
  },
);
countsKills((hero) => field.of(hero).kills);
warnOfEarlyBlows('王城', (mapId) => mapId === MAP, HOURS);
besiege((mapId) => mapId === MAP, HOURS);

/** Guilds fight for it. */
const refusal = ({ guild }: Hero): string | undefined => (guild ? undefined : '先加入一个行会');
// The same refusal guards travel to the map and entry to the instance, so neither way takes a hero
// without a guild.
closes((hero, mapId) => (mapId === MAP ? refusal(hero) : undefined));

function tellRanks(hero: Hero): void {
  const unionInfos = field.guilds(guildsOf(hero.world)).map(({ guild, rank, score }) => ({
    rank,
    unionId: guild.id,
    unionName: guild.name,
    score,
  }));
  const personInfos = field.heroes(hero.world).map(({ hero: one, rank }) => ({
    rank,
    rid: one.lid,
    roleName: one.name,
    score: field.of(one).score,
  }));
  hero.send(ShobakModel, 2, { unionInfos, personInfos });
  // The same lists serve a second message, where the personal ranks also fill `systemScoreInfos`.
  hero.send(ShobakModel, 6, { unionInfos, personInfos, systemScoreInfos: personInfos });
}

/**
 * A row is reached at its exact points: a score of 100 is enough for a row of 100, 99 is not.
 */
const rewards = new Offers<(typeof content.tables.sbkRewardpoint)[number]>(
  ({ id }) => id,
  ({ point, reward }, hero) => ({ reward, isReached: field.of(hero).score >= point }),
).daily({ of: '攻城积分', rows: () => Object.values(content.tables.sbkRewardpoint) });

function tellScore(hero: Hero): void {
  const hasReward = rewards.had(hero, Object.values(content.tables.sbkRewardpoint)).map(({ id }) => id);
  hero.send(ShobakModel, 7, { personScore: field.of(hero).score, hasReward });
}

when('entered', (hero) => {
  tellHolder(hero);
  tellCastle(hero);
});
/** Blows that came too early don't count. */
when('began', (world, eventId) => {
  if (eventId !== HOURS) return;
  const castles = [...world.instances].filter(({ rules }) => rules.id === MAP);
  for (const { monster } of castles.flatMap(({ lairs }) => lairs)) {
    // A gate that has already fallen stays down. The living are healed by their full maximum,
    // which covers whatever they have lost.
    if (!monster?.isBoss || monster.isDead) continue;
    monster.heal(monster.maxHp);
    monster.tellHealth();
  }
});
when('over', (world, eventId) => {
  if (eventId !== HOURS) return;
  const { holder } = ownCastle(world);
  // With no holder there is nothing to proclaim, but everybody still gets the next start time
  // below.
  if (holder) proclaim(world.heroes, CastleNews.HELD, eventWords(HOURS)[0], holder.name, '王城');
  for (const hero of world.heroes) tellCastle(hero);
  // The calendar may have been turned.
  for (const place of world.instances) if (place.rules.id === MAP) place.finish();
});
when('arrived', (hero) => {
  if (hero.place?.id !== MAP) return;
  // A place that is already over gets no warning, although the siege isn't running then either.
  if (!isRunning(hero.world, HOURS) && !hero.place.isOver) hero.warn(`王城${startOf(HOURS)}，现在只能逛逛`);
  tellRanks(hero);
  tellScore(hero);
});

when('dawned', (hero) => {
  if (hero.place?.id === MAP) {
    tellScore(hero);
    tellRanks(hero);
  }
  // The day of the next siege may be another one.
  tellCastle(hero);
});

// ---- what they ask for

on(ShobakModel, 3, (hero) => {
  tellCastle(hero);
  // Sends nothing unless his guild holds a castle.
  tellShares(hero);
});

on(ShobakModel, 15, (hero) => {
  // The leader is read at the moment of asking, so after a change of leader the new name stands
  // beside the old time.
  const { holder, takenAt } = ownCastle(hero.world);
  const time = hero.world.seconds(takenAt);
  hero.send(
    ShobakModel,
    16,
    holder ? [{ time, unionName: holder.name, leaderName: holder.leader.name }] : [],
  );
});

on(ShobakModel, 19, (hero) => {
  tellHolder(hero);
  tellShares(hero);
});

/** Everybody fights in the same castle. */
onInstance(KIND, (_, { world }) => ({
  company: 'all',
  refusal,
  furnish: populate,
  // Whoever comes early or late fights until the end of the siege.
  seconds: ((nextRun(world, HOURS)?.end ?? 0) - world.timeAt()) / 1000,
  tells: (hero) => hero.inform('今晚的攻城结束了，没领的积分奖励零点走邮件。'),
}));
doors.set(MAP, (hero) => void enterInstance(hero, MAP));

/** The castle's own gates lead from one part of it to another. */
on(ShobakModel, 14, (hero, { deliverId }) => {
  // An unknown gate gives no map and falls through to `deliver`. A gate to 1026 moves a hero who
  // is already there within his own instance; the same gate used from elsewhere is ordinary
  // travel.
  const { toMapId, x = 0, y = 0 } = content.tables.deliver[deliverId] ?? {};
  if (toMapId === MAP && hero.place?.id === MAP) hero.jump(...hero.place.roomAt(x, y));
  else deliver(hero, deliverId);
});

on(ShobakModel, 8, (hero, { configId }) => {
  // An unknown id hands `take` undefined. The score and the list of rewards are sent again only
  // after one has been taken.
  if (rewards.take(hero, content.tables.sbkRewardpoint[configId])) tellScore(hero);
});
