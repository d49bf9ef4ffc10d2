import { DeliverModel } from '#net/models/DeliverModel';
import { DreamLandModel } from '#net/models/DreamLandModel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { PlayModel } from '#net/models/PlayModel';
import { cm, emIns, gd, ncm } from '#registry';
import { checkCondition } from '../conditions/check';
import { getConditionListShow } from '../conditions/show';
import { checkCostItems1 } from '../items/costs';

/** Enters the map of a deliver row that many play together, by the kind of its play. */
function enterPlay(deliverId: number, mapId: number, mapType: number): boolean {
  if (mapType === 22) DreamLandModel.ins().send2(mapId);
  else if (mapType >= 24 && mapType <= 27) PlayModel.ins().send3(mapId);
  else if ([19, 34, 45, 46].includes(mapType)) DeliverModel.ins().send1(deliverId);
  else {
    ncm.err(`deliver不支持进入此多人副本：${mapId}`);
    return false;
  }
  return true;
}

/** The way to town. */
export const HOMEWARD = 123140;

/** Cells from a place that count as being there. */
const NEAR = 2;

function isHeroAt(x: number, y: number): boolean {
  const { gridX = Infinity, gridY = Infinity } = emIns.firstPlayer?.gameObject ?? {};
  return Math.max(Math.abs(gridX - x), Math.abs(gridY - y)) <= NEAR;
}

/** The map to which a row of `deliver` leads: its own, or that of somebody whom it names. */
export function mapOfWay(deliverId: number): number | undefined {
  const { toMapId, toNpcId = 0 } = cm.deliver[deliverId] ?? {};
  return toMapId || cm.mapnpc[toNpcId]?.mapid;
}

/** Where a row of `deliver` leads, and whether the hero walks there: on his own map he does. */
function targetOf(deliverId: number) {
  const row = cm.deliver[deliverId];
  const npc = cm.mapnpc[row?.toNpcId ?? 0];
  const [mapId, x, y] = [mapOfWay(deliverId), row?.x ?? npc?.x, row?.y ?? npc?.y];
  const walks = !row?.transferType && mapId === gd.map.curMapId && x !== undefined && y !== undefined;
  return { mapId, x: x ?? 0, y: y ?? 0, walks };
}

const RUNNING = 1;
/** Whether the hero is in an instance that still runs. */
const isInside = (duplicateId: number): boolean =>
  gd.running.cfgId === duplicateId &&
  gd.running.dupstate === RUNNING &&
  cm.duplicate[duplicateId]?.mapId === gd.map.curMapId;

/** Whether the hero can't go by a row of `deliver`. He is told why. */
export function isBarred(deliverId: number, showNotice = false): boolean {
  const row = cm.deliver[deliverId];
  if (!row) {
    if (showNotice) ncm.err(`deliverId不存在：${deliverId}`);
    return true;
  }
  const { mapId, walks } = targetOf(deliverId);
  // Who is there already doesn't pay to walk.
  if (!walks && row.cost && !checkCostItems1(row.cost, true, showNotice)) return true;
  if (!checkCondition(row.condition)) ncm.err(getConditionListShow(row.condition));
  else if (!walks && gd.honghuang.isRealmClosed(mapId)) ncm.err('挑战次数已用完，无法继续挑战');
  else return false;
  return true;
}

/**
 * Travels by a row of `deliver`: on the current map the hero walks, elsewhere the server takes him. Whether a request
 * went out or the walk began.
 */
export function deliverToFindNpc(deliverId: number, showNotice = false): boolean {
  const row = cm.deliver[deliverId];
  if (isBarred(deliverId, showNotice) || !row) return false;
  const { mapId = 0, x, y, walks } = targetOf(deliverId);
  const play = cm.mapPlay[row.toMapId];
  if (play) return enterPlay(deliverId, row.toMapId, play.mapType);

  gd.hubs.deliverId = deliverId;
  // Whoever he was on his way to before doesn't speak to him any more.
  gd.arpgInst.findNPCid = row.toNpcId || 0;
  if (cm.duplicate[deliverId]) {
    // Whoever is in the middle of it would be back at its entrance, and pay once more.
    if (!isInside(deliverId)) DuplicateModel.ins().send2(deliverId);
  } else if (walks) {
    if (showNotice && !row.toNpcId && isHeroAt(x, y)) ncm.err('你已经到了');
    gd.map.gotoStagePoint(x, y, mapId);
  } else DeliverModel.ins().send1(deliverId);
  return true;
}
