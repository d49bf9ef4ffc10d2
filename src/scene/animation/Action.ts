/** What a figure does, as animation sheets number it. */
export const Action = {
  STAND: 1,
  WALK: 2,
  RUN: 3,
  ATTACK: 4,
  CAST: 5,
  HURT: 6,
  DIE: 7,
  RIDE: 8,
  /** The pose of figures in windows. */
  WINDOW: 99,
} as const;
