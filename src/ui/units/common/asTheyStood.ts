interface Keyed {
  key: string | number;
}

/** The same things in the order in which they stood before; none when they are others, or haven't changed places. */
export function asTheyStood<T extends Keyed>(now: readonly T[], before: readonly Keyed[]): T[] | undefined {
  const places = new Map(before.map(({ key }, place) => [key, place]));
  const isSame = now.length === before.length && now.every(({ key }) => places.has(key));
  if (!isSame || now.every(({ key }, place) => key === before[place]?.key)) return undefined;
  return now.toSorted((a, b) => (places.get(a.key) ?? 0) - (places.get(b.key) ?? 0));
}
