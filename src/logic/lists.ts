/** The entries that are there: decoded lists keep their empty ones. */
export function present<T>(list: Iterable<T | null | undefined> | null | undefined): T[] {
  return list ? [...list].filter((entry): entry is T => entry !== null && entry !== undefined) : [];
}

/** Pairs of a message as a record. */
export function byKey<V>(
  pairs: Iterable<{ key: number; value: V } | null> | null | undefined,
): Record<number, V> {
  return Object.fromEntries(present(pairs).map(({ key, value }) => [key, value]));
}
