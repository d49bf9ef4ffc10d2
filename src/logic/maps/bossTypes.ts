/** Types of monsters that are bosses: those of the world, and both ranks of the city of divine weapons. */
const BOSSES: readonly number[] = [4, 1001, 1002];

export const isBossRow = (row: { type: number } | undefined): boolean => !!row && BOSSES.includes(row.type);
