/** A map of numbers as messages carry it. */
export const pairs = (map: ReadonlyMap<number, number>): { key: number; value: number }[] =>
  Array.from(map, ([key, value]) => ({ key, value }));
