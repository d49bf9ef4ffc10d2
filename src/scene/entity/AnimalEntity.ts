import { Capability } from '#logic/Capability';
import { isOn, Setting } from '#logic/settings';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd } from '#registry';
import { Action } from '../animation/Action';
import { AnimationPlayer } from '../animation/AnimationPlayer';
import type { NormalEffect } from '../effect/NormalEffect';
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import { DirectionType } from '../DirectionType';
import { DirectionUtil } from '../DirectionUtil';
import { GameDefine } from '../GameDefine';
import type { GameTime } from '../GameTime';
import type { FighterObject } from '../record/FighterObject';
import type { GameObject } from '../record/GameObject';
import { Entity, type EntityKeeper } from './Entity';
import type { EntityFsm } from './EntityFsm';
import { EntityAttackFsm, EntityDeadFsm, EntityFreeFsm, EntityMoveFsm, EntityYeManFsm } from './states';
import { makeShadow } from './shadow';
import { cellX, cellY, columnOf, rowOf, Walk } from './Walk';

/** A figure farther from where it should be is put there instead of walking. */
const FARTHEST_WALK = 12;
/** How much shows of who stands behind something, of the hero there, and of who stands before the hero. */
const Seen = { VEILED: 0.5, HERO: 0.85, IN_THE_WAY: 0.45 } as const;
const FADE_TIME = 250;
/** Milliseconds for a cell: who needs less is running. */
const HASTE = (GameDefine.WALK_CELL_TIME + GameDefine.RUN_CELL_TIME) / 2;
/** Cells that a figure covers while its legs go round once. */
const WALK_CYCLE = 2;
const RUN_CYCLE = 4;
/** Pixels from which a figure can hide the hero. */
const TALL = 130;
/** Where a name stands while the figure isn't loaded yet. */
const USUAL_HEIGHT = 100;

/** An entity that moves and acts: a figure in layers, a state, a way to walk. */
export abstract class AnimalEntity extends Entity {
  readonly walk = new Walk();
  /** Milliseconds since the state began. */
  stateTime = 0;
  isRunning = false;
  /** The figure is shown running. */
  showsRun = false;
  private lastMove = 0;
  attackAction: number = Action.ATTACK;
  /** Milliseconds that a blow or spell takes. */
  attackTime = 0;
  /** Blows that the server has told and nobody has seen yet. */
  pendingHits = 0;
  /** Hears of every cell that a walk ends on, in time to add the next. */
  arrived: (() => void) | null = null;
  /** Left out by the player's settings, though it is there. */
  protected isHidden = false;
  protected animation: AnimationPlayer;
  private state: EntityFsm = EntityFreeFsm.Instance;
  /** How much the figure shows of itself. */
  protected opacity = 1;
  private readonly buffEffects = new Map<number, NormalEffect | null>();

  constructor(keeper: EntityKeeper) {
    super(keeper);
    if (Capability.shadowType) this.view.addChild(makeShadow());
    this.animation = this.makeAnimation();
  }

  get isHero(): boolean {
    return false;
  }

  get fsm(): EntityFsm {
    return this.state;
  }

  /** Moved by the server's will: the hero reports no such steps. */
  get isCharging(): boolean {
    return this.state === EntityYeManFsm.Instance;
  }

  override get dir(): number {
    return this.gameObject.dir;
  }

  override set dir(dir: number) {
    if (dir === DirectionType.NONE || dir === this.gameObject.dir) return;
    this.gameObject.dir = dir;
    this.animation.setAction(this.animation.currentAction, dir);
  }

  /** The same state begins again: a second blow is a second blow. */
  changeFSMState(state: EntityFsm): void {
    this.state = state;
    this.stateTime = 0;
    state.enter(this);
  }

  play(action: number, restart = false): void {
    this.animation.pace = 1;
    this.animation.playMaxCount = action === Action.DIE ? 1 : AnimationPlayer.LOOP;
    this.animation.setAction(action, this.dir, restart);
  }

