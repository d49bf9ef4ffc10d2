import type { Hero } from '../../world/Hero';
import type { Walker } from '../../world/Walker';

const KINDNESS = 0.85;

/** Somebody who plays by himself thinks about what another one has asked him, and mostly agrees. */
export function considers(walker: Walker, asker: Hero, answer: (agrees: boolean) => void): void {
  const { world } = walker;
  world.clock.after(world.between(1200, 4000), () => {
    if (world.heroes.has(walker) && world.heroes.has(asker)) answer(world.chance(KINDNESS));
  });
}
