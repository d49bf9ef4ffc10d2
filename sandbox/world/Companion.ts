import { MonsterPace } from './balance';
import type { Fighter } from './Fighter';
import type { Hero } from './Hero';
import { Monster } from './Monster';
import { mayStrike } from './relations';

/** Cells at which it comes to heel, and at which it appears at its master's side. */
const HEEL = 3;
const LOST = 14;
/** Its attack grows with its master's. */
const SHARE = 0.6;

/** A creature that a skill has called: it follows its master and bites whom he fights. */
export class Companion extends Monster {
  constructor(
    monsterId: number,
    private readonly hero: Hero,
  ) {
    super(monsterId, { x: hero.x, y: hero.y, range: 0 });
    this.level = hero.level;
    const [least, most] = hero.power.attack;
    this.power = { ...this.power, attack: [least * SHARE, most * SHARE] };
  }

  override get master(): Fighter {
    return this.hero;
  }

  override update(elapsed: number): void {
    if (this.hero.place === this.place) super.update(elapsed);
    else this.place?.remove(this);
  }

  protected override chooseTarget(): Fighter | undefined {
    const { target } = this.hero;
    return target && mayStrike(this, target) ? target : undefined;
  }

  protected override idle(now: number): void {
    const away = this.distance(this.hero);
    if (away > LOST) this.place!.remove(this);
    else if (away > HEEL) this.step(this.hero, MonsterPace.CHASE / 2, now);
  }

  protected override wasStruck(by: Fighter): void {
    this.hero.target ??= by;
  }

  override bean() {
    return { ...super.bean(), ownerId: this.hero.lid, ownerName: this.hero.name };
  }
}
