/** The eight directions that a figure can face, clockwise from up. */
export const DirectionType = {
  NONE: -1,
  UP: 0,
  UP_RIGHT: 1,
  RIGHT: 2,
  DOWN_RIGHT: 3,
  DOWN: 4,
  DOWN_LEFT: 5,
  LEFT: 6,
  UP_LEFT: 7,
} as const;
