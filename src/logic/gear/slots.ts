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

const holyGear = family([HOLY.first, HOLY.last]);

/**
 * What crafting takes souls, magic weapons and strange fires for. They bear the slot of the gear that they belong to, and
 * are never worn in it themselves.
 */
export const INTO_GEAR: readonly number[] = [4, 6, 7, 8, 9];

/** Families of equipment by their slots (column 23 of an item). */
export const slotFamilies = {
  isEquipShenZhu: family([1, 10]),
  isLongzhuangEquip: family([11, 20]),
  isTejieEquip: family([41, 44], [324, 325]),
  isLingGen: family([49, 54]),
  isJuexue: family([159, 170]),
  isJueji: family([211, 239], [250, 256]),
  isShengQi: family([531, 542]),
  isEquipFuxi: family([600, 609]),
  isDiBingDiJia: family([701, 702]),
  isShengZhuang: holyGear,
  isNewTeJie: family([91901, 91904]),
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
function changeSubType(slot: number): number {
  return holyGear(slot) ? holySlot(slot, 1) : (PICTURE_SLOTS[slot] ?? slot);
}

/** The ten common slots have pictures of their own. */
const COMMON = 10;
export const emptySlotPicture = (slot: number): string =>
  `grid_${slot <= COMMON ? slot : changeSubType(slot)}`;

/** Rings and bracelets are worn in pairs: the second slot of each. */
export const SECOND_SLOTS: Readonly<Record<number, number>> = { 2: 9, 3: 10 };

const STRENGTHENING: Record<number, number> = {
  1: 1,
  4: 2,
  5: 3,
  8: 4,
  3: 5,
  10: 6,
  2: 7,
  9: 8,
  7: 9,
  6: 10,
};

/** The strengthening record of a slot. */
export const strengtheningOf = (slot: number): number => STRENGTHENING[slot] ?? 0;
