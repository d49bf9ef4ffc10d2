import { dict, int, items, record } from '../shapes';

/** What the castle that servers fight for earns a hero, by type: 1 his points, 2 his rank by kills, 3 its capture. */
export const sbkkfRewardPoint = dict(
  record({
    type: int,
    /** The points or the rank; 1 for the leader of the guild that holds it. */
    point: int,
    reward: items,
  }),
);
