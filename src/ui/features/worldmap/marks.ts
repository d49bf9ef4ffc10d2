/** What the world map shows on the picture of the current map. */
import type { PointData } from 'pixi.js';
import type { RowOf } from '#config/tables';
import { taskOfNpc } from '#data/tasks/npcTasks';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { getCol } from '#logic/text/colour';
import { fields, numbers } from '#logic/text/joined';
import { textStyleOf } from '#platform/ui/text/format';
import { cm, emIns, gd } from '#registry';
import { NpcId } from '#ui/framework/NpcId';
import type { MapMark } from '#ui/units/MapMarkers';
import type { MapScale } from '#ui/units/MapScale';

type Point = RowOf<'minimap'>[number];
type Look = Pick<MapMark, 'picture' | 'width' | 'height'>;

const GATE = 2;
const NPC = 3;
/** The map on which guilds contest the NPCs. */
const CONTESTED_MAP = 121316;
const OWNER = 4013;

/** The pictures of configured points, by their kind. */
const looks: Readonly<Record<number, (point: Point) => Look>> = {
  1: ({ miniicon }) => (miniicon === 2 ? { ...monster, width: 42, height: 34 } : dot('icon_cursor_monster')),
  [GATE]: () => ({ picture: 'nmap_tp', width: 44, height: 46 }),
  3: ({ miniicon }) =>
    miniicon > 10 ? { picture: `icon_animal_${miniicon - 10}`, width: 40 } : dot('icon_cursor_npc'),
  4: () => ({ picture: 'nmap_box', width: 26, height: 24 }),
  5: ({ icon }) => ({ picture: icon || 'dxfg_map_icon_1', width: 34 }),
};
const monster: Look = { picture: 'icon_map_monster_02', width: 30, height: 28 };
/** The NPC that a task waits for, before all others. */
const awaited = { size: 16, textColor: 0xffd76a, stroke: 1 };
const others = { size: 14, textColor: 0xffffff, stroke: 1 };
/** Where there are no more points than that their names have room for letters that phones show well. */
const FEW = 12;
const LARGE = 19;

const dot = (picture: string): Look => ({ picture, width: 10 });

/** A configured point as a mark without a name; none for a kind that has no picture. */
export function pointMark(point: Point, scale: MapScale): MapMark | undefined {
  const look = looks[point.type]?.(point);
  return look && { ...look, at: scale.ofCell(point.x, point.y) };
}

/** Bosses, gates, NPCs, chests and gathering places, as far as their conditions hold. */
export function pointMarks(scale: MapScale): MapMark[] {
  const { curMapId, mapTransmitPointData: gate } = gd.map;
  const isShown = ({ type, x, y, condition }: Point): boolean =>
    checkCondition(condition) &&
    (type !== GATE || gate?.mapId !== curMapId || (x === gate.x && y === gate.y));
  const waits = new Set(cm.minimap[curMapId]?.filter((point) => point.type === NPC && isAwaited(point)));
  const points = (cm.minimap[curMapId] ?? []).filter(isShown).sort((a, b) => +waits.has(b) - +waits.has(a));
  const room = points.length > FEW ? {} : { size: LARGE };
  return points.flatMap((point) => {
    const mark = pointMark(point, scale);
    const look = { ...(waits.has(point) ? awaited : others), ...room };
    return mark ? { ...mark, name: nameOf(point), look } : [];
  });
}

/** Towns are full of people: on the picture each has room for his trade only. */
function nameOf(point: Point): string {
  if (gd.map.curMapId === CONTESTED_MAP) return `${ownerOf(point)}<br>${point.name}`;
  return point.type === NPC ? (point.name.split('·')[0] ?? '') : point.name;
}

function isAwaited({ x, y, mapid }: Point): boolean {
  const npc = Object.values(cm.mapnpc).find((one) => one.mapid === mapid && one.x === x && one.y === y);
  return !!npc && !!taskOfNpc(npc.npcId);
}

