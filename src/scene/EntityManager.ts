import type { Rectangle } from 'pixi.js';
import { Capability } from '#logic/Capability';
import type { Long } from '#platform/Long';
import { Pool } from '#platform/services/Pool';
import { gd } from '#registry';
import { AIManager } from './ai/AIManager';
import { AnimalEntity } from './entity/AnimalEntity';
import { Bullet } from './entity/Bullet';
import { DropEntity } from './entity/DropEntity';
import type { Entity, EntityKeeper } from './entity/Entity';
import { EventEntity } from './entity/EventEntity';
import { Minion } from './entity/Minion';
import { Monster } from './entity/Monster';
import { Npc } from './entity/Npc';
import { Player } from './entity/Player';
import { EntityKind } from './EntityKind';
import type { GameTime } from './GameTime';
import type { Camera } from './map/Camera';
import type { GameObject } from './record/GameObject';
import { sceneLayers } from './SceneLayers';

const CULL_INTERVAL = 50;
/** Pixels around the view in which figures are still drawn: they are taller than their place. */
const CULL_MARGIN = 160;
/** After a longer frame everybody stands where he belongs. */
const LONG_FRAME = 1000;
const DROPS_REMOVED_A_FRAME = 10;

const kinds = {
  [EntityKind.PLAYER]: Player,
  [EntityKind.MONSTER]: Monster,
  [EntityKind.MINION]: Minion,
  [EntityKind.NPC]: Npc,
  [EntityKind.BULLET]: Bullet,
  [EntityKind.EVENT]: EventEntity,
  [EntityKind.DROP]: DropEntity,
} as const;
type Kind = keyof typeof kinds;
type EntitiesOf<K extends Kind> = Record<string, InstanceType<(typeof kinds)[K]>>;

/** The entities of the current map by their unique id, the hero among them. */
export class EntityManager {
  readonly dropPools = poolOf(DropEntity, 50);
  /** The hero. */
  firstPlayer: Player | null = null;
  /** Told when the hero enters the map. */
  heroArrived: ((hero: Player) => void) | null = null;
  private readonly pools = Object.fromEntries(
    Object.entries(kinds).map(([kind, type]) => [
      kind,
      type === DropEntity ? this.dropPools : poolOf<Entity>(type),
    ]),
  );
  private all: Record<string, Entity> = {};
  private byKind = emptyLists();
  private leavingDrops: string[] = [];
  private controlled = '';
  private sinceCull = 0;
  /** What the camera saw at the last look. */
  private view: Rectangle | null = null;

  getEntity(uid: string): Entity | undefined {
    return this.all[uid];
  }

  getEntities(): Entity[] {
    return Object.values(this.all);
  }

  getAllPlayer(): EntitiesOf<typeof EntityKind.PLAYER> {
    return this.byKind[EntityKind.PLAYER] as EntitiesOf<typeof EntityKind.PLAYER>;
  }

  getAllMonster(): EntitiesOf<typeof EntityKind.MONSTER> {
    return this.byKind[EntityKind.MONSTER] as EntitiesOf<typeof EntityKind.MONSTER>;
  }

  getAllMinion(): EntitiesOf<typeof EntityKind.MINION> {
    return this.byKind[EntityKind.MINION] as EntitiesOf<typeof EntityKind.MINION>;
  }

  getAllNpc(): EntitiesOf<typeof EntityKind.NPC> {
    return this.byKind[EntityKind.NPC] as EntitiesOf<typeof EntityKind.NPC>;
  }

  getAllDrop(): EntitiesOf<typeof EntityKind.DROP> {
    return this.byKind[EntityKind.DROP] as EntitiesOf<typeof EntityKind.DROP>;
  }

  /** Adds the entity of a record, or brings the one that is there up to date. */
  add(object: GameObject): Entity {
    const known = this.all[object.uid];
    if (known?.gameObject.type === object.type) return this.refresh(known, object);
    if (known) this.removeEntity(object.uid);
    const entity = this.pools[object.type]?.pop();
    if (!entity) throw new Error(`There are no entities of kind ${object.type}`);
    this.all[object.uid] = entity;
    (this.byKind[object.type as Kind] as Record<string, Entity>)[object.uid] = entity;
    entity.createComponents(object);
    entity.setPosition(object.gridX, object.gridY);
    this.enterToMapLayer(entity, entity.layer);
    entity.addToView();
    entity.cull(this.isSeen(entity));
    if (entity instanceof Player) this.playerArrived(entity);
    return entity;
  }

  enterToMapLayer(entity: Entity, layer: number): void {
    entity.layer = layer;
    sceneLayers.getLayer(layer).addChild(entity.view);
  }

  removeEntity(uid: string): void {
    const entity = this.all[uid];
    if (!entity) return;
    if (entity instanceof DropEntity) entity.checkAttractToBag();
    if (entity === this.firstPlayer || this.firstPlayer?._entityTargetId === uid) this.selectEntity();
    delete this.all[uid];
    delete this.byKind[entity.gameObject.type as Kind][uid];
    if (entity === this.firstPlayer) this.firstPlayer = null;
    entity.dispose();
  }

  /** Takes a drop away within the next frames: many picked up at once would hold up one. */
  removeDropLater(uid: string): void {
    this.leavingDrops.push(uid);
  }

