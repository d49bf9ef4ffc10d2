import type { RowOf } from '#config/tables';
import { numberAt, numbers, toNumber } from '#logic/text/joined';
import { GradbossModel } from '#net/models/GradbossModel';
import { PlayModel } from '#net/models/PlayModel';
import { WorldBossModel } from '#net/models/WorldBossModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { callRivals } from '../../world/Battlefield';
import { boon } from '../../world/boons';
import type { Guild } from '../../world/Guild';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { spawn } from '../../world/Lair';
import { ofEach, ofHero } from '../../world/ofHero';
import { boxItems } from '../../world/useItem';
import { Walker } from '../../world/Walker';
import { sendMail } from '../mail';
import { enterInstance, type Kind, onInstance, payOut } from './entries';

/** The guilds' trial, and the pit where everybody strikes for himself: kinds of instances. */
const Trial = { GUILDS: 38, PIT: 9 } as const;
const GUILD_TRIAL = 3901;
const BEAT = 1000;

/** What the heroes have done to the bosses of an instance. */
const ledgers = ofEach<Instance, { sums: Map<Hero, number>; isDue: boolean; isPaid: boolean }>(() => ({
  sums: new Map(),
  isDue: false,
  isPaid: false,
}));

/** The largest sums first. */
const ranked = <T>(sums: Map<T, number>) =>
  [...sums]
    .sort(([, a], [, b]) => b - a)
    .map(([who, sum], place) => ({ who, rank: place + 1, totalHurt: Long.fromNumber(sum) }));

const playersOf = (place: Instance) =>
  ranked(ledgers(place).sums).map(({ who, ...row }) => ({ ...row, rId: who.lid, roleName: who.name }));

function guildsOf(place: Instance) {
  const sums = new Map<Guild, number>();
  for (const [{ guild }, hurt] of ledgers(place).sums) {
    if (guild) sums.set(guild, (sums.get(guild) ?? 0) + hurt);
  }
  return ranked(sums).map(({ who, ...row }) => ({ ...row, unionId: who.id, unionName: who.name }));
}

/** How each kind tells its ranking, and the last one. */
const tellers: Readonly<Record<number, (hero: Hero, place: Instance, isLast: boolean) => void>> = {
  [Trial.GUILDS]: (hero, place, isLast) =>
    hero.send(GradbossModel, isLast ? 5 : 2, {
      unionRankList: guildsOf(place),
      playerRankList: playersOf(place),
    }),
  [Trial.PIT]: (hero, place, isLast) =>
    hero.send(WorldBossModel, isLast ? 2 : 1, {
      playerRankList: playersOf(place),
      selfHurt: Long.fromNumber(ledgers(place).sums.get(hero) ?? 0),
    }),
};

when('struck', (hero, { place }, hurt) => {
  const tell = place instanceof Instance && tellers[place.rules.duplicateType];
  if (!tell) return;
  const ledger = ledgers(place);
  ledger.sums.set(hero, (ledger.sums.get(hero) ?? 0) + hurt);
  if (ledger.isDue) return;
  ledger.isDue = true;
  hero.world.clock.after(BEAT, () => {
    ledger.isDue = false;
    if (!place.isOver) for (const one of place.heroes()) tell(one, place, false);
  });
});

/** The row of those who have no place. */
const UNRANKED = 11;

const prizeOf = (rank: number): string => content.tables.sjboss[rank]?.reward ?? '';

function payPlace(hero: Hero, place: Instance): void {
  const rank = playersOf(place).find(({ rId }) => rId === hero.lid)?.rank ?? UNRANKED;
  hero.gainAll(prizeOf(rank));
}

/** What a guild's victory is worth to each who has fought for it. */
const boxOf = ({ rules }: Instance): string =>
  [...new Map(boxItems(toNumber(rules.showRewards)).map(({ itemId, count }) => [itemId, count]))]
    .map((item) => item.join('#'))
    .join('&');

/** Who has struck and isn't there any more when it ends has his reward all the same. */
function mailAbsent(place: Instance): void {
  const ledger = ledgers(place);
  if (ledger.isPaid) return;
  ledger.isPaid = true;
  const { duplicateType, name } = place.rules;
  const isPit = duplicateType === Trial.PIT;
  for (const { who, rank } of ranked(ledger.sums)) {
    const items = isPit ? prizeOf(rank) : boxOf(place);
    if (who.spot?.place === place || who instanceof Walker || !items) continue;
    const content = isPit
      ? `${name}结算了，您排在第${rank}名。名次有价，请收好。`
      : `${name}打完了，您出过力，这一份是您的。`;
    sendMail(who, { title: `${name}奖励`, content, items });
  }
}

