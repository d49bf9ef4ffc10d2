import { clock } from '#platform/services/Clock';
import { emIns } from '#registry';
import type { DropEntity } from '../entity/DropEntity';
import type { Entity } from '../entity/Entity';
import type { Monster } from '../entity/Monster';
import type { Player } from '../entity/Player';
import { chooseSkill } from '../fight/chooseSkill';
import { ArpgAI } from './ArpgAI';
import { remindFirstDrop } from './firstDrop';
import { HuntingGrounds, isPrey } from './huntingGrounds';
import { isWanted } from './pickUp';
import { taskPrey } from './taskPrey';
import { distance, nearestEnemy, nearestKnownEnemy } from './targets';

/** After the player has walked by hand the fight goes on when he has stood still for this long. */
const REST = 1000;
/** A target without a way to it is left alone for a while. */
const GIVEN_UP_FOR = 4000;
/** Where a field is empty he waits this long before he looks for another. */
const PATIENCE = 1500;

/** Kind 1: the hero fights what is near and picks up what it leaves; then he goes on to where more monsters live. */
export class ArpgFirstPlayerAI extends ArpgAI {
  private restUntil = 0;
  private readonly givenUp = new Map<string, number>();
  private readonly grounds = new HuntingGrounds();
  /** Since when there has been nothing to do; 0 while there is. */
  private idleSince = 0;
  /** On his way to another field. */
  private isSearching = false;

  override start(): void {
    this.restUntil = this.idleSince = 0;
    this.isSearching = false;
    this.givenUp.clear();
    this.grounds.forget();
  }

  override interrupt(): void {
    this.restUntil = clock.now + REST;
    this.isSearching = false;
  }

  protected override idle(hero: Player): void {
    if (clock.now < this.restUntil) return;
    const target = this.target(hero);
    if (target && !this.isGivenUp(target)) return this.attackTarget(target);
    const drop = this.nearestDrop(hero);
    if (drop) {
      const { gridX, gridY } = drop.gameObject;
      this.checkPick(drop);
      if (this.walk.goTo(hero, [gridX, gridY])) return;
      if (distance(hero, drop) > 0) this.unreachable(drop);
    }
    const next = this.nextTarget(hero);
    if (next) {
      this.idleSince = 0;
      this.attackTarget(next);
    } else this.search(hero);
  }

  /** Whom he fights next: those first whom his task is after. */
  protected nextTarget(hero: Player): Entity | undefined {
    const monsters = Object.values(emIns.getAllMonster()).filter((monster) => !this.isGivenUp(monster));
    const beyond = () => monsters.filter(({ monsterObject }) => isPrey(monsterObject?.config));
    const wanted = taskPrey();
    const isWantedPrey = ({ monsterObject }: Monster) => wanted.includes(monsterObject?.monsterid ?? 0);
    return (
      (wanted.length > 0 ? nearestEnemy(hero, monsters.filter(isWantedPrey)) : undefined) ??
      nearestEnemy(hero, monsters) ??
      nearestKnownEnemy(hero, beyond())
    );
  }

  /** Nobody is left to fight here. */
  protected search(hero: Player): void {
    this.idleSince ||= clock.now;
    if (clock.now - this.idleSince < PATIENCE) return;
    const place = this.grounds.next(hero);
    this.isSearching = !!place && this.walk.goTo(hero, place);
  }

  /** Reminds of an event when a drop has a reward for the first who finds it. */
  checkPick(drop: DropEntity): void {
    remindFirstDrop(drop.dropObject);
  }

  protected override check(hero: Player): void {
    super.check(hero);
    if (this.walk.isUnderWay && clock.now < this.restUntil) this.interrupt();
    if (!this.isSearching || !this.nextTarget(hero)) return;
    this.isSearching = false;
    this.walk.cutShort();
  }

  protected override skillFor(hero: Player, target: Entity): number {
    return chooseSkill(hero, target);
  }

  protected override unreachable(target: Entity): void {
    super.unreachable(target);
    this.givenUp.set(target.uid, clock.now + GIVEN_UP_FOR);
    if (emIns.firstPlayer?._entityTargetId === target.uid) emIns.selectEntity();
  }

  private isGivenUp({ uid }: Entity): boolean {
    const until = this.givenUp.get(uid);
    if (until === undefined) return false;
    if (clock.now < until) return true;
    this.givenUp.delete(uid);
    return false;
  }

  private nearestDrop(hero: Player): DropEntity | undefined {
    let best: DropEntity | undefined;
    for (const drop of Object.values(emIns.getAllDrop())) {
      if (this.isGivenUp(drop) || !isWanted(hero, drop)) continue;
      if (!best || distance(hero, drop) < distance(hero, best)) best = drop;
    }
    return best;
  }
}
