import { int, record } from '../shapes';

/** An item that can be insured. */
export const cover = record({ id: int });
