/*
 * Runs one cast from the raised arm to the drawn hits. The constructor starts the pose; update
 * adds up the time, releases the blow at hitTime, moves a flying effect and lands it at landTime.
 * The server's answer comes separately through take, before or after the landing, and whichever of
 * the two is later calls strike. SkillManager updates the running casts and drops those that have
 * ended.
 */
import { isOn, Setting } from '#logic/settings';
import type { RowOf } from '#config/tables';
import type { Reply } from '#net/defineModel';
import type { FightModel } from '#net/models/FightModel';
import { AudioManager } from '#platform/services/AudioManager';
import { emIns } from '#registry';
import { Action } from '../animation/Action';
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import type { NormalEffect } from '../effect/NormalEffect';
import { AnimalEntity } from '../entity/AnimalEntity';
import { cellX, cellY } from '../entity/Walk';
import type { GameTime } from '../GameTime';
import { camera } from '../map/Camera';
import { drawHit } from './hits';

export type SkillCast = Reply<typeof FightModel, 2>;
type Hit = NonNullable<SkillCast['hits'][number]>;
type EffectRow = RowOf<'skillEffects'>;

/** An answer that takes longer than this is for another cast. */
const PATIENCE = 1500;
const LEAST_FLIGHT = 60;

/**
 * A running cast: pose, flight and hits on one time line. The hero's begins before the server's answer, whose hits join it
 * when they come.
 */
export class SkillBase {
  private age = 0;
  private readonly hitTime: number;
  /**
   * Infinity until release sets it, so that update can't land a blow that has not been struck.
   */
  private landTime = Infinity;
  private flight: NormalEffect | null = null;
  private from = { x: 0, y: 0 };
  private to = { x: 0, y: 0 };
  /**
   * Null means no answer yet; an empty list is an answer that hit nobody. isOpen and isEnded rest
   * on the difference.
   */
  private hits: Hit[] | null = null;
  private hasLanded = false;

  constructor(
    readonly skillId: number,
    readonly attacker: AnimalEntity,
    private readonly row: EffectRow | undefined,
    attackTime: number,
  ) {
    attacker.attack(row?.action || Action.ATTACK, attackTime);
    // Copied once the attack has begun, so the cast keeps its own time line whatever the attacker
    // does next.
    this.hitTime = attacker.hitTime;
    this.to = { x: attacker.x, y: attacker.y };
    if (row?.startEffect) this.play(row.startEffect, attacker);
    const sound = row?.sound || attacker.monsterObject?.config?.attackSound;
    if (sound && attacker.inView) AudioManager.Instance.playSound(sound);
  }

  get isEnded(): boolean {
    // With a hitTime of 300, a cast without an answer is given up when its age passes 1800.
    return (this.hasLanded && this.hits !== null) || this.age > this.hitTime + PATIENCE;
  }

  /** Still waits for the server's answer. */
  get isOpen(): boolean {
    return this.hits === null;
  }

  /** The server's answer. */
  take({ targetId, x, y, hits }: SkillCast): void {
    const target = emIns.getEntity(targetId.toString());
    // A target that isn't in view is replaced by the middle of the cell that the server names.
    this.to = target ? { x: target.x, y: target.y } : { x: cellX(x), y: cellY(y) };
    this.hits = hits.filter((hit) => hit !== null);
    for (const { lid, hp } of this.hits) {
      const entity = emIns.getEntity(lid.toString());
      if (!(entity instanceof AnimalEntity) || !entity.fighterObject) continue;
      // The record takes the new health at once, ahead of the picture; pendingHits notes that this
      // hit is still to be drawn.
      entity.fighterObject.truehp = hp;
      entity.pendingHits++;
    }
    if (this.hasLanded) this.strike();
  }

  update({ elapsedGameTime }: GameTime): void {
    const before = this.age;
    this.age += elapsedGameTime;
    // True in a single update, the one that crosses hitTime: with 300, a frame from 288 to 304
    // releases the blow.
    if (before <= this.hitTime && this.age > this.hitTime) this.release();
    if (this.flight) this.fly();
    // Comes after release, so a blow without a flying effect lands in the very update that strikes
    // it.
    if (!this.hasLanded && this.age >= this.landTime) this.land();
  }

  /** Draws what is left at once: the map is left, or the attacker. */
  finish(): void {
    if (!this.hasLanded) this.land();
  }

  /** The blow is struck, or the spell leaves the hand. */
  private release(): void {
    const { attacker, row } = this;
    this.from = { x: attacker.x, y: attacker.y };
    this.landTime = this.hitTime;
    if (!row?.flyEffect) return;
    // The distance counted in lengths of 48, with height weighted by 1.5: 192 across and 96 down
    // gives hypot(192, 144) = 240, thus 5. A flyTime of 50 makes that 250 ms.
    const cells = Math.hypot(this.to.x - attacker.x, (this.to.y - attacker.y) * 1.5) / 48;
    // At no distance the flight still lasts LEAST_FLIGHT, which also keeps fly from dividing by
    // zero.
    this.landTime += Math.max(LEAST_FLIGHT, cells * row.flyTime);
    this.flight = SceneEffectManager.Instance.addEffect(
      row.flyEffect,
      null,
      this.from.x,
      this.from.y,
      EffectLayer.ABOVE,
      -1,
    );
  }

  private fly(): void {
    // Held at 1, since a long frame may carry the age past landTime.
    const share = Math.min(1, (this.age - this.hitTime) / (this.landTime - this.hitTime));
    const { from, to } = this;
    this.flight?.player.position.set(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share);
  }

  private land(): void {
    this.hasLanded = true;
    this.flight?.dispose();
    this.flight = null;
    const { row, to } = this;
    if (row?.groundEffect) {
      SceneEffectManager.Instance.addEffect(row.groundEffect, null, to.x, to.y, EffectLayer.BELOW);
    }
    if (row?.shake && this.attacker.inView && isOn(Setting.SHAKING)) camera.shake();
    if (this.hits) this.strike();
  }

  private strike(): void {
    const { row, attacker } = this;
    for (const hit of this.hits ?? []) {
      // Looked up again, because an entity may have gone between the answer and the landing.
      const entity = emIns.getEntity(hit.lid.toString());
      if (!(entity instanceof AnimalEntity)) continue;
      if (row?.hitEffect) this.play(row.hitEffect, entity);
      drawHit(attacker, entity, hit);
    }
    // Sounds once for the cast, however many were hit.
    if (this.hits?.length && row?.hitSound) AudioManager.Instance.playSound(row.hitSound);
  }

  private play(effectId: number, entity: AnimalEntity): void {
    SceneEffectManager.Instance.addEffect(effectId, entity, 0, 0, EffectLayer.ABOVE, 1, true);
  }
}
