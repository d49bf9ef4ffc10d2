import type { Fighter } from './Fighter';
import { MapEvent } from './MapEvent';
import { Hero } from './Hero';
import { Monster } from './Monster';
import { mayStrike } from './relations';
import { strike } from './strike';

const SEAL = 9203;
const HEAVY_BLOW = 11081;
/** Milliseconds between the heavy blows, and from the warning to the blow. */
const EVERY = 9000;
const WARNING = 1500;
const RADIUS = 2;
const POWER = 200;

/** A boss: now and then it marks the ground, and whoever still stands there a moment later is struck hard. */
export class Boss extends Monster {
  private nextHeavy = 0;
  /** It lifts its arm and does nothing else. */
  private liftedUntil = 0;

  protected override fight(target: Fighter, now: number): void {
    if (now < this.liftedUntil) return;
    this.nextHeavy ||= now + EVERY / 2;
    if (now >= this.nextHeavy && this.distance(target) <= 4) this.lift(target, now);
    else super.fight(target, now);
  }

  private lift({ x, y }: Fighter, now: number): void {
    const { place } = this;
    this.nextHeavy = now + EVERY;
    this.liftedUntil = now + WARNING;
    this.face(x, y);
    place!.add(new MapEvent(SEAL, '', WARNING), x, y);
    place!.world.clock.after(WARNING, () => {
      if (this.isDead || this.place !== place) return;
      const targets = place!.near(Hero, { x, y }, RADIUS).filter((hero) => mayStrike(this, hero));
      strike(this, { skillId: HEAVY_BLOW, power: POWER, targets, x, y });
    });
  }
}