/** The row of `global` with the seconds that each boss of the guilds holds out, and those between two of them. */
const DURATIONS = 16901;
const PAUSE = 5;
/** However hard it is struck: it falls when its time is over. */
const TOUGHNESS = 1_000_000_000;
const SECOND = 1000;

/** Since when an instance runs, and until which clock time each of its bosses stands. */
const bouts = ofEach(({ world }: Instance) => ({ since: world.clock.now, ends: [] as number[] }));

function tellBout(hero: Hero, place: Instance): void {
  const { now } = hero.world.clock;
  const { since, ends } = bouts(place);
  const left = (boss: number): number => Math.max(0, (ends[boss] ?? 0) - now);
  hero.send(GradbossModel, 8, {
    continueTime: Math.floor((now - since) / SECOND),
    boss1dieTime: left(0),
    boss2dieTime: left(1),
    boss3dieTime: left(2),
  });
}

/** The bosses of the guilds come one after another. Who has hurt them most fells them. */
function sendBoss(place: Instance, [waveId, ...others]: readonly number[]): void {
  const { ends } = bouts(place);
  const { clock } = place.world;
  const row = content.tables.monsterWave[waveId ?? 0];
  const seconds = numberAt(setting(DURATIONS), ends.length);
  if (place.isOver || !row) return place.finish(place.guests());
  const boss = spawn(place, row.mid, { x: place.grid.columns >> 1, y: place.grid.rows >> 1, range: 3 });
  boss.hp = boss.maxHp = TOUGHNESS;
  ends.push(clock.now + seconds * SECOND);
  for (const hero of place.heroes()) tellBout(hero, place);
  clock.after(seconds * SECOND, () => {
    const best = ranked(ledgers(place).sums).find(({ who }) => who.place === place)?.who;
    boss.lose(boss.hp);
    if (best) boss.feel(0, best);
    else place.remove(boss);
    clock.after(PAUSE * SECOND, () => sendBoss(place, others));
  });
}

/** The last ranking tells what it is worth: in the pit each place, whether or not the boss has fallen, with the guilds the victory. */
function trial(row: RowOf<'duplicate'>): Kind {
  const isPit = row.duplicateType === Trial.PIT;
  const over = (hero: Hero): void => {
    if (!(hero.place instanceof Instance)) return;
    mailAbsent(hero.place);
    if (isPit) payPlace(hero, hero.place);
    else payOut(hero, row, true);
    // The panel behind the result shows the same.
    for (const isLast of [false, true]) tellers[row.duplicateType]!(hero, hero.place, isLast);
  };
  if (isPit) return { company: 'all', won: over, lost: over };
  const furnish = (place: Instance): void => sendBoss(place, numbers(row.mWaveid, '&'));
  return { company: 'all', waves: [], furnish, won: over, lost: over };
}
for (const kind of Object.values(Trial)) onInstance(kind, trial);

when('arrived', (hero) => {
  const { place } = hero;
  if (!(place instanceof Instance) || !tellers[place.rules.duplicateType]) return;
  if (place.rules.duplicateType === Trial.GUILDS) tellBout(hero, place);
  if (hero.client) callRivals(hero);
});

on(GradbossModel, 1, (hero) => {
  if (hero.guild) enterInstance(hero, GUILD_TRIAL);
  else hero.warn('您还没有行会，请先加入行会');
});

// ---- encouragement: bought where it is offered, it makes everybody who pays stronger for a while

const courage = ofHero(() => ({ times: 0, until: 0, mapId: 0 }));
const hasCourage = (hero: Hero): boolean => {
  const { until, mapId } = courage(hero);
  return until > hero.world.clock.now && mapId === hero.place?.id;
};

on(PlayModel, 39, (hero) => {
  const row = content.tables.guwu[hero.place?.id ?? 0];
  const bought = courage(hero);
  if (!row) return hero.warn('这里用不着鼓舞');
  if (!hasCourage(hero)) bought.times = 0;
  if (bought.times >= row.most) return hero.warn('鼓舞次数已达上限');
  if (!hero.pays(row.cost)) return;
  Object.assign(bought, {
    times: bought.times + 1,
    until: hero.world.clock.now + row.time * 1000,
    mapId: row.id,
  });
  hero.refresh();
  hero.send(PlayModel, 40, hero.world.seconds(bought.until));
  hero.send(PlayModel, 41, bought.times);
  hero.world.clock.after(row.time * 1000, () => hero.refresh());
});

// It stays behind where it was bought.
when('arrived', (hero) => {
  if (courage(hero).until > hero.world.clock.now) hero.refresh();
});

boon((hero) => {
  const row = content.tables.guwu[hero.place?.id ?? 0];
  return row && hasCourage(hero) ? Array<string>(courage(hero).times).fill(row.attribute) : [];
});
