/** What a scene entity is. The numbers travel between modules. */
export const EntityKind = {
  DROP: 3,
  MONSTER: 4,
  NPC: 5,
  PLAYER: 6,
  MINION: 7,
  BULLET: 8,
  /** A map event: something to look at. */
  EVENT: 9,
} as const;
