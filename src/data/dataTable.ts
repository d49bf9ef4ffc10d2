import type { AwaitedObjects } from './awaited';
import { OnlineData } from './OnlineData';
import { ServerData } from './ServerData';

/** The game-data objects, made in this order at every login. One line an object. */
export const dataTable = {
  serv: ServerData,
  online: OnlineData,
} satisfies Record<string, new () => unknown>;

type StandingObjects = { [K in keyof typeof dataTable]: InstanceType<(typeof dataTable)[K]> };

export type DataObjects = StandingObjects & Omit<AwaitedObjects, keyof StandingObjects>;
