/*
 * Turns the talents worn by the mount into what the screen can show: sockets, cells, coloured
 * names and descriptive text. It reads the player's state from gd and the tables from cm, and
 * changes neither. lattices() is the main path: it finds the talent of a lattice with talentIn(),
 * then passes it to talentCell() and talentName(). Names and texts both draw on the strengthening
 * row for the item and its level.
 */
import { ItemColumn } from '#config/rows/item';
import { getAttr } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { GridFactory } from '#logic/items/GridFactory';
import type { GridData } from '#logic/items/GridData';
import { nameOf } from '#logic/items';
import { getModleBySex } from '#logic/gear/looks';
import { present } from '#logic/lists';
import { careerPart } from '#logic/text/career';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import type { Socket } from '#ui/units/gear/SocketRing';

const LATTICES = [1, 2, 3, 4, 5, 6, 7, 8];
const STRONGER = 50;
/** Red that can be read over a scene. */
const LOCKED = 0xff9a8a;

interface Talent {
  itemId: number;
  level: number;
  uniqueId: Long;
}

/** The talent in a lattice of the mount. */
export function talentIn(lattice: number) {
  // Lattices count from 1. An entry whose value is 0 counts as empty, like one that isn't there.
  const entry = present(gd.shouJue.latticeIndexMap).find(({ key, value }) => key === lattice && value);
  return entry && gd.shouJue.getShouJueBean(entry.value);
}

/** Talents of this grade are fine ones. */
const FINE = 3;
/**
 * An item without a row or a grade counts as grade 0, so it isn't fine.
 */
export const isFine = (itemId: number): boolean => (cm.item[itemId]?.[ItemColumn.grade] ?? 0) >= FINE;

/** Fine talents are called after their level. */
export function talentName({ itemId, level }: Pick<Talent, 'itemId' | 'level'>): string {
  const item = cm.item[itemId];
  const own = isFine(itemId) ? gd.shouJue.getQiangHuaConfig(itemId, level)?.name : '';
  // Uses || so that a quality of 0 or an empty one also falls through to the next choice.
  const quality = item?.[ItemColumn.nameQuality] || item?.[ItemColumn.quality] || 0;
  const colour = Html.ITEM_COLORS_ARR[quality];
  // The name for the level comes first, then the item's second name, then its usual one.
  const name = own || item?.[ItemColumn.name2] || nameOf(itemId);
  return colour === undefined ? name : Html.str(name, colour);
}

export const talentCell = ({ itemId, level, uniqueId }: Talent): GridData =>
  Object.assign(GridFactory.createEquipGridVo(itemId, uniqueId, 1), { improveLevel: level, from: 1 });

/** The lattices, which open with the levels of the mount. */
export function lattices(): Socket[] {
  const opened = gd.shouJue.getShouJueUnlockConditions();
  return LATTICES.map((lattice): Socket => {
    // The conditions start at index 0 and the lattices at 1. Without a condition the need is 0,
    // which leaves the lattice open.
    const needs = opened[lattice - 1] ?? 0;
    // Compares mount ids; the level is looked up just for the label. With mount 1 and a need of 9,
    // where row 9 has level 3, the label reads 坐骑3阶解锁.
    if (gd.zuoqi.zuoqiInfo.cfgId < needs) {
      const name = Html.str(`坐骑${cm.zuoqi[needs]?.level ?? 0}阶解锁`, LOCKED);
      return { itemId: 0, name, locked: true };
    }
    const talent = talentIn(lattice);
    if (!talent) return { itemId: 0, name: '' };
    const item = talentCell(talent);
    // Here locked means locked by the player, though the socket uses the same flag for lattices
    // not yet opened. lockArr is indexed by the lattice itself, without the - 1 used above.
    return { itemId: talent.itemId, item, name: talentName(talent), locked: !!gd.shouJue.lockArr[lattice] };
  });
}

/** The model of the mount in its grade. */
export function mountModel(): number {
  const row = cm.zuoqi[gd.zuoqi.zuoqiInfo.cfgId];
  return getModleBySex(gd.player.sex, cm.title[row?.fashion ?? 0]?.model);
}

/** What a talent does: by itself, by its level, and to the elements. */
export function talentText({ itemId, level }: Pick<Talent, 'itemId' | 'level'>): string {
  const item = cm.item[itemId];
  const row = gd.shouJue.getQiangHuaConfig(itemId, level);
  // The text written for the career wins; the plain attributes stand in when it is empty.
  const own = careerPart(item?.[ItemColumn.attributeText], '|') || getAttr(item?.[ItemColumn.attributes]);
  const parts = [
    ['基础属性', [own, item?.[ItemColumn.description]].filter(Boolean).join('\n')],
    ['强化属性', level > 0 ? getAttr(row?.attr2, { colour: STRONGER }) : ''],
    ['元素属性', careerPart(row?.showbuff, '|')],
  ];
  // A part without text loses its title too, so a talent of level 0 has no heading for
  // strengthening.
  return parts
    .flatMap(([title, text]) => (text ? `${Html.str(`[${title}]`, 0xff9d00)}\n${text}` : []))
    .join('\n');
}