  /** Walks or runs on the spot; feet and ground keep step. */
  stride(): void {
    this.showsRun = this.isRunning;
    this.play(this.isRunning ? Action.RUN : Action.WALK);
    const usual = this.animation.actionTime;
    const cells = this.isRunning ? RUN_CYCLE : WALK_CYCLE;
    const time = cells * (this.isRunning ? GameDefine.RUN_CELL_TIME : GameDefine.WALK_CELL_TIME);
    if (usual > 0) this.animation.pace = usual / time;
  }

  /** Strikes or casts; the pose plays as fast as it must to fit into `time`, when that is given. */
  attack(action: number, time = 0): void {
    this.attackAction = action;
    this.attackTime = time;
    this.changeFSMState(EntityAttackFsm.Instance);
  }

  /** The attacking state begins. */
  beginBlow(): void {
    this.play(this.attackAction, true);
    const usual = this.animation.actionTime || 500;
    this.attackTime = this.attackTime > 0 ? Math.min(this.attackTime, usual) : usual;
    this.animation.pace = usual / this.attackTime;
  }

  /** Milliseconds from the start of the blow until it lands. */
  get hitTime(): number {
    return this.animation.hitTime;
  }

  override update(time: GameTime): void {
    this.stateTime += time.elapsedGameTime;
    this.state.update(this, time);
    if (!this.inView) return;
    this.animation.render(time);
    this.fade(time.elapsedGameTime);
  }

  /** Fades away, before it leaves. */
  vanish(): void {
    this.opacity = 0;
  }

  override addToView(): void {
    super.addToView();
    // Nobody pops up out of nothing.
    if (!this.isHero) this.view.alpha = 0;
  }

  /** Who stands behind a tree or a roof shines through it, and nobody hides the hero. */
  private fade(elapsed: number): void {
    const isVeiled = gd.map.grid.isVeiled(columnOf(this.x), rowOf(this.y));
    const veiled = isVeiled ? (this.isHero ? Seen.HERO : Seen.VEILED) : 1;
    const clear = isOn(Setting.OPAQUE) ? 1 : this.hidesHero() ? Seen.IN_THE_WAY : veiled;
    const goal = this.opacity * clear;
    const { alpha } = this.view;
    if (alpha === goal) return;
    const step = elapsed / FADE_TIME;
    this.view.alpha = alpha < goal ? Math.min(goal, alpha + step) : Math.max(goal, alpha - step);
  }

  private hidesHero(): boolean {
    const hero = emIns.firstPlayer;
    if (!hero || this.isHero || this.y <= hero.y) return false;
    const { figureHeight } = this;
    // Ordinary figures leave enough of him to be seen.
    return (
      figureHeight > TALL && this.y - hero.y < figureHeight && Math.abs(this.x - hero.x) < figureHeight / 3
    );
  }

  /** Goes on along its way for a frame. */
  goOn(elapsed: number): void {
    const { walk } = this;
    if (!walk.isWalking) return;
    walk.advance(elapsed, this.arrived ?? undefined);
    super.setPixelPosition(walk.x, walk.y);
  }

  /** Stands at once where its way leads. */
  endWalk(): void {
    const { walk } = this;
    walk.finish();
    super.setPixelPosition(walk.x, walk.y);
  }

  override setPixelPosition(x: number, y: number): void {
    this.walk.stop(x, y);
    super.setPixelPosition(x, y);
  }

  /** Walks or runs to a cell that the server named. */
  moveTo(column: number, row: number, isRun: boolean, time = 0): void {
    const { gameObject: at, walk } = this;
    const cells = Math.max(Math.abs(column - at.gridX), Math.abs(row - at.gridY));
    if (cells === 0 && !walk.isWalking) return;
    if (cells > FARTHEST_WALK) return this.setPosition(column, row);
    // A runner who turns or steers takes single cells, which look like a walk in the message: only their haste tells.
    const isHasty = walk.isWalking && clock.now - this.lastMove < cells * HASTE;
    this.lastMove = clock.now;
    this.isRunning = isRun || isHasty;
    const pace = this.isRunning ? GameDefine.RUN_CELL_TIME : GameDefine.WALK_CELL_TIME;
    this.face(column, row);
    at.gridX = column;
    at.gridY = row;
    walk.follow(cellX(column), cellY(row), time || Math.max(1, cells) * pace);
    if (this.state !== EntityMoveFsm.Instance || this.isRunning !== this.showsRun) {
      this.changeFSMState(EntityMoveFsm.Instance);
    }
  }

