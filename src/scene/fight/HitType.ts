/** What became of a blow. */
export const HitType = { PLAIN: 0, CRITICAL: 1, MISSED: 2, HEALED: 3, ABSORBED: 4 } as const;
