import { MapModel } from '#net/models/MapModel';
import type { Long } from '#platform/Long';
import { when } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

interface Labour {
  text: string;
  /** Milliseconds that it takes. */
  time: number;
  /** What is worked on. */
  lid: Long;
  /** Says whether it has come to anything. */
  done: () => boolean;
  result?: number;
}

const GATHERED = 1;
export const SEARCHED = 2;
const running = ofHero<{ stop?: (() => void) | undefined }>(() => ({}));

/** Work that takes a while, during which the hero stands still: gathering, digging. */
export function labour(hero: Hero, { text, time, lid, done, result = GATHERED }: Labour): void {
  endLabour(hero);
  const { place } = hero;
  const seconds = Math.ceil(time / 1000);
  hero.send(MapModel, 43, { lid, typeStr: text, totalTime: seconds, limitTime: seconds });
  running(hero).stop = hero.world.clock.after(time, () => {
    running(hero).stop = undefined;
    // He may have been taken to another map.
    if (hero.place === place && done()) hero.send(MapModel, 42, result);
    else hero.send(MapModel, 56, undefined);
  });
}

function endLabour(hero: Hero): boolean {
  const { stop } = running(hero);
  running(hero).stop = undefined;
  stop?.();
  return !!stop;
}

const interrupted = (hero: Hero): void => {
  if (endLabour(hero)) hero.send(MapModel, 56, undefined);
};
when('stepped', interrupted);
when('died', interrupted);