  /** Turns towards a cell. */
  face(column: number, row: number): void {
    this.dir = DirectionUtil.getForwardByGridXY(this.gameObject.gridX, this.gameObject.gridY, column, row);
  }

  /** Pixels from the feet to the top; 0 while the figure is still loading. */
  get figureHeight(): number {
    return this.animation.bodyHeight * this.animation.scale.y;
  }

  /** The chest: where spells strike and numbers rise. */
  get middleY(): number {
    return this.y - (this.figureHeight || USUAL_HEIGHT) / 2;
  }

  /** Shows the running buffs that have an effect, and ends those of the others. */
  showBuffs(): void {
    const running = new Set(
      Object.values(this.fighterObject?.arpgBuffList ?? {}).map(({ buffId }) => buffId),
    );
    for (const [buffId, effect] of this.buffEffects) {
      if (running.has(buffId)) continue;
      effect?.dispose();
      this.buffEffects.delete(buffId);
    }
    let tint = 0;
    for (const buffId of running) {
      const row = cm.bufferEffects[buffId];
      tint ||= row?.tint ?? 0;
      if (!row?.effect || this.buffEffects.has(buffId)) continue;
      const effect = SceneEffectManager.Instance.addEffect(
        row.effect,
        this,
        0,
        0,
        EffectLayer.ABOVE,
        -1,
        true,
      );
      this.buffEffects.set(buffId, effect);
    }
    this.animation.tint = tint || 0xffffff;
  }

  /** Moved by somebody else's will, in a pose. */
  slideTo(column: number, row: number, time: number, action: number = Action.HURT): void {
    this.gameObject.gridX = column;
    this.gameObject.gridY = row;
    this.walk.stop(this.x, this.y);
    this.walk.add(cellX(column), cellY(row), Math.max(1, time));
    this.changeFSMState(EntityYeManFsm.Instance);
    this.play(action);
  }

  /** Draws the name block again. */
  abstract showInfo(): void;

  override cull(inView: boolean): void {
    super.cull(inView && !this.isHidden);
  }

  showHealth(colour?: number): void {
    const { fighterObject: fighter } = this;
    if (!fighter || fighter.isDead || !this.needsBar(fighter)) return this._entityInfo.showBar(null);
    const share = isOn(Setting.HEALTH_BARS) ? fighter.delayhp / Math.max(1, fighter.maxHp) : null;
    const text = isOn(Setting.HEALTH_NUMBERS) ? `${fighter.delayhp}/${fighter.maxHp}` : '';
    this._entityInfo.showBar(share, colour, text);
  }

  /** An unhurt figure that nobody has chosen has nothing to tell. */
  private needsBar({ delayhp, maxHp }: FighterObject): boolean {
    return this.isHero || delayhp < maxHp || emIns.firstPlayer?._entityTargetId === this.uid;
  }

  override createComponents(object: GameObject): void {
    super.createComponents(object);
    this.animation.setAction(this.animation.currentAction, object.dir);
    this.showBuffs();
    if (this.fighterObject?.isDead) this.changeFSMState(EntityDeadFsm.Instance);
  }

  protected override clear(): void {
    for (const effect of this.buffEffects.values()) effect?.dispose();
    this.buffEffects.clear();
    this.animation.dispose();
    this.animation = this.makeAnimation();
    this.state = EntityFreeFsm.Instance;
    this.stateTime = 0;
    this.isRunning = false;
    this.pendingHits = 0;
    this.arrived = null;
    this.view.alpha = this.opacity = 1;
  }

  /** Where the name block begins. */
  protected placeInfo(): void {
    this._entityInfo.height = (this.figureHeight || USUAL_HEIGHT) + 8;
  }

  private makeAnimation(): AnimationPlayer {
    const animation = AnimationPlayer.create();
    animation.changed = () => this.placeInfo();
    this.view.addChild(animation);
    return animation;
  }
}
