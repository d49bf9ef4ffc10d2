/** The places of the current map, as the list beside its picture has them. */
import type { RowOf } from '#config/tables';
import { constants } from '#logic/constants';
import { fightAt, gatherAt } from '#logic/links';
import { bossNear } from '#logic/maps/bosses';
import { groupBy } from '#logic/rows';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { Cell } from '#scene/map/MapGrid';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

export type Place = RowOf<'minimap'>[number];

/** A tab of the list. */
export interface Kind {
  label: string;
  places: Place[];
}

const [BOSS, NPC, CHEST, PLANT] = [1, 3, 4, 5];

export const placesByKind = (): Kind[] =>
  Array.from(
    groupBy(cm.minimap[gd.map.curMapId] ?? [], ({ type }) => type),
    ([type, places]) => ({ label: constants.getMiniMapTypeName(type), places }),
  );

const isGathered = ({ type }: Place): boolean => type === CHEST || type === PLANT;

/** The map shows chests or plants at a cell. */
export const grows = ([x, y]: Cell): boolean =>
  !!cm.minimap[gd.map.curMapId]?.some((place) => isGathered(place) && place.x === x && place.y === y);

/** The boss whom the map shows at a cell; 0 for none. */
export const bossShownAt = ([x, y]: Cell): number =>
  cm.minimap[gd.map.curMapId]?.some((place) => place.type === BOSS && place.x === x && place.y === y)
    ? bossNear(gd.map.curMapId, x, y)
    : 0;

/** Walks the hero to a place; with an NPC he talks when he is there, a boss he fights, and chests he opens. */
export function walkTo(place: Place): void {
  const { type, x, y } = place;
  const { curMapId } = gd.map;
  const isThere = (npc: RowOf<'mapnpc'>): boolean => npc.mapid === curMapId && npc.x === x && npc.y === y;
  gd.arpgInst.findNPCid = (type === NPC && Object.values(cm.mapnpc).find(isThere)?.id) || 0;
  const boss = type === BOSS ? bossNear(curMapId, x, y) : 0;
  if (boss) fightAt(x, y, boss);
  else if (isGathered(place)) gatherAt(x, y);
  else gd.map.gotoStagePoint(x, y, curMapId, true);
}

export class MapObjRender extends skinned(ItemRendererBase<Place>, 'MapObjRenderSkin') {
  protected override toInitDataBase({ name }: Place): void {
    this.txt_name.text = name.replace(/<br>/gi, '');
  }
}
