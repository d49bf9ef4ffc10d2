import type { Hero } from './Hero';

/** What a hero has done before he came here: nothing, except in a world of veterans. */
export const past = ({ world }: Hero, amount: number): number => (world.veterans ? amount : 0);
