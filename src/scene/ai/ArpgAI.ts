import { SkillTarget } from '#config/rows/skill';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { announceSkill } from '../fight/announceSkill';
import { FightModel } from '#net/models/FightModel';
import { TradeModel } from '#net/models/TradeModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, ncm, NpcDialogManager } from '#registry';
import { DirectionType } from '../DirectionType';
import type { Entity } from '../entity/Entity';
import type { Player } from '../entity/Player';
import { isReady, usualBlow } from '../fight/chooseSkill';
import { SkillManager } from '../fight/SkillManager';
import type { Cell } from '../map/MapGrid';
import { canAttack } from '../relations';
import { careFor } from './care';
import type { HeroWalk } from './HeroWalk';
import { approachNpc } from './npcApproach';
import { pickUp } from './pickUp';
import { distance, nearestEnemy, placeBeside, TabOrder } from './targets';

const CHECK_INTERVAL = 200;
/** Milliseconds between blows while the hero's attributes aren't known. */
const USUAL_INTERVAL = 800;

/** Skills that help the hero or his friends. */
const helps = (skillId: number): boolean => {
  const target = cm.skill[skillId]?.target;
  return target === SkillTarget.SELF || target === SkillTarget.FRIEND;
};

/** What the hero does between the player's orders, and how he carries those out: the base of all automatic play. */
export abstract class ArpgAI {
  /** He goes on striking his target until it is dead or the player orders something else. */
  attacking = false;
  private sinceCheck = 0;
  private nextBlow = 0;
  private readonly tabOrder = new TabOrder();

  constructor(protected readonly walk: HeroWalk) {}

  /** The cells still to walk. */
  get path(): readonly Cell[] {
    return this.walk.path;
  }

  get steerDir(): number {
    return this.walk.steerDir;
  }

  /** Takes over from another kind of play. */
  start(): void {}

  stop(): void {
    this.attacking = false;
  }

  /** Every frame. */
  update(elapsed: number): void {
    const hero = emIns.firstPlayer;
    if (!hero?.playerObject || hero.playerObject.isDead) return;
    hero.arrived = this.stepEnded;
    this.sinceCheck += elapsed;
    if (this.sinceCheck >= CHECK_INTERVAL) {
      this.sinceCheck = 0;
      this.check(hero);
    }
    if (!hero.walk.isWalking && !hero.isCharging && !SkillManager.Instance.isCasting(hero)) this.act(hero);
  }

  // ---- the player's orders

  /** Walks to a cell. Says whether there is a way to go; `arrived` runs at its end. */
  walkTo(cell: Cell, arrived?: () => void): boolean {
    const hero = emIns.firstPlayer;
    if (!hero || hero.playerObject?.isDead) return false;
    this.attacking = false;
    return this.walk.goTo(hero, cell, arrived);
  }

  /** Walks in a direction until told otherwise; `NONE` stops. */
  steer(dir: number): void {
    this.walk.steerDir = dir;
    if (dir === DirectionType.NONE) return;
    this.attacking = false;
    this.walk.stop();
    this.interrupt();
  }

  /** The player walks by his own hand, which ends automatic ways. */
  interrupt(): void {
    gd.questing.dropPlans();
    if (gd.arpgInst.autoFightType !== AutoFight.MANUAL) gd.arpgInst.setAutoFight(AutoFight.MANUAL);
  }

  /** Something calls the hero away: he leaves as soon as he has done what can't wait. */
  thenLeave(leave: () => void): void {
    leave();
  }

  /** Chooses a target, goes there and strikes. */
  attackTarget(target: Entity): void {
    if (emIns.firstPlayer?._entityTargetId !== target.uid) emIns.selectEntity(target.uid);
    this.attacking = true;
    this.walk.stop();
  }

  /** Casts a skill next: at once when it needs no enemy, else at the target or at whoever is near. */
  WaiuseSkill(skillId: number): void {
    const hero = emIns.firstPlayer;
    const row = cm.skill[skillId];
    if (!hero?.playerObject || !row || hero.playerObject.isDead) return;
    if (hero.playerObject.trueInner < row.cost) return ncm.err('内力不足，喝点药或歇一歇');
    gd.skill.skillId = skillId;
    if (helps(skillId)) return;
    const target = this.target(hero) ?? this.findAttEnemy(hero);
    if (target) this.attackTarget(target);
    else if (row.target === SkillTarget.ENEMY) {
      gd.skill.skillId = 0;
      const chosen = emIns.getEntity(hero._entityTargetId)?.playerObject;
      const isBarred = chosen && !chosen.isDead && !gd.arpgInst.issafe;
      ncm.err(isBarred ? gd.arpgInst.whyBarred : '附近没有可以攻击的目标');
    }
  }

  // ---- targets

  /** The nearest enemy in view. */
  findAttEnemy(hero: Entity): Entity | undefined {
    return nearestEnemy(hero, [
      ...Object.values(emIns.getAllMonster()),
      ...Object.values(emIns.getAllPlayer()),
    ]);
  }

  /** The next monster, and the next player, for the keys that go through them. */
  tabSelectMonster(): Entity | undefined {
    const hero = emIns.firstPlayer;
    return hero ? this.tabOrder.next(hero, Object.values(emIns.getAllMonster())) : undefined;
  }

  tabSelectPlayer(): Entity | undefined {
    const hero = emIns.firstPlayer;
    return hero ? this.tabOrder.next(hero, Object.values(emIns.getAllPlayer())) : undefined;
  }

