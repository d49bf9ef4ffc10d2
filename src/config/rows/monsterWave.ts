import { id, int, record } from '../shapes';

/** Monsters that come together in an instance. */
export const monsterWave = record({ id: int, mid: id('monster'), count: int });
