import type { List } from '#platform/controls/List';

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

/** What has sorted itself anew keeps its places in an open list: the player taps where he has seen it. Clear it when it opens. */
export function showInPlace(list: List<unknown>, rows: readonly Keyed[]): void {
  const before = (list.dataProvider?.source ?? []) as readonly Keyed[];
  list.show(asTheyStood(rows, before) ?? rows);
}
