import type { Hero } from './Hero';
import { nextId } from './ids';

/** Higher ranks have higher numbers. */
export const Position = { MEMBER: 1, LEADER: 5 } as const;

/** Players who stand by each other. Whoever leaves is forgotten, and with the last one the guild is gone. */
export class Guild {
  readonly id = nextId();
  announcement = '同门互助，有酒同喝。';
  readonly members = new Map<Hero, number>();

  constructor(
    readonly name: string,
    readonly leader: Hero,
  ) {
    this.take(leader, Position.LEADER);
  }

  take(hero: Hero, position: number = Position.MEMBER): void {
    hero.guild?.members.delete(hero);
    hero.guild = this;
    this.members.set(hero, position);
  }

  leave(hero: Hero): void {
    this.members.delete(hero);
    hero.guild = undefined;
  }
}
