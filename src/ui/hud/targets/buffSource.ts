/** Whose buffs a list shows. */
export const BuffSource = { SELF: 1, OTHER: 2, MONSTER: 3 } as const;
export type BuffSource = (typeof BuffSource)[keyof typeof BuffSource];
