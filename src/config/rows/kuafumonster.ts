import { ids, int, list, record } from '../shapes';

/** The monsters of a map shared between servers. */
export const kuafumonster = list(
  record({
    /** Ids of monsters. */
    mid: ids('monster'),
    /** 1: the world map shows them while they live. */
    minimap: int,
  }),
);
