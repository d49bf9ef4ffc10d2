/** What lives for a while (timers, tweens, loads, listeners) is tied to an owner and ends with it. */
const held = new WeakMap<object, Set<() => void>>();

/** `end` runs when the owner goes. Returns the way to untie it without running it. */
export function own(owner: object, end: () => void): () => void {
  let ends = held.get(owner);
  if (!ends) {
    ends = new Set();
    held.set(owner, ends);
  }
  ends.add(end);
  return () => void ends.delete(end);
}

/** Ends all that an owner started. A view calls it for itself when it goes. */
export function endOwned(owner: object): void {
  const ends = held.get(owner);
  if (!ends) return;
  held.delete(owner);
  for (const end of ends) end();
}
