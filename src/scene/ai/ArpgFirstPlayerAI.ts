import { lastHunt } from '#data/tasks/lastHunt';
import { LOOK_ROUND } from '#data/tasks/QuestingData';
import { AutoFight, DIG_REACH } from '#data/world/ArpgInstanceData';
import { isFeasted } from '#logic/maps/eventBosses';
import { FLAG_MAP, isTakingFlag } from '#logic/maps/flagRings';
import { isInInstance, isInstanceOver } from '#logic/maps/instances';
import { serverNow } from '#logic/time/server';
import { withAll } from '#net/backlog';
import { MapModel } from '#net/models/MapModel';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, NpcDialogManager } from '#registry';
import type { DropEntity } from '../entity/DropEntity';
import type { Entity } from '../entity/Entity';
import type { Monster } from '../entity/Monster';
import type { Player } from '../entity/Player';
import { FightMode, isInCastle } from '../relations';
import { chooseSkill } from '../fight/chooseSkill';
import { ArpgAI } from './ArpgAI';
import { hasCorpse, isOwnCorpse } from './corpses';
import { remindFirstDrop } from './firstDrop';
import { HuntingGrounds, isAmong, isBeneath, isPastime, isPrey } from './huntingGrounds';
import { isWanted } from './pickUp';
import { soughtPlants, taskPrey } from './taskPrey';
import { distance, nearest, nearestEnemy, nearestKnownEnemy } from './targets';

/** After the player has walked by hand the fight goes on when he has stood still for this long. */
const REST = 1000;
/** A target without a way to it is left alone for a while. */
const GIVEN_UP_FOR = 4000;
/** Where a field is empty he waits this long before he looks for another. */
const PATIENCE = 1500;
/** Whoever is so near has come for him. */
const BESIDE = { WHILE_TAKING_A_FLAG: 1, WHILE_GATHERING: 1, WHILE_HUNTING: 2 } as const;
/** Cells that he goes out of his way for what is buried or belongs to nobody, and a while before he tries again where he was disturbed. */
const [DETOUR, DIG_PAUSE] = [8, 8000];
/** The server's word on what he wants to gather is due within this time, and what the way there and back takes at worst. */
const ANSWER = 1000;
const answerTime = (): number => clock.now + ANSWER + 2 * gd.serv.delay;
/** What the last kill leaves is on the ground by then; an empty corpse is gone; and all is picked up at the latest. */
const LEAVINGS = { THERE: 700, SEARCHABLE: 2000, TAKEN: 15_000 } as const;

/** Something calls the hero away, once he has picked up what is his. */
interface Farewell {
  since: number;
  leave: () => void;
}

/**
 * Kind 1: the hero fights what is near and picks up what it leaves; then he goes on to where more monsters live. What his
 * task wants gathered he gathers, and fights only who comes too near.
 */
export class ArpgFirstPlayerAI extends ArpgAI {
  private restUntil = 0;
  private readonly givenUp = new Map<string, number>();
  private readonly grounds = new HuntingGrounds();
  /** Since when there has been nothing to do; 0 while there is. */
  private idleSince = 0;
  /** On his way to another field. */
  private isSearching = false;
  private answerDue = 0;
  /** What lies under his feet, and until when he waits to have it. */
  private taking = { uid: '', until: 0 };
  private nextDig = 0;
  private isGathering = false;
  private farewell: Farewell | undefined;
  /** The target that he has chosen by himself. */
  private ownChoice = '';
  /** The boss for whom he has come, once he has found it, and its kind. */
  private quarry = '';
  private quarryKind = 0;

  override start(): void {
    this.restUntil = this.idleSince = 0;
    this.isSearching = this.isGathering = false;
    this.givenUp.clear();
    this.grounds.forget();
  }

  override stop(): void {
    super.stop();
    this.farewell = undefined;
    this.quarry = '';
  }

  override interrupt(): void {
    // The player has something to do here yet: what calls the hero away waits for him.
    if (this.farewell) this.farewell.since = clock.now + LOOK_ROUND;
    this.restUntil = clock.now + REST;
    this.isSearching = false;
  }