  /** Names the player whom the user controls, who may still be on his way. */
  changeControlPlayer(id: Long | string): void {
    this.controlled = id.toString();
    const player = this.getAllPlayer()[this.controlled];
    if (player) this.playerArrived(player);
  }

  /** Chooses the hero's target; nothing clears the choice. */
  selectEntity(uid = ''): void {
    const hero = this.firstPlayer;
    if (!hero) return;
    const before = this.all[hero._entityTargetId];
    const target = this.all[uid];
    hero._entityTargetId = target ? uid : '';
    if (before !== target) {
      before?.setFlag(false);
      target?.setFlag(true);
      if (before) before._entityInfo.chosen = false;
      if (target) target._entityInfo.chosen = true;
      for (const entity of [before, target]) if (entity instanceof AnimalEntity) entity.showInfo();
    }
    const isFighter = target instanceof Player || (target instanceof Monster && !(target instanceof Minion));
    if (isFighter) gd.arpgInst.sendNotif(221, target);
    else gd.arpgInst.sendNotif(225, target);
  }

  /** Hands the hero over to the play of an auto-fight type. */
  changeAI(type: number): void {
    const hero = this.firstPlayer;
    if (!hero) return;
    const before = hero._entityAI;
    const next = AIManager.instance.forMode(type, before);
    if (next === before) return;
    before?.stop();
    hero._entityAI = next;
    next.start();
  }

  update(time: GameTime, camera: Camera): void {
    for (const uid of this.leavingDrops.splice(0, DROPS_REMOVED_A_FRAME)) this.removeEntity(uid);
    const isLong = time.elapsedGameTime > LONG_FRAME;
    const { all } = this;
    for (const uid in all) {
      // What somebody does may lead off the map.
      if (this.all !== all) return;
      const entity = all[uid]!;
      if (isLong && entity instanceof AnimalEntity) entity.endWalk();
      entity.update(time);
    }
    this.sinceCull += time.elapsedGameTime;
    if (this.sinceCull < CULL_INTERVAL) return;
    this.sinceCull = 0;
    this.cull(camera);
  }

  /** Applies a changed display setting to everybody. */
  checkSystemSet(setting: number): void {
    for (const entity of Object.values(this.all)) entity.checkSystemSet(setting);
  }

  /** The map is left: everybody goes back to the pools. */
  clear(): void {
    this.selectEntity();
    for (const entity of Object.values(this.all)) entity.dispose();
    this.all = {};
    this.byKind = emptyLists();
    this.leavingDrops = [];
    this.firstPlayer = null;
    this.view = null;
  }

  private refresh(entity: Entity, object: GameObject): Entity {
    const { gridX, gridY } = entity.gameObject;
    const { gridX: column, gridY: row } = object;
    object.gridX = gridX;
    object.gridY = gridY;
    entity.createComponents(object);
    if (entity instanceof AnimalEntity && entity !== this.firstPlayer) entity.moveTo(column, row, false);
    else if (entity !== this.firstPlayer) entity.setPosition(column, row);
    return entity;
  }

  private playerArrived(player: Player): void {
    if (player.uid !== this.controlled)
      return gd.arpgInst.checkCrowd(Object.keys(this.all).length, Capability.MaxPeople);
    if (player === this.firstPlayer) return;
    this.firstPlayer = player;
    this.changeAI(gd.arpgInst.autoFightType);
    player.redraw();
    player._entityInfo.rise();
    this.heroArrived?.(player);
  }

  /** Shows what the camera sees, the nearer in front. */
  private cull({ view }: Camera): void {
    this.view = view;
    let players = 0;
    for (const uid in this.all) {
      const entity = this.all[uid]!;
      let inView = this.isSeen(entity);
      if (entity instanceof Player && entity !== this.firstPlayer) {
        inView &&= ++players <= Capability.MaxMapPlayerCount;
      }
      entity.cull(inView);
      // Nobody on his cell hides the hero.
      if (inView) entity.view.zIndex = Math.round(entity.y) + Number(entity === this.firstPlayer);
    }
    this.stackNames();
  }

  /** Names of players who stand behind each other or on one cell lie above each other, the foremost undermost. */
  private stackNames(): void {
    const tops: Record<number, number> = {};
    const seen = Object.values(this.getAllPlayer()).filter(({ inView }) => inView);
    seen.sort((one, other) => other.view.zIndex - one.view.zIndex);
    for (const { x, walk, _entityInfo: info } of seen) {
      if (walk.isWalking) info.endAbove(Infinity);
      else tops[x] = info.endAbove(tops[x] ?? Infinity);
    }
  }

  private isSeen({ x, y }: Entity): boolean {
    const { view } = this;
    return (
      !view ||
      (x > view.left - CULL_MARGIN &&
        x < view.right + CULL_MARGIN &&
        y > view.top - CULL_MARGIN &&
        y < view.bottom + 2 * CULL_MARGIN)
    );
  }
}

function emptyLists(): { [K in Kind]: EntitiesOf<K> } {
  return Object.fromEntries(Object.keys(kinds).map((kind) => [kind, {}])) as { [K in Kind]: EntitiesOf<K> };
}

function poolOf<T extends Entity>(type: new (keeper: EntityKeeper) => T, limit = 300): Pool<T> {
  const pool: Pool<T> = new Pool(() => new type({ push: (entity) => pool.push(entity as T) }), limit);
  return pool;
}
