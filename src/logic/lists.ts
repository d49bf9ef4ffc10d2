/** The entries that are there: decoded lists keep their empty ones. */
export function present<T>(list: Iterable<T | null | undefined> | null | undefined): T[] {
  return list ? [...list].filter((entry): entry is T => entry !== null && entry !== undefined) : [];
}