  protected override idle(hero: Player): void {
    if (clock.now < this.restUntil || gd.arpgInst.miningInfo) return;
    // A step before the server has answered would end what he is about to gather.
    if (clock.now < this.answerDue) return;
    // Whom the player has sent him to he hears out.
    if (NpcDialogManager?.Instance.isOpen && !this.farewell) return;
    // Who has come for a boss doesn't go back to whom he fought before.
    const target = this.farewell || gd.arpgInst.soughtBoss ? undefined : this.target(hero);
    if (target && !this.isGivenUp(target)) return this.attackTarget(target);
    if (isTakingFlag() && !this.farewell) return this.holdOut(hero);
    const drop = this.nearestDrop(hero);
    if (drop) this.idleSince = 0;
    if (drop && this.fetch(hero, drop)) return;
    if (this.farewell) return this.leave(hero, this.farewell);
    if (hasCorpse() && this.gather(hero, isOwnCorpse)) return;
    gd.questing.checkErrand();
    this.checkQuarry();
    if (this.hasGathered()) return gd.arpgInst.setAutoFight(AutoFight.MANUAL);
    if (!this.isCalledFor(hero) && this.dig(hero)) return;
    withAll(({ huntWords }) => huntWords.waits());
    const next = this.nextTarget(hero);
    if (next) {
      this.idleSince = 0;
      // Once he has found it, it is a target like any other.
      if (next.monsterObject?.monsterid === gd.arpgInst.soughtBoss) {
        this.quarryKind = gd.arpgInst.soughtBoss;
        gd.arpgInst.soughtBoss = 0;
        this.quarry = next.uid;
      }
      this.attackTarget(next);
      this.ownChoice = next.uid;
      withAll(({ huntWords }) => huntWords.hunts(next.monsterObject?.monsterid ?? 0));
    } else if (!this.gather(hero)) this.search(hero);
  }

  /** He stays where he is, and fights only who has come to him. */
  private holdOut(hero: Player): void {
    const foe = this.beside(hero, [...this.foes, ...this.monsters], BESIDE.WHILE_TAKING_A_FLAG);
    if (!foe) return;
    this.attackTarget(foe);
    this.ownChoice = foe.uid;
  }

  private checkQuarry(): void {
    const boss = emIns.getEntity(this.quarry)?.monsterObject;
    if (!this.quarry || (boss && !boss.isDead)) return;
    this.quarry = '';
    // While his event lasts the hero waits for him to come back.
    if (isFeasted(this.quarryKind)) gd.arpgInst.soughtBoss = this.quarryKind;
    else withAll(({ huntWords }) => huntWords.hasFelled());
  }

  /** Goes to where it lies. Says whether there is more to do about it. */
  private fetch(hero: Player, drop: DropEntity): boolean {
    const { gridX, gridY } = drop.gameObject;
    this.checkPick(drop);
    if (this.walk.goTo(hero, [gridX, gridY])) return true;
    if (distance(hero, drop) === 0) return !!this.farewell || this.isTaking(drop);
    this.unreachable(drop);
    return false;
  }

  /** Whoever turns to the next monster before the server's word leaves the rest lying. */
  private isTaking(drop: DropEntity): boolean {
    if (this.taking.uid !== drop.uid) this.taking = { uid: drop.uid, until: answerTime() };
    if (clock.now < this.taking.until) return true;
    this.giveUp(drop);
    return false;
  }

  override attackTarget(target: Entity): void {
    this.ownChoice = '';
    super.attackTarget(target);
  }

  override thenLeave(leave: () => void): void {
    this.attacking = false;
    this.farewell = { since: clock.now, leave };
  }

  private leave(hero: Player, { since, leave }: Farewell): void {
    const waited = clock.now - since;
    const stays = waited < LEAVINGS.TAKEN && hasCorpse();
    if (waited < (stays ? LEAVINGS.SEARCHABLE : LEAVINGS.THERE)) return;
    if (stays && this.gather(hero, isOwnCorpse)) return;
    this.farewell = undefined;
    leave();
  }

  /** What he has come to fight is here: nobody waits until he has dug. */
  private isCalledFor(hero: Player): boolean {
    return isInCastle() || !!nearestKnownEnemy(hero, this.among([gd.arpgInst.soughtBoss]));
  }

