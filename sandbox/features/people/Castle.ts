import { ItemColumn } from '#config/rows/item';
import { GuildPost } from '#logic/guild/guildPosts';
import type { Guild } from '../../world/Guild';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import type { World } from '../../world/World';
import { notify } from '../mail';
import { guildsOf } from './guildNews';

/** Something that a siege has brought: a leader names it by its key. */
export interface Spoil {
  key: number;
  itemId: number;
  count: number;
}

const HOUR = 3_600_000;

/** Announcements: a guild has taken a castle, or holds it when the siege is over. */
export const CastleNews = { FELL: 1008, HELD: 1009 } as const;

/** What follows when a castle falls, and when the time to share out what it has brought is over. */
interface Outcome {
  taken(castle: Castle): void;
  ended(castle: Castle): void;
}

/** A castle that guilds fight for. The leader of the one that holds it shares out what that brings. */
export class Castle {
  private guild: Guild | undefined;
  /** Spoils that somebody has got, and the clock time until which the others can be given. */
  given = new Set<number>();
  until: number;
  /** The same of each guild that has taken it: whoever takes it back in the same siege has had his spoils. */
  private readonly served = new WeakMap<Guild, { given: Set<number>; until: number }>();
  takenAt: number;
  private end = (): void => {};

  /** It is the `place`th strongest guild that has taken it before anybody looked. */
  constructor(
    private readonly world: World,
    place: number,
    private readonly outcome: Outcome,
  ) {
    const strength = ({ members }: Guild) =>
      [...members.keys()].reduce((sum, one) => sum + one.totalPower, 0);
    this.handTo(guildsOf(world).sort((a, b) => strength(b) - strength(a))[place]);
    this.takenAt = world.clock.now;
    this.until = this.takenAt + HOUR;
  }

  get holder(): Guild | undefined {
    return this.guild && this.guild.members.size > 0 ? this.guild : undefined;
  }

  private handTo(guild: Guild | undefined): void {
    if (this.guild) this.guild.castles--;
    if (guild) guild.castles++;
    this.guild = guild;
  }

  /** Says whether it does: who holds it already has nothing new to share out before the time for that is over. */
  fallTo(guild: Guild): boolean {
    const { now } = this.world.clock;
    if (guild === this.holder && now <= this.until) return false;
    this.end();
    this.handTo(guild);
    this.takenAt = now;
    this.until = now + HOUR;
    const last = this.served.get(guild);
    const own = last && now <= last.until ? last : { given: new Set<number>(), until: this.until };
    this.served.set(guild, own);
    this.given = own.given;
    this.outcome.taken(this);
    this.awaitEnd();
    return true;
  }

  /** That is once: after its hour, or when another guild comes before. */
  private awaitEnd(): void {
    const { clock } = this.world;
    const stop = clock.after(HOUR, () => this.end());
    this.end = () => {
      stop();
      this.end = () => {};
      this.until = Math.min(this.until, this.world.clock.now);
      this.outcome.ended(this);
    };
  }

  /** Who leads those that have taken it, or did when their guild was dissolved. */
  get lord(): Hero | undefined {
    return this.guild?.leader;
  }

  get lords(): Hero[] {
    return this.holder?.heads ?? [];
  }

  /** Gives a member his share, or tells the leader why not. */
  share(leader: Hero, member: Hero | undefined, spoil: Spoil | undefined): boolean {
    const refusal = this.refusal(leader, spoil);
    if (refusal || !spoil || !member || member.guild !== this.holder) {
      leader.warn(refusal ?? '他不在行会里');
      return false;
    }
    this.given.add(spoil.key);
    member.gain(spoil.itemId, spoil.count);
    const name = itemRow(spoil.itemId)?.[ItemColumn.name] ?? '';
    if (member !== leader)
      notify(member, '攻城战利品', `${leader.name}把战利品${name}×${spoil.count}分给了你`);
    return true;
  }

  /** Why a leader can't give something away. */
  refusal(leader: Hero, spoil: Spoil | undefined): string | undefined {
    if (leader.guild !== this.holder || leader.guild?.members.get(leader) !== GuildPost.leader)
      return '只有城主可以分配奖励';
    if (this.world.clock.now > this.until) return '分配时间已过';
    return !spoil || this.given.has(spoil.key) ? '道具已分配' : undefined;
  }
}
