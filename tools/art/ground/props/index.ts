/** How each kind of thing on a map is built; plants and stones come in several growths. */
import type { ThingKind } from '../../../content/maps';
import type { Mesh } from '../../solid/Mesh';
import type { LookName } from '../textures';
import { arch, hall, house, inn, pagoda } from './houses';
import { bamboo, bush, deadTree, pine, tree } from './plants';
import * as things from './things';

export interface Prop {
  build(look: LookName, seed: number): Mesh[];
  /** How many different ones there are. */
  growths?: number;
}

export const props: Record<ThingKind, Prop> = {
  tree: { build: tree, growths: 4 },
  pine: { build: pine, growths: 3 },
  bamboo: { build: bamboo, growths: 3 },
  deadTree: { build: deadTree, growths: 4 },
  bush: { build: bush, growths: 4 },
  boulder: { build: things.boulder, growths: 4 },
  pillar: { build: things.pillar },
  lantern: { build: things.lantern },
  fence: { build: things.fence },
  gravestone: { build: things.gravestone, growths: 3 },
  brazier: { build: things.brazier },
  bones: { build: things.bones },
  house: { build: house },
  inn: { build: inn },
  hall: { build: hall },
  pagoda: { build: pagoda },
  tent: { build: things.tent },
  stall: { build: (_look, seed) => things.stall(seed), growths: 3 },
  cart: { build: things.cart },
  well: { build: things.well },
  statue: { build: things.statue },
  altar: { build: things.altar },
  arch: { build: arch },
  caveMouth: { build: things.caveMouth },
  skull: { build: things.skull },
  crystal: { build: things.crystal },
};