  /** Digs up what is buried near his way. Says whether he is about it. */
  private dig(hero: Player): boolean {
    const { treasurePoint: spot, treasureAway: away, digCd } = gd.arpgInst;
    if (!spot || away > DETOUR || clock.now < this.nextDig || serverNow() < digCd) return false;
    if (away > DIG_REACH && this.walk.goTo(hero, [spot.x, spot.y])) return true;
    this.nextDig = clock.now + DIG_PAUSE;
    if (away > DIG_REACH) return false;
    this.answerDue = answerTime();
    MapModel.ins().send47();
    return true;
  }

  /** Goes to the nearest plant that the task wants, or a corpse, and gathers it. Says whether there is one. */
  private gather(hero: Player, isMeant = (one: Monster) => this.isPlant(one)): boolean {
    const plant = nearest(
      hero,
      Object.values(emIns.getAllMonster()),
      (one) => isMeant(one) && !this.isGivenUp(one),
    );
    if (!plant?.monsterObject) return false;
    const { gridX, gridY } = plant.gameObject;
    if (distance(hero, plant) <= 1) {
      gd.cangbaotu.sendCaiji(plant.realUid, plant.monsterObject);
      this.answerDue = answerTime();
      // Somebody else may be faster.
      this.giveUp(plant);
    } else if (this.walk.goTo(hero, [gridX, gridY])) {
      this.walk.trim(([x, y]) => Math.max(Math.abs(x - gridX), Math.abs(y - gridY)) <= 1);
    } else this.giveUp(plant);
    return true;
  }

  /** All that he was sent to gather is his: who came for herbs doesn't go on to hunt. */
  private hasGathered(): boolean {
    const before = this.isGathering;
    this.isGathering = this.plants().length > 0;
    return before && !this.isGathering && taskPrey().length === 0;
  }

  /** What he gathers here. */
  protected plants(): readonly number[] {
    return soughtPlants();
  }

  private isPlant({ monsterObject }: Monster): boolean {
    return !!monsterObject && !monsterObject.isDead && this.plants().includes(monsterObject.monsterid);
  }

  /** Whom he fights next: the boss first for which he has come, then those whom his task is after. */
  protected nextTarget(hero: Player): Entity | undefined {
    const monsters = this.monsters;
    const beside = (reach: number) => this.beside(hero, monsters, reach);
    if (this.plants().length > 0) return beside(BESIDE.WHILE_GATHERING);
    const beyond = () => monsters.filter(({ monsterObject }) => isPrey(monsterObject?.config));
    const { soughtBoss } = gd.arpgInst;
    const wanted =
      nearestKnownEnemy(hero, this.among([soughtBoss])) ?? nearestEnemy(hero, this.among(taskPrey()));
    if (wanted) return wanted;
    // Others would lead him away from where his task is, or keep him from those whom he was sent for.
    if (this.isAtTask(hero) || this.isSentFor()) return beside(BESIDE.WHILE_HUNTING);
    const { foes } = this;
    const worthwhile = monsters.filter(({ monsterObject }) => !isBeneath(monsterObject?.config));
    return (
      nearestEnemy(hero, [...foes, ...worthwhile]) ??
      beside(BESIDE.WHILE_HUNTING) ??
      nearestKnownEnemy(hero, [...foes, ...beyond()])
    );
  }

  private beside(hero: Player, enemies: Entity[], reach: number): Entity | undefined {
    return nearestEnemy(
      hero,
      enemies.filter((enemy) => distance(hero, enemy) <= reach),
    );
  }

  /** Where two sides fight, the heroes of the other one are what he has come for. Where guilds do he strikes back. */
  private get foes(): Entity[] {
    const { arpgInst } = gd;
    const players = Object.values(emIns.getAllPlayer()).filter((player) => !this.isGivenUp(player));
    if (arpgInst.fightModel === FightMode.LEAGUE) return players;
    const isContested = isInCastle() || gd.map.curMapId === FLAG_MAP;
    const attackers = isContested ? arpgInst.getAttackerName() : [];
    return players.filter(({ uid }) => attackers.some(({ id }) => id === uid));
  }

