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
const SLOT_NAMES = ['武器', '戒指', '手镯', '头盔', '衣服', '鞋子', '腰带', '项链', '戒指', '手镯'];

/** Small tables that several features share. */
export const GlobelUtil = {
  /** Places of main-screen controls on the stage, by name; absent until the main screen has placed them. */
  pointsDic: {} as Record<string, { x: number; y: number } | undefined>,

  /** The strengthening record of a slot. */
  getIndexByPos: (slot: number): number => STRENGTHENING[slot] ?? 0,
  getPosName: (slot: number): string => SLOT_NAMES[slot - 1] ?? '',
};
