/** How each kind of thing on a map is built; plants and stones come in several growths. */
import type { ThingKind } from '../../../content/maps';
import type { Mesh } from '../../solid/Mesh';
import type { LookName } from '../textures';
import { arch, hall, house, inn, pagoda } from './houses';
import { bamboo, bush, deadTree, pine, tree } from './plants';
import { altar, statue } from './monuments';
import { bones, boulder, caveMouth, crystal, gravestone, pillar, skull } from './stones';
import { brazier, cart, fence, lantern, stall, tent, well } from './village';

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
  boulder: { build: boulder, growths: 4 },
  pillar: { build: pillar },
  lantern: { build: lantern },
  fence: { build: fence },
  gravestone: { build: gravestone, growths: 3 },
  brazier: { build: brazier },
  bones: { build: bones },
  house: { build: house },
  inn: { build: inn },
  hall: { build: hall },
  pagoda: { build: pagoda },
  tent: { build: tent },
  stall: { build: (_look, seed) => stall(seed), growths: 3 },
  cart: { build: cart },
  well: { build: well },
  statue: { build: statue },
  altar: { build: altar },
  arch: { build: arch },
  caveMouth: { build: caveMouth },
  skull: { build: skull },
  crystal: { build: crystal },
};