  /** The chosen target, as long as the hero may attack it. */
  protected target(hero: Player): Entity | undefined {
    const target = emIns.getEntity(hero._entityTargetId);
    return target && canAttack(hero, target) ? target : undefined;
  }

  // ---- what kinds of play differ in

  /** The hero stands and has no orders. */
  protected abstract idle(hero: Player): void;

  /** The skill for the next blow: what the player asked for, else the usual one. */
  protected skillFor(_hero: Player, _target: Entity): number {
    const { skillId, arpgNextSkill } = gd.skill;
    return [skillId, arpgNextSkill].find((skill) => skill > 0 && isReady(skill)) ?? usualBlow();
  }

  /** There is no way to the target. */
  protected unreachable(_target: Entity): void {
    this.attacking = false;
  }

  /** The hero has walked all of his way. */
  protected pathEnded(): void {
    this.walk.finish();
    gd.player.sendNotif(787);
  }

  /** Every 200 ms, whatever he does. */
  protected check(hero: Player): void {
    careFor(hero);
    this.checkPanel();
    pickUp(hero);
    const { trade } = gd;
    if (!trade.tradeTargetUid || emIns.getEntity(trade.tradeTargetUid)) return;
    trade.tradeTargetUid = '';
    TradeModel.ins().send6(5);
  }

  /** Opens the dialog of the NPC that the hero has come to. */
  checkPanel(): void {
    const hero = emIns.firstPlayer;
    if (hero) approachNpc(hero, this, this.walk);
  }

  closeNPCDialog(): void {
    NpcDialogManager?.Instance.closeTip();
  }

  // ---- walking and striking

  private act(hero: Player): void {
    if (this.castFreely(hero)) return;
    const isSteered = this.walk.steerDir !== DirectionType.NONE;
    if (this.attacking && !isSteered) {
      const target = this.target(hero);
      if (target) return this.fight(hero, target);
      this.attacking = false;
    }
    if (!this.walk.step(hero) && !isSteered) this.idle(hero);
  }

  /** A step has ended: the next one begins within the same frame, unless there is something better to do. */
  private readonly stepEnded = (): void => {
    const hero = emIns.firstPlayer;
    if (!hero || hero.isCharging || hero.playerObject?.isDead) return;
    const isSteered = this.walk.steerDir !== DirectionType.NONE;
    const target = this.attacking && !isSteered ? this.target(hero) : undefined;
    if (target) {
      if (distance(hero, target) > this.reach(hero, target)) this.pursue(hero, target);
      // In reach already: what is left of the way leads to the target's side.
      else this.walk.step(hero);
    } else if (!this.walk.step(hero) && !isSteered) this.pathEnded();
  };

  /** Strikes when the target is in reach, else goes nearer. */
  private fight(hero: Player, target: Entity): void {
    if (distance(hero, target) > this.reach(hero, target)) {
      if (!this.pursue(hero, target)) this.unreachable(target);
      return;
    }
    const skill = this.skillFor(hero, target);
    if (clock.now >= this.nextBlow && isReady(skill)) this.cast(hero, skill, helps(skill) ? hero : target);
  }

  /** Who helps himself needn't go anywhere. */
  private reach(hero: Player, target: Entity): number {
    const skill = this.skillFor(hero, target);
    return helps(skill) ? Infinity : Math.max(1, cm.skill[skill]?.distance ?? 1);
  }

  private pursue(hero: Player, target: Entity, reach = this.reach(hero, target)): boolean {
    const { gridX, gridY } = target.gameObject;
    const isClose = reach === 1;
    if (!this.walk.goTo(hero, isClose ? placeBeside(hero, target) : [gridX, gridY])) return false;
    if (!isClose) this.walk.trim(([x, y]) => Math.max(Math.abs(x - gridX), Math.abs(y - gridY)) <= reach);
    return this.walk.step(hero);
  }

  /** Skills that need no enemy: for the hero or a friend, or around him. */
  private castFreely(hero: Player): boolean {
    const { skillId } = gd.skill;
    const row = skillId > 0 ? cm.skill[skillId] : undefined;
    const isFree = row && (helps(skillId) || (row.target === SkillTarget.PLACE && !this.target(hero)));
    if (!isFree || !isReady(skillId)) return false;
    const whom = row.target === SkillTarget.FRIEND && row.radius === 0 ? this.friend(hero) : hero;
    if (distance(hero, whom) > row.distance) return this.pursue(hero, whom, row.distance);
    if (clock.now < this.nextBlow) return false;
    this.cast(hero, skillId, whom);
    return true;
  }

  /** The chosen player, if he is on the hero's side; else the hero helps himself. */
  private friend(hero: Player): Entity {
    const chosen = emIns.getEntity(hero._entityTargetId);
    const isFriend = chosen?.playerObject && !chosen.playerObject.isDead && !canAttack(hero, chosen);
    return isFriend ? chosen : hero;
  }

  private cast(hero: Player, skillId: number, target: Entity): void {
    const { gridX, gridY } = target.gameObject;
    if (target !== hero) hero.face(gridX, gridY);
    SkillManager.Instance.begin(hero, skillId);
    FightModel.ins().send1(skillId, target === hero ? Long.Zero : target.realUid, gridX, gridY);
    announceSkill(skillId);
    this.nextBlow = clock.now + (gd.player.attIntval || USUAL_INTERVAL);
    const { skill } = gd;
    if (skill.skillId === skillId) skill.skillId = 0;
    if (skill.arpgNextSkill === skillId) skill.arpgNextSkill = 0;
  }
}
