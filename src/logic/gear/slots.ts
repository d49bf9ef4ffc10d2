type Range = readonly [first: number, last: number] | readonly [only: number];

/** A test for equipment slots; no slot is never a member. */
const family =
  (...ranges: readonly Range[]) =>
  (slot: number | string | null | undefined): boolean => {
    const number = Number(slot);
    return number > 0 && ranges.some(([first, last = first]) => first <= number && number <= last);
  };

/** Holy gear is worn in four sets of the same six pieces. */
export const HOLY = { first: 901, last: 924, pieces: 6 } as const;

/** Where a piece of holy gear is worn in a set, 1 to 4, by the slot that its row names. */
export const holySlot = (slot: number, set: number): number =>
  HOLY.first + ((slot - HOLY.first) % HOLY.pieces) + HOLY.pieces * (set - 1);

export const holySlots = (set: number): number[] =>
  Array.from({ length: HOLY.pieces }, (_, i) => holySlot(HOLY.first + i, set));

const campGear = family([71, 80]);
const holyGear = family([HOLY.first, HOLY.last]);
const divineWeapons = family([330, 341]);

/**
 * What crafting takes souls, magic weapons and strange fires for. They bear the slot of the gear that they belong to, and
 * are never worn in it themselves.
 */
export const INTO_GEAR: readonly number[] = [4, 6, 7, 8, 9];

/** Families of equipment by their slots (column 23 of an item). */
export const slotFamilies = {
  isEquipShenZhu: family([1, 10]),
  isLongzhuangEquip: family([11, 20]),
  isLingBao: family([41, 44]),
  isTejieEquip: family([41, 44], [324, 325]),
  isLingGen: family([49, 54]),
  isShenBing: campGear,
  isLingEquip: campGear,
  isWuXingEquip: family([90, 94]),
  isZhuanShuShenqi: family([155, 158], [240, 243]),
  isJuexue: family([159, 170]),
  isRuneEquip: family([171, 179]),
  isXiaEquip: family([180, 189]),
  isPetEquip: family([190, 195]),
  isLingNengEquip: family([211, 220]),
  isJueji: family([211, 239], [250, 256]),
  isShenbing: divineWeapons,
  isShenbingEquip: divineWeapons,
  isShengQi: family([531, 542]),
  isShenQi: family([550, 565]),
  isEquipFuxi: family([600, 609]),
  isZhenFaEquip: family([601, 606]),
  isDiBingDiJia: family([701, 702]),
  isLingBaoEquip: family([801, 806], [811, 816], [821, 826]),
  isShengZhuang: holyGear,
  isNewTeJie: family([91901, 91904]),
  isSpecialZhanZhuang: family([1], [4, 5], [319], [401, 402], [406]),
  isXunYunBao: family(),
};

const PICTURE_SLOTS: Record<number, number> = {
  218: 3,
  5: 4,
  213: 4,
  219: 4,
  214: 5,
  7: 6,
  212: 6,
  220: 6,
  217: 8,
  216: 9,
};

/** The slot whose picture stands in an empty cell. */
export function changeSubType(slot: number): number {
  return holyGear(slot) ? holySlot(slot, 1) : (PICTURE_SLOTS[slot] ?? slot);
}

/** The ten common slots have pictures of their own. */
const COMMON = 10;
export const emptySlotPicture = (slot: number): string =>
  `grid_${slot <= COMMON ? slot : changeSubType(slot)}`;

/** Rings and bracelets are worn in pairs: the second slot of each. */
export const SECOND_SLOTS: Readonly<Record<number, number>> = { 2: 9, 3: 10 };

/** The slot of a kind that is worn in pairs: the first with the flag, else the second. */
export function checkSubType2(kind: number, first: boolean): number {
  return first ? kind : (SECOND_SLOTS[kind] ?? kind);
}
