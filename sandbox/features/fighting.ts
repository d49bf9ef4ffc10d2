import { toNumber } from '#logic/text/joined';
import { BuffModel } from '#net/models/BuffModel';
import { FightModel } from '#net/models/FightModel';
import { MapModel } from '#net/models/MapModel';
import { PlayModel } from '#net/models/PlayModel';
import { RoleModel } from '#net/models/RoleModel';
import { FightMode } from '#scene/relations';
import { setting } from '../content';
import { on } from '../server/messages';
import { cast } from '../world/cast';
import type { Fighter } from '../world/Fighter';
import { when } from '../world/happenings';
import { Hero } from '../world/Hero';
import { Instance } from '../world/Instance';
import { isForSport } from '../world/contested';
import { home } from '../world/newHero';
import { ofHero } from '../world/ofHero';
import { go } from '../world/travel';

on(FightModel, 1, cast);

const modes: readonly number[] = Object.values(FightMode);

on(MapModel, 29, (hero, { attackMode }) => {
  if (hero.place?.row.tap === 1) hero.warn('本地图不能切换攻击模式');
  else if (modes.includes(attackMode)) hero.fightMode = attackMode;
  hero.send(MapModel, 30, hero.fightMode);
});

/** What has ended while his connection was lost shows no longer: an empty list clears, others only add. */
when('arrived', (hero) => {
  hero.send(BuffModel, 4, []);
  if (hero.buffs.size > 0)
    hero.send(
      BuffModel,
      4,
      [...hero.buffs.keys()].map((buffId) => hero.buffBean(buffId)),
    );
});

// ---- death and what follows

/** Seconds until the dead are carried to town. */
const REST = 60;
/** The row of `global` with the last level at which getting up at once costs no ingots. */
const BEGINNERS = 20001;
const INGOTS = 20;
/** The health of whom a healer in town has patched up. */
const IN_TOWN = 0.6;
/** What a hero's death does to the conscience of who has struck him down. */
const GUILT = 50;
const EVIL = 100;

const priceOf = ({ level }: Hero): number =>
  level <= toNumber(setting(BEGINNERS)) ? 0 : Math.ceil(level / 5);

function revive(hero: Hero, onTheSpot: boolean): void {
  if (!hero.isDead || !hero.place) return;
  // The dead can't go where more comes from: a window that leads there would only lie in the way.
  if (onTheSpot && !hero.bag.take(INGOTS, priceOf(hero)))
    return hero.warn('元宝不足，无法原地复活，每日功勋里能攒元宝');
  hero.revive(onTheSpot ? 1 : IN_TOWN);
  if (onTheSpot || hero.goBack()) return;
  const { place, x, y } = home(hero.world);
  go(hero, place.id, x, y);
}

on(MapModel, 25, (hero, { onTheSpot }) => revive(hero, onTheSpot === 1));

interface Death {
  by: Fighter | undefined;
  time: number;
}
/** Each hero's last death: the wait for an earlier one means nothing. */
const deaths = new WeakMap<Hero, Death>();

function tellDeath(hero: Hero): void {
  const { by, time } = deaths.get(hero) ?? { by: undefined, time: 0 };
  hero.send(MapModel, 26, {
    killerId: by?.lid ?? hero.lid,
    killerName: by?.name ?? '',
    time: Math.max(1, Math.ceil(REST - (hero.world.clock.now - time) / 1000)),
    cost: priceOf(hero),
  });
}
/** Whoever was away since is asked again how he wants to come back to life. */
when('arrived', (hero) => {
  if (hero.isDead) tellDeath(hero);
});

/** A quarrel is over after so long without a blow. */
const QUARREL = 60_000;
/** Whom a hero has struck before they struck him, and when he did so last. */
const begun = ofHero(() => new Map<Hero, number>());

const hasBegun = (hero: Hero, other: Hero): boolean =>
  hero.world.clock.now - (begun(hero).get(other) ?? -Infinity) < QUARREL;

/** Somebody strikes another hero, or what is his. Says whether that is news. */
export function quarrel(by: Fighter, hero: Hero): boolean {
  if (!(by instanceof Hero) || by === hero || hasBegun(hero, by)) return false;
  const isNew = !hasBegun(by, hero);
  begun(by).set(hero, hero.world.clock.now);
  return isNew;
}
when('hurt', (hero, { master }) => void quarrel(master, hero));

when('died', (hero, killer) => {
  const { clock } = hero.world;
  const by = killer?.master;
  // Nobody reads that he has beaten himself.
  const death = { by: by === hero ? undefined : by, time: clock.now };
  deaths.set(hero, death);
  if (!(hero.place instanceof Instance) || hero.place.asksFallen(hero)) tellDeath(hero);
  clock.after(REST * 1000, () => {
    if (deaths.get(hero) === death) revive(hero, false);
  });
  if (!(by instanceof Hero) || by === hero) return;
  const report = { killerId: by.lid, playerName: hero.name, killName: by.name };
  for (const one of [by, hero]) one.send(PlayModel, 18, report);
  // Guilds at war fight everywhere, and their allies with them.
  const { place, guild } = hero;
  if (hero.punishment >= EVIL || !place || isForSport(place)) return;
  if (guild && by.guild?.warWith(guild)) return;
  if (hasBegun(hero, by)) return by.inform(`${hero.name}先动的手，不加罪恶值`);
  burden(by, by.punishment + GUILT);
  by.inform(`罪恶值${by.punishment}，满${EVIL}名字变红，可以找青石镇的判官·笑面洗清`);
});

/** A hero has so much on his conscience from now on. */
export function burden(hero: Hero, punishmentNum: number): void {
  hero.punishment = punishmentNum;
  hero.send(RoleModel, 25, punishmentNum);
  hero.place?.tell(hero, MapModel, 68, { lid: hero.lid, punishmentNum });
}
