const grounds: ((mapId: number) => boolean)[] = [];

export const contest = (isOnIt: (mapId: number) => boolean): void => void grounds.push(isOnIt);

/** Whether people come to a map to fight each other. */
export const isContested = (mapId: number): boolean => grounds.some((isOnIt) => isOnIt(mapId));
