import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { BuffModel } from '#net/models/BuffModel';
import type { FightModel } from '#net/models/FightModel';
import type { MapModel } from '#net/models/MapModel';
import type { RankModel } from '#net/models/RankModel';
import type { SoulPetModel } from '#net/models/SoulPetModel';
import { Long } from '#platform/Long';
import { AudioManager } from '#platform/services/AudioManager';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, ncm } from '#registry';
import { checkCondition } from '#logic/conditions/check';
import { AIManager } from '../ai/AIManager';
import { Action } from '../animation/Action';
import { FloatingText } from '../effect/FloatingText';
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import { AnimalEntity } from '../entity/AnimalEntity';
import { DropEntity } from '../entity/DropEntity';
import { EntityFreeFsm } from '../entity/states';
import { cellX, cellY } from '../entity/Walk';
import { ARpgBuffManager } from '../fight/ARpgBuffManager';
import { fall, showHealth } from '../fight/hits';
import { SkillManager } from '../fight/SkillManager';
import type { BulletObject } from '../record/BulletObject';
import type { CreatureBean, EffectBean, MoveBean, NpcBean } from '../record/beans';
import type { DropObject } from '../record/DropObject';
import { EventObject } from '../record/EventObject';
import { GameObjectCreator, takeFields } from '../record/GameObjectCreator';
import type { MinionObject } from '../record/MinionObject';
import type { NpcObject } from '../record/NpcObject';
import type { PlayerObject } from '../record/PlayerObject';
import { HeldWalk } from './HeldWalk';

type OnMap<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;
type InFight<N extends keyof (typeof FightModel)['replies']> = Reply<typeof FightModel, N>;
/** A message about some fields of one entity. */
type Change = { lid: Long };

const RUN = 2;
/** Cells by which the hero may differ from what the server says before he is moved. */
const TOLERANCE = 2;
const FARTHEST_GLIDE = 8;
const GLIDE_TIME = 160;
const CHARGE_CELL_TIME = 70;
const CORPSE_TIME = 1000;
const FADE_TIME = 300;
const STATUE = 'rank';

/** The controller of a map: what the server's messages do to the entities on it. */
export class ARPGInstanceBase extends HeldWalk {
  /** Maps of some kinds hide health numbers or force titles, whatever the player has set. */
  hideBloodValue = false;
  forceShowTitle = false;
  /** NPCs whose condition didn't hold when they came. */
  readonly absentNpcs: NpcBean[] = [];

  // ---- coming and going