/** The guild that holds the contested NPC of a point. */
function ownerOf({ x, y }: Point): string {
  const npc = Object.values(cm.kuafuduoqiNpc).find(({ pointx, pointy }) => pointx === x && pointy === y);
  if (!npc) return '';
  const entry = gd.crossunionoccupy.allNpcInfo.map((text) => fields(text)).find(([id]) => id === `${npc.id}`);
  return entry?.[1] ? Html.str(Html.escape(entry[1]), getCol(OWNER)) : '无归属';
}

/** A living monster, with a name in a text style. */
function monsterMark(id: number, at: PointData, style: number): MapMark {
  const look = { ...textStyleOf(`${style}`), size: others.size };
  return { ...monster, at, name: cm.getMonsterConfig(id)?.name ?? '', look };
}

/** Cells around its place in which a boss needs no second name. */
const HOME = 12;

/** A monster that the server tells of. At home a boss has his name already. */
function toldMark(id: number, { x, y }: PointData, scale: MapScale, style = 4003): MapMark {
  const mark = monsterMark(id, scale.ofCell(x, y), style);
  const isNamed = cm.minimap[gd.map.curMapId]?.some(
    (point) => point.name === mark.name && Math.max(Math.abs(point.x - x), Math.abs(point.y - y)) <= HOME,
  );
  return isNamed ? { ...mark, name: '' } : mark;
}

const TIMED_MAP = 121293;
const BORN_MAPS = [121285, 121286];

/** The monsters that live now. */
export function monsterMarks(scale: MapScale): MapMark[] {
  const { curMapId, miniMapMonsterData } = gd.map;
  if (BORN_MAPS.includes(curMapId)) return bornMarks(scale);
  const told = present(Object.values(miniMapMonsterData)).map(({ cfgId, point }) =>
    toldMark(cfgId, point ?? { x: 0, y: 0 }, scale),
  );
  return curMapId === TIMED_MAP ? [...told, ...timedMarks(scale)] : told;
}

/** Where the monsters in view come from. */
const bornMarks = (scale: MapScale): MapMark[] =>
  present(Object.values(emIns.getAllMonster()).map((entity) => entity.monsterObject)).map(
    ({ monsterid, bornX, bornY }) => monsterMark(monsterid, scale.ofCell(bornX, bornY), 4013),
  );

/** Monsters that come at set times and are alive: their time is below 0. */
function timedMarks(scale: MapScale): MapMark[] {
  const { curMapId } = gd.map;
  const shown = new Set(
    (cm.kuafumonster[curMapId] ?? []).flatMap(({ mid, minimap }) => (minimap ? mid.split(/\D+/) : [])),
  );
  return (gd.inst.monsterPanelInfo2[curMapId]?.monsterTimeList ?? []).flatMap((entry) => {
    const [id = 0, time = 0, x = 0, y = 0] = numbers(entry);
    return id && time < 0 && shown.has(`${id}`) ? toldMark(id, { x, y }, scale, 4012) : [];
  });
}

export const tombMarks = (scale: MapScale): MapMark[] =>
  Object.values(emIns.getAllNpc())
    .filter(({ npcObject }) => npcObject?.npcid === NpcId.tomb)
    .map(({ x, y }) => ({ picture: 'h_tomb_icon', at: scale.ofPixel(x, y), width: 30, height: 28 }));

/** The players of a battle map: friends blue, enemies red. The server says of each on whose side he is, also of the hero. */
export function playerMarks(scale: MapScale): MapMark[] {
  const players = gd.strongholds.allRoleInMap;
  const own = players.find(({ rid }) => rid.equals(gd.player.uid))?.camp;
  return players.map(({ camp, x, y }) => ({
    ...dot(camp === own ? 'h_blue' : 'h_red'),
    at: scale.ofCell(x, y),
  }));
}