  private get monsters(): Monster[] {
    return Object.values(emIns.getAllMonster()).filter((monster) => !this.isGivenUp(monster));
  }

  private among(kinds: readonly number[]): Monster[] {
    return this.monsters.filter(({ monsterObject }) => kinds.includes(monsterObject?.monsterid ?? 0));
  }

  /** Whom his task wants hunted lives here. */
  protected isAtTask(hero: Player): boolean {
    return isAmong(hero, taskPrey());
  }

  /** The player has sent him for some who live on this map. */
  private isSentFor(): boolean {
    const { soughtPrey } = gd.arpgInst;
    return !!cm.mongen[gd.map.curMapId]?.some(({ mid }) => soughtPrey.includes(mid));
  }

  /** Nobody is left to fight here. */
  protected search(hero: Player): void {
    this.idleSince ||= clock.now;
    const waited = clock.now - this.idleSince;
    if (waited < PATIENCE) return;
    // Whoever has won his instance has nothing more to do there than to pick up what is his.
    if (isInInstance() && isInstanceOver()) {
      if (waited > GIVEN_UP_FOR) gd.arpgInst.setAutoFight(AutoFight.MANUAL);
      return;
    }
    const place = this.grounds.next(hero);
    this.isSearching = !!place && this.walk.goTo(hero, place);
    if (!place) this.passTime(hero);
  }

  /** All whom he looks for will be back soon: meanwhile he fights others, unless he was sent for somebody. */
  private passTime(hero: Player): void {
    if (this.isAtTask(hero) || this.isSentFor()) return;
    const other = nearestEnemy(
      hero,
      this.monsters.filter(({ monsterObject }) => isPastime(monsterObject?.config)),
    );
    if (!other) return withAll(({ huntWords }) => huntWords.findsNobody());
    this.attackTarget(other);
    this.ownChoice = other.uid;
  }

  /** Reminds of an event when a drop has a reward for the first who finds it. */
  checkPick(drop: DropEntity): void {
    remindFirstDrop(drop.dropObject);
  }

  protected override check(hero: Player): void {
    super.check(hero);
    lastHunt.keep();
    if (this.walk.isUnderWay && clock.now < this.restUntil) this.interrupt();
    // Here comes the boss for whom he waits: others were only to pass the time.
    const passesTime = this.attacking && hero._entityTargetId === this.ownChoice;
    if (
      passesTime &&
      gd.arpgInst.soughtBoss &&
      nearestKnownEnemy(hero, this.among([gd.arpgInst.soughtBoss]))
    ) {
      this.attacking = false;
      this.walk.cutShort();
    }
    if (!this.isSearching || !this.nextTarget(hero)) return;
    this.isSearching = false;
    this.grounds.turnBack();
    this.walk.cutShort();
  }

  protected override skillFor(hero: Player, target: Entity): number {
    return chooseSkill(hero, target);
  }

  protected override unreachable(target: Entity): void {
    super.unreachable(target);
    this.giveUp(target);
    if (emIns.firstPlayer?._entityTargetId === target.uid) emIns.selectEntity();
  }

  private giveUp({ uid }: Entity): void {
    this.givenUp.set(uid, clock.now + GIVEN_UP_FOR);
  }

  private isGivenUp({ uid }: Entity): boolean {
    const until = this.givenUp.get(uid);
    if (until === undefined) return false;
    if (clock.now < until) return true;
    this.givenUp.delete(uid);
    return false;
  }

  private nearestDrop(hero: Player): DropEntity | undefined {
    if (this.farewell && clock.now - this.farewell.since > LEAVINGS.TAKEN) return undefined;
    const drops = Object.values(emIns.getAllDrop());
    // Where monsters have their fields, what others have left would lead him from one to the next.
    const detour = cm.mongen[gd.map.curMapId] ? DETOUR : Infinity;
    const isAtHand = (drop: DropEntity): boolean =>
      drop.dropObject.ownerId.equals(hero.realUid) || distance(hero, drop) <= detour;
    return nearest(hero, drops, (drop) => !this.isGivenUp(drop) && isAtHand(drop) && isWanted(drop));
  }
}
