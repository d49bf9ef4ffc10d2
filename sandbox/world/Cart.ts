import type { Cell } from '#scene/map/MapGrid';
import type { Fighter } from './Fighter';
import type { Hero } from './Hero';
import { Monster } from './Monster';
import { mayStrike } from './relations';

/** Milliseconds for a cell. */
const PACE = 480;
/** Cells within which the cart has to see its guard to go on. */
const GUARDED = 9;

/** A loaded cart on its way along a road. It waits for its guard. */
export class Cart extends Monster {
  isMoving = false;
  private passed = 0;

  constructor(
    monsterId: number,
    readonly hero: Hero,
    load: string,
    private readonly way: readonly Cell[],
    /** Hears of the share of the way that lies behind it, who strikes it, and who has destroyed it. */
    private readonly told: {
      went(share: number): void;
      struck(by: Fighter): void;
      fell(by: Fighter): void;
    },
  ) {
    super(monsterId, { x: hero.x, y: hero.y, range: 0 });
    this.name = `${hero.name}的${load}`;
  }

  override get master(): Fighter {
    return this.hero;
  }

  /** Like its guard, it waits for a player whose connection is lost. */
  override get isSpared(): boolean {
    return super.isSpared || this.hero.isAway;
  }

  protected override chooseTarget(): undefined {}

  protected override idle(now: number): void {
    const next = this.way[this.passed];
    const { hero } = this;
    this.isMoving = !!next && !hero.isDead && hero.place === this.place && this.distance(hero) <= GUARDED;
    if (!next || !this.isMoving) return;
    this.passed++;
    this.walk(...next, PACE);
    this.pause(now + PACE);
    this.told.went(this.passed / this.way.length);
  }

  protected override wasStruck(by: Fighter): void {
    this.told.struck(by.master);
  }

  protected override fall(by: Fighter): void {
    super.fall(by);
    this.told.fell(by.master);
  }

  override bean() {
    return { ...super.bean(), ownerId: this.hero.lid, ownerName: this.hero.name };
  }
}

/** A robber: it is after a cart, whoever stands beside it. */
export class Robber extends Monster {
  constructor(
    monsterId: number,
    private readonly prey: Cart,
  ) {
    super(monsterId, { x: prey.x, y: prey.y, range: 0 });
  }

  protected override chooseTarget(): Fighter | undefined {
    const isNear = this.prey.distance(this.home) <= this.leash;
    return isNear && mayStrike(this, this.prey) ? this.prey : super.chooseTarget();
  }

  /** It has no quarrel with people who leave it alone. */
  protected override nearestPrey(): undefined {}
}
