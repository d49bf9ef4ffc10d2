import { conditions, dict, gains, id, int, items, record, text } from '../shapes';

/** The growth lines of a holy artifact. */
export const RelicTrack = { LEVELS: 1, STARS: 2 } as const;

/** The rows of the holy artifacts, by line and artifact. */
export const shengqi = dict(
  dict(
    record({
      id: int,
      type: int,
      group: int,
      /** Its place, from 1. */
      pos: int,
      level: int,
      name: text,
      /** The id of the next row. */
      next: int,
      /** What reaching this level costs; for a star it is `costShow`. */
      cost: items,
      costShow: items,
      condition: conditions,
      /** The artifact as an item at this star. */
      items: id('item'),
      attribute: gains,
      /** How windows tell it: a text a career, and what a star adds. */
      attributeShow: text,
      upShow: gains,
      upExtShow: text,
      rank: int,
      /** The suit that the star counts for. */
      equipSuit: id('equipsuit'),
    }),
  ),
);
