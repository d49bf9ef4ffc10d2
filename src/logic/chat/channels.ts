/** The chat's channels. */
export const Channel = {
  /** The view that gathers the others. */
  ALL: 0,
  WORLD: 1,
  GUILD: 2,
  SYSTEM: 3,
  NEARBY: 4,
  TEAM: 5,
  CAMP: 6,
  ALLIANCE: 7,
  CROSS_SERVER: 8,
  /** Lines that stand apart from all others. */
  APART: 9,
  PRIVATE: 100,
} as const;

/** The colour of names and texts by channel; on the others they have that of their label. */
export const CHANNEL_CONTENT_COLOR: Readonly<Record<number, number>> = {
  0: 0x000000,
  1: 0x000000,
  2: 0x078b07,
  3: 0xffffff,
  4: 0x000000,
  5: 0x5e6526,
  6: 0x000000,
  8: 0x3d59ab,
  10: 0xdc0000,
  100: 0x6586e7,
};

/** The ground behind the lines of a channel. */
export const CHANNEL_BG_COLOR: Readonly<Record<number, number>> = {
  0: 0xffffff,
  1: 0xf7e700,
  2: 0xffffff,
  3: 0xdc0000,
  4: 0xffffff,
  5: 0xffffff,
  6: 0x00ffff,
  8: 0xfce6c9,
  10: 0xffffff,
  100: 0xffffff,
};

/** The letters of a channel's mark before its lines. */
export const CHANNEL_COLOR: Readonly<Record<number, number>> = { 8: 0xfcd123 };
