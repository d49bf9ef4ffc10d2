/** How each kind of thing on a map is built; plants and stones come in several growths. */
import type { ThingKind } from '../../../content/maps';
import type { Mesh } from '../../solid/Mesh';
import type { LookName } from '../textures';
import { arch, hall, house, inn, pagoda } from './houses';
import { bamboo, bush, deadTree, pine, tree } from './plants';
import { altar, statue } from './monuments';
import { bones, boulder, caveMouth, crystal, gravestone, pillar, skull } from './stones';
import { brazier, cart, fence, lantern, stall, tent, well } from './village';

/** Builds one of its growths; the first has the seed 1. */
type Build = (look: LookName, seed: number) => Mesh[];

export const props: Record<ThingKind, Build> = {
  tree,
  pine,
  bamboo,
  deadTree,
  bush,
  boulder,
  pillar,
  lantern,
  fence,
  gravestone,
  brazier,
  bones,
  house,
  inn,
  hall,
  pagoda,
  tent,
  stall: (_look, seed) => stall(seed),
  cart,
  well,
  statue,
  altar,
  arch,
  caveMouth,
  skull,
  crystal,
};
