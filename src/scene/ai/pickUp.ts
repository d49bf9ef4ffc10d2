import { ItemColumn } from '#config/rows/item';
import { takesCell } from '#logic/items/cells';
import { MapModel } from '#net/models/MapModel';
import { clock } from '#platform/services/Clock';
import { emIns, gd, ncm } from '#registry';
import type { DropEntity } from '../entity/DropEntity';
import type { Player } from '../entity/Player';
import { pickUpRadius } from '../fight/trialCards';

const COMPANION = 15;
/** A pet leaves a drop this long for the hero to see. */
const PET_PATIENCE = 2000;
/** An answer is due before the same drops are asked for again. */
const PAUSE = 600;

/** So seldom the player reads why his things stay lying. */
const REMINDER = 60_000;

let askedAt = -Infinity;
let toldAt = -Infinity;
/** The drop that the player has tapped himself. */
let tapped = '';

/** Takes a drop even if the player has the hero leave such things lying. */
export function pickByHand({ uid, isOfOthers }: DropEntity): void {
  tapped = uid;
  if (isOfOthers) ncm.err('这是别人打下的，过一会儿才能捡');
}

/** A full bag still takes what lies beside its cells, or on a stack in one of them. */
function fits({ dropObject: { itemId, count, config } }: DropEntity): boolean {
  if (gd.bag.emptyItemGridCount > 0 || !takesCell(config)) return true;
  const stack = config?.[ItemColumn.stack] ?? 1;
  return Object.values(gd.bag.bagDic).some((held) => held.itemId === itemId && held.count + count <= stack);
}

/** A drop that the hero may take and the player wants. Whether the tapped one fits into a full bag the server tells. */
export function isWanted(drop: DropEntity): boolean {
  if (drop.isOfOthers) return false;
  return drop.uid === tapped || (gd.setting.checkPinkuUp(drop.dropObject.itemId) && fits(drop));
}

function tellFull(hero: Player): void {
  if (gd.bag.emptyItemGridCount > 0 || clock.now - toldAt < REMINDER) return;
  const stays = Object.values(emIns.getAllDrop()).some(
    (drop) =>
      drop.dropObject.ownerId.equals(hero.realUid) &&
      gd.setting.checkPinkuUp(drop.dropObject.itemId) &&
      !fits(drop),
  );
  if (!stays) return;
  toldAt = clock.now;
  ncm.err('背包已满，掉落捡不起来了');
}

/** Takes what lies within reach: on the hero's cell, or all around him with a pick-up card. */
export function pickUp(hero: Player): void {
  if (clock.now - askedAt < PAUSE) return;
  tellFull(hero);
  const drops = Object.values(emIns.getAllDrop()).filter(isWanted);
  if (drops.length === 0) return;
  const radius = pickUpRadius();
  const { gridX, gridY } = hero.gameObject;
  const within = (drop: DropEntity, cells: number) =>
    Math.max(Math.abs(drop.gameObject.gridX - gridX), Math.abs(drop.gameObject.gridY - gridY)) <= cells;
  const ofHero = ({ dropObject }: DropEntity) =>
    dropObject.ownerId.equals(hero.realUid) && clock.now - dropObject.since > PET_PATIENCE;
  const fitting = drops.filter(fits);
  const takes = radius > 0 ? fitting.filter((drop) => within(drop, radius)) : [];
  if (takes.length === 0 && hasPet(hero)) takes.push(...fitting.filter(ofHero));
  if (takes.length > 0) {
    const room = Math.max(1, gd.bag.emptyItemGridCount);
    MapModel.ins().send69(takes.slice(0, room).map(({ realUid }) => realUid));
  } else {
    const here = drops.find((drop) => within(drop, 0));
    if (!here) return;
    if (!fits(here)) tapped = '';
    MapModel.ins().send31(here.realUid);
  }
  askedAt = clock.now;
}

function hasPet(hero: Player): boolean {
  if (gd.times.autoPet()) return true;
  return Object.values(emIns.getAllMinion()).some(
    ({ monsterObject }) =>
      monsterObject?.config?.type === COMPANION && monsterObject.ownerId.equals(hero.realUid),
  );
}
