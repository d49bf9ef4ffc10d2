import type { RowOf } from '#config/tables';
import { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { content } from '../content';
import type { Hero } from './Hero';
import { nextId } from './ids';
import { spawn } from './Lair';
import { Monster } from './Monster';
import { Place } from './Place';
import type { World } from './World';

type Ending = (hero: Hero) => void;

interface Shape {
  name: string;
  model: number;
}

export interface Plan {
  /** Rows of `monsterWave`, where the row of the instance names none. */
  waves?: readonly number[];
  /** In whose names and figures those of a wave come; the others are as their kind. */
  shapes?: readonly Shape[];
  /** Seconds that it runs, where its row doesn't say, or something ends earlier. */
  seconds?: number;
  /** Seconds until the first wave comes. */
  calm?: number;
  /** What follows for each hero who is there at the end. It comes once. */
  won?: Ending;
  lost?: Ending;
  /** Tells how it has ended: also those who come back to it afterwards. */
  tells?(hero: Hero, isWon: boolean): void;
  /** Whoever falls has lost, instead of being asked how he wants to come back. */
  endsByDeath?: boolean;
  /** So many milliseconds after his fall a hero stands again by himself. */
  standsUpAfter?: number;
  /** It waits for guests until its time is up: who has fallen there doesn't come anew with the next one. */
  stays?: boolean;
}

/** An instance without a time of its own runs this long; who stays in one that is over is taken back. */
const USUAL_TIME = 600;
const GRACE = 60;
const SECOND = 1000;
/** Milliseconds for which players see that the time is up. */
const PAUSE = 2000;
/** Milliseconds between the last blow of a wave and the next one. */
const BREATH = 1500;
/** Cells around their centre in which the monsters of a wave come. */
const SPREAD = 6;

/** A copy of a map for a hero or a few, by a row of `duplicate`: monsters come in waves, and a clock runs. */
export class Instance extends Place {
  readonly lid = nextId();
  isWon = false;
  private readonly createTime = this.world.clock.now;
  private endTime: number;
  private readonly waves: readonly number[];
  /** The wave that fights, counted from 1. */
  wave = 0;
  private nextWave = 0;
  /** What the heroes were last told of the monsters. */
  private told = '';
  /** Whose pages were still loading when it ended: what it means for them follows when they are there. */
  private readonly unsettled = new Map<Hero, () => void>();

  constructor(
    world: World,
    readonly rules: RowOf<'duplicate'>,
    private readonly plan: Plan = {},
  ) {
    super(world, rules.mapId);
    this.endTime = this.createTime + (plan.seconds ?? (rules.totalTime || USUAL_TIME)) * SECOND;
    this.nextWave = this.createTime + (plan.calm ?? 0) * SECOND;
    this.waves = plan.waves ?? rules.mWaveid.split(/[&#]/).map(Number).filter(Boolean);
    world.instances.add(this);
  }

  /** The server second at which its time is up. */
  get lastSecond(): number {
    return this.world.seconds(this.endTime);
  }

  /** Everybody is ready: the next wave comes at once. */
  hasten(): void {
    this.nextWave = this.world.clock.now;
  }

  /** Takes a hero in, wherever he is. */
  enter(hero: Hero, [x, y] = this.entrance): void {
    if (hero.isDead) hero.revive(1);
    hero.headFor(this, x, y);
  }

  /** Somebody has fallen. Says whether he is asked how he wants to come back. */
  asksFallen(hero: Hero): boolean {
    const { endsByDeath, standsUpAfter } = this.plan;
    if (endsByDeath) this.finish();
    if (standsUpAfter)
      this.world.clock.after(standsUpAfter, () => hero.isDead && hero.place === this && hero.revive(1));
    return this.letsChoose;
  }

  /** Whether the fallen choose where they get up, and pay to do so here. */
  private get letsChoose(): boolean {
    return !this.plan.endsByDeath && !this.plan.standsUpAfter;
  }

  /** It is over, and these have won. */
  finish(winners: Iterable<Hero> = []): void {
    if (this.isOver) return;
    this.isOver = true;
    for (const monster of this.monsters()) this.remove(monster);
    const won = new Set(winners);
    this.isWon = won.size > 0;
    const leave = this.world.clock.now + GRACE * SECOND;
    const isLate = this.world.clock.now >= this.endTime;
    // The clock shows how long they may still stay. First it is seen that the time is up.
    if (!isLate) this.endTime = leave;
    for (const hero of this.guests()) {
      const settle = (): void => this.settle(hero, won.has(hero), isLate);
      if (hero.place === this) settle();
      else this.unsettled.set(hero, settle);
    }
    if (isLate)
      this.world.clock.after(PAUSE, () => {
        this.endTime = leave;
        for (const hero of this.heroes()) this.tellRun(hero);
      });
    this.world.clock.after(GRACE * SECOND, () => {
      for (const hero of this.guests()) hero.goBack();
    });
  }

  private settle(hero: Hero, hasWon: boolean, isLate: boolean): void {
    this.tellRun(hero);
    // Nobody pays to get up where all is over.
    if (hero.isDead && (hasWon || this.letsChoose)) hero.revive(1);
    (hasWon ? this.plan.won : this.plan.lost)?.(hero);
    // Whoever is away hears it when he comes back.
    if (!hero.isAway) this.tellResult(hero);
    if (isLate && !hasWon && !this.plan.lost && this.waves.length > 0) hero.inform('时间已到，挑战失败');
  }

  /** Somebody has come, or is back: perhaps it has ended meanwhile. */
  receive(hero: Hero): void {
    const settle = this.unsettled.get(hero);
    this.unsettled.delete(hero);
    if (settle) settle();
    else this.tellResult(hero);
  }

  private tellResult(hero: Hero): void {
    if (this.isOver) this.plan.tells?.(hero, this.isWon);
  }

  override announce(hero: Hero): void {
    this.tellRun(hero);
    // Who comes back hears how far it is.
    if (this.isWon) this.tellLeft(hero, 0);
    this.told = '';
  }

  private tellRun(hero: Hero): void {
    const { world } = this;
    hero.send(DuplicateModel, 1, {
      cfgId: this.rules.id,
      instnceId: this.lid,
      createTime: world.seconds(this.createTime),
      endTime: this.lastSecond,
      monsterCountInfo: this.counts(),
    });
    if (this.isOver) hero.send(DuplicateModel, 5, undefined);
  }

  override update(elapsed: number): void {
    super.update(elapsed);
    const waits = this.plan.stays && !this.isOver && this.world.clock.now < this.endTime;
    if (this.guests().length === 0 && !waits) {
      this.isOver = true;
      this.world.instances.delete(this);
    } else if (!this.isOver) this.go();
  }

  private go(): void {
    const { now } = this.world.clock;
    if (now >= this.endTime) return this.finish();
    const heroes = [...this.heroes()];
    // The monsters wait until somebody can see them.
    if (heroes.length === 0 || this.waves.length === 0) return;
    const isClear = this.monsters().length === 0;
    if (this.wave > 0) this.tellMonsters(heroes);
    if (!isClear) this.nextWave = now + BREATH;
    else if (this.wave === this.waves.length) this.finish(this.guests());
    else if (now >= this.nextWave) this.send(this.waves[this.wave++]!);
  }

  private send(waveId: number): void {
    const row = content.tables.monsterWave[waveId];
    const { columns, rows } = this.grid;
    const home = { x: columns >> 1, y: Math.floor(rows * 0.4), range: SPREAD };
    for (let i = 0; row && i < Math.max(1, row.count); i++) {
      const monster = spawn(this, row.mid, home);
      Object.assign(monster, this.plan.shapes?.[i]);
    }
  }

  private tellMonsters(heroes: readonly Hero[]): void {
    const left = this.monsters().length;
    const state = `${this.wave} ${left}`;
    if (state === this.told) return;
    this.told = state;
    for (const hero of heroes) {
      this.tellRun(hero);
      this.tellLeft(hero, left);
    }
  }

  private tellLeft(hero: Hero, left: number): void {
    const { wave } = this;
    hero.send(DuplicateModel, 23, { monsterCount: left, monsterTimes: left > 0 ? wave - 1 : wave });
    hero.send(DuplicateModel, 21, Number(left === 0));
    hero.send(DailyduplicateModel, 3, { wave, monsterNum: left });
  }

  private monsters(): Monster[] {
    return [...this.things].filter(
      (thing): thing is Monster => thing instanceof Monster && thing.master === thing && !thing.isDead,
    );
  }

  /** How many of each kind live here or are still to come. */
  counts(): { key: number; value: number }[] {
    const counts = new Map<number, number>();
    const add = (monsterId: number, more: number) =>
      counts.set(monsterId, (counts.get(monsterId) ?? 0) + more);
    for (const { monsterId } of this.monsters()) add(monsterId, 1);
    for (const wave of this.isOver ? [] : this.waves.slice(this.wave)) {
      const row = content.tables.monsterWave[wave];
      if (row) add(row.mid, Math.max(1, row.count));
    }
    return [...counts].map(([key, value]) => ({ key, value }));
  }

  /** Who is here or on his way. */
  guests(): Hero[] {
    return [...this.world.heroes].filter(({ place, heading }) => (place ?? heading?.place) === this);
  }
}
