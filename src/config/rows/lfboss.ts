import { int, record } from '../shapes';

/** A stage of the boss feast's pool and the progress that it needs. */
export const lfboss = record({ id: int, sub: int });
