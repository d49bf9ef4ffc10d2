/*
 * Keeps a score and a kill count per hero for one map, and ranks heroes and guilds by them. The
 * constructor listens for kills and deaths; both pass through one function that adds to the hero's
 * record before it calls `changed`. Rankings are worked out from those records at each call, so no
 * sorted list has to be kept up to date.
 */
import { when } from '../../world/happenings';
import { Hero } from '../../world/Hero';
import type { Guild } from '../../world/Guild';
import type { Monster } from '../../world/Monster';
import { ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';

/** What a fall on a battlefield is worth. */
const Worth = { MONSTER: 10, BOSS: 300, PLAYER: 50 } as const;
const PLACES = 20;

/** A map that people contest: what they do there counts. Those who play by themselves have been there before. */
export class Battlefield {
  /**
   * A Walker of level 42 starts with 420 points and 10 kills, as the shift drops the remainder of
   * a quarter.
   */
  private readonly deeds = ofHero((hero) => {
    const before = hero instanceof Walker ? hero.level : 0;
    return { score: before * Worth.MONSTER, kills: before >> 2 };
  });

  constructor(
    readonly mapId: number,
    changed: (hero: Hero, victim: Monster | Hero) => void,
  ) {
    const count = (hero: Hero, victim: Monster | Hero, worth: number): void => {
      if (hero.place?.id !== mapId || hero === victim) return;
      const deeds = this.deeds(hero);
      deeds.score += worth;
      deeds.kills++;
      changed(hero, victim);
    };
    when('killed', (hero, victim) => count(hero, victim, victim.isBoss ? Worth.BOSS : Worth.MONSTER));
    when('died', (hero, killer) => {
      // The killer's master gets the credit, with the fallen hero as victim; a death without a
      // hero behind it counts for nobody.
      if (killer?.master instanceof Hero) count(killer.master, hero, Worth.PLAYER);
    });
  }

  of(hero: Hero): { score: number; kills: number } {
    return this.deeds(hero);
  }

  /** Who has done most, or killed most. */
  heroes(world: World, by: 'score' | 'kills' = 'score'): { hero: Hero; rank: number }[] {
    const ranked = [...world.heroes].filter((hero) => this.of(hero)[by] > 0);
    // Equals keep the order of the world's heroes, yet get different ranks.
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
