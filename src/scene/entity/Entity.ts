import { Container } from 'pixi.js';
import type { Long } from '#platform/Long';
import type { GameTime } from '../GameTime';
import { FighterObject } from '../record/FighterObject';
import type { GameObject } from '../record/GameObject';
import { MonsterObject } from '../record/MonsterObject';
import { NpcObject } from '../record/NpcObject';
import { PlayerObject } from '../record/PlayerObject';
import { EntityInfo } from './EntityInfo';
import { cellX, cellY } from './Walk';

/** Takes an entity back that has left the scene for good. */
export interface EntityKeeper {
  push(entity: Entity): void;
}

/** Something on the map: a record, its place and its figure. Pooled by the entity manager. */
export abstract class Entity {
  /** The figure, in the layer of its kind. */
  readonly view = new Container();
  readonly _entityInfo = new EntityInfo();
  /** The layer that the figure goes to. */
  layer = 0;
  gameObject!: GameObject;
  fighterObject: FighterObject | null = null;
  playerObject: PlayerObject | null = null;
  monsterObject: MonsterObject | null = null;
  npcObject: NpcObject | null = null;
  /** Inside the camera's view: the others neither move their pictures nor are drawn. */
  inView = true;
  isDisposed = false;

  constructor(private readonly keeper: EntityKeeper) {}

  /** Whether the hero may choose it as his enemy by himself. */
  get isAimable(): boolean {
    return this.inView;
  }

  get uid(): string {
    return this.gameObject.uid;
  }

  get realUid(): Long {
    return this.gameObject.id;
  }

  get x(): number {
    return this.view.x;
  }

  set x(x: number) {
    this.setPixelPosition(x, this.y);
  }

  get y(): number {
    return this.view.y;
  }

  set y(y: number) {
    this.setPixelPosition(this.x, y);
  }

  get dir(): number {
    return this.gameObject.dir;
  }

  set dir(dir: number) {
    this.gameObject.dir = dir;
  }

  /** Takes a record and shows what it tells: a new entity's, or a newer one of the same entity. */
  createComponents(object: GameObject): void {
    this.isDisposed = false;
    this.gameObject = object;
    this.fighterObject = object instanceof FighterObject ? object : null;
    this.playerObject = object instanceof PlayerObject ? object : null;
    this.monsterObject = object instanceof MonsterObject ? object : null;
    this.npcObject = object instanceof NpcObject ? object : null;
    this.redraw();
  }

  /** Draws figure and name block again after the record has changed. */
  abstract redraw(): void;

  update(_time: GameTime): void {}

  /** Puts the entity on a cell. */
  setPosition(column: number, row: number): void {
    this.gameObject.gridX = column;
    this.gameObject.gridY = row;
    this.setPixelPosition(cellX(column), cellY(row));
  }

  setPixelPosition(x: number, y: number): void {
    this.view.position.set(x, y);
    this._entityInfo.place(x, y);
  }

  addToView(): void {
    this._entityInfo.addToView();
  }

  removeFromView(): void {
    this.view.removeFromParent();
    this._entityInfo.removeFromView();
  }

  /** Shown only while the camera can see it. */
  cull(inView: boolean): void {
    if (inView === this.inView) return;
    this.inView = inView;
    this.view.visible = inView;
    this._entityInfo.visible = inView;
  }

  /** Applies one display setting that has changed. */
  checkSystemSet(_setting: number): void {}

  /** A marker underfoot: the chosen target, a gathering place. */
  setFlag(on: boolean): void {
    if (on) this._entityInfo.addEclipse(30, 0xffd24a, 1, true);
    else this._entityInfo.removeEclipse();
  }

  /** Leaves the scene and goes back to its pool. */
  dispose(): void {
    if (this.isDisposed) return;
    this.isDisposed = true;
    this.removeFromView();
    this._entityInfo.clear();
    this.clear();
    this.cull(true);
    this.keeper.push(this);
  }

  /** Lets go of what belongs to this record. */
  protected abstract clear(): void;
}