  updateView(view: OnMap<1>): void {
    const listed = new Set<string>();
    const see = <T extends { lid: Long }>(beans: readonly (T | null)[], add: (bean: T) => void): void => {
      for (const bean of present(beans)) {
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
    see(view.drops, (bean) => this.addDrop(GameObjectCreator.createDrop(bean), false));
    see(view.events, (bean) => this.addEvent(bean));
    see(view.buffs, (bean) => this.addScenceBuff(bean));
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
      if (gd.yabiao.lid && String(gd.yabiao.lid) === bean.lid.toString()) gd.arpgInst.sendNotif(334);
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
    if (!place || checkCondition(place.condition)) {
      this.addNpc(GameObjectCreator.createNpcByBean(bean), bean.x, bean.y);
    } else this.absentNpcs.push(bean);
  }

  /** Tests the conditions of the NPCs again. */
  checkNpc(): void {
    for (const npc of Object.values(emIns.getAllNpc())) {
      const { npcObject } = npc;
      const place = npcObject && cm.mapnpc[npcObject.mapNpcId];
      if (!npcObject || !place || checkCondition(place.condition)) continue;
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
    for (const bean of this.absentNpcs.splice(0)) this.seeNpc(bean);
  }

  addDrop(drop: DropObject, isNew = true): void {
    const entity = emIns.add(drop);
    if (!isNew || !(entity instanceof DropEntity)) return;
    const { gridX, gridY, fromX, fromY } = drop;
    entity.doTween(cellX(gridX), cellY(gridY), undefined, cellX(fromX), cellY(fromY));
  }

  addBullet(bullet: BulletObject): void {
    emIns.add(bullet);
  }

  /** Something to look at, until it leaves like any entity. */
  addEvent({ lid, x, y, effectId, text }: EffectBean): void {
    const event = new EventObject();
    Object.assign(event, { id: lid, uid: lid.toString(), gridX: x, gridY: y, effectId, name: text });
    emIns.add(event);
  }

  /** An effect on the ground: a lasting one has an id. */
  addScenceBuff(buff: EffectBean): void {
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
    drop.doTween(cellX(x), cellY(y), emIns.firstPlayer?.uid, cellX(x), cellY(y));
  }

  showPiaozi({ x, y, text }: EffectBean): void {
    FloatingText.Instance.show(text, 'note', cellX(x), cellY(y) - 60);
  }

  pushExitEntityQuEue(id: Long): void {
    const uid = id.toString();
    if (emIns.getEntity(uid) instanceof DropEntity) emIns.removeDropLater(uid);
    else emIns.removeEntity(uid);
  }

  // ---- moving

  /** Puts an entity on a cell. */
  changePosition(move: MoveBean): void {
    const { lid, x, y, dir } = move;
    const entity = this.find(lid);
    if (entity?.isHero) return this.correctHero(entity, move);
    if (!entity) return;
    entity.setPosition(x, y);
    entity.dir = dir;
    entity.changeFSMState(EntityFreeFsm.Instance);
  }

  /** On his way the hero is let be as long as he is about there; else he glides, and only from afar he jumps. */
  private correctHero(hero: AnimalEntity, { x, y }: MoveBean): void {
    const { gridX, gridY } = hero.gameObject;
    const away = Math.max(Math.abs(x - gridX), Math.abs(y - gridY));
    if (away === 0 || (away <= TOLERANCE && hero.walk.isWalking)) return;
    const { walk } = AIManager.instance;
    walk.stop();
    walk.enterCell(emIns.firstPlayer!, x, y);
    if (away <= FARTHEST_GLIDE) return hero.slideTo(x, y, GLIDE_TIME, Action.STAND);
    hero.setPosition(x, y);
    hero.changeFSMState(EntityFreeFsm.Instance);
  }

  moveTo(move: MoveBean, kind = 1): void {
    const entity = this.find(move.lid);
    if (entity?.isHero) this.changePosition(move);
    else entity?.moveTo(move.x, move.y, kind === RUN, move.time);
  }

  changeDir({ lid, dir }: MoveBean): void {
    const entity = this.find(lid);
    if (entity && !entity.isHero) entity.dir = dir;
  }

  /** Pushed or pulled. */
  pingyi({ lid, x, y, time }: MoveBean): void {
    this.find(lid)?.slideTo(x, y, time);
  }

  /** Charges to a cell. */
  ymcz({ lid, x, y }: InFight<3>): void {
    const entity = this.find(lid);
    if (!entity) return;
    const { gridX, gridY } = entity.gameObject;
    entity.face(x, y);
    const cells = Math.max(Math.abs(x - gridX), Math.abs(y - gridY));
    entity.slideTo(x, y, cells * CHARGE_CELL_TIME, Action.RUN);
  }

  /** A walk that waits for its end to do something forgets what. */
  stopDelayFindPath(): void {
    AIManager.instance.walk.forgetArrival();
  }

  // ---- fighting

  skill(cast: InFight<2>): void {
    const attacker = this.find(cast.attackerId);
    if (attacker) SkillManager.Instance.cast(attacker, cast);
  }

  updateHpMp({ lid, hp, maxHp }: InFight<4>): void {
    const entity = this.find(lid);
    if (!entity?.fighterObject) return;
    entity.fighterObject.truehp = hp;
    entity.fighterObject.maxHp = maxHp;
    if (entity.pendingHits === 0) showHealth(entity, hp);
  }

  updateInner({ lid, inner, maxInner }: InFight<9>): void {
    const entity = this.find(lid);
    if (!entity?.fighterObject) return;
    Object.assign(entity.fighterObject, { trueInner: inner, delayInner: inner, maxInner });
    if (entity.isHero) gd.arpgInst.sendNotif(203);
  }

  updateShield(shield: InFight<16>): void {
    this.change(shield);
  }

  /** A skill of the hero cools down. */
  setskilDc({ skillId, time }: InFight<5>): void {
    gd.skill.skillCDs[skillId] = clock.now + time;
    gd.player.sendNotif(371, { type: 1, param: skillId });
  }

  kangJu({ lid }: InFight<7>): void {
    const entity = this.find(lid);
    if (entity) FloatingText.Instance.show('抗拒', 'note', entity.x, entity.middleY);
  }

  die({ lid }: InFight<6>): void {
    const entity = this.find(lid);
    if (!entity?.fighterObject) return;
    const { uid, fighterObject, monsterObject } = entity;
    fighterObject.isDead = 1;
    fighterObject.truehp = 0;
    if (entity.pendingHits === 0) {
      showHealth(entity, 0);
      fall(entity);
    }
    if (emIns.firstPlayer?._entityTargetId === uid) emIns.selectEntity();
    if (entity.isHero) AIManager.instance.walk.stop();
    if (!monsterObject) return;
    if (monsterObject.config?.dieSound) AudioManager.Instance.playSound(monsterObject.config.dieSound);
    clock.after(CORPSE_TIME - FADE_TIME, () => {
      if (entity.gameObject === monsterObject) entity.vanish();
    });
    clock.after(CORPSE_TIME, () => {
      if (emIns.getEntity(uid)?.gameObject === monsterObject) emIns.removeEntity(uid);
    });
  }

  relive({ lid, x, y, hp }: OnMap<14>): void {
    const entity = this.find(lid);
    if (!entity?.fighterObject) return;
    Object.assign(entity.fighterObject, { isDead: 0, truehp: hp });
    entity.pendingHits = 0;
    entity.setPosition(x, y);
    entity.changeFSMState(EntityFreeFsm.Instance);
    showHealth(entity, hp);
    if (!entity.isHero) return;
    AIManager.instance.walk.enterCell(emIns.firstPlayer!, x, y);
    gd.arpgInst.relived();
  }

  addBuff(buff: Reply<typeof BuffModel, 2>): void {
    const entity = this.find(buff.entityId);
    if (entity) ARpgBuffManager.Instance.add(entity, buff);
  }

  removeBuff({ entityId, id }: Reply<typeof BuffModel, 1>): void {
    const entity = this.find(entityId);
    if (entity) ARpgBuffManager.Instance.remove(entity, id.toString());
  }

  addOnceBuff({ entityId, buffId }: Reply<typeof BuffModel, 7>): void {
    const entity = this.find(entityId);
    if (entity) ARpgBuffManager.Instance.playOnce(entity, buffId);
  }

  // ---- looks and names: the messages carry fields of the records

  updateEquip(looks: OnMap<16>): void {
    this.changeLooks(looks);
  }

  updateFashion(looks: OnMap<27>): void {
    this.changeLooks(looks);
  }

  updatePlayerSex(looks: OnMap<58>): void {
    this.changeLooks(looks);
  }

  updateAttr(change: OnMap<32>): void {
    this.change(change);
  }

  updateUnion(change: OnMap<24>): void {
    this.change(change);
  }

  updateAsuram(change: OnMap<38>): void {
    this.change(change);
  }

  updateChuanshuo(change: OnMap<49>): void {
    this.change(change);
  }

  updateFenghao(change: OnMap<83>): void {
    this.change(change);
  }

  updateWeiWangLevel(change: OnMap<82>): void {
    this.change(change);
  }

  updateZhenYing(change: OnMap<81>): void {
    this.change(change);
  }

  updateTequanEffect(change: OnMap<77>): void {
    this.change(change);
  }

  updatePlayerInvisibale(change: OnMap<63>): void {
    this.change(change);
  }

  updatePlayerPunishment(change: OnMap<68>): void {
    this.change(change);
  }

  updateforeverBuffer(change: OnMap<75>): void {
    this.change(change);
  }

  updatePlayerAssistInfo(change: OnMap<59>): void {
    this.change(change);
  }

  updateKuangMai(change: OnMap<91>): void {
    this.change(change);
  }

  updateMinionEffect(change: OnMap<76>): void {
    this.change(change);
  }

  updateMinionModel(change: OnMap<90>): void {
    this.change(change);
  }

  updateMonsterPickState(change: OnMap<72>): void {
    this.change(change);
  }

  /** Another attack mode makes friends of foes: their names take other colours. */
  updateFightMode(): void {
    for (const player of Object.values(emIns.getAllPlayer())) player.redraw();
  }

  /** Statues show the names of the players that they honour. */
  updateDiaoXiangNpc(statues: OnMap<74>): void {
    for (const { mapNpcId, name } of present(statues)) {
      const place = cm.mapnpc2[mapNpcId] ?? cm.mapnpc[mapNpcId];
      if (place?.mapid !== gd.map.curMapId) continue;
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
    for (const npc of Object.values(emIns.getAllNpc())) {
      const [tag, board, place] = npc.npcObject?.config?.function?.split('#') ?? [];
      const row = tag === STATUE && Number(board) === rankType ? rankDataBean[Number(place) - 1] : null;
      if (!row) continue;
      npc.gameObject.name = row.name;
      npc.showInfo();
    }
  }

  updateSoulPetSay({ lid, text }: Reply<typeof SoulPetModel, 3>): void {
    this.find(lid)?._entityInfo.say(text);
  }

  showTrainRoomTime(): void {
    ncm.showBiqiTime(gd.player.timeStamp);
  }

  dispose(): void {
    this.leftDown = false;
  }

  /** An entity that the server doesn't know here any more is no fault: messages cross. */
  protected find(id: Long): AnimalEntity | undefined {
    const entity = emIns.getEntity(id.toString());
    return entity instanceof AnimalEntity ? entity : undefined;
  }

  private change(change: Change): void {
    const entity = this.find(change.lid);
    if (!entity) return;
    takeFields(entity.gameObject, change);
    entity.redraw();
  }

  private changeLooks(looks: Change): void {
    const entity = this.find(looks.lid);
    if (!entity?.playerObject) return;
    takeFields(entity.playerObject.looks, looks);
    entity.redraw();
  }
}
