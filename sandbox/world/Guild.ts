import { GuildPost } from '#logic/guildPosts';
import type { Hero } from './Hero';
import { nextId } from './ids';

/** Players who stand by each other. Whoever leaves is forgotten, and with the last one the guild is gone. */
export class Guild {
  readonly id = nextId();
  announcement = '同门互助，有酒同喝。';
  /** The camp that it has chosen: 1 or 2, 0 for none. */
  camp = 0;
  readonly members = new Map<Hero, number>();

  constructor(
    readonly name: string,
    public leader: Hero,
  ) {
    this.take(leader, GuildPost.leader);
  }

  take(hero: Hero, position: number = GuildPost.member): void {
    hero.guild?.members.delete(hero);
    hero.guild = this;
    this.members.set(hero, position);
  }

  /** There is one leader: whoever makes another one is a plain member from then on. */
  appoint(hero: Hero, position: number): void {
    if (position === GuildPost.leader) {
      this.members.set(this.leader, GuildPost.member);
      this.leader = hero;
    }
    this.members.set(hero, position);
  }

  leave(hero: Hero): void {
    this.members.delete(hero);
    hero.guild = undefined;
  }
}
