/** What tests and measures need of the game's own modules, in the page. It comes with the game, and is fetched when asked for. */
const inside = {
  openings: () => import('./openings'),
  windows: () => import('./windows'),
  measures: () => import('../../tools/bench/inPage'),
};
export type Inside = typeof inside;
Object.assign(globalThis, { inside });
