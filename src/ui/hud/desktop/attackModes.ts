/** Whom the hero's blows may strike, in the order of the menu: peace, team, guild, guilt, all, alliance, camp. */
export const FIGHT_MODES: readonly number[] = [0, 1, 2, 3, 4, 7, 8];
