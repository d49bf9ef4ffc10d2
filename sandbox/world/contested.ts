import { Instance } from './Instance';
import type { Place } from './Place';

const grounds: ((mapId: number) => boolean)[] = [];

export const contest = (isOnIt: (mapId: number) => boolean): void => void grounds.push(isOnIt);

/** Whether people come to a map to fight each other. */
export const isContested = (mapId: number): boolean => grounds.some((isOnIt) => isOnIt(mapId));

/** Whoever meets there has come to fight: nobody is guilty of a death, or makes an enemy by it. */
export const isForSport = (place: Place): boolean => place instanceof Instance || isContested(place.id);
