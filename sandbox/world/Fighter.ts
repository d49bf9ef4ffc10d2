import { BuffModel } from '#net/models/BuffModel';
import { FightModel } from '#net/models/FightModel';
import { MoveModel } from '#net/models/MoveModel';
import { Long } from '#platform/Long';
import { DirectionType } from '#scene/DirectionType';
import { DirectionUtil } from '#scene/DirectionUtil';
import type { Client } from '../server/Client';
import { buffKinds } from './buffKinds';
import { nextId } from './ids';
import type { Power } from './Power';
import { Thing } from './Thing';

interface RunningBuff {
  id: Long;
  buffId: number;
  /** Clock time of its end, in milliseconds. */
  end: number;
  /** What it burns off its bearer every second, and who lit it. */
  burn: number;
  by: Fighter;
}

const SECOND = 1000;

/** Whoever can fight and be fought: heroes and creatures. */
export abstract class Fighter extends Thing {
  name = '';
  level = 1;
  dir: number = DirectionType.DOWN;
  hp = 1;
  maxHp = 1;
  abstract power: Power;
  /** The player's connection; creatures have none, nor has a hero whose player is away. */
  client?: Client;
  /** Running buffs by their kind: a second one of a kind takes the place of the first. */
  readonly buffs = new Map<number, RunningBuff>();
  private sinceBurn = 0;

  get isDead(): boolean {
    return this.hp <= 0;
  }

  get isStunned(): boolean {
    return this.buffed('stuns') > 0;
  }

  /** Nobody can strike it for now. */
  get isSpared(): boolean {
    return this.isDead || !this.place;
  }

  /** Who answers for its deeds: the master of a companion, else itself. */
  get master(): Fighter {
    return this;
  }

  /** The largest of a value that running buffs have. */
  buffed(what: 'stuns' | 'slows' | 'shields' | 'teaches'): number {
    return Math.max(0, ...[...this.buffs.keys()].map((id) => Number(buffKinds[id]?.[what] ?? 0)));
  }

  override update(elapsed: number): void {
    const { clock } = this.place!.world;
    for (const { end, buffId } of this.buffs.values()) if (end <= clock.now) this.endBuff(buffId);
    this.sinceBurn += elapsed;
    if (this.sinceBurn < SECOND) return;
    this.sinceBurn -= SECOND;
    for (const { burn, by } of this.buffs.values()) {
      if (burn === 0 || this.isDead) continue;
      this.lose(burn);
      this.tellHealth();
      this.feel(burn, by);
    }
  }

  /** Walks or runs to a cell near by, and takes `time` for it. */
  walk(x: number, y: number, time: number, runs = false): void {
    this.face(x, y);
    this.place!.move(this, x, y);
    const move = { lid: this.lid, x, y, dir: this.dir, time };
    this.place!.tellOthers(this, MoveModel, runs ? 5 : 4, move);
  }

  face(x: number, y: number): void {
    const dir = DirectionUtil.getForwardByGridXY(this.x, this.y, x, y);
    if (dir !== DirectionType.NONE) this.dir = dir;
  }

  /** The share of shields that its blows ignore. */
  get pierces(): number {
    return 0;
  }

  /** What is left of a blow for its health. */
  soften(hurt: number): number {
    return hurt;
  }

  /** Loses health. Nothing follows before everybody has been told of the blow: then comes `feel`. */
  lose(hurt: number): void {
    this.hp = Math.max(0, this.hp - hurt);
  }

  /** Answers a blow, or dies of it. */
  feel(hurt: number, by: Fighter): void {
    this.wasStruck(by, hurt);
    if (this.isDead) this.fall(by);
  }

  heal(health: number): number {
    if (this.isDead) return 0;
    const healed = Math.min(this.maxHp - this.hp, Math.round(health));
    this.hp += healed;
    return healed;
  }

  tellHealth(): void {
    this.place?.tell(this, FightModel, 4, { lid: this.lid, hp: this.hp, maxHp: this.maxHp });
  }

  /** Bears a buff from now on. `attack` is the caster's, of which some buffs take their share. */
  addBuff(buffId: number, by: Fighter = this, attack = 0): void {
    const kind = buffKinds[buffId];
    if (!kind || !this.place) return;
    const { now } = this.place.world.clock;
    // Of what the hero pays for, a second one adds its time.
    const running = this.buffs.get(buffId);
    const from = kind.lasts ? Math.max(now, running?.end ?? 0) : now;
    const end = from + kind.seconds * SECOND;
    const burn = Math.ceil((kind.burns ?? 0) * attack);
    // One that goes on stays the same for those who see it.
    this.buffs.set(buffId, { id: running?.id ?? nextId(), buffId, end, burn, by });
    this.place.tell(this, BuffModel, 3, this.buffBean(buffId));
    this.client?.send(BuffModel, 5, this.buffBean(buffId));
  }

  endBuff(buffId: number): void {
    const buff = this.buffs.get(buffId);
    if (!buff) return;
    this.buffs.delete(buffId);
    this.place?.tell(this, BuffModel, 1, { entityId: this.lid, id: buff.id, buffId });
    this.client?.send(BuffModel, 6, { id: buff.id });
  }

  buffBean(buffId: number) {
    const { id, end } = this.buffs.get(buffId)!;
    const endTime = Math.round(this.place!.world.timeAt(end) / SECOND);
    return { entityId: this.lid, id, buffId, endTime, cdTime: 0, param: '', specialParam: 0 };
  }

  /** It was hit, and may do something about it. */
  protected abstract wasStruck(by: Fighter, hurt: number): void;

  protected fall(by: Fighter): void {
    for (const buffId of this.buffs.keys()) if (!buffKinds[buffId]?.lasts) this.endBuff(buffId);
    this.place?.tell(this, FightModel, 6, { lid: this.lid, killerId: by.master.lid });
  }

  /** What the messages of all fighters have in common. */
  protected fighterBean() {
    return {
      lid: this.lid,
      x: this.x,
      y: this.y,
      dir: this.dir,
      name: this.name,
      level: this.level,
      hp: this.hp,
      maxHp: this.maxHp,
      isDead: this.isDead ? 1 : 0,
      camp: 0,
      unionId: Long.Zero,
      unionName: '',
      buffs: [...this.buffs.keys()].map((id) => this.buffBean(id)),
    };
  }
}
