import { boolean, list, long, records, string, varInt } from '../fields';

/** What is seen on a map. `lid` is an entity's unique id; `x` and `y` are a cell. */
export const place = { lid: long, x: varInt, y: varInt };

/** A turn or a move; `time` in milliseconds, 0 for the usual pace. */
export const move = { ...place, dir: varInt, time: varInt };

/**
 * A running buff. Its times are server seconds, -1 for an `endTime` that never comes. One without a `buffId` is
 * explained by its `param` or by the item `specialParam`.
 */
export const buff = {
  entityId: long,
  id: long,
  buffId: varInt,
  endTime: varInt,
  cdTime: varInt,
  param: string,
  specialParam: varInt,
};

/** Item ids of the pieces that show, and the rows of `title` that are worn over them; 0 for none. */
export const looks = {
  sex: varInt,
  weapon: varInt,
  clothes: varInt,
  shield: varInt,
  headgear: varInt,
  wing: varInt,
  relic: varInt,
  weaponId: varInt,
  fashionId: varInt,
  douliId: varInt,
  titleId: varInt,
  fazhenId: varInt,
  zujiId: varInt,
  mount: varInt,
};

const fighter = {
  ...place,
  dir: varInt,
  name: string,
  level: varInt,
  hp: varInt,
  maxHp: varInt,
  // 1 while it lies dead.
  isDead: varInt,
  camp: varInt,
  unionId: long,
  unionName: string,
  buffs: records(buff),
};

export const player = {
  ...fighter,
  ...looks,
  career: varInt,
  inner: varInt,
  maxInner: varInt,
  shieldHp: varInt,
  groupId: long,
  asuramName: string,
  league: varInt,
  punishmentNum: varInt,
  foreverBuffer: list(varInt),
  shenBingVipLevel: varInt,
  chuanshuo: varInt,
  fenghao: varInt,
  weiWangLevel: varInt,
  tequan: varInt,
  kuangmai: varInt,
  invisible: boolean,
};

/** A monster, a pet or a summoned beast: `mid` is its monster row, `model` and `effectId` replace what the row has. */
export const creature = {
  ...fighter,
  mid: varInt,
  ownerId: long,
  ownerName: string,
  bornX: varInt,
  bornY: varInt,
  // The server second at which it heals; 0 for never.
  recoverLeftTime: varInt,
  model: varInt,
  effectId: varInt,
  canSearchCorpse: boolean,
};

export const npc = {
  ...place,
  dir: varInt,
  mapNpcId: varInt,
  npcId: varInt,
  name: string,
  dupCfgId: varInt,
};

export const drop = { ...place, itemId: varInt, count: varInt, ownerId: long, fromX: varInt, fromY: varInt };

/** A ground effect, a map event or a floating text. */
export const mapEffect = { ...place, effectId: varInt, text: string };

export const bullet = {
  ...move,
  bulletId: varInt,
  targetId: long,
  toX: varInt,
  toY: varInt,
};
