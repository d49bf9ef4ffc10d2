/*
 * Leads heroes up two towers and through the levels of a realm, one fight after another, and pays
 * them for how far they have come. A request finds the row that follows the stored `configId`,
 * checks its conditions and enters an instance; `configId` moves on only in the `won` callback.
 * Day rewards and milestones are checked against that progress, and marks kept for each hero stop
 * a second claim. At dawn, day rewards that nobody fetched are sent before the marks are cleared.
 */
import { MilestoneSystem } from '#config/rows/linglonghuikui';
import type { RowOf } from '#config/tables';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { happened, when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { sellsForGood } from '../activities/shapes';
import { sendLeftovers } from '../mail';
import { enterInstance } from './entries';

/** The instance that a tower's floors are fought in; the floor's row is that of its wave, too. */
const INSTANCES: Readonly<Record<number, number>> = { 1: 2101, 2: 2102 };
/** So many floors share what a day gives. */
const BAND = 50;
/** The floors of a tower are rows behind its number times this. */
const TOWERS_APART = 100_000;
const FIRST_TOWER = 1;

const PACK = 2;
const COINS = 1;

// ---- the two towers

/** The floor that was beaten last, and 1 once the reward of the day is taken. */
const towers = ofHero(() => new Map<number, { configId: number; receive: number }>());
/**
 * The record is stored on first use, so callers change the hero's own state by writing to what
 * they get. A `configId` of 0 means that no floor is beaten yet.
 */
function towerOf(hero: Hero, type: number) {
  const tower = towers(hero).get(type) ?? { configId: 0, receive: 0 };
  towers(hero).set(type, tower);
  return tower;
}
const milestones = ofHero(() => new Set<number>());

/** The floor that a hero has beaten last in a tower. */
export const floorOf = (hero: Hero, type: number): number =>
  content.tables.tongtian[towerOf(hero, type).configId]?.num ?? 0;

const tellTower = (hero: Hero, type: number): void =>
  hero.send(TongtianroadModel, 4, { type, ...towerOf(hero, type), rewardList: [...milestones(hero)] });
/** What the band of the floor that was reached gives a day. */
const bandOf = (hero: Hero, type: number) => {
  const floor = floorOf(hero, type);
  // Rounds up to the last floor of the band, whose row holds the day reward: in tower 1, floor 50
  // gives row 100050 and floor 51 already gives 100100. Without a beaten floor there is no band.
  return floor ? content.tables.tongtian[type * TOWERS_APART + Math.ceil(floor / BAND) * BAND] : undefined;
};

when('dawned', (hero) => {
  for (const [type, tower] of towers(hero)) {
    // Has to come before `receive` is reset, or a reward that was already taken would be sent
    // again.
    if (!tower.receive) sendLeftovers(hero, '高塔每日', bandOf(hero, type)?.dayRewards ?? '');
    tower.receive = 0;
    tellTower(hero, type);
  }
});
on(TongtianroadModel, 1, (hero, { type }) => tellTower(hero, type));

on(TongtianroadModel, 2, (hero, { type }) => {
  const tower = towerOf(hero, type);
  const floors = content.tables.tongtian;
  const beaten = floors[tower.configId];
  // After a beaten floor the chain follows `nextId`; a newcomer starts at the tower's first row,
  // 200001 in tower 2. A `nextId` without a row means that the top is reached.
  const floor = beaten ? floors[beaten.nextId] : floors[type * TOWERS_APART + 1];
  if (!floor) return hero.warn('已经达到最高层');
  const refusal = missing(hero, floor.mapConditions) ?? missing(hero, String(floor.condition || ''));
  if (refusal) return hero.warn(refusal);
  enterInstance(hero, INSTANCES[type] ?? 0, {
    waves: [floor.id],
    won() {
      // Progress is written first, because `tellTower` sends this record and 'climbed' should find
      // the new floor in place.
      tower.configId = floor.id;
      hero.gainAll(floor.rewards);
      tellTower(hero, type);
      happened('climbed', hero);
    },
    tells: (_, isWon) =>
      hero.send(TongtianroadModel, 5, { type, configId: floor.id, success: Number(isWon) }),
  });
});

on(TongtianroadModel, 3, (hero, { type }) => {
  const tower = towerOf(hero, type);
  const band = bandOf(hero, type);
  if (!band) return hero.warn('条件未达成');
  if (tower.receive) return hero.warn('已领取');
  // One mark covers the whole day: a higher band reached after claiming pays nothing until dawn
  // clears the mark.
  tower.receive = 1;
  hero.gainAll(band.dayRewards);
  tellTower(hero, type);
});

on(TongtianroadModel, 6, (hero, { rebateId }) => {
  if (claimMilestone(hero, rebateId, MilestoneSystem.TOWER, floorOf(hero, FIRST_TOWER), milestones(hero)))
    tellTower(hero, FIRST_TOWER);
});

/**
 * Payment is the last test, so nothing is charged for a claim that is refused for another reason.
 * True comes back only when the reward was given, which tells the caller to send its panel again.
 */
function claimMilestone(
  hero: Hero,
  id: number,
  system: number,
  progress: number,
  claimed: Set<number>,
): boolean {
  const row = content.tables.linglonghuikui[id];
  // An unknown id has no `systemType` and is refused here, so the branches below can rely on the
  // row.
  if (row?.systemType !== system || row.num > progress) hero.warn('条件未达成');
  else if (claimed.has(id)) hero.warn('已领取');
  else if (row.type === PACK && row.payType !== COINS) hero.warn('请先付款');
  else if (hero.pays(row.type === PACK ? `2#${row.cost}` : '')) {
    claimed.add(id);
    hero.gainAll(row.reward);
    return true;
  }
  return false;
}

/**
 * Claims and purchases share these sets, so a pack that was bought can't be claimed as well.
 */
const claimedIn = (hero: Hero, system: number): Set<number> =>
  system === MilestoneSystem.REALM ? realms(hero).claimed : milestones(hero);
sellsForGood((hero, rechargeId) => {
  const pack = Object.values(content.tables.linglonghuikui).find(({ recharge }) => recharge === rechargeId);
  return pack && claimedIn(hero, pack.systemType).has(pack.id);
});
/** Packs for money are the hero's once they are paid. */
when('paid', (hero, rechargeId) => {
  for (const { id, recharge, reward, systemType } of Object.values(content.tables.linglonghuikui)) {
    // Rows without a `recharge` stay out even if the paid id were 0. Several rows may match, and
    // each is granted.
    if (!recharge || recharge !== rechargeId) continue;
    claimedIn(hero, systemType).add(id);
    hero.gainAll(reward);
    tellTower(hero, FIRST_TOWER);
    tellRealm(hero);
  }
});

// ---- the formation realm

type Level = RowOf<'zhenFaMiJing'>;

const realms = ofHero(() => ({ configId: 0, today: new Set<number>(), claimed: new Set<number>() }));
const levelOf = (hero: Hero): number => content.tables.zhenFaMiJing[realms(hero).configId]?.level ?? 0;

function tellRealm(hero: Hero): void {
  const { configId, today, claimed } = realms(hero);
  hero.send(TongtianroadModel, 8, { configId, dailyRewardList: [...today], rewardList: [...claimed] });
}
on(TongtianroadModel, 7, tellRealm);
when('dawned', (hero) => {
  const { today } = realms(hero);
  // Gathered before `today` is cleared. With level 3 reached and only level 1 taken, the rewards
  // of levels 2 and 3 are sent together.
  const left = Object.values(content.tables.zhenFaMiJing).filter(
    ({ id, level }) => level <= levelOf(hero) && !today.has(id),
  );
  sendLeftovers(hero, '灵境每日', left.flatMap(({ dailyrewards }) => dailyrewards || []).join('&'));
  today.clear();
  tellRealm(hero);
});

on(TongtianroadModel, 9, (hero) => {
  const realm = realms(hero);
  const level = Object.values(content.tables.zhenFaMiJing).find((row) => row.level === levelOf(hero) + 1);
  if (!level) return hero.warn('已经全部通关');
  const refusal = missing(hero, level.condition);
  if (refusal) return hero.warn(refusal);
  enterInstance(hero, level.mapid, {
    endsByDeath: true,
    won() {
      realm.configId = level.id;
      hero.gainAll(level.reward);
      tellRealm(hero);
    },
    tells: (_, isWon) => hero.send(TongtianroadModel, 11, { configId: level.id, success: Number(isWon) }),
  });
});

/**
 * Each level up to the one reached is claimed by itself, unlike a tower's single band. `what` and
 * `claimed` belong together: `today` goes with the daily column, the lasting set with the one that
 * pays once.
 */
function claimLevel(hero: Hero, id: number, what: 'dailyrewards' | 'giveback', claimed: Set<number>): void {
  const row: Level | undefined = content.tables.zhenFaMiJing[id];
  if (!row?.[what] || row.level > levelOf(hero)) return hero.warn('尚未达成领取条件');
  if (claimed.has(id)) return hero.warn('奖励已领取');
  claimed.add(id);
  hero.gainAll(row[what]);
  tellRealm(hero);
}
on(TongtianroadModel, 10, (hero, { levelId }) =>
  claimLevel(hero, levelId, 'dailyrewards', realms(hero).today),
);
on(TongtianroadModel, 12, (hero, { rewardId }) => {
  const { claimed } = realms(hero);
  // Milestones and levels are claimed by the same request.
  if (content.tables.linglonghuikui[rewardId]?.systemType !== MilestoneSystem.REALM)
    claimLevel(hero, rewardId, 'giveback', claimed);
  else if (claimMilestone(hero, rewardId, MilestoneSystem.REALM, levelOf(hero), claimed)) tellRealm(hero);
});
