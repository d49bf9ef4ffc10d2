/** The mine that everybody wants: heroes hew ore, carry it through the others, and hand it in. */
import { Global } from '#logic/globals';
import { MapModel } from '#net/models/MapModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { isRunning, nextRun } from '../../world/calendar';
import { contest } from '../../world/contested';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import type { Place } from '../../world/Place';
import { forbidsGathering } from '../ground';

const MAP = 176004;
/** The row of `dailyActivityTime` that says when it is open. */
const HOURS = 14;
/** It is always rewarded, ore only some times a day. */
const CRYSTAL = 976;
/** Ore is named by the monster that it is hewn from; rows of `kuangmaizhengduo` count from 1. */
const FIRST_ORE = 973;

contest((mapId) => mapId === MAP);

const handedIn = ofDay(() => ({ count: 0 }), {
  tell(hero) {
    if (hero.place?.id === MAP) tell(hero);
  },
});

function carry(hero: Hero, ore: number): void {
  hero.ore = ore;
  hero.place?.tell(hero, MapModel, 91, { lid: hero.lid, kuangmai: ore });
}

function tell(hero: Hero): void {
  const endTime = Math.floor((nextRun(hero.world, HOURS)?.end ?? 0) / 1000);
  const crystal = hero.place?.lairs.find(({ monsterId }) => monsterId === CRYSTAL);
  const shuiJingTime = crystal?.returnsAt ? hero.world.seconds(crystal.returnsAt) : 0;
  hero.send(MapModel, 89, { submitCount: handedIn(hero).count, endTime, shuiJingTime });
}

/** The crystal is there for everybody, or for nobody. */
function tellAll(place: Place): void {
  if (place.id === MAP) for (const hero of place.heroes()) tell(hero);
}

when('arrived', (hero) => {
  if (hero.place?.id === MAP) tell(hero);
  else if (hero.ore) carry(hero, 0);
});
when('died', (hero) => {
  if (!hero.ore) return;
  carry(hero, 0);
  hero.warn('你扛着的矿石丢了');
  tell(hero);
});
/** The better the ore, the higher its number. Nobody drops what he carries for something worse. */
forbidsGathering((hero, { monsterId, place }) =>
  place?.id === MAP && hero.ore >= monsterId ? '手上的矿石不比它差，先交了再来挖' : undefined,
);
when('gathered', (hero, monsterId) => {
  if (hero.place?.id !== MAP || !content.tables.kuangmaizhengduo[monsterId - FIRST_ORE + 1]) return;
  carry(hero, monsterId);
  if (monsterId === CRYSTAL) tellAll(hero.place);
  else tell(hero);
});
when('returned', ({ monsterId, place }) => {
  if (monsterId === CRYSTAL) tellAll(place);
});

on(MapModel, 88, (hero) => {
  const { ore } = hero;
  const row = content.tables.kuangmaizhengduo[ore - FIRST_ORE + 1];
  const most = Number(setting(Global.ORE_DELIVERIES));
  if (!row || hero.place?.id !== MAP) return hero.warn('无可提交矿石，请前往开采');
  if (!isRunning(hero.world, HOURS)) return hero.warn('活动未开启');
  if (ore !== CRYSTAL && handedIn(hero).count >= most) return hero.warn('奖励次数不足，无法提交');
  if (ore !== CRYSTAL) handedIn(hero).count++;
  carry(hero, 0);
  hero.gainAll(row.reward);
  tell(hero);
});
