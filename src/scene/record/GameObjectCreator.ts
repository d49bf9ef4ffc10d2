/*
 * Builds each record in layers. place() sets the id, its text key and the cell; fillFighter() adds
 * what all fighters share, buffs included; takeFields() copies whatever has the same name on both
 * sides. Fields that are named differently or come from a config row are set last, because later
 * writes replace earlier ones. Config rows may be absent, and names then fall back to an empty
 * text. The records are only returned here, not entered anywhere.
 */
import { clock } from '#platform/services/Clock';
import type { Long } from '#platform/Long';
import { cm } from '#registry';
import type { BuffBean, BulletBean, CreatureBean, DropBean, NpcBean, PlayerBean } from './beans';
import { BulletObject } from './BulletObject';
import { DropObject } from './DropObject';
import type { FighterObject } from './FighterObject';
import type { GameObject } from './GameObject';
import { MinionObject } from './MinionObject';
import { MonsterObject } from './MonsterObject';
import { NpcObject } from './NpcObject';
import { PlayerObject } from './PlayerObject';

/** Makes the records behind scene entities from what the server sends. */
export const GameObjectCreator = {
  createRoleByBean(bean: PlayerBean): PlayerObject {
    const player = new PlayerObject();
    fillFighter(player, bean);
    takeFields(player, bean);
    takeFields(player.looks, bean);
    player.trueInner = player.delayInner = bean.inner;
    player.maxInner = bean.maxInner;
    // Must come after takeFields: the worn shield among the looks has the same name as this field,
    // so a bean.shield would have been copied here too.
    player.shield = bean.shieldHp;
    player.groupId = bean.groupId;
    return player;
  },

  createMonsterByBean(bean: CreatureBean): MonsterObject {
    return fillCreature(new MonsterObject(), bean);
  },

  /** Nothing for a kind that has no row: a companion can't be shown without one. */
  createPetByBean(bean: CreatureBean): MinionObject | null {
    return cm.monster[bean.mid] ? fillCreature(new MinionObject(), bean) : null;
  },

  createNpcByBean(bean: NpcBean): NpcObject {
    const npc = new NpcObject();
    place(npc, bean);
    npc.mapNpcId = bean.mapNpcId;
    // An npcId of 0 means that the map row decides: with mapNpcId 1001 and a row that says npcId
    // 1, the result is 1.
    npc.npcid = bean.npcId || (cm.mapnpc[bean.mapNpcId]?.npcId ?? 0);
    npc.config = cm.npc[npc.npcid];
    npc.dir = bean.dir;
    npc.name = bean.name || npc.config?.name || '';
    npc.dupCfgId = bean.dupCfgId;
    return npc;
  },

  /** Windows make drops of their own, of which they know the item only. */
  createDrop(bean: Partial<DropBean> & { itemId: number }): DropObject {
    const drop = new DropObject();
    // Without a lid the drop keeps id zero, uid '0' and cell 0, 0.
    if (bean.lid) place(drop, { lid: bean.lid, x: bean.x ?? 0, y: bean.y ?? 0 });
    drop.itemId = bean.itemId;
    drop.config = cm.item[bean.itemId];
    drop.name = drop.config?.[2] ?? '';
    drop.count = bean.count ?? 1;
    if (bean.ownerId) drop.ownerId = bean.ownerId;
    // Zero counts as not given, and the drop then starts from its own cell.
    drop.fromX = bean.fromX || drop.gridX;
    drop.fromY = bean.fromY || drop.gridY;
    drop.since = clock.now;
    return drop;
  },

  createBullet(bean: BulletBean): BulletObject {
    const bullet = new BulletObject();
    place(bullet, bean);
    takeFields(bullet, bean);
    bullet.config = cm.bullet[bean.bulletId];
    return bullet;
  },
};

/** Copies the fields that both have. A message about one change leaves the others out. */
export function takeFields<T extends object>(target: T, from: object): void {
  // Only keys that the target already has are considered. A key present in the source is copied
  // even if its value is 0 or null.
  for (const key of Object.keys(target)) if (key in from) Reflect.set(target, key, Reflect.get(from, key));
}

export function addBuff(fighter: FighterObject, buff: BuffBean): void {
  // A buff with the same id replaces the old one. The bean itself is stored, not a copy.
  fighter.arpgBuffList[buff.id.toString()] = buff;
}

/** The entries of a list without the empty ones. */
export function present<T>(list: readonly (T | null)[]): T[] {
  return list.filter((entry) => entry !== null);
}

function place(object: GameObject, at: { lid: Long; x: number; y: number }): void {
  object.id = at.lid;
  object.uid = at.lid.toString();
  object.gridX = at.x;
  object.gridY = at.y;
}

function fillFighter(fighter: FighterObject, bean: PlayerBean | CreatureBean): void {
  place(fighter, bean);
  fighter.name = bean.name;
  fighter.dir = bean.dir;
  fighter.level = bean.level;
  // Both start equal, since no hit is waiting to be drawn.
  fighter.truehp = fighter.delayhp = bean.hp;
  fighter.maxHp = bean.maxHp;
  fighter.isDead = bean.isDead;
  fighter.unionId = bean.unionId;
  fighter.unionName = bean.unionName;
  fighter.camp = bean.camp;
  for (const buff of present(bean.buffs)) addBuff(fighter, buff);
}

function fillCreature<T extends MonsterObject>(monster: T, bean: CreatureBean): T {
  fillFighter(monster, bean);
  takeFields(monster, bean);
  monster.monsterid = bean.mid;
  monster.config = cm.monster[bean.mid];
  // takeFields may have copied an empty name, so the fallback to the row has to follow it.
  monster.name = bean.name || monster.config?.name || '';
  monster.nextRecoverHpTime = bean.recoverLeftTime;
  return monster;
}
