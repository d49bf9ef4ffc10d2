import type { RowOf } from '#config/tables';
import { isBossRow } from '#logic/maps/bossTypes';
import { numberAt } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { content } from '../content';
import { LEASH, MonsterPace, ROOTED } from './balance';
import { Fighter } from './Fighter';
import { happened } from './happenings';
import { Hero } from './Hero';
import type { Power } from './Power';
import { isWorth, type Loot, remainsOf } from './loot';
import { mayStrike } from './relations';
import { reward } from './reward';
import { stepBeside, stepTowards } from './steps';
import { strike } from './strike';

const BLOW = 10101;
/** A corpse lies this long, and one that can be searched so long. */
const CORPSE = 1500;
const REMAINS = 20_000;
/** Whoever owns a boss keeps it as long as he strikes it at least this often. */
const OWNERSHIP = 15_000;
/** Without a way to its target it gives up after so many tries. */
const PATIENCE = 12;
const LOOK_EVERY = 500;

/** His connection is lost, or his page is still loading. */
const isOnHisWay = (hero: Hero): boolean => hero.isAway || !hero.place || hero.isNew;
/** Who lies there may also pay for getting up on the spot. */
const mayGoOn = (hero: Hero): boolean => hero.isDead || isOnHisWay(hero);

/** A monster: it strolls about its home, chases who comes near or strikes it, and goes back. */
export class Monster extends Fighter {
  readonly kind: 'monsters' | 'pets' = 'monsters';
  readonly row: RowOf<'monster'>;
  power: Power;
  /** The hero whose kill it will be: who struck it first, of those who are still there. */
  owner?: Hero;
  /** All who have struck it since it is his. */
  readonly hunters = new Set<Hero>();
  /** Whoever slays it can search its corpse, and what he then finds. */
  hasRemains = false;
  remains?: { heir: Hero; found: Loot };
  protected target?: Fighter;
  private ownedUntil = 0;
  /** Clock times of the next step, blow and look around. */
  private nextStep = 0;
  private nextBlow = 0;
  private nextLook = 0;
  private stuck = 0;
  /** Clock time at which its home is empty, once it has fallen. */
  goneAt: number | undefined;
  /** Its figure, where it isn't that of its kind. */
  model = 0;
  /** The second at which it is whole again; 0 while it fights or lacks nothing. */
  private recovery = 0;

  constructor(
    readonly monsterId: number,
    readonly home: { x: number; y: number; range: number },
    private readonly gone: (monster: Monster) => void = () => {},
  ) {
    super();
    const row = content.tables.monster[monsterId];
    if (!row) throw new Error(`there is no monster ${monsterId}`);
    this.row = row;
    this.name = row.name;
    this.level = row.showLevel;
    this.hp = this.maxHp = row.hp;
    this.power = powerOfRow(row);
  }

  get isBoss(): boolean {
    return isBossRow(this.row);
  }

  /** It stands still and is gathered, not fought. */
  get isPlant(): boolean {
    return this.row.gather > 0;
  }

  private get isRooted(): boolean {
    return ROOTED.includes(this.monsterId);
  }

  override get isSpared(): boolean {
    return super.isSpared || this.isPlant;
  }

  override update(elapsed: number): void {
    super.update(elapsed);
    if (this.isDead || this.isPlant || this.isStunned) return;
    const { now } = this.place!.world.clock;
    if (this.owner && this.ownedUntil < now) this.setOwner(undefined);
    else if (this.owner && !this.isHere(this.owner)) this.passOn(now);
    // Its target may have fallen, or gone to another map.
    if (now >= this.nextLook || (this.target && !mayStrike(this, this.target))) {
      this.nextLook = now + LOOK_EVERY;
      this.target = this.chooseTarget();
    }
    if (this.row.fightRec) this.recover();
    if (this.target) this.fight(this.target, now);
    else if (now >= this.nextStep) this.idle(now);
  }

