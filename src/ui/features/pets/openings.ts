/*
 * Prepares game data for opening windows by their id, so that each has something to show. An entry
 * of openings is a function that fills the registry and then returns the arguments for the window.
 * The setups build on each other: ride() starts from keep(), so the talent windows have a dressed
 * pet too.
 */
import { fillBag } from '../../../../tests/harness/bag';
import { know, of, type Openings } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { gd } from '#registry';

/**
 * Key 1 is added just for a skill other than 0, so a piece can be made without a skill.
 */
const piece = (id: number, configId: number, skill = 0) => ({
  uniqueId: Long.fromNumber(id),
  configId,
  count: 1,
  level: 0,
  data: [{ key: 2, value: 11_000 }, ...(skill ? [{ key: 1, value: skill }] : [])],
});

/** A pet that wears some pieces, with more in the bag. */
function keep(): void {
  fillBag({ itemId: 5620, count: 2 }, { itemId: 5621, count: 12 }, 5302, 5311, 5303, 5315, 5306);
  gd.chongWu.updateChongWu(2002);
  // Two pieces share skill 1001, one short of the three that petSkills.ts needs to wake it. Places
  // 192, 194 and 195 stay empty.
  gd.chongWuEquip.initPetEquipInfo([
    { pos: 190, equipItem: piece(91, 5301, 1001) },
    { pos: 191, equipItem: piece(92, 5302, 1001) },
    { pos: 193, equipItem: piece(93, 5304) },
  ]);
}

/** Talents on the mount and in the bag. */
function ride(): void {
  keep();
  // Item 5101 occurs twice under different unique ids, 200 and 204, so the list holds two talents
  // of one item.
  const talents = [5101, 5102, 5103, 5104, 5101].map((itemId, i) => {
    return { itemId, uniqueId: Long.fromNumber(200 + i), count: 1, level: 1, index: 0 };
  });
  know('bag', { shoujueList: talents });
  gd.zuoqi.updateZuoQiInfo({ cfgId: 6, titleId: 6101, exp: 0, suitLevel: 0, rechargeList: [] });
  // Two lattices are filled, numbered from 1, at level 2, while the bag's talents are at level 1.
  gd.shouJue.updateEquiped({
    equips: [5101, 5103].map((itemId, i) => ({ ...talents[i]!, itemId, level: 2, index: i + 1 })),
    latticeIndexMap: [5101, 5103].map((value, i) => ({ key: i + 1, value })),
  });
}
const ridden = () => {
  ride();
  return of(null, 2);
};

/**
 * Returns a function, so the registry is filled when the window is opened and not when this module
 * loads.
 */
const open =
  (data: unknown, ...args: unknown[]) =>
  () => {
    keep();
    return of(data, ...args);
  };

/** A general of some stars, and a furnace whose places are free, busy and done. */
const accompany = () => {
  fillBag(
    { itemId: 5501, count: 30 },
    { itemId: 5601, count: 4 },
    { itemId: 5602, count: 3 },
    { itemId: 5641, count: 2 },
    { itemId: 5643, count: 20 },
    90111,
    90122,
    90113,
  );
  const pets = { spSkillList: [], type: 1, cfgId: 113 };
  gd.mochong.updateCMDResMoChongInfoMessage({
    moChongBeanList: [pets],
    tunShiCfgId: 2,
    exp: Long.fromNumber(60),
    moChongItemAttrBean: [],
    moChongJiChengBean: [],
  });
  // In seconds, like the end times below: place 1 is free, place 2 has 4000 seconds to go, and
  // place 3 ended 10 seconds ago with its reward waiting.
  const now = Math.floor(gd.serv.servertime / 1000);
  gd.lianyaohuData.updateLianYaoHuData({
    lianYaoHu: 4,
    lianYaoHuPrivilege: 0,
    LianYaoHuBean: [
      { lianYaoHuIndex: 1, itemId: 0, endTime: 0, reward: [] },
      { lianYaoHuIndex: 2, itemId: 5641, endTime: now + 4000, reward: [] },
      { lianYaoHuIndex: 3, itemId: 5642, endTime: now - 10, reward: [{ key: 5643, value: 10 }] },
    ],
    levelReward: [2],
  });
  return of(null, 0);
};

/**
 * The keys are window ids as used with uim.show. 332 and 333 need a piece as data, just as
 * PetGearPage hands them one; the piece for 333 is the one worn at place 190.
 */
export const openings: Openings = {
  294: ridden,
  295: ridden,
  296: ridden,
  555: accompany,
  556: accompany,
  331: open(null),
  332: open(piece(2, 5311)),
  333: open(piece(91, 5301, 1001)),
  334: open(null),
};
