/** What is told and is no fault. */
const reasons = [
  // Tests have few pictures, and no sound.
  /names no picture/,
  /text style/,
  // Two games in one process share the pictures of pixi.
  /already has key/,
];

export const USUAL = new RegExp(reasons.map(({ source }) => source).join('|'));
