import type { Hero } from './Hero';

/** Heroes that an account may have. */
const MOST = 2;

/** A player's account on one server of the list. Whoever knows its name may play it. */
export class Account {
  readonly heroes: Hero[] = [];
  /** Clock time of the last login. */
  lastLogin = 0;
  lastHero?: Hero;
  /** Milliseconds from his request to its answer, on top of what the real line takes. */
  delay = 0;

  constructor(
    readonly username: string,
    readonly serverId: number,
  ) {}

  get isFull(): boolean {
    return this.heroes.length >= MOST;
  }
}
