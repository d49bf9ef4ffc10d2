import type { Long } from '#platform/Long';
import { Clock } from '#platform/services/Clock';
import { content } from '../content';
import type { Account } from './Account';
import { followEvents } from './calendar';
import { dawn, DAY, dusk } from './days';
import type { Hero } from './Hero';
import type { Instance } from './Instance';
import { Place } from './Place';
import { populate } from './populate';

const TICK = 100;

interface WorldOptions {
  /** Heroes come with a past, so that pages show rows of all kinds: see `past.ts`. */
  veterans?: boolean;
  /** Gives numbers from 0 up to 1. */
  random?: () => number;
}

/** All maps and everybody on them. Its clock stands still until somebody moves it. */
export class World {
  readonly clock = new Clock();
  readonly places = new Map<number, Place>();
  /** Copies of maps, as long as somebody is in them. */
  readonly instances = new Set<Instance>();
  /** Maps of which some heroes have one of their own. */
  readonly homes = new Set<Place>();
  /** Heroes who are in the world, on a map or on their way to one. */
  readonly heroes = new Set<Hero>();
  /** What those were called who have played by themselves: friends may still ask for them. */
  readonly pastNames = new Set<string>();
  /** By the player's name and the server's number in the list, joined by "@". All servers lead here. */
  readonly accounts = new Map<string, Account>();
  readonly random: () => number;
  readonly veterans: boolean;
  /** The calendar's time when the clock stood at 0. */
  private start = Date.now();

  constructor({ random = Math.random, veterans = false }: WorldOptions = {}) {
    this.random = random;
    this.veterans = veterans;
    for (const id of content.maps.keys()) {
      const place = new Place(this, id);
      this.places.set(id, place);
      populate(place);
    }
    this.clock.every(TICK, () => this.update(TICK));
  }

  /** The heroes of all players, also of those who are away. */
  get players(): Hero[] {
    return [...this.accounts.values()].flatMap(({ heroes }) => heroes);
  }

  /** Who is in the world, by his id or name. */
  find(who: Long | string): Hero | undefined {
    const isMeant =
      typeof who === 'string' ? ({ name }: Hero) => name === who : ({ lid }: Hero) => lid.equals(who);
    return [...this.heroes].find(isMeant);
  }

  /** The calendar's time in milliseconds, now or when the clock shows something else. */
  timeAt(clockTime = this.clock.now): number {
    return this.start + clockTime;
  }

  /** The same in whole seconds, as most messages have it. */
  seconds(clockTime?: number): number {
    return Math.floor(this.timeAt(clockTime) / 1000);
  }

  /** Turns the calendar, and nothing else: bosses and buffs know only the clock. */
  skip(days: number): void {
    this.start += days * DAY * 1000;
  }

  get midnight(): number {
    const day = DAY * 1000;
    const offset = new Date(this.timeAt()).getTimezoneOffset() * 60_000;
    return Math.floor((this.timeAt() - offset) / day) * day + offset;
  }

  chance(share: number): boolean {
    return this.random() < share;
  }

  between(least: number, most: number): number {
    return least + this.random() * (most - least);
  }

  whole(least: number, most: number): number {
    return Math.floor(this.between(least, most + 1));
  }

  pick<T>(list: readonly T[]): T {
    return list[Math.floor(this.random() * list.length)]!;
  }

  private update(elapsed: number): void {
    for (const place of [...this.places.values(), ...this.instances, ...this.homes]) place.update(elapsed);
    for (const hero of this.heroes) {
      dawn(hero);
      dusk(hero);
      hero.tellChanges();
    }
    followEvents(this);
  }
}
