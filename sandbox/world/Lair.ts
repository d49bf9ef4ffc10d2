import { isBossRow } from '#logic/maps/bossTypes';
import type { Cell } from '#scene/map/MapGrid';
import { content } from '../content';
import { Boss } from './Boss';
import { happened } from './happenings';
import { Monster } from './Monster';
import type { Place } from './Place';

export const isBoss = (monsterId: number): boolean => isBossRow(content.tables.monster[monsterId]);

export interface Home {
  x: number;
  y: number;
  range: number;
}

/** Cells between things that stand and wait to be gathered: their names need the room. */
const APART = 3;

function cellFor(place: Place, monsterId: number, { x, y, range }: Home): Cell {
  let cell = place.somewhere(x, y, range);
  const isTaken = (): boolean => place.near(Monster, { x: cell[0], y: cell[1] }, APART).length > 0;
  const stands = (content.tables.monster[monsterId]?.gather ?? 0) > 0;
  for (let tries = 0; stands && tries < 10 && isTaken(); tries++) cell = place.somewhere(x, y, range);
  return cell;
}

/** Puts a monster on a map, somewhere about its home. */
export function spawn(place: Place, monsterId: number, home: Home, gone?: () => void): Monster {
  const Kind = isBoss(monsterId) ? Boss : Monster;
  const monster = new Kind(monsterId, home, gone);
  place.add(monster, ...cellFor(place, monsterId, home));
  return monster;
}

/** Where a monster lives. Some time after its death another one comes. */
export class Lair {
  /** What is here, also while its body still lies there. */
  monster?: Monster;
  private emptySince = 0;
  private stopWaiting = (): void => {};

  constructor(
    readonly place: Place,
    readonly monsterId: number,
    readonly home: Home,
    private readonly delay: number,
  ) {
    this.fill();
  }

  get isBoss(): boolean {
    return isBoss(this.monsterId);
  }

  /** Players are told whether something is there: a boss, or what can be gathered. */
  get isTold(): boolean {
    return this.isBoss || (content.tables.monster[this.monsterId]?.gather ?? 0) > 0;
  }

  get lives(): boolean {
    return !!this.monster && !this.monster.isDead;
  }

  /** Clock time of the last death. */
  get diedAt(): number {
    return this.monster?.goneAt ?? this.emptySince;
  }

  /** Clock time at which the next one comes; 0 while one lives. */
  get returnsAt(): number {
    return this.lives ? 0 : this.diedAt + this.delay;
  }

  /** Another kind comes in the place of the one that lives here now, or for which the lair waits. */
  replace(monsterId: number): void {
    this.stopWaiting();
    if (this.monster) this.place.remove(this.monster);
    this.fill(monsterId);
  }

  private fill(monsterId = this.monsterId): void {
    const monster = spawn(this.place, monsterId, this.home, () => {
      if (this.monster === monster) this.wait();
    });
    monster.hasRemains = this.isBoss;
    this.monster = monster;
  }

  private wait(): void {
    const { clock } = this.place.world;
    this.monster = undefined;
    this.emptySince = clock.now;
    this.stopWaiting = clock.after(this.delay, () => this.refill());
  }

  /** The next one comes, if it is still awaited. */
  refill(): void {
    if (this.monster) return;
    this.stopWaiting();
    this.fill();
    happened('returned', this);
  }
}
