import { contest } from './contested';
import { ofDay, playedToday } from './days';
import type { Guild } from './Guild';
import { when } from './happenings';
import { Hero } from './Hero';
import type { Monster } from './Monster';
import { refusalOf } from './travel';
import { Walker } from './Walker';
import type { World } from './World';

/** What a fall is worth. */
const Worth = { MONSTER: 1, BOSS: 20, HERO: 10 } as const;
const PLACES = 20;
/** So many of those who play by themselves come along when somebody enters. */
const RIVALS = 4;

interface Deeds {
  score: number;
  /** Heroes that he has slain. */
  kills: number;
}

/**
 * Maps that people contest: points for what falls there, anew every day. Those who play by themselves have some from the start, so that there is
 * a ranking to see.
 */
export class Battlefield {
  private readonly deeds = ofDay(
    (hero): Deeds =>
      hero instanceof Walker ? { score: hero.level, kills: hero.level % 7 } : { score: 0, kills: 0 },
  );

  /** `changed` hears who has felled whom. */
  constructor(isOnIt: (mapId: number) => boolean, changed: (hero: Hero, victim: Monster | Hero) => void) {
    contest(isOnIt);
    const count = (hero: Hero, victim: Monster | Hero, points: number): void => {
      if (!hero.place || !isOnIt(hero.place.id) || hero === victim) return;
      const deeds = this.deeds(hero);
      deeds.score += points;
      deeds.kills += Number(victim instanceof Hero);
      changed(hero, victim);
    };
    when('killed', (hero, monster) => count(hero, monster, monster.isBoss ? Worth.BOSS : Worth.MONSTER));
    when('arrived', (hero) => {
      if (hero.client && isOnIt(hero.place?.id ?? 0)) callRivals(hero);
    });
    when('died', (hero, killer) => {
      if (killer?.master instanceof Hero) count(killer.master, hero, Worth.HERO);
    });
  }

  of(hero: Hero): Deeds {
    return this.deeds(hero);
  }

  /** Lets a hero begin anew before the day is over. */
  forget(hero: Hero): void {
    Object.assign(this.deeds(hero), { score: 0, kills: 0 });
  }

  /** Those who have points or kills, the best first. */
  heroes(world: World, by: keyof Deeds = 'score'): { hero: Hero; rank: number }[] {
    const ranked = [...world.heroes].filter((hero) => this.of(hero)[by] > 0);
    ranked.sort((a, b) => this.of(b)[by] - this.of(a)[by]);
    return ranked.slice(0, PLACES).map((hero, place) => ({ hero, rank: place + 1 }));
  }

  /** The same without their places, for `paysPlaces`. */
  best = (world: World, by?: keyof Deeds): Hero[] => this.heroes(world, by).map(({ hero }) => hero);

  scoreOf(guild: Guild): number {
    return [...guild.members.keys()].filter(playedToday).reduce((sum, hero) => sum + this.of(hero).score, 0);
  }

  guilds(guilds: readonly Guild[]): { guild: Guild; rank: number; score: number }[] {
    const ranked = guilds.map((guild) => ({ guild, score: this.scoreOf(guild) }));
    ranked.sort((a, b) => b.score - a.score);
    return ranked.slice(0, PLACES).map((one, place) => ({ ...one, rank: place + 1 }));
  }
}

/** Some of those who play by themselves come to where a hero is, to contest it: the best match first. */
export function callRivals(hero: Hero): void {
  const { world, place } = hero;
  if (!place) return;
  const walkers = [...world.heroes].filter((other) => other instanceof Walker && !other.team);
  const there = walkers.filter((walker) => walker.place === place).length;
  const others = walkers.filter((walker) => walker.place !== place && !refusalOf(walker, place.id));
  others.sort((a, b) => Math.abs(a.level - hero.level) - Math.abs(b.level - hero.level));
  for (const walker of others.slice(0, Math.max(0, RIVALS - there))) {
    world.clock.after(world.between(2000, 9000), () => {
      if (hero.place === place) (walker as Walker).hurryTo(hero);
    });
  }
}
