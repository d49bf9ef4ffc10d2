/*
 * Turns the beans of the map's replies into records through `GameObjectCreator` and hands most of
 * them to `emIns`, which keeps the entities by uid, the text of their `lid`. A full view goes
 * through the same add methods as a single arrival, and what it doesn't list is then removed. NPCs
 * take a detour: those whose condition fails wait in `absentNpcs` until `checkNpc` tries them
 * again. Passing effects and floating texts go to their own managers and leave no entity behind.
 */
import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { MapModel } from '#net/models/MapModel';
import type { RankModel } from '#net/models/RankModel';
import { Long } from '#platform/Long';
import { cm, emIns, gd } from '#registry';
import { FloatingText } from '../effect/FloatingText';
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import { DropEntity } from '../entity/DropEntity';
import { cellX, cellY } from '../entity/Walk';
import type { CreatureBean, EffectBean, NpcBean } from '../record/beans';
import type { BulletObject } from '../record/BulletObject';
import type { DropObject } from '../record/DropObject';
import { EventObject } from '../record/EventObject';
import { GameObjectCreator } from '../record/GameObjectCreator';
import type { MinionObject } from '../record/MinionObject';
import type { NpcObject } from '../record/NpcObject';
import type { PlayerObject } from '../record/PlayerObject';
import { HeldWalk } from './HeldWalk';

type OnMap<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;

const STATUE = 'rank';

/** Who and what comes into the view of a map, and leaves it. */
export abstract class InstanceView extends HeldWalk {
  /** NPCs whose condition didn't hold when they came. */
  readonly absentNpcs: NpcBean[] = [];

  updateView(view: OnMap<1>): void {
    const listed = new Set<string>();
    const see = <T extends { lid: Long }>(beans: readonly (T | null)[], add: (bean: T) => void): void => {
      for (const bean of present(beans)) {
        // The text of the id goes in, as two `Long` objects of one value would be two members of a
        // set. It is noted before `add`, so a bean that shows nothing counts as listed too.
        listed.add(bean.lid.toString());
        add(bean);
      }
    };
    see(view.players, (bean) => this.addPlayer(GameObjectCreator.createRoleByBean(bean)));
    see(view.monsters, (bean) => this.checkMonster([bean]));
    see([...view.pets, ...view.beasts], (bean) => {
      const pet = GameObjectCreator.createPetByBean(bean);
      if (pet) this.addMinion(pet);
    });
    see(view.npcs, (bean) => this.seeNpc(bean));
    // What already lies there when the view comes is put down without its fall.
    see(view.drops, (bean) => this.addDrop(GameObjectCreator.createDrop(bean), false));
    see(view.events, (bean) => this.addEvent(bean));
    see(view.buffs, (bean) => this.addScenceBuff(bean));
    // Runs last, when `listed` is complete. The hero stays even if the view leaves him out.
    for (const { uid } of emIns.getEntities()) {
      if (!listed.has(uid) && uid !== emIns.firstPlayer?.uid) emIns.removeEntity(uid);
    }
  }

  addPlayer(player: PlayerObject): void {
    emIns.add(player);
  }

  addMinion(minion: MinionObject): void {
    emIns.add(minion);
  }

  checkMonster(beans: readonly (CreatureBean | null)[]): void {
    for (const bean of present(beans)) {
      emIns.add(GameObjectCreator.createMonsterByBean(bean));
      gd.map.meetMonster(bean);
      // `bean.lid` is an object, so the ids are compared as text. When the notice goes out, the
      // cart is already among the entities.
      if (gd.yabiao.lid && String(gd.yabiao.lid) === bean.lid.toString())
        gd.arpgInst.sendNotif(Notif.CART_SEEN);
    }
  }

  addNpc(npc: NpcObject, x = npc.gridX, y = npc.gridY): void {
    npc.gridX = x;
    npc.gridY = y;
    emIns.add(npc);
  }

  /** Shows an NPC if the condition of its place holds, else keeps it for `checkNpc`. */
  seeNpc(bean: NpcBean): void {
    const place = cm.mapnpc[bean.mapNpcId];
    // A place without a row has no condition that could fail, so its NPC shows.
    if (!place || checkCondition(place.condition)) {
      this.addNpc(GameObjectCreator.createNpcByBean(bean), bean.x, bean.y);
    } else this.absentNpcs.push(bean);
  }

