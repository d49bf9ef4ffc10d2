import { Long } from '#platform/Long';

let last = 10_000;

/** A unique id for an entity, an item, a role or whatever else needs one. */
export const nextId = (): Long => Long.fromNumber(++last);
