/** What a piece carries beside its row: values under typed keys, in two lists side by side. */
export const ExtraType = { badMark: 3, mohun: 5, shenbingBox: 6, shenbingPercent: 7 } as const;

/** The value of a key; 0 without it or without a list. */
export function extraValue(
  key: number,
  types: readonly number[] | null | undefined,
  values: readonly number[] | null | undefined,
): number {
  return values?.[types?.indexOf(key) ?? -1] ?? 0;
}
