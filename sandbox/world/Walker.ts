import { ItemColumn } from '#config/rows/item';
import { Channel } from '#logic/chat/channels';
import { GameDefine } from '#scene/GameDefine';
import type { Cell } from '#scene/map/MapGrid';
import { PathFinder } from '#scene/map/PathFinder';
import { content } from '../content';
import { BASIC_ATTACK, cast } from './cast';
import { isContested } from './contested';
import { remark } from './chatter';
import { Drop } from './Drop';
import type { Fighter } from './Fighter';
import { Hero } from './Hero';
import { bestGearFor } from './gear';
import { Instance } from './Instance';
import { Monster } from './Monster';
import { heroName } from './names';
import { home, wear } from './newHero';
import type { Place } from './Place';
import { mayStrike } from './relations';
import { say } from './say';
import { refusalOf } from './travel';
import type { World } from './World';

const finder = new PathFinder();
const SECOND = 1000;
/** Cells within which he looks for something to fight. */
const HUNT = 14;
const DEAD_FOR = 9 * SECOND;
/** For so long he goes on hunting when his captain has stopped. */
const BREAK = 8 * SECOND;

/** Somebody who plays by himself: he strolls through town, goes hunting, chats, and one day he is gone. */
export class Walker extends Hero {
  /** He deals with somebody, and stays where he is. */
  isBusy = false;
  /** Heroes whom he fights, where it is one side against another. */
  foes: readonly Hero[] = [];
  private path: Cell[] = [];
  private nextThought = 0;
  private nextStep = 0;
  private nextDrink = 0;
  /** Until when he hunts, and until when he plays at all. */
  private huntsUntil = 0;
  private readonly playsUntil: number;

  constructor(world: World, level: number) {
    const sex = world.whole(1, 2);
    super(world, heroName(world, sex), sex, world.whole(1, 3));
    world.pastNames.add(this.name);
    this.level = level;
    this.playsUntil = world.clock.now + world.between(8, 25) * 60 * SECOND;
    for (const skill of Object.values(content.tables.skill)) {
      if (skill.career === this.career && skill.level <= level && skill.cd > 0) this.skills.set(skill.id, 1);
    }
    for (const row of bestGearFor(this)) wear(this, row[ItemColumn.id]);
    world.heroes.add(this);
    const { place, x, y } = home(world);
    this.headFor(place, x + world.whole(-9, 9), y + world.whole(-5, 5));
  }

  override update(elapsed: number): void {
    super.update(elapsed);
    const { now } = this.world.clock;
    if (this.isDead || this.isStunned || this.isBusy) return;
    // A duel comes to an end: nobody drinks in it.
    if (this.hp < this.maxHp / 3 && now > this.nextDrink && this.foes.length === 0) {
      this.nextDrink = now + 4 * SECOND;
      this.heal(this.maxHp / 3);
      this.tellHealth();
    }
    if (this.path.length > 0) {
      if (now >= this.nextStep) this.stride(now);
    } else if (now >= this.nextThought) this.think(now);
  }

  /** He stands and decides what to do next. */
  private think(now: number): void {
    const { world } = this;
    this.nextThought = now + 400;
    if (this.follow(now)) return;
    if (now < this.huntsUntil) return this.hunt(now);
    if (!this.place!.isSafe(this.x, this.y)) return this.returnHome();
    if (now > this.playsUntil && !this.isNeeded) return this.leave();
    if (world.chance(0.12)) say(this, world.chance(0.3) ? Channel.WORLD : Channel.NEARBY, remark(this));
    this.nextThought = now + world.between(3, 15) * SECOND;
    if (world.chance(0.3)) return this.goHunting(now);
    const npcs = Object.values(content.tables.mapnpc).filter(({ mapid }) => mapid === this.place!.id);
    const { x, y } = world.pick(npcs);
    this.walkTo(...this.place!.somewhere(x, y + 2, 3));
  }

  /** Nobody leaves a player's team or guild, nor a castle of which he is a lord, nor is he the last to leave a guild. */
  private get isNeeded(): boolean {
    const { guild, team } = this;
    const mates = [...(guild?.members.keys() ?? [])];
    const isLord = !!guild?.castles && guild.heads.includes(this);
    const isLast = mates.length === 1;
    return !!team?.captain.client || isLord || isLast || mates.some((mate) => !(mate instanceof Walker));
  }

  override headFor(place: Place, x: number, y: number): void {
    this.path = [];
    super.headFor(place, x, y);
  }

  huntFor(seconds: number): void {
    this.huntsUntil = this.world.clock.now + seconds * SECOND;
  }

  /** Comes to somebody who calls, and stays for a while. */
  hurryTo({ place, x, y }: Hero): void {
    if (!place || this.isDead || refusalOf(this, place.id)) return;
    if (place instanceof Instance ? place.isOver : this.world.places.get(place.id) !== place) return;
    this.huntFor(60);
    this.headFor(place, ...place.roomAt(x, y));
  }

