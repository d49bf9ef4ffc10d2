/** What people wear: each cut builds the parts of one outfit from its colours. */
import type { Part } from '../solid/sculpt';
import { type Face, headPart } from './body';
import { cape } from './cloth';
import { plain } from './plain';
import { plate } from './plate';
import { robe } from './robe';

export interface Dress extends Face {
  cut: keyof typeof cuts;
  /** Main cloth, second cloth, plates, trim, leather. */
  colors: { main: string; under: string; plate?: string; trim: string; leather?: string; glow?: string };
  cape?: string;
  shoulders?: 'none' | 'plain' | 'horned' | 'winged';
  long?: boolean;
}

export const cuts = { plate, robe, plain };

/** All parts of a dressed person but what is in the hands and on the head. */
export function dressed(d: Dress): Part[] {
  return [headPart(d), ...cuts[d.cut](d), ...(d.cape ? [cape(d.cape, d.colors.trim)] : [])];
}
