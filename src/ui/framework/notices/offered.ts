/** What phones show where gains would stand, which then go above it. */
export const offered = {
  /** A card stands beside the tasks. */
  card: false,
  /** A card stands in the place of offered items: small phones have no other. */
  covered: false,
  /** A full bag is told of beside an item that is offered. */
  bag: false,
  /** An item is offered. */
  item: false,
  /** Somebody talks to the hero: his panel lies over their place, and an item is offered beside it. */
  talk: false,
  /** A corpse or a plant waits: on small phones its button stands where gains do, which leave it room. */
  gathering: false,
  /** The system buttons show: on small phones they reach to that place beside a talk. */
  systems: false,
};

/** What tells on phones that the hero fights by himself, with its button: so far left of the middle it begins, and so far below it. */
export const FIGHTS_ALONE = { left: 94, top: 50 } as const;
