import type { Long } from '#platform/Long';

/**
 * What the scene reads of the messages that build and change it (groups 67 to 70). `lid` names the entity, `x` and `y`
 * are a cell, times are milliseconds.
 */
export interface EntityBean {
  lid: Long;
  x: number;
  y: number;
  dir: number;
}

export interface FighterBean extends EntityBean {
  name: string;
  level: number;
  hp: number;
  maxHp: number;
  /** 1 while it lies dead. */
  isDead: number;
  /** Faction, 0 none. */
  camp: number;
  unionId: Long;
  unionName: string;
  buffs: readonly (BuffBean | null)[];
}

/** What a player wears: item ids, and ids of title rows that replace their look. 0 for none. */
export interface LooksBean {
  sex: number;
  weapon: number;
  clothes: number;
  shield: number;
  headgear: number;
  wing: number;
  relic: number;
  weaponId: number;
  fashionId: number;
  douliId: number;
  titleId: number;
  fazhenId: number;
  zujiId: number;
  /** Model of the mount while riding. */
  mount: number;
}

export interface PlayerBean extends FighterBean, LooksBean {
  career: number;
  inner: number;
  maxInner: number;
  shieldHp: number;
  groupId: Long;
  asuramName: string;
  /** Side in a battle of two sides, 0 none. */
  league: number;
  punishmentNum: number;
  foreverBuffer: readonly number[];
  shenBingVipLevel: number;
  chuanshuo: number;
  fenghao: number;
  weiWangLevel: number;
  tequan: number;
  kuangmai: number;
  invisible: boolean;
}

export interface MonsterBean extends FighterBean {
  mid: number;
  ownerName: string;
  /** The player that it belongs to: pets, summoned beasts, escorted carts. */
  ownerId: Long;
  bornX: number;
  bornY: number;
  /** Server second at which a boss heals; 0 never. */
  recoverLeftTime: number;
  /** Replaces the model of the monster's row. */
  model: number;
}

export interface NpcBean {
  lid: Long;
  mapNpcId: number;
  npcId: number;
  x: number;
  y: number;
  dir: number;
  /** Replaces the name of the NPC's row. */
  name: string;
  dupCfgId: number;
}

export interface DropBean {
  lid: Long;
  itemId: number;
  count: number;
  x: number;
  y: number;
  /** Only this player may take it yet; 0 anybody. */
  ownerId: Long;
  /** Where it falls from. */
  fromX: number;
  fromY: number;
}

export interface BulletBean extends EntityBean {
  /** Row of the table `bullet`. */
  bulletId: number;
  targetId: Long;
  /** Milliseconds of the flight to x, y. */
  time: number;
  toX: number;
  toY: number;
}

export interface BuffBean {
  entityId: Long;
  /** The running buff; several may be of one kind. */
  id: Long;
  /** Row of the table `buff`. */
  buffId: number;
  /** Server millisecond; 0 never ends. */
  endTime: Long;
  cdTime: Long;
  param: number;
}

export interface HitBean {
  lid: Long;
  hurt: number;
  hp: number;
  /** 0 plain, 1 critical, 2 missed, 3 healed, 4 absorbed. */
  type: number;
}

export interface SkillBean {
  attackerId: Long;
  skillId: number;
  targetId: Long;
  x: number;
  y: number;
  hits: readonly (HitBean | null)[];
}

export interface MoveBean {
  lid: Long;
  x: number;
  y: number;
  dir: number;
  /** Milliseconds for the way; 0 the usual pace. */
  time: number;
}

/** A ground effect, a map event or a floating text at a cell. */
export interface EffectBean {
  lid: Long;
  x: number;
  y: number;
  effectId: number;
  text: string;
}

export interface ViewBean {
  players: readonly (PlayerBean | null)[];
  monsters: readonly (MonsterBean | null)[];
  npcs: readonly (NpcBean | null)[];
  pets: readonly (MonsterBean | null)[];
  beasts: readonly (MonsterBean | null)[];
  drops: readonly (DropBean | null)[];
  events: readonly (EffectBean | null)[];
  buffs: readonly (EffectBean | null)[];
}
