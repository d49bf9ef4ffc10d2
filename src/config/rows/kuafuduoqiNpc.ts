import { int, record } from '../shapes';

/** A flag that guilds contest: where it stands and how far its ring reaches. */
export const kuafuduoqiNpc = record({ id: int, pointx: int, pointy: int, big: int });