  /** Tests the conditions of the NPCs again. */
  checkNpc(): void {
    // `Object.values` makes an array of its own, so removing NPCs in the loop doesn't disturb it.
    for (const npc of Object.values(emIns.getAllNpc())) {
      const { npcObject } = npc;
      const place = npcObject && cm.mapnpc[npcObject.mapNpcId];
      if (!npcObject || !place || checkCondition(place.condition)) continue;
      // The bean that the NPC came with isn't kept, so one is put together from its record, with
      // the place where it stands now.
      this.absentNpcs.push({
        lid: npc.realUid,
        x: npcObject.gridX,
        y: npcObject.gridY,
        dir: npcObject.dir,
        mapNpcId: npcObject.mapNpcId,
        npcId: npcObject.npcid,
        name: npcObject.name,
        dupCfgId: npcObject.dupCfgId,
      });
      emIns.removeEntity(npc.uid);
    }
    // `splice(0)` empties the list before the loop, so `seeNpc` can put back those that still fail
    // without the loop meeting them again. If one of three now passes, the list goes from three to
    // none to two.
    for (const bean of this.absentNpcs.splice(0)) this.seeNpc(bean);
  }

  addDrop(drop: DropObject, isNew = true): void {
    // Has to be asked before `add`: afterwards the uid is known in any case, and no drop would
    // fall. One that is already there doesn't fall a second time.
    const falls = isNew && !emIns.getEntity(drop.uid);
    const entity = emIns.add(drop);
    if (!falls || !(entity instanceof DropEntity)) return;
    const { gridX, gridY, fromX, fromY } = drop;
    entity.doTween(cellX(gridX), cellY(gridY), undefined, cellX(fromX), cellY(fromY));
  }

  addBullet(bullet: BulletObject): void {
    emIns.add(bullet);
  }

  /** Something to look at, until it leaves like any entity. */
  addEvent({ lid, x, y, effectId, text }: EffectBean): void {
    const event = new EventObject();
    // The uid is the text of the id, the form in which `updateView` and `pushExitEntityQuEue` look
    // for it.
    Object.assign(event, { id: lid, uid: lid.toString(), gridX: x, gridY: y, effectId, name: text });
    emIns.add(event);
  }

  /** An effect on the ground: a lasting one has an id. */
  addScenceBuff(buff: EffectBean): void {
    // Passing effects all have the id zero: as entities they would share the uid "0".
    if (!buff.lid.isZero()) return this.addEvent(buff);
    const { effectId, x, y } = buff;
    SceneEffectManager.Instance.addEffect(effectId, null, cellX(x), cellY(y), EffectLayer.BELOW);
  }

  /** An item that flies to the hero; its id stands in `effectId`. */
  addEffDrop({ x, y, effectId }: EffectBean): void {
    const drop = emIns.dropPools.pop();
    const record = GameObjectCreator.createDrop({ itemId: effectId });
    drop.createComponents(record);
    emIns.enterToMapLayer(drop, drop.layer);
    drop.addToView();
    // Both points are the same cell; the hero's uid gives the flight its goal.
    drop.doTween(cellX(x), cellY(y), emIns.firstPlayer?.uid, cellX(x), cellY(y));
  }

  showPiaozi({ x, y, text }: EffectBean): void {
    FloatingText.Instance.show(text, 'note', cellX(x), cellY(y) - 60);
  }

  pushExitEntityQuEue(id: Long): void {
    const uid = id.toString();
    // Drops leave by a way of their own, `removeDropLater`; everything else goes at once.
    if (emIns.getEntity(uid) instanceof DropEntity) emIns.removeDropLater(uid);
    else emIns.removeEntity(uid);
  }

  /** Statues show the names of the players that they honour. */
  updateDiaoXiangNpc(statues: OnMap<74>): void {
    for (const { mapNpcId, name } of present(statues)) {
      const place = cm.mapnpc2[mapNpcId] ?? cm.mapnpc[mapNpcId];
      if (place?.mapid !== gd.map.curMapId) continue;
      // A figure already standing at this place lends its id, so the statue is added under that
      // one and not as a second beside it. Otherwise place 12 gets the id -12.
      const known = Object.values(emIns.getAllNpc()).find(
        ({ npcObject }) => npcObject?.mapNpcId === mapNpcId,
      );
      // A statue is no entity of the server's: a negative id can't meet one.
      const lid = known?.realUid ?? Long.fromNumber(-mapNpcId);
      const { npcId, x, y, dir } = place;
      this.addNpc(GameObjectCreator.createNpcByBean({ lid, mapNpcId, npcId, x, y, dir, name, dupCfgId: 0 }));
    }
  }

  /** The same for the statues of a leaderboard: their NPC row says "rank#board#place". */
  updateNpcNameByRank({ rankDataBean, rankType }: Reply<typeof RankModel, 2>): void {
    // With `rankType` 3, an NPC whose row says "rank#3#1" takes the name from `rankDataBean[0]`,
    // as places count from 1. A missing or unreadable place gives no row, and the NPC keeps its
    // name.
    for (const npc of Object.values(emIns.getAllNpc())) {
      const [tag, board, place] = npc.npcObject?.config?.function?.split('#') ?? [];
      const row = tag === STATUE && Number(board) === rankType ? rankDataBean[Number(place) - 1] : null;
      if (!row) continue;
      npc.gameObject.name = row.name;
      npc.showInfo();
    }
  }
}