  /** Some bosses are whole again a while after the last fight; everybody around is told when. */
  private recover(): void {
    const { world } = this.place!;
    const rests = !this.target && !this.isHunted && this.hp < this.maxHp && !this.isAwaited(isOnHisWay);
    if (!rests) return this.recoverAt(0);
    if (this.recovery === 0) return this.recoverAt(world.seconds() + numberAt(this.row.fightRec, 1));
    if (world.seconds() < this.recovery) return;
    this.heal(this.maxHp);
    this.tellHealth();
  }

  private recoverAt(second: number): void {
    if (second === this.recovery) return;
    this.recovery = second;
    this.place?.tell(this, MapModel, 71, { lid: this.lid, recoverLeftTime: second });
  }

  /** Keeps its target while that is in reach, else looks for one. */
  protected chooseTarget(): Fighter | undefined {
    const { target } = this;
    const isLost = !target || !mayStrike(this, target) || target.distance(this.home) > this.leash;
    if (!isLost && this.stuck < PATIENCE) return target;
    if (target) this.stuck = 0;
    return this.row.sight > 0 ? this.nearestPrey(this.row.sight) : undefined;
  }

  protected get leash(): number {
    return LEASH + this.home.range;
  }

  protected nearestPrey(within: number): Fighter | undefined {
    let best: Fighter | undefined;
    for (const hero of this.place!.heroes()) {
      const away = this.distance(hero);
      const isFar = away > within || hero.distance(this.home) > this.leash;
      if (isFar || hero.isNew || (best && away >= this.distance(best)) || !mayStrike(this, hero)) continue;
      best = hero;
    }
    return best;
  }

  protected fight(target: Fighter, now: number): void {
    if (this.distance(target) <= 1) {
      this.stuck = 0;
      if (this.x === target.x && now >= this.nextStep) this.clearView(target, now);
      if (now >= this.nextBlow) this.blow(target, now);
      return;
    }
    if (this.isRooted) {
      this.target = this.nearestPrey(this.row.sight) ?? target;
      return;
    }
    // Whoever runs up to somebody needs a moment before he can strike.
    this.nextBlow = Math.max(this.nextBlow, now + MonsterPace.FIRST_BLOW);
    if (now >= this.nextStep) this.step(target, MonsterPace.CHASE, now);
  }

  /** Right before or behind each other one would hide the other. */
  private clearView(target: Fighter, now: number): void {
    this.nextStep = now + MonsterPace.CHASE;
    if (this.isRooted || !stepBeside(this, target, MonsterPace.CHASE)) return;
    this.nextBlow = Math.max(this.nextBlow, this.nextStep);
  }

  protected blow(target: Fighter, now: number): void {
    this.nextBlow = now + MonsterPace.BLOW * this.place!.world.between(0.9, 1.15);
    this.face(target.x, target.y);
    strike(this, { skillId: BLOW, power: 100, targets: [target], x: target.x, y: target.y });
  }

  /** Such a hero is in its reach: he goes on with the fight where he was. */
  private isAwaited(isSuch: (hero: Hero) => boolean): boolean {
    return [...this.place!.world.heroes].some(
      (hero) => isSuch(hero) && hero.spot?.place === this.place && hero.distance(this.home) <= this.leash,
    );
  }

  /** It is still being struck, maybe from safe ground, where it can't strike back. */
  private get isHunted(): boolean {
    return !!this.owner && this.isHere(this.owner);
  }

  /** Nobody to fight: it heals, and strolls. */
  protected idle(now: number): void {
    const { world } = this.place!;
    const isAway = this.distance(this.home) > this.home.range + 1;
    if (this.hp < this.maxHp && !this.isHunted && !this.row.fightRec && !this.isAwaited(mayGoOn)) {
      this.heal(this.maxHp / 5);
      this.tellHealth();
    }
    if (isAway) return this.step(this.home, MonsterPace.CHASE, now);
    this.step({ x: this.x + world.whole(-1, 1), y: this.y + world.whole(-1, 1) }, MonsterPace.STROLL, now);
    this.nextStep = now + world.between(2000, 9000);
  }

