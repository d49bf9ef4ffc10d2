import { present } from '#logic/lists';

/** Things in numbered places of numbered owners, such as stones in the sockets of an artifact. */
export type Sockets<T> = Record<number, Record<number, T>>;

/** Puts one thing into its place; an owner that is new gets its places. */
export function setSocket<T extends { index: number }>(sockets: Sockets<T>, owner: number, thing: T): void {
  (sockets[owner] ??= {})[thing.index] = thing;
}

/** The places of one owner, from a list. */
export function byIndex<T extends { index: number }>(things: Iterable<T | null>): Record<number, T> {
  return Object.fromEntries(present(things).map((thing) => [thing.index, thing]));
}

export function allSockets<T>(sockets: Sockets<T>): T[] {
  return Object.values(sockets).flatMap((places) => Object.values(places));
}
