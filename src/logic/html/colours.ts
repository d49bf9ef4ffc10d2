/** The colours that texts take from code; those of the tables are text styles. */
export const colours = {
  /** Enough, reached. */
  New101: 0x01f801,
  /** Names in reports of fights. */
  New105: 0xffe440,
  /** Lacking. */
  New106: 0xff3b30,
  New109: 0xa6a6a6,
  New126: 0xffe440,
  New161: 0x01f801,
  New162: 0x02afe8,
  New165: 0xff3b30,
  New166: 0xffffff,
  New167: 0xeb0000,
  New168: 0x995c35,
  New169: 0xebeb00,
  New170: 0x3759bf,
  New171: 0xbf5600,
  New172: 0x008800,
} as const;

const TIERS = [0xffffff, 0xffffff, 0x01f801, 0x02afe8, 0xc65cff, 0xff8a00, 0xff4b3e, 0xffd700, 0xff6fb5];

/** Colours of item names by quality: tens with shades between them, or plain steps. */
export const ITEM_COLORS_ARR: readonly number[] = Array.from(
  { length: 90 },
  (_, quality) => TIERS[quality < 10 ? quality : Math.floor(quality / 10)] ?? 0xffffff,
);
