import { int, record } from '../shapes';

/** A welfare boss: how often its reward can be claimed, and the way there. */
export const fuliboss = record({ id: int, times: int, deliver: int });