  /** Goes where the captain of his team goes, and fights at his side. Says whether he is on his way. */
  private follow(now: number): boolean {
    const captain = this.team?.captain;
    const place = captain?.place;
    const isOpen = place && this.world.places.get(place.id) === place && !refusalOf(this, place.id);
    if (!isOpen || captain === this) return false;
    if (!place.isSafe(captain.x, captain.y)) this.huntsUntil = Math.max(this.huntsUntil, now + BREAK);
    if (place !== this.place) this.headFor(place, ...place.roomAt(captain.x, captain.y));
    else if (this.distance(captain) > HUNT) this.walkTo(captain.x, captain.y, 3);
    else return false;
    return true;
  }

  private goHunting(now: number): void {
    const { world, level } = this;
    const homes = Object.entries(content.tables.mongen).flatMap(([mapId, all]) =>
      all.map((home) => ({ ...home, mapId: Number(mapId), row: content.tables.monster[home.mid]! })),
    );
    const fitting = homes.filter(({ row }) => !row.gather && row.type === 1 && row.showLevel <= level);
    fitting.sort((a, b) => b.row.showLevel - a.row.showLevel);
    const chosen = world.pick(fitting.slice(0, 8));
    const place = chosen && world.places.get(chosen.mapId);
    if (!place) return;
    this.huntsUntil = now + world.between(2, 6) * 60 * SECOND;
    this.headFor(place, ...place.somewhere(chosen.x, chosen.y, chosen.range));
  }

  private returnHome(): void {
    const { place, x, y } = home(this.world);
    this.headFor(place, x + this.world.whole(-6, 6), y + this.world.whole(-4, 4));
  }

  private hunt(now: number): void {
    const place = this.place!;
    const drop = place.near(Drop, this, 6).find((thing) => thing.isFor(this));
    if (drop) {
      if (this.distance(drop) > 1) return this.walkTo(drop.x, drop.y);
      place.remove(drop);
      return;
    }
    const target = this.target && this.isPrey(this.target) ? this.target : this.findPrey();
    if (!target) return this.walkTo(...place.somewhere(this.x, this.y, HUNT));
    this.target = target;
    const skill = this.chooseSkill();
    const reach = Math.max(1, content.tables.skill[skill]?.distance ?? 1);
    if (this.distance(target) > reach) return this.walkTo(target.x, target.y, reach);
    cast(this, { skillId: skill, targetId: target.lid, x: target.x, y: target.y });
    this.nextThought = now + 1050;
  }

  /** Now this, now that; mages and taoists stay away from their prey as long as they can cast. */
  private chooseSkill(): number {
    const { skill: rows } = content.tables;
    const useful = [...this.skills.keys()].filter((id) => this.isUseful(id));
    const any = useful.find(() => this.world.chance(0.5));
    if (any || this.career === 1) return any ?? BASIC_ATTACK;
    return useful.sort((a, b) => rows[a]!.cd - rows[b]!.cd)[0] ?? BASIC_ATTACK;
  }

  private isUseful(skillId: number): boolean {
    const row = content.tables.skill[skillId];
    return !!row && row.power > 0 && row.commonCd === 1 && row.cost <= this.inner;
  }

  private isPrey(target: Fighter): boolean {
    if (!mayStrike(this, target)) return false;
    if (!(target instanceof Monster)) return this.foes.some((foe) => foe === target);
    const { owner, isBoss } = target;
    // In a trial all fight together. Where guilds contest something, it is for the players to win it.
    if (this.place instanceof Instance && !isContested(this.place.id)) return true;
    return (!isBoss && (!owner || owner === this)) || (!!this.team && owner?.team === this.team);
  }

  private findPrey(): Fighter | undefined {
    const near: Fighter[] = [...this.foes, ...this.place!.near(Monster, this, HUNT)];
    const prey = near.filter((target) => this.isPrey(target));
    return prey.sort((a, b) => this.distance(a) - this.distance(b))[0];
  }

  /** Runs to a cell, or to within some cells of it. */
  private walkTo(x: number, y: number, within = 0): void {
    const path = finder.find(this.place!.grid, [this.x, this.y], [x, y]);
    const end = path.findIndex(([atX, atY]) => Math.max(Math.abs(atX - x), Math.abs(atY - y)) <= within);
    this.path = end < 0 ? path : path.slice(0, end + 1);
  }

  /** One step: two cells where the way is straight. */
  private stride(now: number): void {
    const [first, second] = this.path;
    const isStraight =
      !!second &&
      second[0] - first![0] === first![0] - this.x &&
      second[1] - first![1] === first![1] - this.y;
    const [x, y] = isStraight ? second : first!;
    this.path.splice(0, isStraight ? 2 : 1);
    this.nextStep = now + (isStraight ? 2 : 1) * GameDefine.RUN_CELL_TIME;
    this.walk(x, y, 0, isStraight);
  }

  protected override fall(by: Fighter): void {
    super.fall(by);
    this.path = [];
    this.target = undefined;
    this.huntsUntil = 0;
    this.world.clock.after(DEAD_FOR, () => {
      this.revive(1);
      this.returnHome();
    });
  }
}
