import type { Guild } from './Guild';
import { when } from './happenings';
import { Hero } from './Hero';
import type { Monster } from './Monster';
import { ofHero } from './ofHero';
import { Walker } from './Walker';
import type { World } from './World';

/** What a fall is worth. */
const Worth = { MONSTER: 1, BOSS: 20, HERO: 10 } as const;
const PLACES = 20;

interface Deeds {
  score: number;
  /** Heroes that he has slain. */
  kills: number;
}

/**
 * Maps that people contest: points for what falls there. Everybody has slain a few before, and those who play by themselves have
 * points, too, so that there is something to see.
 */
export class Battlefield {
  private readonly deeds = ofHero(
    (hero): Deeds => ({ score: hero instanceof Walker ? hero.level : 0, kills: 3 }),
  );

  /** `changed` hears who has felled whom. */
  constructor(isOnIt: (mapId: number) => boolean, changed: (hero: Hero, victim: Monster | Hero) => void) {
    const count = (hero: Hero, victim: Monster | Hero, points: number): void => {
      if (!hero.place || !isOnIt(hero.place.id) || hero === victim) return;
      const deeds = this.deeds(hero);
      deeds.score += points;
      deeds.kills += Number(victim instanceof Hero);
      changed(hero, victim);
    };
    when('killed', (hero, monster) => count(hero, monster, monster.isBoss ? Worth.BOSS : Worth.MONSTER));
    when('died', (hero, killer) => {
      if (killer?.master instanceof Hero) count(killer.master, hero, Worth.HERO);
    });
  }

  of(hero: Hero): Deeds {
    return this.deeds(hero);
  }

  /** Those who have points or kills, the best first. */
  heroes(world: World, by: keyof Deeds = 'score'): { hero: Hero; rank: number }[] {
    const ranked = [...world.heroes].filter((hero) => this.of(hero)[by] > 0);
    ranked.sort((a, b) => this.of(b)[by] - this.of(a)[by]);
    return ranked.slice(0, PLACES).map((hero, place) => ({ hero, rank: place + 1 }));
  }

  scoreOf(guild: Guild): number {
    return [...guild.members.keys()].reduce((sum, hero) => sum + this.of(hero).score, 0);
  }

  guilds(guilds: readonly Guild[]): { guild: Guild; rank: number; score: number }[] {
    const ranked = guilds.map((guild) => ({ guild, score: this.scoreOf(guild) }));
    ranked.sort((a, b) => b.score - a.score);
    return ranked.slice(0, PLACES).map((one, place) => ({ ...one, rank: place + 1 }));
  }
}
