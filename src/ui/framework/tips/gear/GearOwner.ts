import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { strengtheningOf } from '#logic/gear/slots';
import { present } from '#logic/lists';
import { inOrder, lastReached } from '#logic/rows';
import type { WornPieces } from '#logic/gear/SuitUtil';
import { cm, gd } from '#registry';

interface Infused {
  itemConfigId: number;
  count: number;
}

interface BeastSoul extends Infused {
  magicWeaponRate: number;
  magicWeaponBuffId: number;
}

/**
 * Whose upgrades a tooltip of equipment tells: the player's own, or those of the player he looks at. Upgrades belong to
 * the slot that a piece is worn in; 0 and empty lists stand for none.
 */
export interface GearOwner {
  /** What is worn by slot, as exclusive suits count it, and as all others do. */
  pieces(): WornPieces & Readonly<Record<number, { gemId?: number } | null | undefined>>;
  suitPieces(): WornPieces;
  /** The level behind the name. */
  strengthening(slot: number): number;
  /** The level of a record's own slot. */
  forging(record: { index?: number; subtype?: number }): number;
  /** Spirit infusion: its lines and level. */
  infusion(slot: number): [text: string, level: number] | null;
  /** The special ring of a slot and its refinement. */
  refinement(slot: number): { itemId: number; level: number };
  dragonSuit(): { id: number; level: number };
  beastSouls(slot: number): readonly BeastSoul[];
  beastInfusion(inlay: number): { bean: Infused; row: RowOf<'shouhunzhuling'>[number] } | null;
  soulStones(slot: number): number[];
  gems(slot: number): number[];
  spirit(slot: number): number;
  strangeFire(slot: number): number;
  /** Null where the slot has no places for them. */
  inscriptions(slot: number): number[] | null;
  awakening(slot: number): number;
}

const stones = (sockets: Iterable<{ lingShiId: number } | null> | null | undefined): number[] =>
  present(sockets).flatMap(({ lingShiId }) => lingShiId || []);
const inscribed = (slots: Iterable<{ id: number } | null>): number[] =>
  present(slots).flatMap(({ id }) => id || []);

export const ownGear: GearOwner = {
  pieces: () => gd.worn.equipInfo,
  suitPieces: () => gd.worn.equipInfo,
  strengthening: (slot) => gd.forge.getStengthenLevel(slot),
  forging: ({ index = 0 }) => gd.forge.getStengthenLevel(index),
  infusion: (slot) => gd.zhulingdata.getChosePosLvCfg(slot, 2),
  refinement: (slot) => ({
    itemId: gd.worn.equipInfo[slot]?.itemId ?? 0,
    level: gd.upgrades.getCurCuiLianInfo(slot)?.level ?? 0,
  }),
  dragonSuit: () => ({ id: gd.longzhuangdata.suitLvId, level: gd.longzhuangdata.getAllLv() }),
  beastSouls: (slot) => gd.magicweapon.createShowItem(slot) ?? [],
  beastInfusion(inlay) {
    const bean = gd.magicweapon.kongData?.[inlay];
    const row = bean && gd.magicweapon.getCurShouHunZhuLingCfg(bean.slotConfigId);
    return row ? { bean, row } : null;
  },
  soulStones: (slot) => stones(inOrder(gd.xinfa.xinfaInfo[slot])),
  gems: (slot) => stones(inOrder(gd.xinfa.baoshiInfo[slot])),
  spirit: (slot) => gd.upgrades.getQiLingByPos(slot),
  strangeFire: (slot) => gd.upgrades.getYiHuoFuhunByPos(slot),
  inscriptions(slot) {
    const places = gd.mingwenData.getMingWenDatas(slot);
    return places && inscribed(Object.values(places));
  },
  awakening: (slot) => gd.equipJuexing.getLv(slot),
};

/** Places in the list of strengthening levels of the two pieces that stand beside the ten common ones. */
const STRENGTHENING: Readonly<Record<number, number>> = { 404: 10, 405: 11 };

const viewed = () => gd.viewed.otherPlayer;

export const viewedGear: GearOwner = {
  pieces: () => gd.viewed.otherPlayerEquip,
  suitPieces: () => ({ ...gd.viewed.otherPlayerEquip, ...gd.viewed.otherPlayerLongzhuang }),
  strengthening: (slot) => viewed()?.strengthList[STRENGTHENING[slot] ?? (slot <= 10 ? slot - 1 : -1)] ?? 0,
  forging({ subtype = 0 }) {
    const index = strengtheningOf(subtype);
    return present(viewed()?.qiangHuaBean).find((entry) => entry.index === index)?.level ?? 0;
  },
  infusion: (slot) => gd.zhulingdata.getChosePosLvCfg(slot, 4),
  refinement(slot) {
    const ring = present(viewed()?.lbList).findLast(
      ({ itemId }) => cm.item[itemId]?.[ItemColumn.slot] === slot,
    );
    const refined = present(viewed()?.refinementInfoList).findLast(({ subType }) => subType === slot);
    return { itemId: ring?.itemId ?? 0, level: refined?.level ?? 0 };
  },
  dragonSuit() {
    const level = gd.longzhuangdata.getAllLv(true);
    return { id: lastReached(cm.longhunsuit, ({ allLevel }) => allLevel <= level)?.id ?? 0, level };
  },
  beastSouls: (slot) => gd.viewed.getOtherPlayerShouHunDataByPos(slot) ?? [],
  beastInfusion(inlay) {
    const found = gd.magicweapon.getOtherCurShouHunZhuLingCfg(inlay);
    return found?.cfg ? { bean: found.bean, row: found.cfg } : null;
  },
  soulStones: (slot) => stones(socketsOf(viewed()?.hunShiList, slot)),
  gems: (slot) => stones(socketsOf(viewed()?.baoShiList, slot)),
  spirit: (slot) => gd.viewed.getOtherPlayerQiLingByPos(slot),
  strangeFire: (slot) => gd.viewed.getOtherPlayerYiHuoFuhunByPos(slot),
  inscriptions: (slot) => inscribed(gd.viewed.getOtherPlayerMingWenPos(slot)),
  awakening: (slot) => gd.equipJuexing.getOhterPlayerLv(slot),
};

type SocketLists = NonNullable<ReturnType<typeof viewed>>['hunShiList'];

const socketsOf = (lists: SocketLists | undefined, slot: number) =>
  present(lists).find(({ mijiIndex }) => mijiIndex === slot)?.lingShiList;
