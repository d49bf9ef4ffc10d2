import { cm, emIns, gd } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { lists } from '../text/joined';
import { secondsLeft } from '../time/server';
import { isBossRow } from './bossTypes';
import { JOINED_CASTLE } from './joinedCastle';

/** Cells from its door to a boss. */
const DOORSTEP = 8;

const isBoss = (monsterId: number): boolean => isBossRow(cm.monster[monsterId]);

/** Who lives where a row of `deliver` leads. */
function livingAt(deliverId: number): number[] {
  const { toMapId = 0, x = 0, y = 0 } = cm.deliver[deliverId] ?? {};
  const all = cm.mongen[toMapId] ?? [];
  // Where many hunt for a while, they come for all of it.
  if (cm.mapPlay[toMapId]) return all.map(({ mid }) => mid);
  return all
    .filter(({ mid, range, ...home }) => {
      const reach = isBoss(mid) ? DOORSTEP : range;
      return Math.max(Math.abs(home.x - x), Math.abs(home.y - y)) <= reach;
    })
    .map(({ mid }) => mid);
}

/** The boss to whose door a row of `deliver` leads; 0 for none. */
export const bossAt = (deliverId: number): number => livingAt(deliverId).find(isBoss) ?? 0;

/** The boss who lives about a place; 0 for none. */
export const bossNear = (mapId: number, x: number, y: number): number =>
  (cm.mongen[mapId] ?? []).find(
    ({ mid, ...home }) => isBoss(mid) && Math.max(Math.abs(home.x - x), Math.abs(home.y - y)) <= DOORSTEP,
  )?.mid ?? 0;

/** What is gathered about a place; 0 for nothing. */
export const plantNear = (mapId: number, x: number, y: number): number =>
  (cm.mongen[mapId] ?? []).find(
    ({ mid, range, ...home }) =>
      cm.monster[mid]?.gather && Math.max(Math.abs(home.x - x), Math.abs(home.y - y)) <= range,
  )?.mid ?? 0;

/** The herbs among which it leads; 0 for none. What instances have to gather the player chooses himself. */
function herbsAt(deliverId: number): number {
  const [first = 0, ...others] = livingAt(deliverId);
  const isWild = !cm.map[cm.deliver[deliverId]?.toMapId ?? 0]?.mapquit;
  return isWild && others.length === 0 && cm.monster[first]?.gather ? first : 0;
}

/** What the hero seeks there before anything else; 0 for nothing in particular. */
export const soughtAt = (deliverId: number): number => bossAt(deliverId) || herbsAt(deliverId);

/** Among whom it leads, when it is to nothing in particular. */
export const preyAt = (deliverId: number): number[] =>
  soughtAt(deliverId) ? [] : livingAt(deliverId).filter((monsterId) => !cm.monster[monsterId]?.gather);

/** Rows of `global` with the squares where treasures fall from the sky. */
const SQUARES = [46057, 46257];

/** Things fall there: who comes first picks them up. */
const isSquare = (mapId = 0): boolean => SQUARES.some((id) => lists(cm.global[id]?.value, mapId));

/** Castles and flags that people fight for: nobody comes for the guards. */
const CONTESTED = [1026, 121316, ...JOINED_CASTLE];

/** A place of its own, with an exit, where monsters live: whoever comes there has come for them. */
const isHuntingPlace = (mapId = 0): boolean =>
  !!cm.map[mapId]?.mapquit &&
  !CONTESTED.includes(mapId) &&
  !!cm.mongen[mapId]?.some(({ mid }) => !cm.monster[mid]?.gather);

/** Whether it leads among monsters, herbs or falling treasures, or to the door of a boss. */
export const leadsToPrey = (deliverId: number): boolean =>
  isSquare(cm.deliver[deliverId]?.toMapId) ||
  isHuntingPlace(cm.deliver[deliverId]?.toMapId) ||
  soughtAt(deliverId) > 0 ||
  livingAt(deliverId).some((monsterId) => !cm.monster[monsterId]?.gather);

/**
 * The boss with whom the hero is in the middle of a fight: it is his and already hurt, and heals when he leaves. His cart and his
 * pet are his, too.
 */
export const foughtBoss = (): Entity | undefined =>
  Object.keys(gd.arpgInst.ownerDic)
    .flatMap((uid) => (gd.arpgInst.owns(uid) && emIns.getEntity(uid)) || [])
    .find(
      ({ monsterObject: boss }) => boss && isBoss(boss.monsterid) && !boss.isDead && boss.truehp < boss.maxHp,
    );

/** The map has bosses, and all of them have yet to return. */
export function areBossesSlain(): boolean {
  const returns = Object.entries(gd.xuanShang.mapReturns[gd.map.curMapId] ?? {});
  const ofBosses = returns.filter(([monsterId]) => isBoss(Number(monsterId)));
  return ofBosses.length > 0 && ofBosses.every(([, time]) => secondsLeft(time) > 0);
}
