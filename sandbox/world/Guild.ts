import { GuildPost } from '#logic/guild/guildPosts';
import type { Reply } from '#net/defineModel';
import type { UnionModel } from '#net/models/UnionModel';
import { content } from '../content';
import type { Hero } from './Hero';
import { nextId } from './ids';

type Entry = NonNullable<Reply<typeof UnionModel, 5>['unionEventBean'][number]>;

/** What the log tells of, by the rows of `lang` that say it. */
export const GuildEvent = {
  JOINED: 122,
  LEFT: 123,
  EXPELLED: 124,
  APPOINTED: 125,
  BOSS_FELL: 126,
  HANDED_OVER: 127,
  ALTAR_ROSE: 128,
  TOOK_CASTLE: 129,
  RED_PACKET: 130,
  FOUNDED: 131,
} as const;

const LOG_LENGTH = 50;
const blankEntry: Entry = {
  announceId: 0,
  operate: '',
  target: '',
  oldPosition: 0,
  newPosition: 0,
  oldLevel: 0,
  newLevel: 0,
  removeExp: 0,
  recordTime: 0,
};

/** Players who stand by each other. Whoever leaves is forgotten, and with the last one the guild is gone. */
export class Guild {
  readonly id = nextId();
  announcement = '同门互助，有酒同喝。';
  /** The camp that it has chosen: 1 or 2, 0 for none. */
  camp = 0;
  /** The level of its altar, and the experience toward the next. */
  level = 1;
  exp = 0;
  /** Who may join, and whether he has to ask. */
  leastLevel = 1;
  isOpen = true;
  /** Who may call the members: 0 the leader, 1 his deputies too, 2 everybody. */
  callers = 1;
  readonly applicants = new Set<Hero>();
  readonly invited = new Set<Hero>();
  /** Those that it is at war with, and those that stand by it: until which clock time. */
  readonly wars = new Map<Guild, number>();
  readonly allies = new Map<Guild, number>();
  readonly log: Entry[] = [];
  readonly members = new Map<Hero, number>();
  /** So many castles are in its hands: those at its head stay to be seen there. */
  castles = 0;

  constructor(
    readonly name: string,
    public leader: Hero,
  ) {
    this.take(leader, GuildPost.leader);
  }

  get row() {
    return content.tables.union[this.level];
  }

  get isFull(): boolean {
    return this.members.size >= (this.row?.member ?? 0);
  }

  /** Its leader, and those next to him. */
  get heads(): Hero[] {
    const members = [...this.members].sort(([, a], [, b]) => b - a);
    return members.slice(0, 3).map(([hero]) => hero);
  }

  /** Itself, its allies and theirs. */
  get side(): Guild[] {
    const all = new Set<Guild>([this]);
    for (const one of all) for (const ally of one.allies.keys()) all.add(ally);
    return [...all];
  }

  /** The war that stands between two guilds: their own, or one of their allies'. */
  warWith(other: Guild): [one: Guild, foe: Guild] | undefined {
    const theirs = other.side;
    for (const one of this.side) {
      const foe = theirs.find((guild) => one.wars.has(guild));
      if (foe) return [one, foe];
    }
    return undefined;
  }

  /** The name that they share, by which their members know each other. */
  get league(): string {
    const [first, second] = this.side.sort((a, b) => a.id.low - b.id.low);
    return second ? `${first!.name}同盟` : '';
  }

  /** Those that it is at war with, and its allies. */
  get related(): Guild[] {
    return [...this.wars.keys(), ...this.allies.keys()];
  }

  standsBy(other: Guild | undefined): boolean {
    return this === other || (this.allies.size > 0 && this.league === other?.league);
  }

  take(hero: Hero, position: number = GuildPost.member): void {
    hero.guild?.members.delete(hero);
    hero.guild = this;
    this.members.set(hero, position);
    this.applicants.delete(hero);
    this.invited.delete(hero);
    const isFounder = position === GuildPost.leader;
    this.note(hero, { announceId: isFounder ? GuildEvent.FOUNDED : GuildEvent.JOINED });
    hero.refresh();
  }

  /** There is one leader: whoever makes another one is a plain member from then on. */
  appoint(hero: Hero, position: number): void {
    if (position === GuildPost.leader) {
      this.members.set(this.leader, GuildPost.member);
      this.leader = hero;
    }
    this.members.set(hero, position);
  }

  /** When the leader leaves, whoever stands next to him takes his place. The last one ends its wars and alliances. */
  leave(hero: Hero): void {
    this.members.delete(hero);
    hero.guild = undefined;
    hero.refresh();
    if (this.members.size === 0)
      for (const other of this.related)
        for (const relations of [other.wars, other.allies]) relations.delete(this);
    const [next] = [...this.members].sort(([, a], [, b]) => b - a);
    if (hero !== this.leader || !next) return;
    this.leader = next[0];
    this.members.set(this.leader, GuildPost.leader);
    this.note(hero, { announceId: GuildEvent.HANDED_OVER, target: this.leader.name });
    this.leader.inform(`${hero.name}离开了行会，由你接任会长`);
  }

  /** Writes down what a member has done. */
  note(by: Hero, entry: Partial<Entry>): void {
    const recordTime = by.world.seconds();
    this.log.unshift({ ...blankEntry, operate: by.name, recordTime, ...entry });
    this.log.length = Math.min(this.log.length, LOG_LENGTH);
  }
}