  /** Stands still until then. */
  protected pause(until: number): void {
    this.nextStep = until;
  }

  protected step(to: { x: number; y: number }, pace: number, now: number): void {
    if (this.isRooted) return;
    const time = pace / (1 - this.buffed('slows'));
    this.nextStep = now + time;
    const isThere = to.x === this.x && to.y === this.y;
    if (!isThere && !stepTowards(this, to, time)) this.stuck++;
  }

  protected override wasStruck(by: Fighter, hurt: number): void {
    this.target ??= by;
    const { master } = by;
    const { now } = this.place!.world.clock;
    if (!(master instanceof Hero)) return;
    happened('struck', master, this, hurt);
    this.hunters.add(master);
    if (!this.owner || (this.owner !== master && this.claim(master) > this.claim(this.owner)))
      this.setOwner(master);
    if (this.owner === master) this.ownedUntil = now + OWNERSHIP;
  }

  protected override fall(by: Fighter): void {
    super.fall(by);
    const { clock } = this.place!.world;
    // Whoever hears of its death is also told when the next one comes.
    this.goneAt = clock.now + CORPSE;
    const winner = this.owner && this.isHere(this.owner) ? this.owner : by.master;
    // What belongs to somebody, as a pet or a cart, is nobody's prey.
    if (winner instanceof Hero && this.master === this) {
      if (this.hasRemains) this.bequeath(winner);
      reward(winner, this);
    }
    this.setOwner(undefined);
    clock.after(CORPSE, () => {
      if (!this.remains) this.place?.remove(this);
      this.gone(this);
    });
    if (this.remains) clock.after(REMAINS, () => this.place?.remove(this));
  }

  private bequeath(heir: Hero): void {
    const found = remainsOf(heir, this);
    if (found.length === 0) return;
    this.remains = { heir, found };
    heir.inform(`点一下${this.name}的尸体，看看还剩下什么`);
  }

  private isHere(hero: Hero): boolean {
    return hero.place === this.place && !hero.isDead;
  }

  /**
   * Who plays by himself may have hit it by the way: he leaves it to a player. Whom a boss leaves nothing any more today
   * leaves it to those who still get something.
   */
  private claim(hero: Hero): number {
    return (hero.client ? 2 : 0) + Number(!this.isBoss || isWorth(hero, this));
  }

  /** Its owner has fallen or gone: whoever has struck it with him goes on for himself. */
  private passOn(now: number): void {
    const [heir] = [...this.hunters]
      .filter((one) => this.isHere(one))
      .sort((a, b) => this.claim(b) - this.claim(a));
    if (!heir) return;
    this.setOwner(heir);
    this.ownedUntil = now + OWNERSHIP;
  }

  /** Everybody sees whom a boss will reward. */
  private setOwner(owner: Hero | undefined): void {
    this.owner = owner;
    if (!owner) this.hunters.clear();
    if (!this.isBoss) return;
    const named = { ownerId: owner?.lid ?? Long.Zero, name: owner?.name ?? '' };
    this.place?.tell(this, MapModel, 22, { lid: this.lid, ...named });
  }

  bean() {
    return {
      ...this.fighterBean(),
      mid: this.monsterId,
      ownerId: Long.Zero,
      ownerName: this.isBoss ? (this.owner?.name ?? '') : '',
      bornX: this.home.x,
      bornY: this.home.y,
      recoverLeftTime: this.recovery,
      model: this.model,
      effectId: 0,
      canSearchCorpse: this.hasRemains,
    };
  }
}

function powerOfRow({ attack, defence }: RowOf<'monster'>): Power {
  return {
    attack: [attack * 0.85, attack * 1.15],
    defence: [defence * 0.6, defence],
    magicDefence: [defence * 0.4, defence * 0.8],
    isMagic: false,
    critical: 0,
    againstMonsters: 0,
    reduction: 0,
    steals: 0,
  };
}
