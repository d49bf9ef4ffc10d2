import { long, string, varInt } from '../fields';

/** A player's place in a ranking of damage. */
export const hurtRank = { rank: varInt, rId: long, roleName: string, totalHurt: long };

export const unionHurtRank = { rank: varInt, unionId: long, unionName: string, totalHurt: long };
