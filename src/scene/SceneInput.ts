import { type Container, type FederatedPointerEvent, Rectangle } from 'pixi.js';
import { E_LookOtherPlayer_From } from '#data/social/ChatData';
import { taskOfNpc } from '#data/tasks/npcTasks';
import { isOn, Setting } from '#logic/settings';
import { emIns, gd } from '#registry';
import { pickByHand } from './ai/pickUp';
import { AnimalEntity } from './entity/AnimalEntity';
import { DropEntity } from './entity/DropEntity';
import { Minion } from './entity/Minion';
import type { Entity } from './entity/Entity';
import { columnOf, rowOf } from './entity/Walk';
import { sendHero, sendToGather } from './errands';
import type { HeldWalk } from './instance/HeldWalk';
import type { Camera } from './map/Camera';
import type { MonsterObject } from './record/MonsterObject';
import { canAttack } from './relations';

/** Half the width of a figure, and the height of one that is still loading, as the pointer feels them. */
const HALF_WIDTH = 26;
/** The same for large ones, as a share of their height. */
const STOUT = 0.3;
const USUAL_HEIGHT = 90;
const BELOW_FEET = 12;
/** How far above a drop its name reaches: fingers go for that, the picture is small. */
const DROP_NAME = 72;

/** Turns presses on the world into orders for the hero. */
export class SceneInput {
  private pointer = { x: 0, y: 0 };
  private finger: number | undefined;

  constructor(
    private readonly root: Container,
    private readonly camera: Camera,
    private readonly controller: () => HeldWalk | null,
  ) {
    root.eventMode = 'static';
    root.on('pointerdown', this.pressed, this);
    root.on('globalpointermove', this.moved, this);
    root.on('pointerup', this.released, this);
    root.on('pointerupoutside', this.released, this);
  }

  resize(width: number, height: number): void {
    this.root.hitArea = new Rectangle(0, 0, width, height);
  }

  private pressed(event: FederatedPointerEvent): void {
    const hero = emIns.firstPlayer;
    // A second finger casts skills or presses buttons; it never changes the way.
    if (event.button > 0 || !hero || this.finger !== undefined) return;
    this.finger = event.pointerId;
    this.follow(event);
    const entity = this.entityAt(this.pointer.x, this.pointer.y);
    if (entity?.playerObject && event.ctrlKey)
      return gd.chat.sendGetPlayerInfo(entity.realUid, E_LookOtherPlayer_From.chat_menu);
    if (entity) return this.choose(entity, event.shiftKey);
    emIns.selectEntity();
    this.controller()?.hold(() => this.walkToPointer());
  }

  private moved(event: FederatedPointerEvent): void {
    if (event.pointerId === this.finger) this.follow(event);
  }

  private released(event: FederatedPointerEvent): void {
    if (event.pointerId !== this.finger) return;
    this.finger = undefined;
    const controller = this.controller();
    if (controller) controller.leftDown = false;
  }

  private follow(event: FederatedPointerEvent): void {
    const { x, y } = event.getLocalPosition(this.root);
    this.pointer = { x, y };
  }

  /** The map moves under a pointer that rests, so the place is asked for each time. */
  private walkToPointer(): void {
    const { view, scale } = this.camera;
    const x = view.x + this.pointer.x / scale;
    const y = view.y + this.pointer.y / scale;
    const { columns, rows } = gd.map.grid;
    // Beyond the edge of the map the edge is meant.
    const cell = (at: number, count: number): number => Math.min(Math.max(at, 0), count - 1);
    sendHero([cell(columnOf(x), columns), cell(rowOf(y), rows)]);
  }

  private choose(entity: Entity, isShift: boolean): void {
    const hero = emIns.firstPlayer;
    if (!hero) return;
    const { gridX, gridY } = entity.gameObject;
    const { npcObject, monsterObject } = entity;
    if (entity instanceof DropEntity) {
      pickByHand(entity);
      return sendHero([gridX, gridY]);
    }
    emIns.selectEntity(entity.uid);
    if (npcObject) {
      sendHero([gridX, gridY]);
      gd.arpgInst.findNPCid = npcObject.mapNpcId;
      gd.arpgInst.findNpcLid = entity.realUid;
    } else if (monsterObject && isToGather(monsterObject)) {
      sendToGather(entity);
    } else if (canAttack(hero, entity) && (!entity.playerObject || isShift || isOn(Setting.NO_SHIFT))) {
      hero._entityAI?.attackTarget(entity);
    }
  }

  /** The entity under a point of the stage: the most urgent, of several the nearest in front. */
  private entityAt(stageX: number, stageY: number): Entity | undefined {
    const { view, scale } = this.camera;
    const x = view.x + stageX / scale;
    const y = view.y + stageY / scale;
    const hero = emIns.firstPlayer;
    let best: Entity | undefined;
    let bestRank = -Infinity;
    for (const entity of emIns.getEntities()) {
      if (!entity.inView || entity === hero || !isTappable(entity)) continue;
      const height = entity instanceof AnimalEntity ? entity.figureHeight || USUAL_HEIGHT : HALF_WIDTH;
      const reach = entity instanceof DropEntity ? DROP_NAME : height;
      const isHit =
        Math.abs(x - entity.x) <= Math.max(HALF_WIDTH, height * STOUT) &&
        y <= entity.y + BELOW_FEET &&
        y >= entity.y - reach;
      if (!isHit) continue;
      // What stands there itself comes before the name of another.
      const isName = y < entity.y - height;
      const rank = entity.y + 1e6 * (urgencyOf(entity, hero) - (isName ? 0.5 : 0));
      if (rank <= bestRank) continue;
      best = entity;
      bestRank = rank;
    }
    return best;
  }
}

/** Whom a finger means where figures stand close together: a foe, who waits for the hero, who can be talked to. */
function urgencyOf(entity: Entity, hero: Entity | null): number {
  const { npcObject, monsterObject } = entity;
  if (hero && !gd.arpgInst.issafe && canAttack(hero, entity)) return 4;
  if (npcObject) return taskOfNpc(npcObject.npcid) ? 3 : 2;
  if (monsterObject && isToGather(monsterObject)) return 2;
  return entity instanceof Minion ? 0 : 1;
}

/** Herbs and ore, and corpses that may be searched. */
function isToGather({ isDead, canSearchCorpse, config }: MonsterObject): boolean {
  return isDead ? canSearchCorpse : !!config?.gather;
}

function isTappable(entity: Entity): boolean {
  const { npcObject, fighterObject, monsterObject } = entity;
  if (npcObject?.config?.canselect || monsterObject?.config?.canselect) return false;
  if (monsterObject?.canSearchCorpse) return true;
  return fighterObject ? !fighterObject.isDead : !!npcObject || entity instanceof DropEntity;
}
