import type { AwaitedObjects } from './awaited';

/** The game-data objects, made in this order at every login. One line an object. */
export const dataTable = {} satisfies Record<string, new () => unknown>;

type StandingObjects = { [K in keyof typeof dataTable]: InstanceType<(typeof dataTable)[K]> };

export type DataObjects = StandingObjects & Omit<AwaitedObjects, keyof StandingObjects>;
