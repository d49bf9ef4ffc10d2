/** The parts of a figure: each has a sheet of its own, and all share their frames' timing. */
export const Part = {
  BODY: 1,
  WEAPON: 2,
  SHIELD: 3,
  WING: 4,
  HEADGEAR: 5,
  BODY_EFFECT: 6,
  /** The only part of a one-layer animation. */
  SINGLE: 7,
  MOUNT: 8,
  RELIC: 10,
} as const;

/** From back to front, whichever way the figure looks: sheets leave out what the body hides of them. */
export const drawOrder: readonly number[] = [
  Part.MOUNT,
  Part.BODY,
  Part.BODY_EFFECT,
  Part.WING,
  Part.HEADGEAR,
  Part.SHIELD,
  Part.WEAPON,
  Part.SINGLE,
  Part.RELIC,
];
