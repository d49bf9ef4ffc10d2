/** The game-data objects, made in this order at every login. One line an object. */
export const dataTable = {} satisfies Record<string, new () => unknown>;

export type DataObjects = { [K in keyof typeof dataTable]: InstanceType<(typeof dataTable)[K]> };
