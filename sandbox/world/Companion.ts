import type { Cell } from '#scene/map/MapGrid';
import { MapModel } from '#net/models/MapModel';
import { PetCommand } from '#net/models/SlaveModel';
import { MonsterPace } from './balance';
import type { Fighter } from './Fighter';
import type { Hero } from './Hero';
import { Monster } from './Monster';
import type { Place } from './Place';
import { mayStrike } from './relations';

/** Cells at which it comes to heel, and at which it appears at its master's side. */
const HEEL = 3;
const LOST = 14;
/** Its health and attack grow with its master's. */
const SHARE = { HEALTH: 0.8, ATTACK: 0.6 } as const;

interface Nature {
  monsterId: number;
  name?: string;
  /** Replaces the model of its row. */
  model?: number;
  /** How much stronger it is than usual. */
  strength?: number;
}

/** A creature that a hero has called: it follows him, and bites whom he fights. */
export class Companion extends Monster {
  override readonly kind = 'pets';
  command: number = PetCommand.FIGHT;

  constructor(
    private readonly hero: Hero,
    private readonly nature: Nature,
    died?: () => void,
  ) {
    super(nature.monsterId, { x: hero.x, y: hero.y, range: 0 }, died);
    const { name = this.name, strength = 1 } = nature;
    const [least, most] = hero.power.attack;
    this.name = name;
    this.level = hero.level;
    this.hp = this.maxHp = Math.round(hero.maxHp * SHARE.HEALTH * strength);
    this.power = {
      ...this.power,
      attack: [least * SHARE.ATTACK * strength, most * SHARE.ATTACK * strength],
    };
  }

  override get master(): Fighter {
    return this.hero;
  }

  override update(elapsed: number): void {
    if (this.hero.place === this.place) super.update(elapsed);
    else this.place?.remove(this);
  }

  /** Told to hold on, it stays with its prey, whomever its master fights. */
  protected override chooseTarget(): Fighter | undefined {
    if (this.command === PetCommand.FOLLOW) return undefined;
    const isHeld = this.command === PetCommand.HOLD && this.target && mayStrike(this, this.target);
    const target = isHeld ? this.target : this.hero.target;
    return target && mayStrike(this, target) ? target : undefined;
  }

  protected override idle(now: number): void {
    const away = this.distance(this.hero);
    if (away > LOST) this.jump();
    else if (away > HEEL) this.step(this.hero, MonsterPace.CHASE / 2, now);
    else if (this.hp < this.maxHp) this.rest(now);
  }

  /** Before him, where neither covers the other's name. */
  besideMaster = (place: Place): Cell => place.roomAt(this.hero.x + 1, this.hero.y + 1, 2);

  private jump(): void {
    const { lid, dir } = this;
    const [x, y] = this.besideMaster(this.place!);
    this.place!.move(this, x, y);
    this.place!.tell(this, MapModel, 11, { lid, x, y, dir, time: 0 });
  }

  private rest(now: number): void {
    this.heal(this.maxHp / 10);
    this.tellHealth();
    this.pause(now + 1000);
  }

  protected override wasStruck(by: Fighter): void {
    this.hero.target ??= by;
  }

  override bean() {
    const { hero, nature } = this;
    return { ...super.bean(), ownerId: hero.lid, ownerName: hero.name, model: nature.model ?? 0 };
  }
}
